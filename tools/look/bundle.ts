/** Puts the page that shows levels into few files, which a browser opens in half the time that single modules take. */
import { readFileSync } from 'node:fs';
import { join } from 'node:path';
import { build, type Plugin, type Rolldown } from 'vite';
import { projectRoot } from '../assets/files.ts';

const PAGE = 'tools/look/page.ts';

/** Leaves out the code of levels that are not looked at: it takes time, and someone may be in the middle of writing it. */
const only = (levels: number[]): Plugin => ({
  name: 'only-wanted-levels',
  load(id) {
    const design = /kwibo_vut_level(\d+)\.ts$/.exec(id)?.[1];
    return design && !levels.includes(+design) ? 'export {}' : undefined;
  },
});

/** Made from the sources as they are now, and kept in memory. */
export async function bundledPage(levels: number[]): Promise<Plugin> {
  const built = (await build({
    configFile: false,
    root: projectRoot,
    logLevel: 'error',
    plugins: [only(levels)],
    build: {
      write: false,
      minify: false,
      target: 'es2022',
      modulePreload: false,
      reportCompressedSize: false,
      rolldownOptions: { input: PAGE },
    },
  })) as Rolldown.RolldownOutput;
  const files = new Map(built.output.map(file => [`/${file.fileName}`, file]));
  const html = readFileSync(join(projectRoot, 'tools/look/index.html'), 'utf8')
    .replace(`/${PAGE}`, `/${built.output[0].fileName}`)
    .replace('</head>', '<link rel="stylesheet" href="/font.css" /></head>');
  return {
    name: 'bundled-page',
    configureServer(server) {
      server.middlewares.use((request, response, next) => {
        const path = new URL(request.url!, 'http://game').pathname;
        const file = files.get(path);
        if (path === '/tools/look/index.html') response.setHeader('Content-Type', 'text/html').end(html);
        else if (file?.type === 'chunk') response.setHeader('Content-Type', 'text/javascript').end(file.code);
        else if (file) response.end(file.source);
        else next();
      });
    },
  };
}
