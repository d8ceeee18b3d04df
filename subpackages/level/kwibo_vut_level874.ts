/**
 * A hero with a fire hose races bigfoot. The jet pushes him back, so turn him round before the start, with a finger that
 * goes to the left: then it shoots him to the finish.
 */
import {
  type Action,
  call,
  fadeOut,
  label,
  moveBy,
  moveTo,
  node,
  nodes,
  repeat,
  vec,
  wait,
} from '../../engine/index.ts';
import { StateMachine } from './frame/StateMachine.ts';
import { directionOf, onLift } from './kit/gestures.ts';
import { emerge, hops, on, swap } from './kit/motions.ts';

const FINISH = 260;

export class kwibo_vut_level874 extends StateMachine {
  bulletAudio = 'kwibo_vut_splash';
  heroNode = node();
  /** As he stands there, and turned about. */
  heroSprite = nodes(2);
  monsterNode = node();
  /** Bigfoot when he has lost, dripping. */
  monsterSprite = node();
  waveNode = node();
  textNode = label();
  private isTurned = false;
  private isBeaten = false;

  override onLoad(): void {
    super.onLoad();
    for (const racer of [this.heroNode, this.monsterNode]) this.homes.set(racer, racer.position);
    const { heroNode: hero } = this;
    hero.yields = true;
    hero.on('touch-move', event => {
      if (!this.open || this.isTurned || directionOf(event) !== 'left') return;
      this.turn(true);
      this.node.run(this.say(hero, '倒着跑？'));
    });
    onLift(hero, () => {
      if (!this.open || this.isTurned) return;
      if (this.isBeaten) this.refused(undefined, '= beaten');
      else this.react({ target: hero });
    });
  }

  /** Who has turned him needs no tip any more. */
  protected override get helps(): boolean {
    return super.helps && !this.isTurned;
  }

  onStartBtn(): void {
    if (!this.open) return;
    this.click();
    this.textNode.text = '比赛中';
    if (this.isTurned) this.win();
    else this.lose();
  }

  private turn(about: boolean): void {
    this.isTurned = about;
    this.heroNode.scaleX *= -1;
    this.heroSprite[0].active = !about;
    this.heroSprite[1].active = about;
  }

  private hop(seconds: number): Action[] {
    return [call(this.click), moveBy(seconds, vec(65, 60)), moveBy(seconds, vec(65, -60))];
  }

  /** Bigfoot has the longer legs. */
  private lose(): void {
    const { heroNode: hero, monsterNode: monster } = this;
    this.busy = this.isBeaten = true;
    hero.run(repeat(2, ...this.hop(0.2)));
    this.node.run(
      on(monster, repeat(4, ...this.hop(0.1))),
      wait(0.2),
      call(() => {
        this.refuse({});
        for (const racer of [hero, monster]) racer.position = this.homes.get(racer)!;
        this.textNode.text = '开始';
        this.busy = false;
      }),
    );
  }

  private win(): void {
    const { heroNode: hero, monsterNode: monster, waveNode: wave } = this;
    const race = monster.run(repeat(4, ...this.hop(0.1)));
    this.solve(
      call(() => hero.run(moveTo(0.35, vec(FINISH)))),
      wait(0.1),
      this.sound(this.bulletAudio),
      emerge(wave, 0.1),
      wait(0.15),
      call(() => {
        race.stop();
        wave.run(fadeOut(0.1));
        monster.y = this.homes.get(monster)!.y;
      }),
      swap(monster.children[0], this.monsterSprite),
      wait(0.1),
      call(() => this.turn(false)),
      on(hero, repeat(2, hops(1, 50, 0.2), call(this.click))),
      wait(0.35),
    );
  }
}
