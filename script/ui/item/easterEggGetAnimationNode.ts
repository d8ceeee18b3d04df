/** An egg bounces in and wobbles, light breaks out of it ray by ray, and it bursts. */
import {
  Component,
  call,
  ease,
  fadeOut,
  fadeTo,
  node,
  nodes,
  repeat,
  rotateTo,
  scaleTo,
  together,
  wait,
} from '../../../engine/index.ts';

/** Seconds in which one ray breaks out. */
const RAY = 1 / 6;

export class easterEggGetAnimationNode extends Component {
  m_lightNode = node();
  m_imgEgg = node();
  /** The same egg, glowing from inside. */
  m_imgEgg2 = node();
  m_imgLightArr = nodes(9);
  private endCallback?: () => void;

  setEndCallback(callback: () => void): void {
    this.endCallback = callback;
  }

  override onEnable(): void {
    const { node, m_imgEgg: egg, m_imgEgg2: glow, m_imgLightArr: rays } = this;
    for (const each of [node, egg, glow, ...rays]) each.stopAll();
    node.scale = 1;
    node.opacity = 255;
    egg.scale = 0;
    egg.angle = 0;
    glow.opacity = 0;
    this.m_lightNode.active = true;
    for (const ray of rays) ray.scaleX = 0;

    const bounce = [scaleTo(0.2, 1.15), scaleTo(0.1, 0.9), scaleTo(0.1, 1.1), scaleTo(0.1, 0.95), scaleTo(0.1, 1)];
    const wobble = [-10, 0, 10, 0].map(degrees => rotateTo(0.04, degrees));
    egg.run(
      ...bounce,
      wait(0.1),
      repeat(3, ...wobble),
      call(() => this.lightUp()),
    );
  }

  private lightUp(): void {
    const { m_imgEgg2: glow, m_imgLightArr: rays } = this;
    rays.forEach((ray, i) => void ray.run(wait(i * RAY), scaleTo(RAY, 1, ease.linear, 1)));
    const brighter = rays.flatMap((_, i) => [wait(RAY), fadeTo(0, (255 * (i + 1)) / rays.length)]);
    glow.run(
      ...brighter,
      call(() => this.burst()),
    );
  }

  private burst(): void {
    this.m_lightNode.active = false;
    this.node.run(
      together(scaleTo(0.3, 1.5), fadeOut(0.3)),
      call(() => this.endCallback?.()),
    );
  }
}
