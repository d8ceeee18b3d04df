/** The global object of the QTT apps, as far as the game uses it. It also counts how far its players come. */
import { fw } from '../../packages/fw-rek/FrameWork/fw_rek_framework/fw_rek_Framework.ts';

interface LotteryRequest {
  index?: number;
  gametype: number;
  rewardtype: number;
  data: { title: string };
  callback(result: unknown): void;
}

type Report = 'loadComplete' | 'loadingFinished' | 'startPlayGame';

interface QttGame extends Partial<Record<Report, (record: object) => void>> {
  /** 1 watched, 0 no video at hand, 2 closed early. */
  showVideo?(done: (result: unknown) => void, reason: { index?: number }): void;
  showHDAD?(request: LotteryRequest): void;
  showBanner?(place: { index?: number }): void;
  hideBanner?(): void;
  addNewRole?(role: { game_role: string; game_region: string }): void;
  openCashOut?(): void;
  openFeedback?(): void;
}

export const qttGame = (): QttGame | undefined => (globalThis as { qttGame?: QttGame }).qttGame;

export function reportToQtt(report: Report, told: string, more: Record<string, string> = {}): void {
  if (!fw.isQTT) return;
  console.log(told, more);
  qttGame()?.[report]?.({ open_id: fw.bb.sys_openId.value, ...more });
}
