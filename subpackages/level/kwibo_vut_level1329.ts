/** Mother keeps the New Year money until the child has grown up. Two fingers see to that; then it can have its envelope. */
import { call, type Node, node, wait } from '../../engine/index.ts';
import { FestivalDialogue } from './frame/Dialogue.ts';
import { act, drop } from './frame/StateMachine.ts';
import { onLift } from './kit/gestures.ts';
import type { Answer } from './kit/marks.ts';
import { hops, on, pulses, swap } from './kit/motions.ts';
import { pinchable } from './kit/pinch.ts';

/** How tall a grown-up is, compared with the child. */
const GROWN = 1.6;

export class kwibo_vut_level1329 extends FestivalDialogue {
  scale = 'kwibo_vut_gift';
  brotherSmile = 'kwibo_vut_pop';
  /** Mother, before and after. */
  m1 = node();
  m2 = node();
  /** The child, its open hands, and how it looks with the money. */
  m4 = node();
  m7 = node();
  m3 = node();
  /** The envelope. */
  m6 = node();
  /** What mother says, and what the child says. */
  dialogueNode1 = node();
  dialogueNode2 = node();

  protected override steps() {
    const { m1: mother, m2: moved, m3: happy, m4: child, m6: money, m7: hands, dialogueNode1, dialogueNode2 } = this;
    return [
      act(
        this.sound(this.scale),
        swap(dialogueNode1, dialogueNode2),
        on(dialogueNode2, pulses(5, 0.1, 1.15)),
        call(() => {
          mother.find('motherFace')!.pic = 'noto:smirking-face';
          this.react({ target: mother });
        }),
      ),
      drop(
        money,
        hands,
        swap([dialogueNode2, money, child, hands], happy),
        this.sound(this.brotherSmile),
        call(() => happy.run(hops(5, 20, 0.1))),
        wait(0.1),
        swap([mother, dialogueNode1], moved),
        wait(0.7),
        this.popUp(dialogueNode2, '我现在可以\n自己保管了吧！'),
        wait(0.7),
      ),
    ];
  }

  /** Once the child is big, mother keeps her word, but it must come for its envelope. */
  override react(answer: Answer): void {
    if (this.state === 1) this.refused(undefined, '= 长大');
    else super.react(answer);
  }

  protected override refused(thing?: Node, said?: string): void {
    if (this.state === 1 && thing === this.m6) super.refused(undefined, '= 长大');
    else super.refused(thing, said);
  }

  override onLoad(): void {
    super.onLoad();
    const { m4: child, m7: hands } = this;
    child.on('touch-start', () => this.state || this.click());
    // One finger does not make anybody taller, and two can stop too early.
    onLift(child, () => this.react({ target: child.scale > 1 ? hands : child }));
    const scaled = (size: number) => {
      hands.scale = size;
      if (size >= GROWN) this.take(0);
    };
    pinchable(child, { min: 1, max: 1.7, while: () => this.open, scaled });
  }
}
