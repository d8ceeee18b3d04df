/** Opens the game in the page and starts it. */
import { content } from './content.ts';
import { director } from './engine/index.ts';
import { openWeb } from './engine/web/index.ts';
import { patiently } from './engine/web/request.ts';
import { boot } from './script/boot.ts';
import { isInApp, StartUpMgr } from './script/startup/wib_rek_StartUp.ts';

/** Without them the game cannot begin, however long the network is gone. */
const appCtrlers = (): Promise<typeof import('./script/sdk/platformCtrlers.ts')> =>
  patiently(() => import('./script/sdk/platformCtrlers.ts')).catch(appCtrlers);

async function start(): Promise<void> {
  await openWeb(content);
  if (isInApp()) {
    const { platformCtrlers } = await appCtrlers();
    StartUpMgr.platformCtrlers = platformCtrlers;
  }
  boot();
  // The home scene comes while the launch scene stands, its code beside it, and then what its buttons lead to.
  content
    .modules()
    .then(modules => modules.quimbel_start?.())
    .catch(() => {});
  director.preloadScene('quimbel_start', () => {
    director.preloadScene('quimbel_game', () => director.preloadScene('quimbel_level'));
  });
}

// Nothing may wait for this at the top: what is loaded on the way needs this file to be done.
start();
