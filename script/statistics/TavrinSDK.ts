/**
 * Idle: no button leads here in this edition. It is there for an edition whose players the maker's statistics service
 * should count: its start-up would make one, call `init`, and `setLogin` once the player is known. Until then reports
 * wait.
 */
import { device, director, loop } from '../../engine/index.ts';
import { isMap } from '../../packages/fw-rek/FrameWork/fw_rek_framework/util/fw_rek_LocalStorageObject.ts';
import { settings } from '../config/settings.ts';
import { RequestQueue } from './requestQueue.ts';

type Fields = Record<string, unknown>;
type Heard = (answer: any) => void;

interface Ad extends Fields {
  name?: string;
  gender?: unknown;
  weight?: unknown;
  ad_id?: number | string;
  id?: number | string;
  flag?: string;
}

const VERSION = '0.0.5';
/** Channel number → what the service calls it. */
const CHANNELS: Record<number, string> = {
  1: 'weixin',
  2: 'taobao',
  3: 'qq',
  4: 'baidu',
  5: 'ios',
  6: 'oppo',
  7: 'vivo',
};
const apiUrl = {
  gameAdsV2: '/common/game/v2/ads',
  statUrl: '/statistics/user_behavior_log',
  shoreList: '/common/game/share_list',
};
const NOBODY = 'not setLogin';
/** Seconds between two reports that have waited, and between two of the player's data. */
const DRAIN = 0.5;
const PLAYER_DATA = 30;

const whole = (value: unknown) => Number.parseInt(String(value), 10);
const now = () => Math.floor(device.now().getTime() / 1000);
const complain = (what: string) => console.log('tavrin sdk', what);
const withServer = (record: Fields) => ({ ...record, server_name: record.server_name ?? '' });

interface Waiting {
  path: string;
  data: Fields;
}

/** What all clients of a run share. */
const shared = {
  base: '',
  openId: NOBODY,
  queue: new RequestQueue<Waiting>(),
  drain: 0,
  ticks: 0,
  playerInfo: '',
  isNew: false,
  playerTimer: 0,
};

function send(path: string, data: Fields, heard: Heard = () => {}): void {
  if (data.open_id === NOBODY) {
    console.warn('tavrin sdk: data.open_id未定义，保存数据到缓冲区');
    if (shared.queue.push({ path, data })) shared.drain ||= loop.every(DRAIN, drain);
    return;
  }
  if (!shared.base) return;
  const params = Object.fromEntries(Object.entries(data).map(([key, value]) => [key, String(value)]));
  device.request({ url: shared.base + path, method: 'POST', params }, answer => {
    if (isMap(answer)) heard(answer);
    else console.error('tavrin sdk', '请求失败', path);
  });
}

/** One at a time, each with the name that the player has by now. */
function drain(): void {
  shared.ticks++;
  if (shared.openId === NOBODY) {
    if (shared.ticks % 4 === 1) console.warn('tavrin sdk: open_id未初始化:', NOBODY);
    return;
  }
  const waiting = shared.queue.pop();
  if (waiting) {
    send(waiting.path, { ...waiting.data, open_id: shared.openId });
    return;
  }
  loop.cancel(shared.drain);
  shared.drain = 0;
  console.log('tavrin sdk: 缓冲区数据为空，取消定时发送任务');
}

function sendPlayerInfo(): void {
  if (shared.isNew) send(apiUrl.statUrl, JSON.parse(shared.playerInfo));
  shared.isNew = false;
  shared.playerTimer ||= loop.every(PLAYER_DATA, sendPlayerInfo);
}

/** Why nothing can be reported, if so. */
function wrongStart(appName: string, isDebug: unknown): string | undefined {
  if (!appName) return '缺少参数app_name';
  if (isDebug === undefined) return '缺少参数isDebug';
  return typeof isDebug === 'boolean' ? undefined : '参数isDebug类型错误';
}

interface PageHost {
  wx?: { canIUse?: unknown; getSystemInfoSync?(): { benchmarkLevel?: number } };
  getCurrentPages?(): { route: string }[];
}

/** WeChat's programs of pages tell their route, its games and one more channel the scene, the others nothing. */
function pageName(pid: number): string {
  if (pid > 2) return '';
  const { wx, getCurrentPages } = globalThis as PageHost;
  const hasPages = pid === 1 && wx?.canIUse && wx.getSystemInfoSync?.().benchmarkLevel === undefined;
  return hasPages ? (getCurrentPages?.().at(-1)?.route ?? '') : director.sceneName;
}

export class TavrinSDK {
  private readonly platform: string;
  private hasInit = false;
  private formAppName = '';
  private ads: Ad[] = [];
  private shoreList: Fields[] = [];
  private start_time = Number.NaN;

