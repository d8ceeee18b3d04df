/**
 * The film begins, and the remote in plain sight is that of the air conditioner. The right one lies at the very bottom
 * of a heap on the sofa: take that away from the top down, then press it.
 */
import { Box, hide, moveTo, type Node, node, nodes, rotateBy, scaleTo, together } from '../../engine/index.ts';
import { FlagLock } from './frame/FlagLock.ts';
import { lateTips } from './frame/Level.ts';
import { isTap, watchHeld } from './kit/gestures.ts';
import { sways } from './kit/motions.ts';

/** How far each thing must be pulled: its middle has to leave this box. */
const HEAP = [
  new Box(-187, -420, 189, -100),
  new Box(-148, -389, 144, -137),
  new Box(-76, -365, 48, -202),
  new Box(-76, -365, 48, -202),
];

/** What is heard of the film next door, with each thing that is taken away; and for how long, in seconds. */
const FILM = ['啊！', '轰！', '么么！', '呜呜……'];
const HEARD = 2.5;

export class kwibo_vut_level190 extends FlagLock {
  override right = 5;
  override tips = lateTips;
  /** What lies on the remote, from the top down. */
  dragNode = nodes(4);
  /** The television switched on. */
  tvNode = node();
  /** Sees the film from the beginning. */
  neighbour = node();
  /** Keeps fingers from everything, once it is solved. */
  shadeNode = node();

  override onLoad(): void {
    const held = this.dragNode.map(watchHeld);
    this.dragNode.forEach((cover, i) => {
      const home = cover.position;
      // One that is gone is held no more, whatever its finger does.
      const isFree = () => this.dragNode.every((c, k) => k === i || !c.active || (k > i && !held[k]()));
      cover.yields = true;
      cover.on('touch-start', () => {
        if (isFree()) return;
        cover.run(sways(2, 5, 0.05));
        this.node.run(this.say(cover, '上面还压着呢！'));
      });
      cover.on('touch-move', event => {
        if (this.solved || !isFree()) return;
        cover.position = cover.position.plus(event.delta);
        event.stop();
      });
      cover.on('touch-end', touch => {
        if (!HEAP[i].contains(cover.position)) {
          this.takeAway(cover);
          return;
        }
        if (isFree() && isTap(touch)) this.react({ target: cover });
        else if (isFree()) this.node.run(this.say(cover, '再拽远点！'));
        this.stage.land(cover);
        cover.run(moveTo(0.3, home));
      });
    });
  }

  /** Meanwhile the film goes on next door. */
  private takeAway(cover: Node): void {
    this.node.run(this.say(this.neighbour, FILM[this.dragNode.indexOf(cover)], HEARD));
    cover.run(together(rotateBy(0.5, 360), scaleTo(0.5, 0.01)), hide());
  }

  /** Whoever still has a cross on the other remote has to press once more. */
  protected override solve(): void {
    this.tvNode.active = true;
    if (this.crossed.size) {
      this.refused(undefined, '= again');
      return;
    }
    this.shadeNode.active = true;
    super.solve();
  }
}
