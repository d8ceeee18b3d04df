import type { Plugin } from 'vite';
import { defineConfig } from 'vitest/config';
import { hostRow, Platform } from './packages/fw-rek/FrameWork/fw_rek_framework/fw_rek_hosts.ts';
import { bunchCode, neededLater, startInPage } from './tools/assets/bunches.ts';
import { gameAssets } from './tools/assets/plugin.ts';

/** A host that nobody knows would get the development tools: films that are only pretended, and pay. */
const knownPlatform = (): Plugin => ({
  name: 'known-platform',
  configResolved({ env }) {
    const name: string = env.VITE_PLATFORM || 'dev';
    // Some rows are only there for their numbers.
    const hosts = Object.entries(Platform).filter(([, platform]) => hostRow(platform) !== hostRow());
    const names = ['dev', ...hosts.map(([host]) => host)];
    if (!names.includes(name)) throw new Error(`VITE_PLATFORM: "${name}" is none of ${names.join(', ')}`);
  },
});

export default defineConfig({
  // Relative paths, so that the built game runs from any folder of any host.
  base: './',
  // A path that leads nowhere answers 404 instead of the start page.
  appType: 'mpa',
  plugins: [knownPlatform(), gameAssets(), bunchCode(), startInPage()],
  build: {
    target: 'es2022',
    outDir: 'dist',
    // WebKit never asks again for a file that it was told of ahead and that got lost.
    modulePreload: false,
    rolldownOptions: {
      checks: { bundlerTimings: false },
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
  test: {
    include: ['test/**/*.test.ts'],
    environment: 'node',
    silent: 'passed-only',
    // Patient, since `npm test` runs everything at the same time.
    testTimeout: 60_000,
    hookTimeout: 60_000,
  },
});
