/** Starts the game: the launch scene sets everything up and leads on. */
import { director, loop, registerComponents } from '../engine/index.ts';
import './common/kwibo_vut_growthLineCommon.ts';
import * as components from './components.ts';
import { forgetRun } from './kwibo_vut_Common.ts';
import './kwibo_vut_Globals.ts';
import { StartUpMgr } from './startup/wib_rek_StartUp.ts';

/** Seconds until the launch scene is asked for again, when it did not arrive. */
const RETRY = 3;

export function boot(): void {
  registerComponents(components);
  forgetRun();
  StartUpMgr.hasInit = false;
  director.home = 'quimbel_start';
  director.loadScene('quimbel_splash', error => error && loop.after(RETRY, boot));
}
