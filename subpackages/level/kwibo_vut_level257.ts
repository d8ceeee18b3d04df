/** The scale shows too much, but taking the dumbbell off only helps the scale. Why does the coach's iron ball lift him up? */
import { call, moveBy, type Node, node, nodes, vec, wait } from '../../engine/index.ts';
import { ClickEvent } from './frame/ClickEvent.ts';
import { hops, swap } from './kit/motions.ts';
import { isNear, touch } from './kit/places.ts';

export class kwibo_vut_level257 extends ClickEvent {
  override hold = 2;
  override crossOn: ClickEvent['crossOn'] = 'screen';
  override tap = 10;
  override back = 0.3;
  override crossesTaps = true;
  girl = node();
  /** It passes for a weight of 100 kilograms. */
  balloon1 = node();
  /** The balloon in her hand, and she with it. */
  balloon2 = node();
  coach = node();
  scale = node();
  caught = node();
  /** She, the scale and the coach with his palm, while the trick works and once it is out. */
  before = nodes();
  after = nodes();

  override onLoad(): void {
    super.onLoad();
    const { balloon1, coach, girl } = this;
    const warns = this.say(coach, '放下！很重的！', 1);
    const dropped = () => {
      if (isNear(balloon1, girl, girl.height / 2)) this.takeOff();
      else if (touch(balloon1, this.scale)) this.react({ target: balloon1 });
    };
    this.draggable(balloon1, dropped, { taken: () => this.node.run(warns) });
  }

  /** Whoever brings her to the balloon has the right idea, only the wrong way round. */
  override pulledAt(thing: Node): void {
    if (thing !== this.girl) super.pulledAt(thing);
    else if (this.open) this.node.run(this.say(thing, '我太重，拖不动！'));
  }

  private takeOff(): void {
    const { balloon1, balloon2, before, after, girl } = this;
    const float = call(() => girl.run(hops(2, 10, 0.8), moveBy(0.8, vec(0, 10))));
    const rise = call(() => balloon2.run(moveBy(0.6, vec(0, 70))));
    this.solve(swap([balloon1, ...before], after), float, rise, this.say(this.caught, '那是道具！', 2), wait(1.5));
  }
}
