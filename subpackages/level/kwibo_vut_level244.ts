/** A number between three and four, of three chopsticks: laid across the ends of the others, one makes a π of them. */
import { call, moveTo, node, part, rotateBy, rotateTo, together, vec } from '../../engine/index.ts';
import { homing } from './kit/homing.ts';
import { kwibo_vut_TouchDraggerInScreen } from './kit/kwibo_vut_TouchDraggerInScreen.ts';
import { meet } from './kit/places.ts';
import { Shapes } from './kit/shapes.ts';

/** Where the roof of the π lies, and how low it must come to rest on the legs. */
const ROOF = vec(-23, 18.2);
const LOW = 30;

export class kwibo_vut_level244 extends Shapes {
  /** The roof; its first part is what must come near the first part of the left leg. */
  btn1 = node();
  btn2 = part(kwibo_vut_TouchDraggerInScreen);
  btn3 = part(kwibo_vut_TouchDraggerInScreen);
  /** Half a chopstick, which would make it three and a half. */
  stubNode = part(kwibo_vut_TouchDraggerInScreen);

  override onLoad(): void {
    super.onLoad();
    const { btn1, btn2, btn3, stubNode: stub } = this;
    const isNear = () => meet(btn1.children[0], btn2.node.children[0]);
    const advise = () => {
      this.node.run(this.say(btn1, btn1.y < LOW ? '架高一点！' : '飘着呢，放低点！'));
    };
    const looks = [
      homing(btn1.get(kwibo_vut_TouchDraggerInScreen)!, 0.2, isNear, advise),
      ...[btn2, btn3].map(leg =>
        homing(
          leg,
          0.2,
          () => false,
          () => {
            leg.node.run(rotateBy(0.07, 12), rotateBy(0.1, -24), rotateTo(0.07, leg.node.angle));
            this.node.run(this.say(leg.node, '我站得挺好，\n动中间那根！'));
          },
        ),
      ),
      homing(
        stub,
        0.2,
        () => false,
        () => this.react({ target: stub.node }),
      ),
    ];
    btn1.on('touch-end', () => {
      if (!this.solved && isNear() && btn1.y >= LOW) advise();
    });
    this.poll(0.1, () => {
      for (const look of looks) look();
    });
    this.poll(0.3, () => {
      if (this.solved || btn1.isMoving || !isNear() || btn1.y >= LOW) return;
      this.solved = true;
      this.stopAll();
      btn1.run(
        together(moveTo(0.2, ROOF), rotateTo(0.2, 0)),
        call(() => this.showRight()),
      );
    });
  }
}
