/**
 * It is dark, and the switch does nothing: the bulb is off sick. The pear that lies on the table has its figure; hung into
 * the lampshade, it even shines like it.
 */
import { moveTo, node, rotateTo, together, wait } from '../../engine/index.ts';
import { kwibo_vut_Common } from '../../script/kwibo_vut_Common.ts';
import { ClickEvent } from './frame/ClickEvent.ts';
import { on } from './kit/motions.ts';

export class kwibo_vut_level288 extends ClickEvent {
  override reach = 100;
  override back = 0.3;
  override crossAfter = 0.2;
  pear = node();
  boss = node();
  /** Its origin is where the bulb belongs. */
  lampshade = node();

  override onLoad(): void {
    super.onLoad();
    const { pear, lampshade, boss } = this;
    this.belongs(pear, lampshade, () =>
      this.solve(on(pear, together(moveTo(0.5, lampshade.position), rotateTo(0.5, 0))), wait(0.5)),
    );
    // There is another bulb on the screen, but it has work to do.
    const busy = () => this.open && this.node.run(this.say(boss, '“提示”的灯泡\n也在上班！'));
    kwibo_vut_Common.gameScene?.node?.find('tipBtn')?.on('touch-cancel', busy, this);
  }
}
