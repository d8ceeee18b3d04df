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
const AGAIN = [0.5, 2, 5];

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

/** Brings a file of the game. */
export const fetched = (path: string): Promise<Response> =>
  patiently(async () => {
    const answer = await fetch(path, { signal: within(PATIENCE) });
    if (answer.ok) return answer;
    const reason = `${path} answers with status ${answer.status}`;
    throw answer.status < 500 ? new Missing(reason) : new Error(reason);
  });

/** Ends what takes longer than so many seconds. */
function within(seconds: number): AbortSignal {
  const end = new AbortController();
  setTimeout(() => end.abort(), seconds * 1000);
  return end.signal;
}

async function ask(url: string, method: 'GET' | 'POST', params: Record<string, string | number>): Promise<unknown> {
  // Without a configured server an address is only a path, and nothing is sent.
  if (!/^https?:\/\//.test(url)) return undefined;
  const form = new URLSearchParams(Object.entries(params).map(([key, value]) => [key, String(value)]));
  const address = new URL(url);
  if (method === 'GET') for (const [key, value] of form) address.searchParams.append(key, value);
  const response = await fetch(address, {
    method,
    body: method === 'POST' ? form : undefined,
    signal: within(PATIENCE),
  });
  return response.ok ? await response.json() : undefined;
}
