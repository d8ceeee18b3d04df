/** Sends a report for which nobody waits. */
import { device } from '../../../engine/index.ts';

export type Params = Record<string, string | number>;

/** Records within the record go as JSON text. Whatever the values hold, a form keeps them apart. */
export function request(method: 'get' | 'post', url: string, record: Record<string, unknown>): void {
  const params = Object.fromEntries(
    Object.entries(record).map(([key, value]) => [
      key,
      typeof value === 'object' ? JSON.stringify(value) : String(value),
    ]),
  );
  device.request({ url, method: method === 'post' ? 'POST' : 'GET', params }, () => {});
}
