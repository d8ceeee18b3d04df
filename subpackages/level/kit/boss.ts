/** A hero fires at a boss. What a shot does when it lands, and what beats the boss, is the level's affair. */
import { call, fadeOut, moveTo, node, scaleTo, vec, wait } from '../../../engine/index.ts';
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

  onShootBtn(): void {
    if (!this.open) return;
    const { bulletRoot, boss } = this;
    const shot = bulletRoot.add(this.bullerPrefab.copy());
    const aim = bulletRoot.pointFromWorld(boss.pointToWorld(vec(0, -boss.height / 2)));
    this.click();
    this.play(this.bulletEffect);
    shot.active = true;
    shot.position = bulletRoot.placeOf(this.hero);
    shot.run(
      moveTo(0.5, aim),
      call(() => {
        shot.destroy();
        if (this.open) this.landed();
      }),
    );
  }

  /** A shot has reached the boss, who still stands. */
  protected landed(): void {}

  protected explode(): void {
    const { boom, boss, brokenBoss } = this;
    this.solve(
      reveal(boom),
      this.sound(this.boomEffect),
      on(boom, scaleTo(0.15, 1.5)),
      swap(boss, brokenBoss),
      call(() => boom.run(fadeOut(1))),
      wait(1.5),
    );
  }
}
