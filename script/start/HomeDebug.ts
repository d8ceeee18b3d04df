/** Tools for whoever builds the game, opened by a pattern of touches at the top of the home scene. */
import { Component, device, EditBox, label, loop, type Node, part } from '../../engine/index.ts';
import { fw } from '../../packages/fw-rek/FrameWork/fw_rek_framework/fw_rek_Framework.ts';
import { kwibo_vut_Common } from '../kwibo_vut_Common.ts';
import { startDebug } from '../startup/wib_rek_StartUp_DebugIniter.ts';
import { watchPattern } from '../ui/base/hiddenPattern.ts';

const PATTERN = '22212212';
const MANY_KEYS = 999;
/** Seconds that the player has to read that all is cleared. */
const RESTART_AFTER = 1.5;

/** By hand on the console as well. */
function jumpLevel(level: number): void {
  (globalThis as unknown as { toJump(level: number): void }).toJump(level);
}
Object.assign(globalThis, { jumpLevel });

/** Once found, they stay for the rest of the run. */
export function initDebugTest(scene: Node): void {
  const tools = scene.need('debugNode');
  tools.active = kwibo_vut_Common.debug;
  watchPattern(scene, PATTERN, () => {
    kwibo_vut_Common.debug = true;
    tools.active = true;
    startDebug(true);
  });
}

export class HomeDebug extends Component {
  keyLabel = label();
  jumpLevelEditBox = part(EditBox);

  onAddKeyBtn(): void {
    fw.lsd.keyCount.value = MANY_KEYS;
    this.keyLabel.text = MANY_KEYS;
  }

  onUnlockBtn(): void {
    const { lvIndex } = fw.cls;
    const cleared = fw.lsd.clearLv_agency;
    for (let level = 1; level <= lvIndex.maxLv; level++) cleared.value[level] = 1;
    cleared.update();
    lvIndex.updateNextRlsLv();
  }

  clearAll(): void {
    fw.lsd.resetAll();
    device.store.clear();
    kwibo_vut_Common.sceneMgr.showTipsUI('数据已经全部清除，需要重启');
    // What the running game still remembers would otherwise be stored again.
    loop.after(RESTART_AFTER, () => {
      device.store.clear();
      device.restart();
    });
  }

  onJumpLevelBtn(): void {
    const box = this.jumpLevelEditBox;
    box.text ||= '1';
    const level = Number.parseInt(box.text, 10);
    if (Number.isFinite(level)) jumpLevel(level);
  }
}
