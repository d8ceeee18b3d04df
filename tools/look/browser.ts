/** Opens the game in a real Chromium, from the sources or as built, for the tools that look at it and measure it. */
import { type Browser, type BrowserContextOptions, chromium, type Page } from 'playwright-core';
import { createServer, type PluginOption, preview } from 'vite';
import { findChromium } from '../chromium.mjs';

/** Steps of the game that it tells on the console's error channel, though nothing is wrong. */
const PLAIN = /^(\[SdkMgr\]|\[showAddToMyGameGuide\]|监听关卡内打叉)/;

interface Game {
  browser: Browser;
  address: string;
  /** A page of its own, without anything stored; faults that it tells on its console are gathered in `faults`. */
  open(path: string | undefined, options?: BrowserContextOptions): Promise<{ page: Page; faults: string[] }>;
  close(): Promise<void>;
}

/** Serves the sources, or what `npm run build` has made, on a free port, beside a browser to open it in. */
export async function startGame(
  from: 'sources' | 'build',
  { plugins = [], args = [] }: { plugins?: PluginOption[]; args?: string[] } = {},
): Promise<Game> {
  const quiet = { logLevel: 'error', clearScreen: false, plugins } as const;
  // Starts while the server does.
  const launched = chromium.launch({
    executablePath: findChromium(),
    args: [
      '--no-sandbox',
      '--use-angle=swiftshader',
      '--enable-unsafe-swiftshader',
      '--autoplay-policy=document-user-activation-required',
      ...args,
    ],
  });
  const server =
    from === 'sources' ? await createServer({ ...quiet, server: { port: 0, hmr: false, watch: null } }) : undefined;
  await server?.listen();
  const built = server ? undefined : await preview({ ...quiet, preview: { port: 0 } });
  const address = (server ?? built)!.resolvedUrls!.local[0];
  const browser = await launched;
  return {
    browser,
    address,
    async open(path, options = {}) {
      const context = await browser.newContext(options);
      // A busy machine may take its time.
      context.setDefaultTimeout(60_000);
      const page = await context.newPage();
      const faults: string[] = [];
      page.on('pageerror', error => faults.push(String(error)));
      page.on('console', line => line.type() === 'error' && !PLAIN.test(line.text()) && faults.push(line.text()));
      if (path !== undefined) await page.goto(address + path);
      return { page, faults };
    },
    async close() {
      await browser.close();
      await server?.close();
      await built?.close();
    },
  };
}

/** A phone or tablet of the given size, held upright. */
export const phone = (width: number, height: number, deviceScaleFactor = 2): BrowserContextOptions => ({
  viewport: { width, height },
  deviceScaleFactor,
  isMobile: true,
  hasTouch: true,
});
