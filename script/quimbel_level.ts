/** Level select: the main line in chapters, each with its levels, or all levels of a theme mode. A tap plays a level. */
import {
  type Align,
  buttonOf,
  Component,
  director,
  forever,
  label,
  moveBy,
  type Node,
  node,
  nodes,
  part,
  ScrollView,
  settle,
  type TouchEvent,
  vec,
  view,
  wait,
} from '../engine/index.ts';
import { fw } from '../packages/fw-rek/FrameWork/fw_rek_framework/fw_rek_Framework.ts';
import { wib_rek_AnimeLib } from './anime/wib_rek_AnimeLib.ts';
import { themeModes } from './common/themeModes.ts';
import { cst } from './config/wib_rek_const.ts';
import { playClip } from './ctrler/wib/wib_jqz_audioCtrler.ts';
import { kwibo_vut_Common, leadTo } from './kwibo_vut_Common.ts';
import { LevelPages } from './level/LevelPages.ts';
import { chapterPic, dress, markChapter, markLevel, stateOf } from './level/tiles.ts';
import { panel } from './ui/base/panels.ts';
import { ScenePanels } from './ui/base/ScenePanels.ts';
import { otherModeBtnItem } from './ui/item/otherModeBtnItem.ts';

const CHAPTER = 24;
/** Places on a page, from the middle of its left edge. */
const CHAPTER_PLACES: [number, number][] = [
  [375, 330],
  [375, 0],
  [375, -330],
];
const LEVEL_PLACES: [number, number][] = [
  [140, 372],
  [375, 381],
  [613, 390],
  [140, 153],
  [375, 161],
  [613, 169],
  [140, -71],
  [375, -64],
  [613, -56],
  [140, -295],
  [375, -289],
  [613, -280],
];
/** Level tiles lie like cards put down by hand; degrees. */
const TILT = 1.8;
/** Frames that are taller than this for their width are filled from side to side. */
const TALL = 1.6;
/** Distances from the edges on a phone with a notch, in units. */
const NOTCH: Record<string, Align> = {
  title: { top: 180, left: 24, right: 24 },
  titleBar: { top: 0 },
  points: { bottom: 200 },
  otherModes: { top: 320 },
};
/** So many taps on the end of the line, with at most so many seconds between two, find an egg. */
const EGG = { id: '4', taps: 5, seconds: 2 };
/** Theme modes whose levels can be listed, from the top. */
const LISTED_MODES = [4, 3, 2, 1];

const CLICK = 'kwibo_vut_click';
const LOCKED = '该关卡未解锁';

export class quimbel_level extends Component {
  pages = part(LevelPages);
  /** To the neighbouring chapters. */
  arrowBtnNode = nodes(2);
  backBtn = node();
  bigTitle = node();
  titleBar = node();
  /** Which levels are listed. */
  subTitle = label();
  /** Row of the page dots and the arrows. */
  pointRow = node();
  /** Lists of the theme modes' levels; nothing leads there yet. */
  OtherModeRoot = node();
  scrollViewOtherMode = part(ScrollView);
  otherModeSmallBtnPrefab = node();
  humanGroup = nodes(3);
  /** A chapter and a level; both are copied for every tile. */
  levelBtnPrefab = nodes(2);
  nativeItemNode = node();
  getEasterEggNode = node();
  classOnePanelRoot = node();
  newGameUnlockGuidPrefab = panel('kwibo_vut_newGameUnlockGuidPanel');
  easterEggGetPrefab = panel('easterEggGetNode');

  /** The chapter whose levels are shown. */
  bigIndex = 0;
  private readonly panels = new ScenePanels();
  private endTaps = 0;
  private sinceEndTap = 0;

  override onLoad(): void {
    for (const mould of [...this.levelBtnPrefab, this.otherModeSmallBtnPrefab]) mould.detach();
    this.fitFrame();
    if (this.mode === 0) this.showBigLevelUI();
    else this.showSmallLevelUI_fakeMry();
    director.events.on('kwibo_vut_onShowGetEasterEggUI', this.onShowGetEasterEggUI, this);
  }

