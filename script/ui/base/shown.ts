/** What a scene or a panel shows of what its template holds. */
import type { Node } from '../../../engine/index.ts';
import { kwibo_vut_Common } from '../../kwibo_vut_Common.ts';

/** Whether the launch configuration switches that on. */
export const isOn = (tag: string): boolean => kwibo_vut_Common.getConditionByTag(tag);

/** Several names may stand for one node; it shows when one of them does. */
export function showWhere(...nodes: [node: Node, shows: boolean][]): void {
  for (const [node] of nodes) node.active = nodes.some(([other, shows]) => other === node && shows);
}

/** Small sign on buttons that lead to a video. */
export function showVideoIcon(button: Node, on: boolean): void {
  const icon = button.child('videoIcon');
  if (icon) icon.active = on;
}
