/** Opens a panel by its path under a node. This is how every panel that is not part of a scene comes to the screen. */
import { device, instantiate, type Node, resources, type Template } from '../../../engine/index.ts';
import { kwibo_vut_Common } from '../../kwibo_vut_Common.ts';

export function noNetwork(): void {
  kwibo_vut_Common.sceneMgr.showTipsUI('网络已断开，请检测网络连接');
  device.renew();
}

export function openPanel(
  path: string,
  parent: Node | undefined,
  opened: (panel: Node) => void = () => {},
  failed: () => void = noNetwork,
  /** Tells the panel what it must know before it shows. */
  prepare: (panel: Node) => void = () => {},
): void {
  resources.load<Template>(path, (error, template) => {
    if (error || !template) return failed();
    // The scene that asked may have been left meanwhile.
    if (!parent || parent.isGone) return;
    const panel = instantiate(template, path);
    prepare(panel);
    opened(parent.add(panel));
  });
}

/** The scene or the panel from which a panel was opened hears that it has closed. */
export function tellClosed(holder?: Node): void {
  for (const component of holder?.components ?? []) {
    const { showFeedbackBtn, checkTaskState } = component as { showFeedbackBtn?(): void; checkTaskState?(): void };
    (showFeedbackBtn ?? checkTaskState)?.call(component);
  }
}