  /** Below a notch the title hangs like a sign. */
  private fitFrame(): void {
    const places = new Map<Node, [usual: Align, notch: Align]>([
      [this.bigTitle, [this.bigTitle.align!, NOTCH.title]],
      [this.titleBar, [this.titleBar.align!, NOTCH.titleBar]],
      [this.pointRow, [this.pointRow.align!, NOTCH.points]],
      [this.scrollViewOtherMode.node, [this.scrollViewOtherMode.node.align!, NOTCH.otherModes]],
    ]);
    const follow = () => {
      kwibo_vut_Common.fitScreen(TALL);
      for (const [part, [usual, notch]] of places)
        part.align = { ...usual, ...(kwibo_vut_Common.isIphoneX() && notch) };
      settle(this.node);
    };
    follow();
    view.events.on('resize', follow, this);
  }

  override onEnable(): void {
    this.nativeItemNode.active = false;
    if (this.mode === 0) fw.sdk.showNativeAd(cst.NativeADType.ITEM, this.nativeItemNode);
  }

  override onDisable(): void {
    if (this.mode === 0) fw.sdk.hideNativeAd();
  }

  private get mode(): number {
    return fw.cls.lvIndex.currentGameIndex ?? 0;
  }

  private get hasGrowth(): boolean {
    return kwibo_vut_Common.lauchConfig.isGrowthLine === 1;
  }

  // ---- the main line

  private get chapters(): number {
    return Math.ceil(fw.cls.lvIndex.maxLv / CHAPTER);
  }

  /** How many chapters are cleared; the one after them is open as well. */
  private get clearedChapters(): number {
    const { nextRlsLv, maxLv } = fw.cls.lvIndex;
    return nextRlsLv > maxLv ? this.chapters : Math.floor((nextRlsLv - 1) / CHAPTER);
  }

  /** The first and the last one. */
  private levelsOf(chapter: number): [number, number] {
    return [CHAPTER * (chapter - 1) + 1, Math.min(CHAPTER * chapter, fw.cls.lvIndex.maxLv)];
  }

  private nameList(name = ''): void {
    this.subTitle.text = name;
    this.subTitle.node.active = !!name;
  }

  showBigLevelUI(): void {
    kwibo_vut_Common.previousSceneIndex = 0;
    this.backBtn.active = this.hasGrowth;
    this.nameList();
    for (const arrow of this.arrowBtnNode) arrow.active = false;
    const places = CHAPTER_PLACES;
    this.pages.showList(0, {
      tiles: this.chapters + 1,
      places,
      page: Math.floor((fw.cls.lvIndex.currentLevel - 1) / (CHAPTER * places.length)),
      tile: index => (index < this.chapters ? this.chapterTile(index + 1) : this.endTile()),
    });
  }

  private chapterTile(chapter: number): Node {
    const tile = this.tileOf(0, 'onBigLevelBtn', chapter);
    const [first, last] = this.levelsOf(chapter);
    dress(tile, stateOf(chapter, this.clearedChapters + 1));
    tile.need('picture').pic = chapterPic(chapter);
    tile.need('title').text = kwibo_vut_Common.getLevelSubName(last);
    tile.need('num1').text = first;
    tile.need('num2').text = last;
    markChapter(tile, first, last);
    return tile;
  }

  private endTile(): Node {
    const tile = this.tileOf(0, 'onBigLevelBtn', this.chapters + 1);
    dress(tile, 'end');
    return tile;
  }

  showSmallLevelUI(): void {
    this.backBtn.active = true;
    const [first, last] = this.levelsOf(this.bigIndex);
    this.nameList(`第${first}~${last}关`);
    this.showLevels(first - 1, last - first + 1);
    this.setArrowBtn();
  }

  /** All levels of a theme mode. */
  showSmallLevelUI_fakeMry(): void {
    this.bigIndex = 1;
    this.nameList(themeModes[this.mode].title);
    this.showLevels(0, fw.cls.lvIndex.maxLv);
    for (const arrow of this.arrowBtnNode) arrow.active = false;
  }

  private showLevels(before: number, tiles: number): void {
    this.pages.showList(1, {
      tiles,
      places: LEVEL_PLACES,
      page: Math.floor((fw.cls.lvIndex.currentLevel - 1 - before) / LEVEL_PLACES.length),
      tile: index => {
        const tile = this.levelTile(before + index + 1);
        tile.angle = index % 2 ? TILT : -TILT;
        return tile;
      },
    });
  }

  private levelTile(level: number): Node {
    const tile = this.tileOf(1, 'onLevelBtn', level);
    dress(tile, stateOf(level, fw.cls.lvIndex.nextRlsLv));
    tile.need('num').text = String(level).padStart(2, '0');
    if (this.mode === 0) markLevel(tile, level);
    return tile;
  }

