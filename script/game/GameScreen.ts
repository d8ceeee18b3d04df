/** What stands around a level: the nodes of the game scene, its click, its toast, and how panels open over it. */
import { Component, effects, label, maybeNode, type Node, node, part, resources } from '../../engine/index.ts';
import { fw } from '../../packages/fw-rek/FrameWork/fw_rek_framework/fw_rek_Framework.ts';
import { kwibo_vut_Common } from '../kwibo_vut_Common.ts';
import { kwibo_vut_figure } from '../ui/base/kwibo_vut_figure.ts';
import { noNetwork } from '../ui/base/openPanel.ts';
import { isBuilt, type PanelName, panel } from '../ui/base/panels.ts';
import { type Opening, type PanelOf, ScenePanels } from '../ui/base/ScenePanels.ts';
import { showWhere } from '../ui/base/shown.ts';
import { KeyFlight } from './KeyFlight.ts';

/** Seconds that a panel may take to come. */
const PATIENCE = 1;

export class GameScreen extends Component {
  // ---- the bar at the top

  barBgIos = node();
  barBg0 = node();
  barBg1 = node();
  barBg2 = node();
  barBg3 = node();
  barBg4 = node();
  barBg5 = node();
  gameName = label();
  levelTitle = node();
  levelLabel = label();
  /** Holds the back button. */
  actionNode = node();
  keyBarNode = node();
  keyLabel = label();
  addKeyBtnNode = node();
  titlesBtn1 = node();
  titlesBtn2 = node();
  imgHead1 = part(kwibo_vut_figure);
  imgHead2 = part(kwibo_vut_figure);
  lbLevel1 = label();
  lbLevel2 = label();

  // ---- the level and the buttons below it

  levelNode = node();
  /** The row of buttons under the level. */
  buttonsNode = node();
  tipBtn = node();
  skipBtn = node();
  restartBtn = node();
  backBtn = node();
  getAnswerBtn = node();
  getKeyBtn = node();
  balloon = node();
  tipTTBtn = node();
  skipTTBtn = node();
  restartTTBtn = node();
  backTTBtn = node();
  getAnswerTTBtn = node();
  getKeyTTBtn = node();
  balloonTT = node();
  getAnswerBtnNative = node();
  getKeyBtnNative = node();
  douyinLiteShareBtn = node();
  tipsHand = node();
  /** The key that flies to the key bar. */
  keyNode = node();

  // ---- panels that stand in the scene, hidden, each with its component on the node

  successUINode = node();
  tipUINode = node();
  treasurePanel = node();
  m_cardNode = node();
  m_imgCarLigth = maybeNode();

  // ---- panels that are opened when they are wanted, and what holds them

  skipNode = node();
  skipPrefab = panel('kwibo_vut_Skip', 'kwibo_vut_skipUI');
  shopNode = node();
  shopPrefab = panel('kwibo_vut_Shop', 'kwibo_vut_shopUI');
  titlesNode = node();
  titlesPrefab = panel('kwibo_vut_growthLineRankUI', 'kwibo_vut_growthRankUI');
  classOnePanelRoot = node();
  tipsGuidPrefab = panel('kwibo_vut_tipsGuidPanel');
  promotePrefab = panel('kwibo_vut_promote');
  newGameOpenNodePrefab = panel('newGameOpenNode');
  showVideoSharePrefab = panel('kwibo_vut_videoShareGuidPanel');
  m_roomLevelShowNode = panel('kwibo_vut_growthLineRoomLevelShow');
  m_studentGetShowNode = panel('kwibo_vut_growthLineStudentGetShow');
  /** Keeps touches away while a panel is on its way. */
  shield = node();

  btnAudio = 'kwibo_vut_click';
  /** 0 playing, 1 solved, 2 all that follows a solved level is over. */
  successState = 0;
  /** The figure of each title. */
  titlesImages: string[] = [];

  /** The buttons of the layout in use. */
  protected m_tipBtn!: Node;
  protected m_skipBtn!: Node;
  protected m_getAnswerBtn!: Node;
  protected m_getKeyBtn!: Node;
  protected m_balloon!: Node;
  protected keyFlight!: KeyFlight;
  private readonly panels = new ScenePanels();

  /** The level is solved and what follows has not been decided yet. */
  protected get isSolved(): boolean {
    return this.successState === 1;
  }

  /** Some buttons wait for a key that flies as well. */
  protected get isBusy(): boolean {
    return this.isSolved || this.keyFlight.isFlying;
  }

  protected initUi(): void {
    const plain = [this.tipBtn, this.skipBtn, this.getAnswerBtn, this.getKeyBtn, this.balloon];
    const toutiao = [this.tipTTBtn, this.skipTTBtn, this.getAnswerTTBtn, this.getKeyTTBtn, this.balloonTT];
    const [used, other] = fw.isZJTD ? [toutiao, plain] : [plain, toutiao];
    [this.m_tipBtn, this.m_skipBtn, this.m_getAnswerBtn, this.m_getKeyBtn, this.m_balloon] = used;
    for (const button of other) button.active = used.includes(button);
    showWhere(
      [this.restartBtn, !fw.isZJTD],
      [this.restartTTBtn, fw.isZJTD],
      // Leads to level select.
      [this.backBtn, !fw.isZJTD && isBuilt('quimbel_level')],
      [this.backTTBtn, fw.isZJTD && isBuilt('quimbel_level')],
    );
    this.keyFlight = this.keyNode.addComponent(KeyFlight);
    this.keyFlight.land();
    this.titlesImages = kwibo_vut_Common.growthLineCommon.growthLineLv.map((_, row) => `title${row + 1}`);
  }

  protected get hasTips(): boolean {
    return this.tipUINode.components.length > 0;
  }

  get hasTreasure(): boolean {
    return this.treasurePanel.components.length > 0;
  }

  playBtnSound(): void {
    if (kwibo_vut_Common.isSoundOn === 1) effects.play(this.btnAudio);
  }

  showTipsUI(text: string): void {
    kwibo_vut_Common.sceneMgr.showTipsUI(text);
  }

  /** Every way into the level-cleared panel ends here. */
  showSuccessUI(): void {
    this.m_balloon.active = false;
    this.successUINode.active = true;
  }

  /** Until the panel has arrived, nothing else can be tapped. One that takes long is left out, and is there the next time. */
  open<Name extends string>(name: PanelName<Name>, holder: Node, opening: Opening<PanelOf<Name>> = {}): void {
    const show = () => this.panels.open(name, holder, opening);
    if (resources.peek(name.path)) {
      show();
      return;
    }
    let isAwaited = true;
    const end = (then: () => void) => {
      if (!isAwaited || this.isGone) return;
      isAwaited = false;
      this.shield.active = false;
      then();
    };
    const missing = () => end(opening.failed ?? noNetwork);
    this.shield.active = true;
    resources.load(name.path, error => (error ? missing() : end(show)));
    this.scheduleOnce(missing, PATIENCE);
  }
}
