/** The game's own tools on the debug panel: solve the level, keys, simulated ads, review mode. */
import { bus } from '../../engine/index.ts';
import { GridBtnView } from '../../packages/debug-panel-rek/DebugPanel/debug_rek/view/debug_rek_GridBtnView.ts';
import { fw } from '../../packages/fw-rek/FrameWork/fw_rek_framework/fw_rek_Framework.ts';
import { kwibo_vut_Common } from '../kwibo_vut_Common.ts';
import FakeAdCtrler from '../sdk/fake/wib_rek_FakeAdCtrler.ts';

export class DebugToolsView extends GridBtnView {
  protected override readonly buttons = {
    solve: '直接过关',
    addKeys: '加10把钥匙',
    noKeys: '钥匙清零',
    video: '模拟视频',
    insert: '模拟插屏',
    auditing: '审核模式',
  };
  private readonly ads = new FakeAdCtrler();

  on_solve_tap(): void {
    if (!fw.cls.lvIndex.isPlaying) return;
    bus.emit('game_success1');
    bus.emit('game_success2');
  }

  on_addKeys_tap(): void {
    kwibo_vut_Common.setKeyCount(10);
  }

  on_noKeys_tap(): void {
    kwibo_vut_Common.setKeyCount(-fw.lsd.keyCount.value);
  }

  on_video_tap(): void {
    this.ads.showVideoAD(error => kwibo_vut_Common.sceneMgr.showTipsUI(error ?? '看完了'));
  }

  on_insert_tap(): void {
    this.ads.showInsertAd('');
  }

  on_auditing_tap(): void {
    kwibo_vut_Common.isAuditing = kwibo_vut_Common.isAuditing ? 0 : 1;
    kwibo_vut_Common.sceneMgr.showTipsUI(`审核模式：${kwibo_vut_Common.isAuditing ? '开' : '关'}`);
  }
}
