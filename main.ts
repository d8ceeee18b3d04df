/** Opens the game in the page and starts it. */
import { content } from './content.ts';
import { device, director } from './engine/index.ts';
import { openWeb } from './engine/web/index.ts';
import { imported } from './engine/web/request.ts';
import { boot } from './script/boot.ts';
import { isInApp, StartUpMgr } from './script/startup/wib_rek_StartUp.ts';

const loadCtrlers = () => import('./script/sdk/platformCtrlers.ts');
/** Without them the game cannot begin, however long the network is gone. */
const appCtrlers = (): ReturnType<typeof loadCtrlers> =>
  imported(loadCtrlers).catch(() => {
    device.renew();
    return appCtrlers();
  });

async function start(): Promise<void> {
  await openWeb(content);
  if (isInApp()) StartUpMgr.platformCtrlers = (await appCtrlers()).platformCtrlers;
  boot();
  // The home scene comes while the launch scene stands, its code beside it.
  content
    .modules()
    .then(modules => modules.quimbel_start?.())
    .catch(() => {});
  director.preloadScene('quimbel_start');
}

// Nothing may wait for this at the top: what is loaded on the way needs this file to be done.
start();
