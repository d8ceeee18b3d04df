/** Three hungry friends, and nobody decides what to eat. The lots know it: shake the phone until one jumps out. */
import { node, nodes, scaleTo, vec } from '../../engine/index.ts';
import { TouchSetup } from './frame/TouchSetup.ts';

export class kwibo_vut_level394 extends TouchSetup {
  override rightAt = vec(40, -200);
  /** The lot that jumps out. */
  chicken = node();
  /** The tube, standing and leaning over. */
  mouseSprite = node();
  mouseSpriteFrame = nodes(2);
  room = node();

  override onLoad(): void {
    super.onLoad();
    this.onMovedByHand([this.room], () => this.react({ target: this.mouseSprite }));
    this.onPose('SHAKE', 0.2, () => this.win());
  }

  protected override succeed(): void {
    const [standing, leaning] = this.mouseSpriteFrame;
    standing.active = false;
    leaning.active = true;
    this.chicken.active = true;
    this.chicken.scale = 0;
    this.play(this.btnAudio);
    this.chicken.run(scaleTo(0.2, 1));
    this.scheduleOnce(() => this.showRightOn(), 0.5);
  }
}
