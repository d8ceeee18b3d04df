/** Builds the controllers that serve the game itself, reached as `fw.cls`, beside those of its platform. */
import { fw } from '../../packages/fw-rek/FrameWork/fw_rek_framework/fw_rek_Framework.ts';
import AudioCtrler from '../ctrler/wib/wib_jqz_audioCtrler.ts';
import { douyinLiteGoldCtrler } from '../ctrler/wib/wib_jqz_douyinLiteGoldCtrler.ts';
import LvlIndexCtrler from '../ctrler/wib/wib_jqz_lvlIndexCtrler.ts';
import QttCoinCtrler from '../ctrler/wib/wib_jqz_qttCoinCtrler.ts';
import RedBagCtrler from '../ctrler/wib/wib_jqz_redBagCtrler.ts';
import { screenTapCtrler } from '../ctrler/wib/wib_jqz_screenTapCtrler.ts';
import { SOVCtrler } from '../ctrler/wib/wib_rek_sovCtrler.ts';
import { dataSyncCtrler } from '../util/quimbel_LocalStorageObject.ts';

interface Controllers {
  sov: SOVCtrler;
  screenTap: screenTapCtrler;
  redBag: RedBagCtrler;
  qttCoin: QttCoinCtrler;
  lvIndex: LvlIndexCtrler;
  dataSync: dataSyncCtrler;
  douyinLiteGold: douyinLiteGoldCtrler;
  audio: AudioCtrler;
}

declare module '../../packages/fw-rek/FrameWork/fw_rek_framework/fw_rek_Framework.ts' {
  interface Framework {
    cls: Controllers;
  }
}

/** A controller that fails leaves its place empty; the others are built all the same. */
function build<T>(label: string, make: () => T): T {
  try {
    return make();
  } catch (error) {
    console.error(`[initCtrler][${label}]`, error);
    return undefined as T;
  }
}

export function initCtrlers_after_startUp(): void {
  // Together at the end: none of them may reach another while it is built.
  fw.cls = {
    sov: build('share', () => new SOVCtrler()),
    screenTap: build('screenTap', () => new screenTapCtrler()),
    redBag: build('redBag', () => new RedBagCtrler()),
    qttCoin: build('qttCoin', () => new QttCoinCtrler()),
    lvIndex: build('lvIndex', () => new LvlIndexCtrler()),
    dataSync: build('dataSync', () => dataSyncCtrler.Instance),
    douyinLiteGold: build('douyinLiteGold', () => new douyinLiteGoldCtrler()),
    audio: build('audioCtrler', () => new AudioCtrler()),
  };
}
