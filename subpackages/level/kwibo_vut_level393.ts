/** Three glasses of bitter gourd juice, and nobody wants a sip. Turn the phone upside down. */
import { fadeOut, moveBy, node, scaleTo, show, together, vec } from '../../engine/index.ts';
import { TouchSetup } from './frame/TouchSetup.ts';

export class kwibo_vut_level393 extends TouchSetup {
  override hold = 1.5;
  override crossOn = 'thing' as const;
  override rightAt = vec(25, -300);
  /** The glasses; the juice is the first part of each. */
  layoutNode = node();
  /** What runs out of them. */
  streams = node();

  override onLoad(): void {
    super.onLoad();
    this.onPose('HANDSTAND', 0.3, () => this.win());
  }

  protected override succeed(): void {
    for (const glass of this.layoutNode.children) glass.children[0].active = false;
    for (const stream of this.streams.children)
      stream.run(
        scaleTo(0, 1, undefined, 0),
        show(),
        scaleTo(0.25, 1),
        together(moveBy(0.3, vec(0, 300)), fadeOut(0.3)),
      );
    this.scheduleOnce(() => this.showRightOn(), 0.5);
  }
}
