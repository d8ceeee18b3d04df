import { defineConfig } from 'vitest/config';
import { gameAssets } from './tools/assets/plugin.ts';

export default defineConfig({
  // Relative paths, so that the built game runs from any folder of any host.
  base: './',
  // A path that leads nowhere answers 404 instead of the start page.
  appType: 'mpa',
  plugins: [gameAssets()],
  build: { target: 'es2022', outDir: 'dist' },
  test: { include: ['test/**/*.test.ts'], environment: 'node', silent: 'passed-only' },
});
