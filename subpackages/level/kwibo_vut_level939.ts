/**
 * A fierce dog guards the goddess, and no bone moves him. Farther along the street waits a poodle: push the scene until she
 * comes in, then let him have the rose.
 */
import { call, flip, jumpBy, jumpTo, moveTo, node, repeat, together, vec, wait } from '../../engine/index.ts';
import { ClickScene } from './frame/ClickEvent.ts';
import { hops, on, swap } from './kit/motions.ts';
import { pannable } from './kit/pan.ts';

/** Pushed this far, the street moves on by itself to where the poodle can be seen. */
const ENOUGH = -100;
const THERE = -250;

export class kwibo_vut_level939 extends ClickScene {
  override crossesTaps = true;
  override reach = 150;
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
      if (this.femaleDogIn && this.isOn(rose, maleDog)) this.elope();
      else if (!tapped) this.miss(rose);
    });
  }

  private elope(): void {
    const { maleDog, femaleDog } = this;
    const beside = femaleDog.position.minus(vec(femaleDog.width / 2, femaleDog.height / 2));
    const trot = repeat(3, wait(0.12), call(this.click));
    const away = jumpBy(0.8, vec(400, 0), 30, 3);
    this.solve(
      swap(this.rose, this.heart),
      wait(0.5),
      on(maleDog, hops(3, 30, 0.15, this.click)),
      wait(0.8),
      together(trot, on(maleDog, jumpTo(0.8, beside, 30, 3))),
      on(femaleDog, flip()),
      together(trot, on(maleDog, away), on(femaleDog, away)),
      swap(this.goddess, this.goddessHappy),
      wait(0.3),
    );
  }
}
