/** A princess travels with a tiny, hungry bag. Feed it three things twice its size, then hand it to her: she is next. */
import { call, hide, moveTo, type Node, node, scaleTo, together, wait } from '../../engine/index.ts';
import { StateMachine } from './frame/StateMachine.ts';
import type { Answer } from './kit/marks.ts';
import { on, pulses } from './kit/motions.ts';
import { bounded } from './kit/ways.ts';

export class kwibo_vut_level879 extends StateMachine {
  override way = bounded;
  girlNode = node();
  cameraNode = node();
  bikiniNode = node();
  torchNode = node();
  bagNode = node();
  handNode = node();

  override onLoad(): void {
    super.onLoad();
    for (const piece of [this.bikiniNode, this.torchNode, this.bagNode]) this.draggable(piece);
  }

  private get isPacked(): boolean {
    return [this.cameraNode, this.bikiniNode, this.torchNode].every(thing => !thing.active);
  }

  protected override dropped(piece: Node): void {
    const { bagNode: bag, girlNode: girl } = this;
    if (piece !== bag && this.isOn(piece, bag)) this.pack(piece);
    else if (piece === bag && this.isPacked && this.isOn(bag, girl)) this.handOver();
    else super.dropped(piece);
  }

  /** The bag tells how each thing tastes. */
  private pack(thing: Node): void {
    this.busy = true;
    this.click();
    this.react({ target: thing });
    this.bagNode.run(pulses(1, 0.15, 1.3));
    thing.run(
      scaleTo(0.3, 0),
      hide(),
      call(() => {
        this.busy = false;
      }),
    );
  }

  protected override refused(thing?: Node, said?: string): void {
    if (thing === this.bagNode && this.isPacked) super.refused(undefined, '= full');
    else super.refused(thing, said);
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
