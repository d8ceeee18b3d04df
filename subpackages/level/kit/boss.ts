/** A hero fires at a boss. What it takes to beat him is the level's affair. */
import { call, fadeOut, moveTo, type Node, node, scaleTo, vec, wait } from '../../../engine/index.ts';
import { ClickScene } from '../frame/ClickEvent.ts';
import { on, reveal, swap } from './motions.ts';

export class BossScene extends ClickScene {
  bulletEffect = 'kwibo_vut_whoosh';
  boomEffect = 'kwibo_vut_collide';
  hero = node();
  boss = node();
  /** The boss when he is beaten. */
  brokenBoss = node();
  boom = node();
  bulletRoot = node();
  /** Copied for each shot. */
  bullerPrefab = node();
  /** Shots are twice as large from now on, and beat the boss. */
  protected isBig = false;

  /** Who fires, and at whom. */
  protected get duel(): [shooter: Node, target: Node] {
    return [this.hero, this.boss];
  }

  onShootBtn(): void {
    if (!this.open) return;
    const { bulletRoot, isBig } = this;
    const [shooter, target] = this.duel;
    const shot = bulletRoot.add(this.bullerPrefab.copy());
    const aim = bulletRoot.pointFromWorld(target.pointToWorld(vec(0, -target.height / 2)));
    this.click();
    this.play(this.bulletEffect);
    if (isBig) shot.scale *= 2;
    shot.active = true;
    shot.position = bulletRoot.placeOf(shooter);
    shot.run(
      moveTo(0.5, aim),
      call(() => {
        shot.destroy();
        if (this.open) this.landed(isBig);
      }),
    );
  }

  /** A shot has reached its target, which still stands. */
  protected landed(isBig: boolean): void {
    if (isBig) this.explode();
  }

  protected explode(): void {
    const { boom, brokenBoss } = this;
    const [, target] = this.duel;
    this.solve(
      reveal(boom),
      this.sound(this.boomEffect),
      on(boom, scaleTo(0.15, 1.5)),
      swap(target, brokenBoss),
      call(() => boom.run(fadeOut(1))),
      wait(1.5),
    );
  }
}
