/** Keeps a copy of the player's record on the server, for editions whose players come with a name of their own. */
import { device, director } from '../../engine/index.ts';
import { fw } from '../../packages/fw-rek/FrameWork/fw_rek_framework/fw_rek_Framework.ts';
import { isMap } from '../../packages/fw-rek/FrameWork/fw_rek_framework/util/fw_rek_LocalStorageObject.ts';
import { cst } from '../config/wib_rek_const.ts';
import { kwibo_vut_Common, leadTo } from '../kwibo_vut_Common.ts';
import { CLEAR_MAPS, DAILY_FIELDS, type PlayerRecord } from '../startup/wib_rek_StartUp_DataIniter.ts';

type Copy = Record<string, unknown>;

/** Who has played on this phone last. With a name behind it, what that player has left here. */
const PLAYER = 'kwibo_vut_player';

/** How far a player has come: all levels that are cleared, in all modes. */
const progressOf = (copy: Copy): number =>
  CLEAR_MAPS.flatMap(name => Object.values(isMap(copy[name]) ? copy[name] : {})).filter(Boolean).length;

/** What counts for one day only stays on its phone: the copy may be read on another day. */
const fieldsOf = (record: PlayerRecord) => {
  const { resetAll, clearLv_agency, ...fields } = record;
  return Object.entries(fields).filter(([name]) => !(name in DAILY_FIELDS));
};

export class dataSyncCtrler {
  static readonly Instance = new dataSyncCtrler();
  /** While this holds, nothing is uploaded: a new phone must not replace a copy that it has not yet seen. */
  isDeleted = true;

  /** After the login the one that has come further holds, here and on the server. */
  dataSnyc(): void {
    this.isDeleted = true;
    const { value: player } = fw.bb.sys_openId;
    if (!player) return;
    // Also where the server has no answer now, nobody plays on another one's record.
    this.changePlayer(String(player));
    this.ask('record_get', {}, answer => {
      const copy = answer?.data.data;
      // An error is no new player: whatever the server keeps for him stays there.
      if (typeof copy !== 'string' || !/^(\{|$)/.test(copy)) return;
      this.isDeleted = false;
      const theirs = parse(copy);
      if (theirs && progressOf(theirs) > progressOf(this.copy())) {
        this.takeOver(theirs);
        // On a new phone a newcomer's egg stands there by now.
        if (director.sceneName === 'quimbel_start') leadTo('home');
      } else this.dataSyncLocal2Server(true);
    });
  }

  /** With the flag also when nothing has been cleared yet. */
  dataSyncLocal2Server(always: boolean): void {
    const copy = this.copy();
    if (!this.isDeleted && (always || progressOf(copy))) this.ask('record_set', { record: JSON.stringify(copy) });
  }

  /** Players who share a phone do not share their record. */
  private changePlayer(player: string): void {
    const { store } = device;
    const last = store.read(PLAYER);
    store.write(PLAYER, player);
    if (!last || last === player) return;
    store.write(PLAYER + last, JSON.stringify(this.copy()));
    for (const [, field] of fieldsOf(fw.lsd)) field.reset();
    this.takeOver(parse(store.read(PLAYER + player) ?? '') ?? {});
    // The launch scene goes on by itself, and reports to the host when it does.
    if (director.sceneName !== 'quimbel_splash') leadTo('home');
  }

  private copy(): Copy {
    return Object.fromEntries(fieldsOf(fw.lsd).map(([name, field]) => [name, field.value]));
  }

  private takeOver(copy: Copy): void {
    for (const [name, field] of fieldsOf(fw.lsd)) if (name in copy) field.take(copy[name]);
    const { lvIndex } = fw.cls;
    lvIndex.updateNextRlsLv();
    if (!lvIndex.isPlaying) lvIndex.jumpToLv(lvIndex.nextRlsLv);
  }

  private ask(
    path: string,
    params: Record<string, string>,
    done: Parameters<typeof kwibo_vut_Common.httpRequest>[2] = () => {},
  ): void {
    const { sys_openId, bms_token } = fw.bb;
    if (!sys_openId.value) return;
    const player = { app_name: cst.AppConst.BMS_APP_NAME, open_id: sys_openId.value, token: bms_token.value ?? '' };
    kwibo_vut_Common.httpRequest(kwibo_vut_Common.url.path + path, { ...player, ...params }, done, false, 'POST');
  }
}

/** The server gives back the text that it was sent; that of a new player is empty. */
function parse(text: string): Copy | undefined {
  try {
    const copy: unknown = JSON.parse(text);
    return isMap(copy) ? copy : undefined;
  } catch {
    return undefined;
  }
}
