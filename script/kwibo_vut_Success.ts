/**
 * Celebrates a solved level: the stamp falls, paper flies, a line makes the player smile, and the next riddle waits.
 * The bar above it, with keys, level and title, is that of the game scene.
 */
import {
  bus,
  buttonOf,
  director,
  ease,
  effects,
  fadeIn,
  forever,
  instantiate,
  type Label,
  label,
  loop,
  moveBy,
  type Node,
  node,
  resources,
  rotateBy,
  scaleTo,
  type Template,
  together,
  vec,
  wait,
} from '../engine/index.ts';
import { fw } from '../packages/fw-rek/FrameWork/fw_rek_framework/fw_rek_Framework.ts';
import { levelText } from '../subpackages/level/levels.ts';
import { calm, pulse, wib_rek_AnimeLib } from './anime/wib_rek_AnimeLib.ts';
import { cst } from './config/wib_rek_const.ts';
import { throwConfetti } from './game/confetti.ts';
import { showVideoIcon, showWhere } from './game/GameScreen.ts';
import { EGG_FOUND } from './game/GameSuccess.ts';
import { HostOffers } from './game/HostOffers.ts';
import { kwibo_vut_Common } from './kwibo_vut_Common.ts';
import { isBuilt, panel } from './ui/base/panels.ts';

const MUSIC = 'resources/kwibo_vut/audio/kwibo_vut_gamepass.mp3';
/** Design levels that are praised with a picture from `prefab/tip`, by the end of its name. */
const PRAISE_PICTURES: Record<number, string> = { 5: '5', 18: '18_1', 22: '22_1', 23: '23_1' };
/** Height of the row of buttons, and where it waits when it is to jump into place. */
const ROW = { y: -380, before: -500, jumpsAfter: 0.3 };
/** Level at which a player who never signed in is invited to, and the one that asks for a rating. */
const SIGN_IN_LEVEL = 22;
const RATING_LEVEL = 33;
/** Taps on the crown that find its egg. */
const CROWN = { egg: '3', taps: 2 };
/** Seconds after "next" in which the chest follows, and showings after which other games do. */
const CHEST_AFTER = 0.3;
const GAME_BOX_AFTER = 6;

export class kwibo_vut_Success extends HostOffers {
  // ---- the row of buttons

  btns = node();
  shareVideoBtn = node();
  lookVideoBtn = node();
  /** Takes the place of "next" after a mode's last level. */
  backBtnNode = node();
  nextBtnNode = node();
  selectRoot = node();
  selectMark = node();

  // ---- the buttons around

  backBtn = node();
  m_imgFinger = node();
  m_imgRedPoint = node();
  taskBtn = node();
  jinxiBtn = node();
  jinxiTTBtn = node();
  easterEggUIBtn = node();

  // ---- what is told

  completeNode = node();
  bglight = node();
  lightNode = node();
  imgCrown = node();
  tipLabel: Label = label();
  tipNode = node();
  subName: Label = label();

  taskNode = node();
  taskPrefab = panel('kwibo_vut_signInPanel');
  starPrefab = panel('kwibo_vut_ios_start', 'kwibo_vut_startUI');
  easterEggUIPrefab = panel('easterEggUINode');
  boxing = 'kwibo_vut_pop';

  /** "Next" brings a key for a video. */
  private selected = false;
  private touchImgCrownCount = 0;
  private m_jinxiBtn!: Node;

  override onLoad(): void {
    fw.bb.canSignIn.on(this.checkShowRedPoint, this);
    this.m_jinxiBtn = fw.isZJTD ? this.jinxiTTBtn : this.jinxiBtn;
    this.nodeEventOn(this.taskNode);
    this.bglight.run(forever(rotateBy(6, 360)));
    this.lightNode.run(forever(rotateBy(4, 360)));
    kwibo_vut_Common.times = 0;
    this.imgCrown.on('touch-start', () => this.touchCrown());
    director.events.on('kwibo_vut_successShowMoreGame', this.onShowMoreGame, this);
  }

