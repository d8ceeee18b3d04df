/** The global object of the QTT apps, as far as the game uses it. */

interface LotteryRequest {
  index?: number;
  gametype: number;
  rewardtype: number;
  data: { title: string };
  callback(result: unknown): void;
}

interface QttGame {
  /** 1 watched, 0 no video at hand, 2 closed early. */
  showVideo?(done: (result: unknown) => void, reason: { index?: number }): void;
  showHDAD?(request: LotteryRequest): void;
  showBanner?(place: { index?: number }): void;
  hideBanner?(): void;
  addNewRole?(role: { game_role: string; game_region: string }): void;
}

export const qttGame = (): QttGame | undefined => (globalThis as { qttGame?: QttGame }).qttGame;
