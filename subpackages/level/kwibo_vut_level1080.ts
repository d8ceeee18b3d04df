/**
 * Wu Gang has been at that tree for a few thousand years. Pinch the picture: he does it on the moon, and down here lies a
 * saw. Take it up to him.
 */
import {
  call,
  fadeIn,
  fadeOut,
  forever,
  Mask,
  moveTo,
  type Node,
  node,
  type Run,
  scaleTo,
  together,
  wait,
} from '../../engine/index.ts';
import { act, drop, StateMachine } from './frame/StateMachine.ts';
import { emerge, hops, on, pulses, swap } from './kit/motions.ts';
import { onPinch } from './kit/pinch.ts';

export class kwibo_vut_level1080 extends StateMachine {
  /** On the moon, and far below it. */
  sceneNode1 = node();
  sceneNode2 = node();
  moonNode = node();
  /** He and his axe, raised and striking. */
  manNode1 = node();
  axeNode1 = node();
  manNode2 = node();
  axeNode2 = node();
  collisionNode = node();
  /** The saw, on the ground and in his hands. */
  sawNode1 = node();
  sawNode2 = node();
  /** Ours, in his sky. */
  earthNode = node();
  private chopping!: Run;
  /** Fingers that have made the picture small are still on it: they have not tapped him. */
  private isPinched = false;

  protected override steps() {
    const { sceneNode1: near, sceneNode2: far, moonNode: moon, manNode2: man, sawNode1, sawNode2 } = this;
    const home = near.position;
    return [
      act(
        call(() => {
          this.isPinched = true;
        }),
        call(this.click),
        call(() => this.chopping.stop()),
        on(near, together(moveTo(0.3, moon.position), scaleTo(0.3, 0.2))),
        this.framed('ellipse'),
        together(on(near, fadeOut(0.2)), emerge(moon, 0.2), emerge(far, 0.2)),
        wait(0.5),
        call(() => {
          this.isPinched = false;
        }),
      ),
      drop(
        sawNode1,
        moon,
        call(this.click),
        swap([sawNode1, this.manNode1, this.axeNode1, this.axeNode2], [man, sawNode2, this.collisionNode]),
        call(() => {
          man.run(wait(0.8), hops(2, 10, 0.2));
          sawNode2.run(wait(0.8), pulses(2, 0.2));
        }),
        together(on(near, fadeIn(0.2)), on(moon, fadeOut(0.2)), on(far, fadeOut(0.2))),
        this.framed('box'),
        on(near, together(moveTo(0.3, home), scaleTo(0.3, 1))),
        wait(0.7),
      ),
    ];
  }

  override onLoad(): void {
    super.onLoad();
    const raised = [this.manNode1, this.axeNode1];
    const striking = [this.manNode2, this.axeNode2, this.collisionNode];
    this.chopping = this.node.run(
      forever(swap(striking, raised), wait(0.5), call(this.click), swap(raised, striking), wait(0.5)),
    );
    onPinch(this.sceneNode1, ratio => ratio < 1 && this.take(0));
    this.shortcut(() => this.take(0));
  }

  /** What is seen of him is as round as the moon while it lies on it. */
  private framed(shape: 'box' | 'ellipse') {
    return call(() => this.sceneNode1.get(Mask)?.set({ shape }));
  }

  override react(answer: { target?: Node }): void {
    if (!this.isPinched) super.react(answer);
  }

  protected override clueComes(): void {
    this.scheduleOnce(() => {
      if (this.state === 0) this.react({ target: this.earthNode });
    }, 1.7);
  }

  /** The saw is back at once. */
  protected override sendHome(piece: Node): void {
    super.sendHome(piece, piece === this.sawNode1 ? 0 : undefined);
  }
}
