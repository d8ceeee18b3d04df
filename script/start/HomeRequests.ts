/**
 * Asks the backend how the game is to be, one thing after another: is all of it open here, how is it configured, which
 * other games are there. The player never waits for an answer, and one that comes when the scene has been left counts.
 */
import { fw } from '../../packages/fw-rek/FrameWork/fw_rek_framework/fw_rek_Framework.ts';
import { isMap } from '../../packages/fw-rek/FrameWork/fw_rek_framework/util/fw_rek_LocalStorageObject.ts';
import type { Answer } from '../common/Backend.ts';
import { cst } from '../config/wib_rek_const.ts';
import { isOn } from '../game/GameScreen.ts';
import { kwibo_vut_Common } from '../kwibo_vut_Common.ts';
import { HomeSwitches } from './HomeSwitches.ts';

export class HomeRequests extends HomeSwitches {
  httpRequestShieldIP(): void {
    const { path, shield_ip } = kwibo_vut_Common.url;
    const { BMS_APP_NAME: app_name } = cst.AppConst;
    kwibo_vut_Common.httpRequest(path + shield_ip, { app_name }, answer => {
      if (!answer) {
        console.log('未联网，不显示所有');
        this.hideAll();
        return;
      }
      const payload = answer.data.data;
      console.log('是否屏蔽：', payload);
      kwibo_vut_Common.isShieldIP = isMap(payload) ? Number.parseInt(String(payload.is_enable), 10) : Number.NaN;
      this.setState();
      this.httpRequestConfig();
    });
  }

  httpRequestConfig(): void {
    const { path, info } = kwibo_vut_Common.url;
    const { BMS_APP_NAME: app_name, BMS_VERSION: version } = cst.AppConst;
    kwibo_vut_Common.httpRequest(path + info, { app_name, version }, answer => this.configure(answer));
  }

  private configure(answer?: Answer): void {
    const isTaken = kwibo_vut_Common.takeLaunchAnswer(answer);
    // What cannot be read changes nothing; without a configuration the player is decided by the one that holds.
    const isRefused = !answer || Array.isArray(answer.data.data);
    if (!isTaken && !isRefused) return;
    const { isRedbagPlayer } = fw.lsd;
    // Once for ever, whatever the backend says later.
    isRedbagPlayer.value ??= isOn('redbag');
    if (!isTaken) return;
    const { isAuditing, isShieldIP, lauchConfig } = kwibo_vut_Common;
    console.log('启动配置：', lauchConfig);
    if (isAuditing !== 1 && isShieldIP === 1) this.showAll();
    else this.hideAll();
    this.setState();
    kwibo_vut_Common.httpRequestAds();
  }
}
