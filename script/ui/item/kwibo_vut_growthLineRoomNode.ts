/**
 * The player's house on the home scene. One that has been earned is built at the press of a button. Behind the house
 * and under its name plate two easter eggs are hidden: drag the one aside, pull the other down.
 */
import {
  buttonOf,
  Component,
  director,
  ease,
  fadeOut,
  forever,
  label,
  moveTo,
  type Node,
  node,
  part,
  place,
  repeat,
  rotateTo,
  scaleTo,
  type Vec,
  vec,
  wait,
} from '../../../engine/index.ts';
import { burst, sprout } from '../../anime/entrances.ts';
import { playClip } from '../../ctrler/wib/wib_jqz_audioCtrler.ts';
import { kwibo_vut_Common } from '../../kwibo_vut_Common.ts';
import { kwibo_vut_figure } from '../base/kwibo_vut_figure.ts';
import { panel } from '../base/panels.ts';
import { ScenePanels } from '../base/ScenePanels.ts';

/** Eggs, and how far the house and the plate must go to free them, in units. */
const BEHIND = { egg: '1', way: 50 };
const BELOW = { egg: '2', way: 20 };
/** Seconds from the press to each step of the building. */
const BUILDING = { gold: 0.7, stands: 1, stars: 1.8 };
const ARROW = { from: vec(-97, -49), to: vec(-97, -21), seconds: 0.8 };

export class kwibo_vut_growthLineRoomNode extends Component {
  /** The house; a tap lists all of them. */
  m_imgBlackboard = part(kwibo_vut_figure);
  m_imgEgg = node();
  /** Hangs from the tree, with the name of the house. */
  m_roomNameBg = node();
  m_lbRoomName = label();
  m_btnUpgrade = node();
  m_imgFinger = node();
  m_imgJiantou = node();
  /** Clouds of dust. */
  m_yanwuDragonBones = node();
  /** Of the home scene; holds the list of houses. */
  classOnePanelRoot_Banner = node();
  m_roomLevelNode = panel('kwibo_vut_growthLineRoomLevelNode');
  houseAudio = 'kwibo_vut_whoosh';
  starAudio = 'kwibo_vut_bell';
  private readonly panels = new ScenePanels();

  private get growth() {
    return kwibo_vut_Common.growthLineCommon;
  }

  private get house(): Node {
    return this.m_imgBlackboard.node;
  }

  override onLoad(): void {
    // Each house tells where an egg peeks out from behind it.
    this.house.on('child-added', (house: Node) => {
      this.m_imgEgg.position = this.node.placeOf(house.need('egg'));
    });
    this.hideEgg(
      this.house,
      BEHIND.egg,
      by => by,
      ({ x, y }) => Math.max(Math.abs(x), Math.abs(y)) > BEHIND.way,
    );
    // The plate gives way only to a hand that pulls straight down, as straight as hands do.
    const down = ({ x, y }: Vec) => vec(0, y < -2 * Math.abs(x) ? y : 0);
    this.hideEgg(this.m_roomNameBg, BELOW.egg, down, ({ y }) => y < -BELOW.way);
  }

  /** What is dragged comes back when it is let go. */
  private hideEgg(handle: Node, egg: string, follow: (by: Vec) => Vec, isFree: (way: Vec) => boolean): void {
    const home = handle.position;
    handle.on('touch-move', ({ delta }) => {
      handle.position = handle.position.plus(follow(delta));
    });
    const letGo = () => {
      const way = handle.position.minus(home);
      handle.position = home;
      if (isFree(way)) kwibo_vut_Common.getEasterEggById(egg);
    };
    handle.on('touch-end', letGo);
    handle.on('touch-cancel', letGo);
  }

  override start(): void {
    this.m_imgEgg.active = !kwibo_vut_Common.checkGetEasterEggById(BEHIND.egg);
    const swing = [-10, 0, 10, 0].map(degrees => rotateTo(0.04, degrees));
    this.m_imgEgg.run(forever(repeat(3, ...swing), wait(0.5)));
    this.m_imgJiantou.run(forever(place(ARROW.from), moveTo(ARROW.seconds, ARROW.to)));
    this.m_imgFinger.run(forever(scaleTo(0.5, 1.2, ease.sineInOut), scaleTo(0.5, 0.8, ease.sineInOut)));
    this.initData();
  }

  private initData(): void {
    const { lv, title } = this.growth.getCurGrowthLineRoomTitle();
    this.m_imgBlackboard.figure = `room${lv}`;
    this.m_lbRoomName.text = title;
    this.m_btnUpgrade.active = this.growth.growthLineRoomWaitingForGetArr.length > 0;
  }

  btnClick_room(): void {
    kwibo_vut_Common.sceneMgr.playBtnSound();
    kwibo_vut_Common.imposeBtnClick(buttonOf(this.house));
    this.panels.open(this.m_roomLevelNode, this.classOnePanelRoot_Banner);
  }

  // ---- a new house

  btnClick_Upgrade(): void {
    this.m_btnUpgrade.active = false;
    // A second tap would lay the list of houses over the new one.
    kwibo_vut_Common.imposeBtnClick(buttonOf(this.house), BUILDING.stands);
    this.growth.deleteRoomWaiting();
    playClip(this.houseAudio);
    this.raiseDust();
    const throwUp = (pics: string[]) => burst(this.node, this.house.position, pics, 16, 60);
    this.scheduleOnce(() => throwUp(['noto:coin']), BUILDING.gold);
    this.scheduleOnce(() => {
      this.build();
      throwUp(['noto:coin']);
    }, BUILDING.stands);
    this.scheduleOnce(() => {
      playClip(this.starAudio);
      throwUp(['noto:star', 'noto:glowing-star']);
    }, BUILDING.stars);
  }

  private raiseDust(): void {
    const { m_yanwuDragonBones: dust } = this;
    dust.active = true;
    dust.children.forEach((cloud, i) => {
      cloud.stopAll();
      cloud.scale = 0;
      cloud.opacity = 255;
      cloud.run(wait(i * 0.08), scaleTo(0.35, 1, ease.backOut), wait(0.4), fadeOut(0.4));
    });
  }

  private build(): void {
    const grow = (house: Node) => {
      this.house.off('child-added', grow);
      sprout(house);
    };
    this.house.on('child-added', grow);
    this.initData();
    director.events.emit('kwibo_vut_onGrowthLineStudentNodeUpdateList');
  }
}
