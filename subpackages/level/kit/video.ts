/**
 * The item that offers the answer for a short film. The launch configuration says whether there is one: then the item
 * shows its "videoIcon", and is no answer itself; otherwise it is as good or bad as the things around it.
 */
import type { Node } from '../../../engine/index.ts';
import { kwibo_vut_Common } from '../../../script/kwibo_vut_Common.ts';

export const offersVideo = (): boolean => kwibo_vut_Common.getConditionByTag('levelVideoIcon');

export function markVideoItem(item: Node): void {
  const icon = item.find('videoIcon');
  if (icon) icon.active = offersVideo();
}

export function askForVideo(): void {
  kwibo_vut_Common.gameScene?.lookVideo();
}
