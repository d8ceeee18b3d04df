/**
 * A fierce dog guards the way to the goddess, and no bone moves him. Farther along the street sits a poodle: push the
 * scene until she comes in, then let him have the rose.
 */
import { call, flip, jumpBy, jumpTo, moveTo, node, repeat, vec, wait } from '../../engine/index.ts';
import { ClickScene } from './frame/ClickEvent.ts';
import { hops, swap } from './kit/motions.ts';
import { pannable } from './kit/pan.ts';
import { isNear } from './kit/places.ts';

/** Pushed this far, the street moves on by itself to where the poodle can be seen. */
const ENOUGH = -100;
const THERE = -250;
/** How near to the dog the rose must be dropped, in units. */
const REACH = 150;

export class kwibo_vut_level939 extends ClickScene {
  override crossesTaps = true;
  touchNode = node();
  /** The street. */
  content = node();
  goddess = node();
  goddessHappy = node();
  maleDog = node();
  femaleDog = node();
  heart = node();
  rose = node();
  private femaleDogIn = false;

  override onLoad(): void {
    super.onLoad();
    const { touchNode, content, rose, maleDog } = this;
    pannable(touchNode, content, {
      oneWay: true,
      while: () => this.open && !this.femaleDogIn,
      lifted: () => {
        if (content.x > ENOUGH) return;
        this.femaleDogIn = true;
        content.run(moveTo(0.3, vec(THERE, content.y)));
      },
    });
    this.draggable(rose, tapped => {
      if (tapped) return;
      if (this.femaleDogIn && isNear(rose, maleDog, REACH)) this.elope();
      else this.miss(rose);
    });
  }

  private elope(): void {
    const { maleDog, femaleDog, content } = this;
    const trot = call(() => this.node.run(repeat(3, wait(0.12), call(this.click))));
    this.solve(
      swap(this.rose, this.heart),
      wait(0.5),
      call(() => maleDog.run(hops(3, 30, 0.15, this.click))),
      wait(1.7),
      trot,
      call(() => {
        const beside = femaleDog.pointToWorld(vec(-femaleDog.width / 2, -femaleDog.height / 2));
        maleDog.run(jumpTo(0.8, content.pointFromWorld(beside), 30, 3));
      }),
      wait(0.8),
      trot,
      call(() => femaleDog.run(flip())),
      call(() => {
        for (const dog of [maleDog, femaleDog]) dog.run(jumpBy(0.8, vec(400, 0), 30, 3));
      }),
      wait(0.8),
      swap(this.goddess, this.goddessHappy),
      wait(0.3),
    );
  }
}
