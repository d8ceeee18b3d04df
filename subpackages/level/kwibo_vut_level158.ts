/** Two clouds cannot stand each other. Where they meet there is thunder, and the lightning breaks the stone below. */
import { call, fadeOut, moveTo, node, part, wait } from '../../engine/index.ts';
import { Drive } from './kit/car.ts';
import { onLift } from './kit/gestures.ts';
import { kwibo_vut_TouchDragger } from './kit/kwibo_vut_TouchDragger.ts';
import { conceal, reveal, swap } from './kit/motions.ts';
import { meet } from './kit/places.ts';

export class kwibo_vut_level158 extends Drive {
  override near = 100;
  override eager = true;
  /** Hangs over the stone and stays there. */
  cloud1 = node();
  /** The one that can be dragged. */
  cloud2 = part(kwibo_vut_TouchDragger);
  /** Where they must meet. */
  cloudmagic = node();
  magicNode = node();
  stongBroken = node();
  /** What the thunder leaves: two clouds that are friends again, and a few crumbs that can still look. */
  peaceNode = node();
  crumbsNode = node();
  private thunders = false;

  override onLoad(): void {
    super.onLoad();
    const { node: cloud } = this.cloud2;
    onLift(cloud, () => {
      if (this.free) return;
      if (this.started) this.node.run(this.say(cloud, '等车停了！'));
      else this.react({ target: cloud });
    });
  }

  override onCarBtn(): void {
    if (this.thunders) return;
    this.cloud2.stopMove();
    super.onCarBtn();
  }

  protected override step(): void {
    const clouds = [this.cloud1, this.cloud2.node];
    if (!this.started && !this.free && clouds.every(cloud => meet(cloud, this.cloudmagic))) this.thunder();
    super.step();
  }

  private thunder(): void {
    const clouds = [this.cloud1, this.cloud2.node];
    this.free = true;
    this.thunders = true;
    this.cloud2.stopMove();
    for (const cloud of clouds) cloud.run(moveTo(0.3, this.cloudmagic.position), fadeOut(0.3));
    this.node.run(
      wait(0.6),
      call(() => this.play(this.collideAudio)),
      conceal(...clouds),
      wait(0.4),
      reveal(this.magicNode),
      wait(0.6),
      swap(this.stoneNode, this.stongBroken),
      wait(0.6),
      conceal(this.stongBroken, this.magicNode),
      reveal(this.peaceNode, this.crumbsNode),
      call(() => {
        this.thunders = false;
      }),
    );
  }

  protected override toStart(): void {
    super.toStart();
    this.cloud2.canMove = true;
  }
}
