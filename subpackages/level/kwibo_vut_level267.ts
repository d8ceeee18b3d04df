/**
 * Bring water to the dog with as few valves as possible, and none to the cat. The short ways have three and four; the long
 * pipe round everything has two, one at the tank and one at the bowl.
 */
import { type Node, node, pic } from '../../engine/index.ts';
import { ClickEvent } from './frame/ClickEvent.ts';
import { onLift } from './kit/gestures.ts';

const ANSWER = '2 9';

export class kwibo_vut_level267 extends ClickEvent {
  /** Holds the valves, which are named "0" to "10". */
  image = node();
  private readonly opened = new Set<Node>();

  override onLoad(): void {
    super.onLoad();
    // A finger may also turn it like a wheel, and leave beside it.
    for (const valve of this.image.children)
      onLift(valve, () => {
        if (!this.open) return;
        this.click();
        this.turn(valve, !this.opened.has(valve));
        if (this.opened.has(valve)) this.react({ target: valve });
      });
  }

  onOkBtn(): void {
    if (!this.open) return;
    if (this.path === ANSWER) {
      this.solve();
      return;
    }
    this.busy = true;
    this.refuse({ target: this.node });
    this.scheduleOnce(() => {
      for (const valve of this.opened) this.turn(valve, false);
      this.busy = false;
    }, 1);
  }

  /** The open valves in the order of their numbers. */
  private get path(): string {
    return this.image.children.flatMap(valve => (this.opened.has(valve) ? valve.name : [])).join(' ');
  }

  /** An open valve lets out what water it carries. */
  private turn(valve: Node, on: boolean): void {
    if (on) this.opened.add(valve);
    else this.opened.delete(valve);
    valve.pic = on ? pic('valve-open') : pic('valve-shut');
    for (const water of valve.children) water.active = on;
  }

  protected override refused(): void {
    super.refused(undefined, `= ${this.path}`);
  }
}
