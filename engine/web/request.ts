/** Asks a server for JSON. Whatever goes wrong on the way, the answer is nothing. */
import { guard, type Request } from '../index.ts';

/** Seconds before a server that does not answer is given up. */
const PATIENCE = 10;

export function request({ url, method, params = {} }: Request, answer: (json?: unknown) => void): void {
  ask(url, method, params)
    .catch(() => undefined)
    .then(json => guard(() => answer(json), `answer of ${url}`));
}

/** Ends what takes longer than so many seconds. */
export function within(seconds: number): AbortSignal {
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
