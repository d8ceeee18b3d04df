/** Labels to be handed out: each place takes one, and two labels trade places when a taken one is dropped on. */
import { type Node, nodes, type Vec, wait } from '../../../engine/index.ts';
import { StateMachine } from '../frame/StateMachine.ts';

export abstract class Labels extends StateMachine {
  flagNode = nodes();
  /** Where a label sits, seen from its place. */
  abstract offset: Vec;
  /** Which label belongs on each place; they count from 1. */
  abstract belonging: number[];
  protected abstract get places(): Node[];
  /** The label on each place. */
  private readonly worn = new Map<Node, Node>();

  override onLoad(): void {
    super.onLoad();
    for (const label of this.flagNode) this.draggable(label, () => this.put(label));
  }

  private put(label: Node): void {
    const { places, worn, homes } = this;
    const place = places.find(each => this.isOn(label, each));
    if (place) this.click();
    const other = place && worn.get(place);
    if (place && other !== label) {
      const home = homes.get(label)!;
      const before = places.find(each => worn.get(each) === label);
      homes.set(label, other ? homes.get(other)! : place.position.plus(this.offset));
      if (other) {
        homes.set(other, home);
        this.sendHome(other);
      }
      if (before && other) worn.set(before, other);
      else if (before) worn.delete(before);
      worn.set(place, label);
      this.react({ target: label });
      if (places.every((each, i) => worn.get(each) === this.flagNode[this.belonging[i] - 1])) this.solve(wait(0.2));
    }
    this.sendHome(label);
  }
}