  override onDestroy(): void {
    fw.bb.canSignIn.off(this.checkShowRedPoint);
  }

  override onEnable(): void {
    const { level } = this;
    if (level <= 100 && this.mode === 0)
      kwibo_vut_Common.iOSCustomTrackerWithName(`level_Win_${String(level).padStart(3, '0')}`);
    kwibo_vut_Common.checkIfCanSignIn();
    this.checkShowRedPoint();
    if (!kwibo_vut_Common.refreshConfigTimes) {
      kwibo_vut_Common.refreshConfigTimes = 1;
      kwibo_vut_Common.reFreshHttpRequestShieldIP();
    }
    kwibo_vut_Common.saveLevelInfo();
    kwibo_vut_Common.times++;
    this.showHostAds();
    this.setBtns();
    this.checkShowRating();
    fw.cls.audio.play_music(MUSIC, true);
    this.showHostRewards();
    this.tellForeshow();
    this.praise();
    this.btnJumpAction();
    this.game.showTitle();
    this.celebrate();
    this.pointHome();
    if (fw.isWX) this.setMoreGameBtn();
    this.checkShowSignInPanel();
    this.touchImgCrownCount = 0;
    this.scheduleOnce(this.checkShowSelectRoot);
  }

  override onDisable(): void {
    this.hideHostAds();
  }

  private get mode(): number {
    return fw.cls.lvIndex.currentGameIndex ?? 0;
  }

  private get level(): number {
    return fw.cls.lvIndex.currentLevel;
  }

  // ---- the party

  private celebrate(): void {
    const { completeNode: stamp, cup, praise } = this;
    cup.scale = 0.3;
    cup.run(scaleTo(0.4, 1, ease.backOut));
    praise.scale = 0.7;
    praise.run(scaleTo(0.4, 1, ease.backOut));

    stamp.stopAll();
    stamp.position = this.stampPlace.plus(0, -30);
    stamp.opacity = 50;
    stamp.scale = 3;
    stamp.run(
      together(scaleTo(0.3, 1, ease.inRate(3)), fadeIn(0.3), moveBy(0.3, vec(0, 30))),
      call(() => this.play(this.boxing)),
      call(() => this.popperNode.forEach((popper, i) => throwConfetti(this.node, popper.position, i ? 1 : -1))),
    );
    pulse(this.m_jinxiBtn, 1.2, 0.3);
  }

  private play(clip: string): void {
    if (kwibo_vut_Common.isSoundOn === 1) effects.play(clip);
  }

  /** What the level has to say about its trick: a line, or a picture that explains it. */
  private showPraise(): void {
    const design = kwibo_vut_Common.setLevelMap(this.level - 1) ?? 0;
    const picture = PRAISE_PICTURES[design];
    this.tipNode.destroyChildren();
    this.tipLabel.text = picture ? '' : (levelText(design).praise ?? '');
    if (!picture) return;
    const path = `kwibo_vut/prefab/tip/kwibo_vut_tip${picture}`;
    resources.load<Template>(path, (_error, template) => {
      if (!template) console.log('未找到成功语预制文件');
      else if (this.level === level && !this.isGone) this.tipNode.add(instantiate(template, path)).scale = 0.8;
    });
  }

  /** A crown that is tapped wobbles, and holds an egg. */
  private touchCrown(): void {
    wib_rek_AnimeLib.shake(this.imgCrown, 0.05, 8);
    this.touchImgCrownCount++;
    if (this.touchImgCrownCount < CROWN.taps) return;
    this.touchImgCrownCount = 0;
    if (isBuilt(EGG_FOUND)) kwibo_vut_Common.getEasterEggById(CROWN.egg);
  }

  private tellForeshow(): void {
    const foreshow = kwibo_vut_Common.getLvForeshow();
    const box = this.subName.node.parent!;
    this.subName.text = foreshow;
    box.active = !!foreshow;
    box.width = this.subName.node.width + 64;
  }
}
