/** The QTT host counts how far its players come. */
import { fw } from '../../packages/fw-rek/FrameWork/fw_rek_framework/fw_rek_Framework.ts';

type Report = 'loadComplete' | 'loadingFinished' | 'startPlayGame';

export function reportToQtt(report: Report, told: string, more: Record<string, string> = {}): void {
  if (!fw.isQTT) return;
  console.log(told, more);
  const { qttGame } = globalThis as { qttGame?: Partial<Record<Report, (record: object) => void>> };
  qttGame?.[report]?.({ open_id: fw.bb.sys_openId.value, ...more });
}
