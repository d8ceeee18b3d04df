/** Opens the game in the page and starts it. */
import { content } from './content.ts';
import { director } from './engine/index.ts';
import { openWeb } from './engine/web/index.ts';
import { boot } from './script/boot.ts';

await openWeb(content);
boot();
// The home scene comes while the launch scene stands, and then what its buttons lead to.
director.preloadScene('quimbel_start', () => {
  // The code of the levels travels beside the scene that will ask for it.
  content.modules().catch(() => {});
  director.preloadScene('quimbel_game', () => director.preloadScene('quimbel_level'));
});
