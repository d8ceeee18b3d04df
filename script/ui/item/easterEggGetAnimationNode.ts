/** An egg bounces in and wobbles, light breaks out of it ray by ray, and it bursts. */
import { Component, call, fadeOut, fadeTo, node, nodes, repeat, rotateTo, scaleTo, together, wait } from '../../../engine/index.ts';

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
    for (const each of [node, egg]) each.stopAll();
    node.scale = 1;
    node.opacity = 255;
    egg.scale = 0;
    egg.rotation = 0;
    glow.opacity = 0;
    this.m_lightNode.active = true;
    for (const ray of rays) ray.scaleX = 0;

    const bounce = [scaleTo(0.2, 1.15), scaleTo(0.1, 0.9), scaleTo(0.1, 1.1), scaleTo(0.1, 0.95), scaleTo(0.1, 1)];
    const wobble = repeat(3, ...[-10, 0, 10, 0].map(degrees => rotateTo(0.04, degrees)));
    const shine = rays.flatMap((ray, i) => [
      call(() => void ray.run(scaleTo(RAY, 1, undefined, 1))),
      wait(RAY),
      call(() => void (glow.opacity = (255 * (i + 1)) / rays.length)),
    ]);
    egg.run(...bounce, wait(0.1), wobble, ...shine, call(() => this.burst()));
  }

  private burst(): void {
    this.m_lightNode.active = false;
    this.node.run(together(scaleTo(0.3, 1.5), fadeOut(0.3)), call(() => this.endCallback?.()));
  }
}
