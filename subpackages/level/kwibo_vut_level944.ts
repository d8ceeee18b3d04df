/**
 * Which of four presents does she like best? One cannot have too many: give her all of them, one after another. With so
 * many wings she takes off.
 */
import { call, label, moveTo, type Node, node, scaleTo, together, wait } from '../../engine/index.ts';
import { ClickScene } from './frame/ClickEvent.ts';
import { conceal, pulses, reveal } from './kit/motions.ts';

/** What she looks like with each present more. */
const FACES = [
  'noto:slightly-smiling-face',
  'noto:grinning-face',
  'noto:grinning-face-with-big-eyes',
  'noto:star-struck',
];

/** The size of a present in its place. */
const SETTLED = 0.8;

export class kwibo_vut_level944 extends ClickScene {
  override quakes = false;
  goddess = node();
  /** The area over her in which she catches something. */
  goddessEventNode = node();
  yacht = node();
  rocket = node();
  helicopter = node();
  rose = node();
  /** The places round her that the presents leave empty. */
  yachtPos = node();
  rocketPos = node();
  helicopterPos = node();
  rosePos = node();
  /** What she says. */
  talk = label();
  private given = 0;

  override onLoad(): void {
    super.onLoad();
    const { yacht, rocket, helicopter, rose, yachtPos, rocketPos, helicopterPos, rosePos } = this;
    const places = [yachtPos, rocketPos, helicopterPos, rosePos];
    [yacht, rocket, helicopter, rose].forEach((gift, i) => {
      this.draggable(gift, tapped => {
        this.click();
        if (tapped || !this.isOn(gift, this.goddessEventNode)) this.miss(gift);
        else this.accept(gift, places[i], places);
      });
    });
  }

  /** The first present shows her, and the player, how many places are still empty; another saying hangs on the wall. */
  private accept(gift: Node, place: Node, places: Node[]): void {
    const { goddess } = this;
    this.keep(gift);
    if (!this.given) {
      this.node.run(reveal(...places));
      this.giveClue();
    }
    const face = FACES[this.given];
    this.given++;
    const isLast = this.given === FACES.length;
    gift.run(
      together(moveTo(0.2, place.position), scaleTo(0.2, SETTLED)),
      conceal(place),
      call(() => {
        goddess.find('face')!.pic = face;
        this.talk.text = '还有吗？';
        goddess.run(pulses(1, 0.15, 1.05));
        if (isLast) this.solve(wait(0.3));
      }),
    );
  }
}
