/**
 * Idle: no button leads here in this edition. The lucky wheel: three turns a day and one for each invited friend, for
 * up to five keys.
 */
import { buttonOf, device, fadeTo, forever, label, node, wait } from '../../../engine/index.ts';
import { kwibo_vut_Common } from '../../kwibo_vut_Common.ts';
import { GamePanel } from '../base/panel.ts';
import { STORED, spinsLeft, storedNumber } from './kwibo_vut_LuckDialMsg.ts';

/** Degrees in a sixtieth of a second at full speed. */
const SPEED = 10;
/** Seconds of speeding up, of full speed and of slowing down. */
const TIMES = { faster: 1, fast: 2, slower: 0.8 };
/** It creeps to its goal at this share of the speed, and brakes within so many degrees of it. */
const AIM = { speed: 0.2, window: 20, brake: 2, slowest: 0.05 };

interface Prize {
  keys: number;
  /** How far the wheel is turned when the pointer shows the prize, in degrees. */
  at: number[];
}
const NOTHING: Prize = { keys: 0, at: [60, 180, 300] };
const ONE_KEY: Prize = { keys: 1, at: [360] };
const THREE_KEYS: Prize = { keys: 3, at: [240] };
const FIVE_KEYS: Prize = { keys: 5, at: [120] };

/** Turns 3, 6 and 9 bring a key for sure, and every fifth one after them. */
const isSure = (turn: number) => (turn < 10 ? turn % 3 === 0 : (turn - 9) % 5 === 0);

function draw(turn: number): Prize {
  if (isSure(turn)) return ONE_KEY;
  const luck = device.random();
  return luck < 0.9 ? NOTHING : luck < 0.98 ? THREE_KEYS : FIVE_KEYS;
}

type Phase = 'rests' | 'faster' | 'fast' | 'slower' | 'aims';
const NEXT = { faster: 'fast', fast: 'slower', slower: 'aims' } as const;

export class kwibo_vut_LuckDial extends GamePanel {
  tipsLabel = label();
  /** The disc that turns. */
  luckDialNode = node();
  luckDialCountLabel = label();
  lightNode = node();
  startBtn = node();
  protected override btnAudio = 'kwibo_vut_click';
  private phase: Phase = 'rests';
  /** Seconds in this phase. */
  private timer = 0;
  private prize = NOTHING;
  private goal = 0;
  private brake = 1;

  override onLoad(): void {
    this.lightNode.run(forever(wait(1), fadeTo(0, 0), wait(1), fadeTo(0, 255)));
    kwibo_vut_Common.luckDialClickCount = storedNumber(STORED.clicks, kwibo_vut_Common.luckDialClickCount);
    this.showSpins();
  }

  private showSpins(): void {
    this.luckDialCountLabel.text = String(spinsLeft());
  }

  onStartBtn(): void {
    if (this.phase !== 'rests') return;
    if (spinsLeft() <= 0) {
      this.tipsLabel.text = '次数已经用完';
      return;
    }
    this.playBtnSound();
    this.paySpin();
    this.showSpins();
    this.prize = draw(++kwibo_vut_Common.luckDialClickCount);
    buttonOf(this.startBtn).interactable = false;
    this.enter('faster');
  }

  /** Those of the day go first; the backend counts the others. */
  private paySpin(): void {
    if (kwibo_vut_Common.luckDialCount > 0) {
      kwibo_vut_Common.luckDialCount--;
      device.store.write(STORED.spins, String(kwibo_vut_Common.luckDialCount));
      return;
    }
    kwibo_vut_Common.luckDialInviteTotalCount--;
    const { openId } = kwibo_vut_Common.userLoginData;
    if (!openId) return;
    const url = `${kwibo_vut_Common.url.path}sb/user/reduce_times`;
    const told = (answer?: unknown) => console.log(answer ? '减少抽奖次数' : '减少抽奖次数:返回数据不存在');
    kwibo_vut_Common.httpRequest(url, { open_id: openId }, told, false, 'POST');
  }

  // ---- the turn

  private enter(phase: Phase): void {
    this.phase = phase;
    this.timer = 0;
    if (phase === 'aims') this.setGoal();
  }

  override update(dt: number): void {
    const { phase } = this;
    if (phase === 'rests') return;
    this.timer += dt;
    const pace = { faster: this.timer, fast: 1, slower: 1 - this.timer, aims: AIM.speed * this.brake }[phase];
    this.luckDialNode.angle += SPEED * pace * dt * 60;
    if (phase === 'aims') this.aim(dt);
    else if (this.timer > TIMES[phase]) this.enter(NEXT[phase]);
  }

  /** The next place ahead that shows the prize. */
  private setGoal(): void {
    const { at } = this.prize;
    this.goal = at.find(angle => this.luckDialNode.angle % 360 < angle) ?? at[0];
    this.brake = 1;
  }

  private aim(dt: number): void {
    if (Math.abs(this.goal - (this.luckDialNode.angle % 360)) >= AIM.window) return;
    if (this.brake > AIM.slowest) this.brake -= AIM.brake * dt;
    else this.award();
  }

  private award(): void {
    const { keys } = this.prize;
    this.enter('rests');
    buttonOf(this.startBtn).interactable = true;
    if (!keys) return;
    kwibo_vut_Common.setKeyCount(keys);
    this.tipsLabel.text = `恭喜你抽中${keys}把钥匙`;
  }

  /** Back past the panel from which it was opened. */
  onBackBtn(): void {
    this.playBtnSound();
    this.node.parent?.destroy();
  }
}
