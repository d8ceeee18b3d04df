/** A princess travels with a tiny bag, and next to it lie three things twice its size. All of them go in; then hand it to her. */
import { call, ease, hide, moveTo, type Node, node, type Run, scaleTo, together, wait } from '../../engine/index.ts';
import { StateMachine } from './frame/StateMachine.ts';
import type { Answer } from './kit/marks.ts';
import { on, pulses } from './kit/motions.ts';
import { onPinch } from './kit/pinch.ts';
import { bounded } from './kit/ways.ts';

/** How far two fingers can stretch a thing before it springs back. */
const STRETCH = { min: 0.6, max: 2.2 };

export class kwibo_vut_level879 extends StateMachine {
  override way = bounded;
  girlNode = node();
  cameraNode = node();
  bikiniNode = node();
  torchNode = node();
  bagNode = node();
  handNode = node();
  /** Two fingers have just stretched something: their leaving is no answer. */
  private stretched = false;

  override onLoad(): void {
    super.onLoad();
    for (const piece of [this.bikiniNode, this.torchNode, this.bagNode]) this.draggable(piece);
    for (const piece of [this.bagNode, this.cameraNode, this.bikiniNode, this.torchNode]) this.elastic(piece);
  }

  /** Things are neither made larger nor smaller: they spring back, and the princess knows why. */
  private elastic(thing: Node): void {
    let springing: Run | undefined;
    thing.on('touch-start', ({ touches }) => {
      if (touches.length === 1) this.stretched = false;
    });
    onPinch(thing, ratio => {
      if (!this.open) return;
      this.stretched = true;
      thing.scale = Math.min(STRETCH.max, Math.max(STRETCH.min, thing.scale * ratio));
      springing?.stop();
      springing = thing.run(
        wait(0.2),
        call(() => this.refused(undefined, '= stretched')),
        scaleTo(0.6, 1, ease.elasticOut),
      );
    });
  }

  override onBtn(answer: Answer, code: string | number): void {
    if (!this.stretched) super.onBtn(answer, code);
  }

  private get isPacked(): boolean {
    return [this.cameraNode, this.bikiniNode, this.torchNode].every(thing => !thing.active);
  }

  protected override dropped(piece: Node): void {
    const { bagNode: bag, girlNode: girl } = this;
    if (piece !== bag && this.isOn(piece, bag)) this.pack(piece);
    else if (piece === bag && this.isPacked && this.isOn(bag, girl)) this.handOver();
    else if (this.stretched) this.sendHome(piece);
    else super.dropped(piece);
  }

  private pack(thing: Node): void {
    this.busy = true;
    this.click();
    this.bagNode.run(pulses(1, 0.15, 1.3));
    thing.run(
      scaleTo(0.3, 0),
      hide(),
      call(() => {
        this.busy = false;
      }),
    );
  }

  private handOver(): void {
    const { bagNode: bag, handNode: hand } = this;
    this.solve(call(this.click), on(bag, together(moveTo(0.1, hand.position), scaleTo(0.1, 0.7))), wait(0.4));
  }

  onClickGirl(answer: Answer): void {
    if (!this.open) return;
    this.click();
    this.react(answer);
  }
}
