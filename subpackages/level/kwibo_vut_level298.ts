/**
 * Monday morning. Push Monday out of the picture, or pull the blanket over the eyes, and it goes; but somebody else has
 * been waiting outside.
 */
import { moveBy, moveTo, node, vec, view, wait } from '../../engine/index.ts';
import { TouchSetup } from './frame/TouchSetup.ts';
import { band } from './kit/ways.ts';

/** How far up the blanket hides the eyes, in units. */
const COVERED = 70;

export class kwibo_vut_level298 extends TouchSetup {
  override hold = 1.5;
  /** Monday, who darkens the day. */
  sunNode = node();
  tuesday = node();
  door = node();
  blanket = node();
  /** They hold its edge. */
  hands = node();

  override onLoad(): void {
    super.onLoad();
    const { sunNode, door } = this;
    const floor = sunNode.y;
    // The way out is where the picture ends, however wide the screen.
    door.x = view.width / 2 - 70;
    this.setUpTouch(sunNode, 2, {
      way: band(),
      moved: () => {
        // No finger leaves the screen, so it is enough to push Monday against its edge.
        if (Math.abs(sunNode.x) < (view.width - sunNode.width) / 2) return;
        this.finished = true;
        this.dropAll();
      },
      // Monday goes when the finger lets go of it.
      lifted: tapped => {
        if (tapped || this.finished) this.onBtn({ target: sunNode }, 2);
        else if (sunNode.y > floor)
          sunNode.run(moveTo(0.2, vec(sunNode.x, floor)), this.say(sunNode, '想扔我？没门！'));
      },
    });
    this.setUpBlanket();
  }

  /** Out of sight is out of sight. */
  private setUpBlanket(): void {
    const { blanket, hands } = this;
    const { x, y } = blanket;
    const grip = hands.y - y;
    const put = (height: number) => {
      hands.y = height + grip;
      return vec(x, height);
    };
    this.setUpTouch(blanket, 2, {
      way: to => put(Math.min(y + COVERED, Math.max(y, to.y))),
      lifted: tapped => {
        if (tapped) this.react({ target: blanket });
        else if (blanket.y > y + COVERED / 2) {
          blanket.position = put(y + COVERED);
          this.win();
        } else blanket.position = put(y);
      },
    });
  }

  protected override succeed(): void {
    const { sunNode, tuesday } = this;
    const away = vec(Math.sign(sunNode.x) * view.width);
    const place = tuesday.position;
    sunNode.run(moveBy(0.4, away));
    tuesday.position = place.minus(away);
    tuesday.active = true;
    tuesday.run(moveTo(0.7, place));
    // A look over the edge, just to make sure.
    const { blanket, hands } = this;
    const { at } = this.homes.get(blanket)!;
    const down = at.minus(blanket.position);
    for (const part of [blanket, hands]) part.run(wait(0.7), moveBy(0.2, down));
    this.showRightOn();
  }
}
