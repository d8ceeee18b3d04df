/** Reads the launch configuration as the backend sends it: a record, or JSON text, plain or in base64. */
import { isMap } from '../../packages/fw-rek/FrameWork/fw_rek_framework/util/fw_rek_LocalStorageObject.ts';

export function iOS_decode(payload: unknown): Record<string, unknown> | undefined {
  if (typeof payload !== 'string') return isMap(payload) ? payload : undefined;
  try {
    const bytes = payload.trimStart().startsWith('{')
      ? undefined
      : Uint8Array.from(atob(payload), c => c.charCodeAt(0));
    const config: unknown = JSON.parse(bytes ? new TextDecoder().decode(bytes) : payload);
    return isMap(config) ? config : undefined;
  } catch {
    return undefined;
  }
}