  constructor(
    private readonly pid: number,
    private readonly app_name: string,
    /** Reports go to the address for tests. */
    isDebug?: boolean,
  ) {
    if (!CHANNELS[pid]) throw new Error('未支持渠道');
    this.platform = CHANNELS[pid];
    for (const timer of [shared.drain, shared.playerTimer]) loop.cancel(timer);
    const wrong = wrongStart(app_name, isDebug);
    const { test, release } = settings.makerStatistics;
    Object.assign(shared, { base: wrong ? '' : isDebug ? test : release, openId: NOBODY, queue: new RequestQueue() });
    Object.assign(shared, { drain: 0, ticks: 0, playerInfo: '', isNew: false, playerTimer: 0 });
    if (wrong) complain(`统计SDK初始化失败，${wrong}`);
    else if (!shared.base) complain('VITE_MAKER_STATISTICS is not set for this build');
  }

  getvesion(): string {
    return VERSION;
  }

  /** Reports the start of the game, once. */
  init(formAppName: string, share_enter: Fields = {}, path = ''): void {
    this.formAppName = formAppName;
    if (this.hasInit) return;
    this.hasInit = true;
    this.report('start_up', { source: this.formAppName, path, share_enter });
    console.log('TavrinSDK初始化成功');
  }

  setLogin({ open_id }: { open_id?: string }): void {
    if (typeof open_id === 'string' && open_id) shared.openId = open_id;
  }

  // ---- reports

  commonparam(): Fields {
    return { app_name: this.app_name, open_id: shared.openId, platform_name: this.platform };
  }

  statRequest(record: Fields, heard?: Heard): void {
    send(apiUrl.statUrl, { ...record, ...this.commonparam() }, heard);
  }

  private report(event: string, param?: Fields, heard?: Heard): void {
    this.statRequest({ event, ...(param && { param: JSON.stringify(param) }) }, heard);
  }

  pageShow(page = pageName(this.pid)): void {
    this.start_time = now();
    this.report('show', { page });
  }

  pageHidden(page = pageName(this.pid)): void {
    this.report('hidden', { page, durtion: now() - this.start_time });
  }

  share(info: Fields): void {
    this.report('share', info);
  }

  statAdClick(ad: Ad): void {
    this.reportAd('hit', ad);
  }

  statAdShow(ad: Ad, heard?: Heard): void {
    this.reportAd('show', ad, heard);
  }

  private reportAd(action: string, ad: Ad, heard?: Heard): void {
    if (!isMap(ad)) {
      complain('param类型错误，要是对象');
      return;
    }
    if (!ad.ad_id && !(ad.flag && ad.id)) {
      complain('param缺少ad_id');
      return;
    }
    ad.ad_id ||= ad.id;
    const { name, gender, weight } = ad;
    this.report('ad', { action, name, gender, ad_id: whole(ad.ad_id), weight }, heard);
  }

  loginLog({ is_new_user, is_auth }: Fields): void {
    this.report('login', { is_new: !!is_new_user, is_auth: !!is_auth });
  }

  playerAccountLog(log: Fields): void {
    if (isMap(log)) this.report('account', withServer(log));
    else complain('log类型错误，必须是对象');
  }

  statevent(name: string, param?: Fields): void {
    if (!name) complain('事件名称不能为空');
    else if (param !== undefined && !isMap(param)) complain('param类型错误，要是对象');
    else this.report(name, param);
  }

  /** Sent when it has changed: at once the first time, later with the next beat of its timer. */
  updatePlayerInfo(info: Fields): void {
    if (!isMap(info)) {
      complain('info类型错误，必须是对象');
      return;
    }
    const param = JSON.stringify(withServer(info));
    const text = JSON.stringify({ event: 'player_info', param, ...this.commonparam() });
    if (text === shared.playerInfo) return;
    Object.assign(shared, { playerInfo: text, isNew: true });
    if (!shared.playerTimer) sendPlayerInfo();
  }

  // ---- other games, and cards to share

  getAds(heard: (ads: Ad[]) => void = console.log): void {
    send(apiUrl.gameAdsV2, { app_name: this.app_name }, answer => {
      if (whole(answer.code) === 0) this.ads = listOf(answer) as Ad[];
      heard(this.ads);
    });
  }

  getSuspendAds(heard: (ads: Ad[]) => void, flag = 'sdk_suspend_ads'): void {
    const choose = (ads: Ad[]) => heard(ads.filter(ad => ad.flag === flag));
    if (this.ads.length) choose(this.ads);
    else this.getAds(choose);
  }

  getShoreList(heard: (list: Fields[]) => void): void {
    send(apiUrl.shoreList, this.commonparam(), answer => {
      if (whole(answer.code) === 0) heard(listOf(answer));
    });
  }

  shoreInfo(position: number, heard: (list: Fields[]) => void): void {
    if (!position) {
      complain('position不能为空');
      return;
    }
    const choose = () => heard(this.shoreList.filter(item => whole(item.position) === position));
    if (this.shoreList.length) {
      choose();
      return;
    }
    this.getShoreList(list => {
      this.shoreList = list;
      choose();
    });
  }
}

function listOf({ data }: { data?: unknown }): Fields[] {
  const list = isMap(data) ? data.list : undefined;
  return Array.isArray(list) ? list.filter(isMap) : [];
}
