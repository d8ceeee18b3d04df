import { defineConfig } from 'vitest/config';
import { bunchCode, neededLater, startInPage } from './tools/assets/bunches.ts';
import { gameAssets } from './tools/assets/plugin.ts';

export default defineConfig({
  // Relative paths, so that the built game runs from any folder of any host.
  base: './',
  // A path that leads nowhere answers 404 instead of the start page.
  appType: 'mpa',
  plugins: [gameAssets(), bunchCode(), startInPage()],
  build: {
    target: 'es2022',
    outDir: 'dist',
    modulePreload: { polyfill: false },
    rolldownOptions: {
      output: {
        codeSplitting: {
          groups: [
            { debugName: 'game', name: neededLater('game'), tags: ['$initial'], priority: 2 },
            { name: 'home', test: /bunch:home/, priority: 1.5 },
            { name: 'levels', test: /\/subpackages\/level\/(frame|kit)/, priority: 1 },
          ],
        },
      },
    },
  },
  test: { include: ['test/**/*.test.ts'], environment: 'node', silent: 'passed-only', testTimeout: 20_000 },
});
