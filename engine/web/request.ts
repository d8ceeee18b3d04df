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

/** What a host answers for a while to whom it has heard too often. */
const BUSY = 429;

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

/** Code that got lost on the way. */
const lost = new Set<() => Promise<unknown>>();

export const imported = <T>(load: () => Promise<T>): Promise<T> =>
  patiently(load).catch(error => {
    // What is broken comes no better with a new page.
    if (error instanceof TypeError) lost.add(load);
    throw error;
  });

/** Brings a file of the game, whole. A slow network may take its time, as long as something comes. */
export const fetched = (path: string): Promise<Blob> =>
  patiently(async () => {
    const { signal, heard } = patience();
    const answer = await fetch(path, { signal });
    if (!answer.ok) {
      const reason = `${path} answers with status ${answer.status}`;
      throw answer.status < 500 && answer.status !== BUSY ? new Missing(reason) : new Error(reason);
    }
    const parts = new TransformStream({
      transform(part, file) {
        heard();
        file.enqueue(part);
      },
    });
    return new Response(answer.body!.pipeThrough(parts), answer).blob();
  });

/** Fails while there is no way to the game's own host. */
export const reachHost = (method = 'HEAD', address = location.href): Promise<Response> =>
  fetch(address, { method, cache: 'no-store', signal: patience().signal });

/**
 * The address of the page, if only a new one brings what is missing: the host has another edition by now (the start of the
 * game travels in the page, and names its files), or the browser, as Firefox does, never asks again for code that got lost.
 */
export async function newPage(): Promise<string | undefined> {
  const { href } = location;
  // A proxy may keep the page for longer than the host keeps its files, but not under a name that is new.
  const unkept = new URL(href);
  unkept.searchParams.set('now', String(Date.now()));
  for (const address of [href, unkept.href]) {
    const answer = await reachHost('GET', address);
    const page = await answer.text();
    // A network that wants a login first answers with a page of its own.
    if (!answer.ok || !page.includes(`<title>${document.title}</title>`)) return undefined;
    if (!page.includes(document.querySelector('body script[type=module]')?.textContent ?? '')) return address;
  }
  return Promise.all([...lost].map(load => load())).then(
    () => undefined,
    () => renewCode().then(() => href),
  );
}

/** Takes the place of code that the browser keeps although it once came wrong: a new page would only find it again. */
const renewCode = (): Promise<unknown> =>
  Promise.allSettled(
    performance
      .getEntriesByType('resource')
      .filter(({ name }) => name.endsWith('.js'))
      .map(({ name }) => fetch(name, { cache: 'reload', signal: patience().signal }).then(file => file.blob())),
  );

/** The signal ends a request that has been silent for too long, and `heard` begins that time anew. */
function patience() {
  const end = new AbortController();
  let silence: ReturnType<typeof setTimeout> | undefined;
  const heard = () => {
    clearTimeout(silence);
    silence = setTimeout(() => end.abort(), PATIENCE * 1000);
  };
  heard();
  return { signal: end.signal, heard };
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
    const response = await fetch(address, { method, body, keepalive, signal: patience().signal });
    return response.ok ? await response.json() : undefined;
  } finally {
    past -= size;
  }
}
