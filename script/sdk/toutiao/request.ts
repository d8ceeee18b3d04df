/** Sends a record by way of the host; where it has none of its own, as the browser does. */
import { device } from '../../../engine/index.ts';
import { host } from '../../util/host.ts';

const FORM = { 'Content-Type': 'application/x-www-form-urlencoded;charset=utf-8' };

type Heard = (answer?: unknown) => void;

/** Fields without a value are left out, and records within the record go as JSON text. */
export function request(method: 'get' | 'post', url: string, record: Record<string, unknown>, heard: Heard = () => {}) {
  const params = Object.fromEntries(
    Object.entries(record)
      .filter(([, value]) => value !== undefined)
      .map(([key, value]) => [key, typeof value === 'object' ? JSON.stringify(value) : String(value)]),
  );
  const call = { url, method: method === 'post' ? 'POST' : 'GET' } as const;
  const app = host();
  if (!app?.request) device.request({ ...call, params }, heard);
  else app.request({ ...call, data: params, header: FORM, success: ({ data }) => heard(data), fail: () => heard() });
}
