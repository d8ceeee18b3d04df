/** What stands on the home scene, its click, and how panels open over it. */
import {
  Component,
  effects,
  fadeIn,
  label,
  moveTo,
  type Node,
  node,
  ProgressBar,
  part,
  settle,
} from '../../engine/index.ts';
import { kwibo_vut_Common } from '../kwibo_vut_Common.ts';
import { panel } from '../ui/base/panels.ts';
import { ScenePanels } from '../ui/base/ScenePanels.ts';

/** Seconds in which the scene follows an answer that came late. */
const SOFTLY = 0.3;

export class HomeScreen extends Component {
  // ---- the picture

  /** Name of the edition. */
  logo = label();
  versionNode = label();
  /** The player's house, and the plate with its name. */
  growthLineRoomNode = node();
  roomNameBg = node();
  growthLineStudentNode = node();
  /** The player with the title: figure, and a bubble over it. */
  growthLineNode = node();
  m_growthLineImgNode = node();
  m_pic_bqNode = node();
  m_firstPlayNode = node();

  // ---- the main buttons

  startBtn = node();
  guankaBtn = node();
  keyBar = node();
  keyLabel = label();
  addKeyBtnNode = node();
  /** Switches the sound on. */
  openAudio = node();
  /** Switches it off. */
  colseAudio = node();

  // ---- the row below them

  buttonsNode = node();
  newGameBtn1 = node();
  newGameBtn2 = node();
  getKeyBtn = node();
  easterEggUIBtn = node();

  // ---- what single hosts and kinds of players have besides

  sideNode = node();
  commentBtn = node();
  complaintBtn = node();
  rankBtn = node();
  rewardBtn = node();
  cashBtn = node();
  qttCoinBtn = node();
  qttServiceBtn = node();
  trillBtn = node();
  addToMyGameBtn = node();
  moreGameBtnNode = node();
  douyinLiteInviteGiftBtn = node();
  douyinLiteLevelGiftBtn = node();
  douyinLiteHelpfulBtn = node();
  darenWxTips = node();
  qttCoinTitle = node();
  qttCoinCountlb = label();
  /** Bubbles to tap: red bags, or coins. */
  coinRoot = node();
  qttCoinRoot = node();
  redbagNode = node();
  m_progressBarRedbag = part(ProgressBar);
  m_lbValue1 = label();
  m_lbValue2 = label();
  m_lbMoney = label();
  m_lbRedbagTitle = label();

  // ---- panels, and what holds them

  classOnePanelRoot = node();
  /** A banner stands under what opens here. */
  classOnePanelRoot_Banner = node();
  shopNode = node();
  cashUiNode = node();
  tipsNode = node();
  shopPrefab = panel('kwibo_vut_Shop', 'kwibo_vut_shopUI');
  moreGameSelect = panel('kwibo_vut_moreGameSelect');
  newGameUnlockGuidPrefab = panel('kwibo_vut_newGameUnlockGuidPanel');
  titlesPrefab = panel('kwibo_vut_growthLineRankUI', 'kwibo_vut_growthRankUI');
  m_studentGetShowNode = panel('kwibo_vut_growthLineStudentGetShow');
  easterEggUIPrefab = panel('easterEggUINode');
  easterEggGetPrefab = panel('easterEggGetNode');
  easterEggHintPrefab = panel('easterEggHintNode');
  starPrefab = panel('kwibo_vut_ios_start', 'kwibo_vut_startUI');
  complaintPrefab = panel('kwibo_vut_complaint');
  rankPrefab = panel('kwibo_vut_Rank', 'kwibo_vut_rankUI');
  rewardInfoPrefab = panel('rewardInfoUi');
  cashUiPrefab = panel('cashUI _V_2_0');
  qttCoinUiPrefab = panel('qttCoinUi');
  trillUIPrefab = panel('trillUINode');
  douyinLiteTaskPrefab = panel('kwibo_vut_douyinLiteTask');
  douyinLiteLevelGiftPrefab = panel('kwibo_vut_douyinLiteLevelGift');
  douyinLiteHelpfulPrefab = panel('kwibo_vut_douyinLiteHelpful');

  btnAudio = 'kwibo_vut_click';
  addKeyAudio = 'kwibo_vut_addKey';
  /** Play can begin: once it does, no second button starts it again. */
  protected only1 = true;
  protected readonly panels = new ScenePanels();
  /** Until the scene is seen, its buttons take their places at once. */
  private isSeen = false;

  override start(): void {
    this.isSeen = true;
  }

  playBtnSound(): void {
    if (kwibo_vut_Common.isSoundOn === 1) effects.play(this.btnAudio);
  }

  showTipsUI(text: string): void {
    kwibo_vut_Common.sceneMgr.showTipsUI(text);
  }

  /** An answer may change the scene under the player's finger: what is new fades in, what makes room glides. */
  protected rearrange(...nodes: [node: Node, shows: boolean][]): void {
    const row = this.buttonsNode.children.filter(button => button.active);
    const places = row.map(button => button.position);
    for (const [node, shows] of nodes) {
      if (this.isSeen && shows && !node.active) {
        node.opacity = 0;
        node.run(fadeIn(SOFTLY));
      }
      node.active = shows;
    }
    settle(this.buttonsNode);
    settle(this.sideNode);
    row.forEach((button, i) => {
      const { position } = button;
      if (!this.isSeen || position.distance(places[i]) < 1) return;
      button.position = places[i];
      button.run(moveTo(SOFTLY, position));
    });
  }
}
