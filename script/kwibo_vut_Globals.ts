/** Functions by which the native apps call into the game. */
import { bus, device, loop } from '../engine/index.ts';
import { fw } from '../packages/fw-rek/FrameWork/fw_rek_framework/fw_rek_Framework.ts';
import { cst } from './config/wib_rek_const.ts';
import { kwibo_vut_Common } from './kwibo_vut_Common.ts';

const HIDDEN_AT = 'gameHideTime';
/** Seconds in the background after which an interstitial greets the player. */
const LONG_ABSENCE = 120;
/** Seconds until a native result is passed on. */
const PASS_ON = 0.2;

const globals = {
  iOSSendMsg(message: string): string {
    console.log(message);
    if (message === 'playAds') {
      loop.paused = true;
      device.sound.pauseMusic();
    }
    if (message === 'playAdsEnd' || message === 'unityAds1') {
      loop.paused = false;
      fw.cls.audio.resume_music();
    }
    bus.emit(message);
    return 'abcd';
  },
  bannerShow: () => void loop.after(PASS_ON, () => kwibo_vut_Common.bannerCallBack?.(1)),
  bannerShow_err: () => {},
  videoClose: () => void loop.after(PASS_ON, () => kwibo_vut_Common.videoCallBack?.(0)),
  videoReward(): void {
    kwibo_vut_Common.countForNewPlayers('video_success_count');
    loop.after(PASS_ON, () => kwibo_vut_Common.videoCallBack?.(1));
  },
  gameHide(): void {
    console.log('jyq game hide------------------');
    if (kwibo_vut_Common.isAfterLoginDay) device.store.write(HIDDEN_AT, String(device.now().getTime()));
  },
  gameShow(): void {
    console.log('jyq game show------------------');
    const hidden = device.store.read(HIDDEN_AT);
    if (!kwibo_vut_Common.isAfterLoginDay || !hidden) return;
    if (device.now().getTime() - Number(hidden) > LONG_ABSENCE * 1000) fw.sdk.showInsertAd(cst.InsertADType.NORMAL);
  },
  insetVideoSuccess: () => kwibo_vut_Common.subEvent('out_video_count'),
};

Object.assign(globalThis, globals);
