/** Hands pictures, font, sounds and templates to the page: in development as they are, in a build only what is used. */
import { createHash } from 'node:crypto';
import { readFileSync } from 'node:fs';
import { join, relative } from 'node:path';
import type { Plugin } from 'vite';
import { filesBelow, projectRoot } from './files.ts';
import { buildFont, type FontFiles, fontFace } from './font.ts';
import { wholeFont } from './glyphs.ts';
import { packTemplates } from './packs.ts';
import { lightSvg, missingPictures, pictureExists, pictureSvg, unknownPicture, usedPictures } from './pictures.ts';
import { audioFolder, makeSounds } from './sounds.ts';

const licences = 'resources/LICENSES';
const firstScene = 'kwibo_vut/prefab/scene/quimbel_splash.json';

/** Path at which the page finds a picture: `noto:red-apple` lies at `pic/noto/red-apple.svg`. */
const picturePath = (key: string) => `pic/${key.replace(':', '/')}.svg`;

/** The folder of the built templates. It changes with all that they bring; some hosts ignore what follows a `?`. */
function templateFolder(packs: Map<string, string>): string {
  const hash = createHash('sha256');
  for (const pack of packs.values()) hash.update(pack);
  return `resources/${hash.digest('hex').slice(0, 10)}/`;
}

export function gameAssets(): Plugin[] {
  let root = projectRoot;
  let packs: Map<string, string>;
  let templates: string;
  let font: FontFiles;
  let sounds: ReturnType<typeof makeSounds>;
  return [
    {
      name: 'game-assets',
      configResolved(config) {
        root = config.root;
      },
    },
    {
      name: 'game-assets-dev',
      apply: 'serve',
      transformIndexHtml: () => [{ tag: 'link', attrs: { rel: 'stylesheet', href: './font.css' }, injectTo: 'head' }],
      configureServer(server) {
        if (process.env.VITEST) return;
        sounds = makeSounds();
        Promise.all(sounds.values()).catch(error => server.config.logger.error(error.message));
        server.watcher.on('all', (_event, file) => {
          if (relative(root, file).startsWith('resources')) server.ws.send({ type: 'full-reload' });
        });
        server.middlewares.use((request, response, next) => {
          const path = decodeURI(new URL(request.url ?? '/', 'http://game').pathname).slice(1);
          const answer = (type: string, body: string | Buffer) => response.setHeader('Content-Type', type).end(body);
          if (path === 'font.css') return answer('text/css', fontFace('font/kuaile.ttf'));
          if (path === 'font/kuaile.ttf') return answer('font/ttf', wholeFont());
          const sound = sounds.get(path.replace(`${audioFolder}/`, ''));
          if (sound) return sound.then(mp3 => answer('audio/mpeg', mp3), next);
          const key = path.match(/^pic\/(.+)\.svg$/)?.[1].replace(/^noto\//, 'noto:');
          if (!key) return next();
          if (pictureExists(key)) return answer('image/svg+xml', pictureSvg(key));
          server.config.logger.error(unknownPicture(key));
          response.statusCode = 404;
          answer('text/plain', unknownPicture(key));
        });
      },
    },
    {
      name: 'game-page',
      apply: 'build',
      transformIndexHtml: {
        order: 'pre',
        handler: html =>
          html.replace(/<link rel="stylesheet" href="(.*?)" \/>/, (_, file) => {
            return `<style>${readFileSync(join(root, file), 'utf8')}</style>`;
          }),
      },
    },
    {
      name: 'game-assets-build',
      apply: 'build',
      // Tells the code that templates come with all that they use, and where: none of another edition may meet this one.
      config() {
        const missing = missingPictures(projectRoot);
        if (missing.length) throw new Error(missing.join('\n'));
        packs = packTemplates(projectRoot);
        templates = templateFolder(packs);
        return { define: { 'import.meta.env.PACKED': 'true', 'import.meta.env.TEMPLATES': JSON.stringify(templates) } };
      },
      async buildStart() {
        sounds = makeSounds();
        font = await buildFont(root);
      },
      transformIndexHtml: () => [
        // On its way before any code has run.
        { tag: 'link', attrs: { rel: 'preload', as: 'fetch', href: `./${templates}${firstScene}`, crossorigin: true } },
        // Below what is asked for at once.
        { tag: 'style', children: font.css, injectTo: 'body' },
      ],
      async generateBundle() {
        const emit = (fileName: string, source: string | Uint8Array) =>
          this.emitFile({ type: 'asset', fileName, source });
        for (const key of usedPictures(root).keys()) emit(picturePath(key), lightSvg(key));
        for (const [path, slice] of font.files) emit(path, slice);
        for (const [file, pack] of packs) emit(file.replace('resources/', templates), pack);
        for (const [path, sound] of sounds) emit(`${audioFolder}/${path}`, await sound);
        for (const file of filesBelow(projectRoot, licences, '.txt'))
          emit(file.replace(licences, 'licenses'), readFileSync(join(projectRoot, file)));
      },
    },
  ];
}
