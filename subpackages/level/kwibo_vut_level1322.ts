/**
 * Filling for dumplings, and no knife: chop the meat with the finger, ten times, then season it. The neighbour hears it all.
 */
import { call, fadeTo, moveBy, node, place, repeat, rotateBy, show, together, vec, wait } from '../../engine/index.ts';
import { FestivalScene } from './frame/ClickEvent.ts';
import { conceal, hops, on, swap } from './kit/motions.ts';

/** The neighbour pulls a pillow over his ears at this blow. */
const ENOUGH = 5;
/** Each blow makes the meat so much wider and flatter, in units. */
const WIDER = 4;
const FLATTER = 14;

export class kwibo_vut_level1322 extends FestivalScene {
  targetTimes = 10;
  /** The meat, whole and chopped; and how the whole piece looks, which can be tapped all over however flat it is. */
  pork1 = node();
  meat = node();
  pork2 = node();
  /** The salt, and how it is shaken over the meat: grains fall, and specks stay. */
  flavour1 = node();
  flavour2 = node();
  soilParticle = node();
  pointRoot = node();
  /** What the neighbour wears at night, and what he hides under. */
  nightcap = node();
  pillow = node();
  private clickTimes = 0;

  override onLoad(): void {
    super.onLoad();
    const { flavour1, pork2 } = this;
    const dropped = (tapped: boolean) => {
      if (pork2.active && this.isOn(flavour1, pork2)) this.season();
      else if (tapped) this.tapped(flavour1);
      else this.miss(flavour1);
    };
    this.draggable(flavour1, dropped, { taken: this.click });
  }

  chop(): void {
    if (!this.open) return;
    this.click();
    this.clickTimes++;
    this.meat.width += WIDER;
    this.meat.height -= FLATTER;
    this.nightcap.run(hops(1, 26, 0.06));
    if (this.clickTimes === ENOUGH) this.pillow.active = true;
    if (this.clickTimes >= this.targetTimes) this.node.run(swap(this.pork1, this.pork2));
  }

  private season(): void {
    const { flavour1, flavour2, pointRoot, soilParticle } = this;
    const above = soilParticle.position;
    const fall = on(soilParticle, place(above), show(), moveBy(0.5, vec(0, -70)));
    pointRoot.active = true;
    pointRoot.opacity = 0;
    this.keep(flavour1);
    this.solve(
      call(this.click),
      swap(flavour1, flavour2),
      repeat(
        2,
        on(flavour2, rotateBy(0.2, -60)),
        call(this.click),
        fall,
        conceal(soilParticle),
        together(
          on(flavour2, rotateBy(0.2, 60)),
          call(() => pointRoot.run(fadeTo(0, pointRoot.opacity + 110))),
        ),
      ),
      conceal(flavour2),
      wait(0.2),
    );
  }
}
