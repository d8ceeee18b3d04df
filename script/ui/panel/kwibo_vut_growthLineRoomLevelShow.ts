/** A house has been earned: it grows out of its ground. The player moves in on the home scene, now or later. */
import { label, node, part, type TouchEvent } from '../../../engine/index.ts';
import { burst, sprout } from '../../anime/entrances.ts';
import { calm, pulse } from '../../anime/wib_rek_AnimeLib.ts';
import { kwibo_vut_Common, leadTo } from '../../kwibo_vut_Common.ts';
import { EarnedPanel } from '../base/EarnedPanel.ts';
import { kwibo_vut_figure } from '../base/kwibo_vut_figure.ts';
import { isOn } from '../base/shown.ts';
import { press } from '../base/students.ts';

/** Heights of things after a level, and in the list of houses, where less is said. */
const PLACES = {
  game: { info: 0, level: 190, button: -400 },
  list: { info: 35, level: 260, button: -304 },
};
/** Seconds until the house begins to beat. */
const BEAT_AFTER = 2.7;

export class kwibo_vut_growthLineRoomLevelShow extends EarnedPanel {
  m_infoNode = node();
  m_imgRoom = part(kwibo_vut_figure);
  /** The name, from top to bottom as on a seal. */
  m_lbTitle = label();
  m_lbLevel = label();
  roomName = label();
  m_lbGame1 = node();
  m_lbGame2 = node();
  m_btnOK = node();
  m_btnHome = node();
  private m_openByGameFlag = false;

  override onLoad(): void {
    super.onLoad();
    for (const button of [this.m_btnOK, this.m_btnHome]) pulse(button, 1.2, 0.5);
    this.m_imgRoom.node.on('child-added', house => {
      sprout(house);
      burst(
        this.m_infoNode,
        this.m_imgRoom.node.position.plus(0, -120),
        ['noto:leaf-fluttering-in-wind', 'noto:blossom'],
        10,
        44,
      );
    });
  }

  override onEnable(): void {
    super.onEnable();
    calm(this.m_imgRoom.node);
    this.scheduleOnce(() => pulse(this.m_imgRoom.node, 1.05, 0.5), BEAT_AFTER);
  }

  /** The first house is 0. */
  initData(room: number, openedByGame = false): void {
    const { growthLineRoomTitle } = kwibo_vut_Common.growthLineCommon;
    this.m_openByGameFlag = openedByGame;
    this.arrange(openedByGame);
    this.offerShare(openedByGame);
    const offersKey = openedByGame && isOn('videoSelect');
    this.offerVideo(offersKey);
    this.select(offersKey);
    if (openedByGame) {
      kwibo_vut_Common.sendUmEvent({ st1: 'levelRoomShow', st2: 'panelShow', st3: '进入' });
      kwibo_vut_Common.saveLevelInfo();
    }
    this.m_lbLevel.text = `Lv.${room + 1}`;
    this.roomName.text = growthLineRoomTitle[room];
    this.m_lbTitle.text = [...growthLineRoomTitle[room]].join('\n');
    // The same house grows anew each time it is looked at.
    this.m_imgRoom.figure = '';
    this.m_imgRoom.figure = `room${room + 1}`;
  }

  private arrange(openedByGame: boolean): void {
    const place = PLACES[openedByGame ? 'game' : 'list'];
    this.m_infoNode.y = place.info;
    this.m_lbLevel.node.parent!.y = place.level;
    this.m_btnOK.y = place.button;
    this.m_btnHome.y = place.button;
    this.m_btnOK.active = !openedByGame;
    for (const node of [this.m_btnHome, this.m_lbGame1, this.m_lbGame2]) node.active = openedByGame;
  }

  btnClick_close(): void {
    this.putAway();
    if (this.m_openByGameFlag) kwibo_vut_Common.gameScene?.showSuccessUI();
  }

  btnClick_home(event: TouchEvent): void {
    press(event, 2);
    this.leave(() => leadTo('home'));
  }
}