  private tileOf(kind: number, handler: string, number: number): Node {
    const tile = this.levelBtnPrefab[kind].copy();
    tile.name = `${kind ? 'level' : 'chapter'}${number}`;
    buttonOf(tile).handlers.push({ component: this, handler, data: String(number) });
    return tile;
  }

  // ---- taps

  onBigLevelBtn(_event: TouchEvent, text: string): void {
    console.log(`点击大关卡${text}按钮`);
    playClip(CLICK);
    const chapter = Number(text);
    if (chapter <= Math.min(this.clearedChapters + 1, this.chapters)) {
      this.bigIndex = chapter;
      this.showSmallLevelUI();
    } else if (chapter === this.chapters + 1) this.tapEnd();
    else this.refuse(`chapter${text}`);
  }

  private tapEnd(): void {
    console.log('## 拼命开发中');
    this.sinceEndTap = 0;
    if (++this.endTaps >= EGG.taps) kwibo_vut_Common.getEasterEggById(EGG.id);
  }

  override update(dt: number): void {
    if (!this.endTaps) return;
    this.sinceEndTap += dt;
    if (this.sinceEndTap > EGG.seconds) this.endTaps = 0;
  }

  onLevelBtn(_event: TouchEvent, text: string): void {
    console.log(`点击关卡${text}按钮`);
    playClip(CLICK);
    if (!kwibo_vut_Common.getLevelState(text)) {
      this.refuse(`level${text}`);
      return;
    }
    if (fw.isAppLink_QTT && !fw.cls.qttCoin.checkIfNecessarilyQttSignIn()) return;
    fw.cls.lvIndex.jumpToLv(Number(text));
    leadTo('chosenLevel');
  }

  /** The padlock shakes its head. */
  private refuse(tile: string): void {
    kwibo_vut_Common.sceneMgr.showTipsUI(LOCKED);
    const lock = this.pages.content.child(tile)?.find('lock');
    if (lock) wib_rek_AnimeLib.shake(lock, 0.05, 14);
  }

  onBackBtn(): void {
    playClip(CLICK);
    if (this.pages.type === 0 || this.mode !== 0) director.loadScene('quimbel_start');
    else this.showBigLevelUI();
  }

  /** Both arrows lead through all chapters, open or not, and tell which levels come there. */
  setArrowBtn(): void {
    this.arrowBtnNode.forEach((arrow, i) => {
      const chapter = this.bigIndex + (i ? 1 : -1);
      arrow.active = chapter >= 1 && chapter <= this.chapters;
      arrow.need('levels').text = this.levelsOf(chapter).join('~');
    });
  }

  onArrowBtn(_event: TouchEvent, way: string): void {
    console.log(`点击向左、右按钮:${way}`);
    playClip(CLICK);
    this.bigIndex += way === '1' ? -1 : 1;
    this.showSmallLevelUI();
  }

  // ---- panels

  onShowGetEasterEggUI(id: string, onClose?: (() => void) | null): void {
    this.panels.open(this.easterEggGetPrefab, this.getEasterEggNode, {
      opened: egg => egg.initData(id, onClose),
      failed: () => onClose?.(),
    });
  }

  onNewGameLockBtn(mode: number): void {
    this.panels.open(this.newGameUnlockGuidPrefab, this.classOnePanelRoot, { opened: guide => guide.open(mode) });
  }

  // ---- the theme modes side by side

  showOtherMode(): void {
    const lists = this.scrollViewOtherMode.node.children[0].children;
    LISTED_MODES.forEach((mode, i) => {
      const cells = lists[i].need('content1');
      kwibo_vut_Common.mapOf(mode)!.forEach((design, index) => {
        const button = this.otherModeSmallBtnPrefab.copy();
        new otherModeBtnItem(this, button, mode, index + 1, design);
        cells.add(button);
      });
    });
    settle(this.OtherModeRoot);
    this.scrollViewOtherMode.scrollToTop();
  }

  humanAnim(): void {
    const hop = (up: number) => moveBy(0.15, vec(0, up));
    for (const human of this.humanGroup) human.run(forever(wait(4), hop(20), hop(-20), hop(20), hop(-20)));
  }

  /** Who helped with a level. */
  getName(level: number): string {
    return (kwibo_vut_Common.helpFirendNameInfo[level] ?? []).join(' ');
  }
}
