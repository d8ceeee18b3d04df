/** Drives Firefox and WebKit on a screen that nobody sees. */
import { type ChildProcess, spawn } from 'node:child_process';
import { existsSync, mkdtempSync, readFileSync, rmSync, writeFileSync } from 'node:fs';
import { connect } from 'node:net';
import { tmpdir } from 'node:os';
import { join } from 'node:path';

/** Sends a command of those that all browsers know. */
type Ask = (command: string, content: object) => Promise<any>;

const folder = mkdtempSync(join(tmpdir(), 'pertolo-'));
const children: ChildProcess[] = [];
process.on('exit', () => {
  // With all that they have started themselves.
  for (const { pid, exitCode } of children) if (pid && exitCode === null) process.kill(-pid, 'SIGKILL');
  rmSync(folder, { recursive: true, force: true, maxRetries: 5, retryDelay: 100 });
});
for (const signal of ['SIGINT', 'SIGTERM']) process.on(signal, () => process.exit(1));

function start(program: string, options: string[], display = ''): ChildProcess {
  const env = { ...process.env, HOME: folder, DISPLAY: display, WEBKIT_DISABLE_SANDBOX_THIS_IS_DANGEROUS: '1' };
  const child = spawn(program, options, { detached: true, stdio: ['ignore', 'pipe', 'ignore'], env });
  children.push(child);
  return child;
}

async function screen(): Promise<string> {
  const { stdout } = start('Xvfb', ['-displayfd', '1', '-screen', '0', '800x1000x24', '-nolisten', 'tcp']);
  return new Promise(done => stdout!.once('data', number => done(`:${String(number).trim()}`)));
}

async function until<T>(find: () => T | Promise<T>): Promise<NonNullable<T>> {
  for (let tries = 0; tries < 1200; tries++) {
    const found = await find();
    if (found) return found;
    await new Promise(done => setTimeout(done, 50));
  }
  throw new Error('the browser does not start');
}

/** Firefox hears the commands by names and on a line of its own. */
async function firefox(): Promise<Ask> {
  const names: Record<string, string> = {
    url: 'Navigate',
    'execute/async': 'ExecuteAsyncScript',
    actions: 'PerformActions',
    'window/rect': 'SetWindowRect',
  };
  writeFileSync(join(folder, 'user.js'), 'user_pref("marionette.port", 0); user_pref("webgl.force-enabled", true);');
  start('firefox-esr', ['--headless', '--marionette', '--no-remote', '--profile', folder], await screen());
  const told = join(folder, 'MarionetteActivePort');
  const port = await until(() => existsSync(told) && readFileSync(told, 'utf8'));
  const line = connect(Number(port), '127.0.0.1');
  const answers: ((answer: any[]) => void)[] = [];
  let heard = '';
  // One letter for each byte, as their number stands before every message.
  line.setEncoding('latin1').on('data', text => {
    heard += text;
    for (;;) {
      const start = heard.indexOf(':') + 1;
      const end = start + Number.parseInt(heard, 10);
      if (!start || heard.length < end) return;
      const message = JSON.parse(Buffer.from(heard.slice(start, end), 'latin1').toString());
      heard = heard.slice(end);
      // The first one only greets.
      if (Array.isArray(message)) answers.shift()!(message);
    }
  });
  const ask = async (name: string, content: object) => {
    const text = JSON.stringify([0, 1, `WebDriver:${name}`, content]);
    line.write(`${Buffer.byteLength(text)}:${text}`);
    const [, , error, answer] = await new Promise<any[]>(done => answers.push(done));
    if (error) throw new Error(error.message);
    return answer.value;
  };
  await ask('NewSession', {});
  return (command, content) => ask(names[command], content);
}

async function webkit(): Promise<Ask> {
  const port = 20_000 + (process.pid % 20_000);
  start('WebKitWebDriver', [`--port=${port}`], await screen());
  const ask = async (path: string, content?: object) => {
    const answer = await fetch(
      `http://127.0.0.1:${port}/${path}`,
      content && { method: 'POST', body: JSON.stringify(content) },
    );
    const { value } = (await answer.json()) as { value: any };
    if (!answer.ok) throw new Error(value.message);
    return value;
  };
  await until(() => ask('status').catch(() => undefined));
  const { sessionId } = await ask('session', { capabilities: {} });
  return (command, content) => ask(`session/${sessionId}/${command}`, content);
}

/** A page in some browser. */
export interface Visitor {
  go(address: string): Promise<unknown>;
  /** Gives what an expression comes to, also when that takes a while. */
  run<T>(expression: string): Promise<T>;
  tap(x: number, y: number): Promise<unknown>;
}

export async function visitorFrom(name: 'Firefox' | 'WebKit'): Promise<Visitor> {
  const ask = await { Firefox: firefox, WebKit: webkit }[name]();
  await ask('window/rect', { width: 400, height: 760 });
  return {
    go: url => ask('url', { url }),
    async run(expression) {
      const script = `const done = arguments[0];
        Promise.resolve(${expression}).then(value => done({ value }), error => done({ error: String(error) }));`;
      const { value, error } = await ask('execute/async', { script, args: [] });
      if (error) throw new Error(error);
      return value;
    },
    tap(x, y) {
      const actions = [
        { type: 'pointerMove', x: Math.round(x), y: Math.round(y) },
        { type: 'pointerDown', button: 0 },
        { type: 'pause', duration: 50 },
        { type: 'pointerUp', button: 0 },
      ];
      return ask('actions', { actions: [{ type: 'pointer', id: 'mouse', actions }] });
    },
  };
}
