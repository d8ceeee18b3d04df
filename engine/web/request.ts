/** Asks a server for JSON, and the game's own host for its files. */
import { guard, type Request } from '../index.ts';

/** Seconds before a server that does not answer is given up. */
const PATIENCE = 10;

/** Whatever goes wrong on the way, the answer is nothing. */
export function request({ url, method, params = {} }: Request, answer: (json?: unknown) => void): void {
  ask(url, method, params)
    .catch(() => undefined)
    .then(json => guard(() => answer(json), `answer of ${url}`));
}

/** Seconds to wait before what did not arrive is asked for again, each time. */
export const AGAIN = [0.5, 2, 5];

/** Seconds after which nobody waits any longer. */
const ENOUGH = 15;

/** What the host answers that it does not have; asking again would not help. */
export class Missing extends Error {}

/** Asks again and again for what may be lost on the way. */
export async function patiently<T>(ask: () => Promise<T>, pauses = AGAIN): Promise<T> {
  const began = performance.now();
  for (const pause of pauses) {
    try {
      return await ask();
    } catch (error) {
      if (error instanceof Missing || performance.now() - began > ENOUGH * 1000) throw error;
      await new Promise(done => setTimeout(done, pause * 1000));
    }
  }
  return ask();
}

/** Brings a file of the game, whole. A slow network may take its time, as long as something comes. */
export const fetched = (path: string): Promise<Blob> =>
  patiently(async () => {
    const end = new AbortController();
    let silence: ReturnType<typeof setTimeout> | undefined;
    const listen = () => {
      clearTimeout(silence);
      silence = setTimeout(() => end.abort(), PATIENCE * 1000);
    };
    listen();
    const answer = await fetch(path, { signal: end.signal });
    if (!answer.ok) {
      const reason = `${path} answers with status ${answer.status}`;
      throw answer.status < 500 ? new Missing(reason) : new Error(reason);
    }
    const heard = new TransformStream({
      transform(part, file) {
        listen();
        file.enqueue(part);
      },
    });
    return new Response(answer.body!.pipeThrough(heard), answer).blob();
  });

/** Fails while there is no way to the game's own host. */
export const reachHost = (): Promise<unknown> =>
  fetch(location.href, { method: 'HEAD', cache: 'no-store', signal: within(PATIENCE) });

/** Whether the host has another edition of this page by now: the start of the game travels in it, and names its files. */
export async function isReplaced(): Promise<boolean> {
  const answer = await fetch(location.href, { cache: 'no-store', signal: within(PATIENCE) });
  const page = await answer.text();
  // A network that wants a login first answers with a page of its own.
  const isGame = answer.ok && page.includes(`<title>${document.title}</title>`);
  return isGame && !page.includes(document.querySelector('body script[type=module]')?.textContent ?? '');
}

/** Ends what takes longer than so many seconds. */
function within(seconds: number): AbortSignal {
  const end = new AbortController();
  setTimeout(() => end.abort(), seconds * 1000);
  return end.signal;
}

/** Browsers refuse what would make more than 64 KiB on their way past the end of a page. In bytes. */
const PAST_END = 60_000;
let past = 0;

async function ask(url: string, method: 'GET' | 'POST', params: Record<string, string | number>): Promise<unknown> {
  // Without a configured server an address is only a path, and nothing is sent.
  if (!/^https?:\/\//.test(url)) return undefined;
  const form = new URLSearchParams(Object.entries(params).map(([key, value]) => [key, String(value)]));
  const address = new URL(url);
  if (method === 'GET') for (const [key, value] of form) address.searchParams.append(key, value);
  const body = method === 'POST' ? form : undefined;
  const size = body ? String(body).length : 0;
  past += size;
  try {
    // What is told as the player leaves the page arrives all the same.
    const keepalive = !!body && past < PAST_END;
    const response = await fetch(address, { method, body, keepalive, signal: within(PATIENCE) });
    return response.ok ? await response.json() : undefined;
  } finally {
    past -= size;
  }
}
