/**
 * Players of the Toutiao family may come by the link of a promoter. The promoters' service learns who came and which
 * videos were watched; the game itself reads nothing of it.
 */
import { isMap } from '../../../packages/fw-rek/FrameWork/fw_rek_framework/util/fw_rek_LocalStorageObject.ts';
import { settings } from '../../config/settings.ts';
import { cst } from '../../config/wib_rek_const.ts';
import { kwibo_vut_Common } from '../../kwibo_vut_Common.ts';
import { host } from '../../util/host.ts';
import { tellMissing } from '../base/adUnits.ts';
import { request } from './request.ts';

type Payload = Record<string, unknown>;

interface UserInfo {
  anonymous_openid?: string;
  openid?: string;
}

const complain = (error: unknown) => console.warn('[ttTalentCommon]', error);

class TalentCommon {
  launchOpt?: { query?: Record<string, string> };
  query?: Record<string, string>;
  drPid?: string;
  preVideoId?: unknown;
  /** "promote" is a promoter's own link, "share" a video of theirs that was shared. */
  drType?: string;
  userInfo: UserInfo = {};
  promoteOpenId?: string;

  get domain(): string {
    if (!settings.promoterApi) tellMissing('VITE_PROMOTER_API');
    return settings.promoterApi;
  }

  /** Reads by which link the player came and signs them in; `done` hears once what a backend answers, or nothing. */
  ttLogin(done: (player?: Payload) => void = () => {}): void {
    console.log(' 开始登陆 ');
    const app = host();
    if (!app?.login) {
      done();
      return;
    }
    this.userInfo = {};
    this.promoteOpenId = undefined;
    this.launchOpt = app.getLaunchOptionsSync?.();
    this.query = this.launchOpt?.query;
    this.drPid = this.query?.dr_pid;
    this.preVideoId = this.query?.pre_video_id;
    this.drType = this.query?.dr_type;
    if (this.drPid && this.drType === 'promote') {
      this.getPreVideoId(this.drPid);
      // Their service has an id of its own for the player, which is none of the game's.
      app.login({ success: ({ code = '' }) => this.tellPromoter(code), fail: complain });
      done();
      return;
    }
    const fail = (error: unknown) => {
      complain(error);
      done();
    };
    const success = ({ anonymousCode = '', code = '' }) =>
      this.getOpenid({ anonymous_code: anonymousCode, code, app_name: cst.AppConst.BMS_APP_NAME }, done);
    app.login({ force: false, success, fail });
  }

  private tellPromoter(code: string): void {
    const success = ({ rawData: raw_data = '' }) => {
      const { BMS_APP_NAME: bms_app_name } = cst.AppConst;
      this.uploadUserInfo({ code, raw_data, dr_pid: this.drPid!, bms_app_name });
    };
    host()?.getUserInfo?.({ withCredentials: true, success, fail: complain });
  }

  getPreVideoId(promoter: string): void {
    const path = `/game/Video/getPreVideoId?dr_pid=${encodeURIComponent(promoter)}`;
    this.ask('get', this.domain, path, {}, id => {
      if (id !== undefined) this.preVideoId = id;
    });
  }

  uploadUserInfo(record: Record<string, string>): void {
    this.ask('post', this.domain, '/game/user/auth', record, payload => {
      if (isMap(payload) && payload.open_id) this.promoteOpenId = String(payload.open_id);
    });
  }

  getOpenid(record: Record<string, string>, done: (player?: Payload) => void = () => {}): void {
    // The address has two slashes in a row; servers know it so.
    this.ask('post', kwibo_vut_Common.url.path, '//common/tt/session/sign_in', record, payload => {
      if (!isMap(payload)) return done();
      const { anonymous_openid, openid } = payload as UserInfo;
      this.userInfo = { anonymous_openid, openid };
      done({ ...payload, open_id: openid || anonymous_openid });
    });
  }

  uploadVideoId(record: Record<string, string>): void {
    this.ask('post', this.domain, '/game/Video/saveVideo', record, () => {});
  }

  /** A rewarded video was watched to its end. */
  playVideoEnd(): void {
    const { BMS_APP_NAME: bms_app_name } = cst.AppConst;
    const { drPid: dr_pid, preVideoId: pre_video_id, userInfo: user_info } = this;
    const isShared = this.drType === 'share';
    this.uploadAdPlayDone(
      isShared
        ? { dr_pid, pre_video_id, bms_app_name, user_info, play_type: 'daren' }
        : { bms_app_name, user_info, play_type: 'normal' },
    );
  }

  uploadAdPlayDone(record: Record<string, unknown>): void {
    const { domain } = this;
    if (domain) request('post', `${domain}/game/Video/apd`, record);
  }

  /** Hears what the service has wrapped in `data`, or nothing. */
  private ask(
    method: 'get' | 'post',
    base: string,
    path: string,
    params: Record<string, string>,
    heard: (payload?: unknown) => void,
  ): void {
    if (!base) {
      heard();
      return;
    }
    request(method, base.replace(/\/$/, '') + path, params, answer => {
      if (!isMap(answer)) console.warn('[ttTalentCommon]', path.replace(/\?.*/, ''));
      heard(isMap(answer) ? answer.data : undefined);
    });
  }
}

export const ttTalentCommon = new TalentCommon();
