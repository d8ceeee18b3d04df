/** A page that asks to share. Meanwhile a snail sprints to the finish: when it is there, everybody can go on. */
import {
  call,
  ease,
  fadeOut,
  moveBy,
  node,
  type Run,
  rotateTo,
  show,
  together,
  vec,
  wait,
} from '../../engine/index.ts';
import { on } from './kit/motions.ts';
import { PATIENCE, SharePage } from './kit/share.ts';

/** Way to the tape, in units, and seconds until the spurt. */
const WAY = 190;
const SPURT = 3;

export class kwibo_vut_level206 extends SharePage {
  snailNode = node();
  windNode = node();
  teddyNode = node();
  /** The halves of the tape. */
  tapeUpNode = node();
  tapeDownNode = node();
  private race!: Run;
  private finish = 0;

  override onLoad(): void {
    super.onLoad();
    const { snailNode: snail, windNode: wind } = this;
    const crawl = (seconds: number, way: number) => on(snail, moveBy(seconds, vec(way, 0)));
    const fall = (half = this.tapeUpNode, angle = 0) => on(half, rotateTo(0.3, angle, ease.in));
    this.finish = snail.x + WAY + 20;
    this.race = this.node.run(
      wait(0.3),
      this.say(snail, '让开，\n我要冲刺了！', 1.8),
      crawl(SPURT - 0.3, WAY * 0.4),
      this.say(snail, '嗖！'),
      call(() => this.play('kwibo_vut_whoosh')),
      call(() => wind.run(show(), moveBy(0.8, vec(-60, 0)), fadeOut(0.2))),
      call(() => this.teddyNode.run(wait(0.4), rotateTo(0.5, -80, ease.in))),
      crawl(0.2, WAY * 0.1),
      crawl(PATIENCE - SPURT - 0.2, WAY * 0.5),
      call(() => this.play('kwibo_vut_pop')),
      this.say(snail, '吱——刹车！', 1.5),
      together(fall(this.tapeUpNode, 90), fall(this.tapeDownNode, -60), crawl(0.3, 20)),
    );
  }

  /** Whoever goes on before it is there sees it at the line all the same. */
  protected override ending(): void {
    this.race.stop();
    this.snailNode.x = this.finish;
    this.tapeUpNode.angle = 90;
    this.tapeDownNode.angle = -60;
    super.ending();
  }
}
