/** The hero's belt runs on sunlight, and a cloud takes its nap on the sun. Switch on the fan and blow the cloud away. */
import {
  type Action,
  call,
  type Fill,
  forever,
  moveBy,
  moveTo,
  type Node,
  node,
  part,
  Sprite,
  vec,
  wait,
} from '../../engine/index.ts';
import { act, drop, StateMachine } from './frame/StateMachine.ts';
import { on, pulses, swap } from './kit/motions.ts';

export class kwibo_vut_level829 extends StateMachine {
  scaleAudio = 'kwibo_vut_gift';
  sunNode = node();
  cloudNode = node();
  lightNode = part(Sprite);
  energyNode = part(Sprite);
  /** The fan at rest and running, and where it blows best. */
  fanNode1 = node();
  fanNode2 = node();
  posNode = node();

  protected override steps() {
    const { sunNode: sun, cloudNode: cloud, fanNode1: still, fanNode2: running, posNode: spot } = this;
    const swell = (thing: Node, seconds: number) => call(() => thing.run(forever(pulses(1, seconds))));
    return [
      act(
        call(this.click),
        swap(still, running),
        swell(running, 0.2),
        call(() => this.node.run(this.say(cloud, '有风？太远啦……'))),
      ),
      drop(
        running,
        spot,
        call(this.click),
        on(running, moveTo(0.1, spot.position)),
        on(cloud, moveBy(0.2, vec(500))),
        wait(0.2),
        swell(sun, 0.3),
        this.sound(this.scaleAudio),
        ...this.fillUp(this.lightNode, 'left', [0.4, 0.6, 0.8, 1]),
        ...this.fillUp(this.energyNode, 'right', [0.2, 0.4, 0.6, 0.8, 1]),
        wait(0.5),
      ),
    ];
  }

  onClickRedBtn(): void {
    this.take(0);
  }

  /** The picture fills towards one side, a step every tenth of a second. */
  private fillUp(picture: Sprite, kind: Fill['kind'], shares: number[]): Action[] {
    return shares.flatMap(amount => [
      wait(0.1),
      call(() => {
        picture.fill = { kind, amount };
      }),
    ]);
  }

  /** The fan blows as well from anywhere at the cloud. */
  protected override isOn(piece: Node, target: Node): boolean {
    return super.isOn(piece, target) || super.isOn(piece, this.cloudNode);
  }
}
