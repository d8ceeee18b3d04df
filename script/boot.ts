/** Starts the game: the launch scene sets everything up and leads on. */
import { device, director, registerComponents } from '../engine/index.ts';
import './common/kwibo_vut_growthLineCommon.ts';
import * as components from './components.ts';
import { forgetRun } from './kwibo_vut_Common.ts';
import './kwibo_vut_Globals.ts';
import { StartUpMgr } from './startup/wib_rek_StartUp.ts';

export function boot(): void {
  registerComponents(components);
  forgetRun();
  StartUpMgr.hasInit = false;
  director.home = 'quimbel_start';
  // A page that was kept on the way may name files that the host no longer has.
  director.loadScene('quimbel_splash', error => error && device.renew());
}
