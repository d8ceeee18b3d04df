/** The launch scene's router: every change of scene passes here and goes on to where the player is wanted next. */
import { Component, director } from '../engine/index.ts';
import { fw } from '../packages/fw-rek/FrameWork/fw_rek_framework/fw_rek_Framework.ts';
import { ProjectConst } from './config/wib_rek_projectConst.ts';
import { kwibo_vut_Common } from './kwibo_vut_Common.ts';
import { fetchHomeFigures } from './start/homeFigures.ts';
import { openDictionary } from './ui/base/inLines.ts';
import { noNetwork } from './ui/base/openPanel.ts';
import { reportToQtt } from './util/qtt.ts';

/** Seconds that the picture stands before the next scene, and so many more at the very start. */
const STAY = 0.2;
const FIRST_STAY = 0.5;

export class quimbel_splash extends Component {
  private static firstTimeLoadingEnd = true;
  private static firstTimeGotoStartScene = true;

  override onLoad(): void {
    console.log('## 总入口');
    kwibo_vut_Common.fitScreen();
  }

  override start(): void {
    this.scheduleOnce(() => this.changeScene(), STAY);
    if (quimbel_splash.firstTimeLoadingEnd) this.report('loadComplete', '上报首次游戏资源加载完毕');
    quimbel_splash.firstTimeLoadingEnd = false;
  }

  changeScene(): void {
    switch (kwibo_vut_Common.previousSceneIndex) {
      case 0:
        // What would hold up the home scene is done while the picture stands.
        fetchHomeFigures();
        openDictionary();
        this.scheduleOnce(() => this.enterGame(), FIRST_STAY);
        break;
      case 1:
      case 4:
        this.open('quimbel_game');
        break;
      case 2:
      case 3:
        this.open(fw.isRedbagPlayer ? 'quimbel_start' : 'quimbel_level');
        break;
      case 5:
        this.open('quimbel_start');
        break;
    }
  }

  private enterGame(): void {
    const { isGrowthLine } = kwibo_vut_Common.lauchConfig;
    console.log('## 直接进入', isGrowthLine);
    if (isGrowthLine === 1) this.open('quimbel_start', () => this.sentQttLoadEndEvent());
    else this.open('quimbel_game');
  }

  private open(scene: string, opened = () => {}): void {
    if (scene !== 'quimbel_start' || kwibo_vut_Common.lauchConfig.isGrowthLine !== 1) {
      this.enter(scene, opened);
      return;
    }
    director.preloadScene(scene);
    fetchHomeFigures(() => this.enter(scene, opened));
  }

  private enter(scene: string, opened: () => void): void {
    director.loadScene(scene, error => (error ? noNetwork() : opened()));
  }

  private sentQttLoadEndEvent(): void {
    if (quimbel_splash.firstTimeGotoStartScene) this.report('loadingFinished', '上报首次进入游戏页面事件');
    quimbel_splash.firstTimeGotoStartScene = false;
  }

  private report(report: 'loadComplete' | 'loadingFinished', told: string): void {
    const game_name = fw.isAppLink_QTT ? 'Moxarel' : 'Gavintor';
    reportToQtt(report, told, { app_id: ProjectConst.AppConst.APPLINK_QTT_APPID, game_name });
  }
}
