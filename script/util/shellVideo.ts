/** Some native shells tell the whole game how a video ended. A number says whose video it was. */
import { bus, type Component } from '../../engine/index.ts';
import { kwibo_vut_Common } from '../kwibo_vut_Common.ts';

const NOBODY = 1;
/**
 * Pages between levels have the numbers of their levels. Nobody asks as shop or card, so these two never hear an answer,
 * and nobody listens for the chest: its keys come by the usual way.
 */
export const ASKER = { shop: 6, chest: 8, card: 9, tasks: 164 };

export function onShellVideo(owner: Component, asker: number, answer: (earned: boolean) => void): void {
  const hear = (earned: boolean) => () => {
    if (kwibo_vut_Common.isShopLookVideo !== asker) return;
    kwibo_vut_Common.isShopLookVideo = NOBODY;
    answer(earned);
  };
  bus.on('unityAds1', hear(true), owner);
  bus.on('unityAds0', hear(false), owner);
}
