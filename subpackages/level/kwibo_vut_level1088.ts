/**
 * The big button only makes the first word of the rocket's name fall off: it has no fire. That is under the crew's lunch;
 * drag it over.
 */
import { call, moveBy, node, nodes, vec } from '../../engine/index.ts';
import { StateMachine } from './frame/StateMachine.ts';
import { on, pulses, reveal } from './kit/motions.ts';

/** How far the start button must be pulled from its place to come off, in units. */
const LOOSE = vec(200, 90);

export class kwibo_vut_level1088 extends StateMachine {
  boomAudio = 'kwibo_vut_whoosh';
  rocketNode = node();
  /** The word that its name was short of, back in its place. */
  sparkNode = node();
  /** Under the pot, and under the rocket. */
  fireNode1 = node();
  fireNode2 = node();
  startBtnNode = node();
  plasterNode = nodes();

  override onLoad(): void {
    super.onLoad();
    this.draggable(this.fireNode1, () => this.light());
    this.draggable(this.startBtnNode, tapped => (tapped ? this.press() : this.pull()));
  }

  private light(): void {
    const { rocketNode: rocket, fireNode1: fire, fireNode2: flame } = this;
    if (!this.isOn(fire, rocket)) {
      this.miss(fire);
      return;
    }
    const rises = moveBy(1, vec(0, 1000));
    fire.active = false;
    this.click();
    this.solve(
      reveal(flame, this.sparkNode),
      call(() => flame.run(pulses(2, 0.2), rises)),
      on(rocket, pulses(2, 0.2)),
      this.sound(this.boomAudio),
      on(rocket, rises),
    );
  }

  /** Each time it needs one more plaster. */
  private press(): void {
    const { startBtnNode: button, plasterNode } = this;
    this.sendHome(button);
    const plaster = plasterNode.find(each => !each.active);
    if (plaster) plaster.active = true;
    this.react({ target: button });
  }

  private pull(): void {
    const { startBtnNode: button } = this;
    const { x, y } = button.position.minus(this.homes.get(button)!);
    if (Math.abs(x) > LOOSE.x || Math.abs(y) > LOOSE.y) button.active = false;
    else this.sendHome(button);
  }
}
