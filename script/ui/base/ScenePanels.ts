/** Opens the panels of one scene by their names. One that only hides when it is closed comes back the next time. */
import { type Component, componentClass, fadeIn, type Node, vec } from '../../../engine/index.ts';
import { noNetwork, openPanel } from './openPanel.ts';
import type { PanelName } from './panels.ts';

type Components = typeof import('../../components.ts');

/** The component that drives a panel. */
export type PanelOf<Name extends string> = Name extends keyof Components
  ? Components[Name] extends new () => infer Panel
    ? Panel
    : never
  : Component;

/** What a panel is told, through the component that drives it. */
export interface Opening<Panel = Component> {
  /** Before it shows. */
  before?: (panel: Panel) => void;
  opened?: (panel: Panel) => void;
  failed?: () => void;
}

/** For a panel that has no entrance of its own. */
export const fading: Opening = {
  opened: ({ node }) => {
    node.opacity = 0;
    node.run(fadeIn(0.5));
  },
};

export class ScenePanels {
  private readonly made = new Map<PanelName, Node>();
  /** A second press while a panel is on its way does not bring two. */
  private readonly coming = new Set<PanelName>();

  open<Name extends string>(
    name: PanelName<Name>,
    holder: Node,
    { before, opened, failed = noNetwork }: Opening<PanelOf<Name>> = {},
  ): void {
    const driver = (panel: Node) => panel.get(componentClass(name.component)!) as PanelOf<Name>;
    const show = (panel: Node) => {
      panel.position = vec();
      // Others may have been opened over the place where it was hidden.
      panel.toFront();
      panel.active = true;
      opened?.(driver(panel));
    };
    const hidden = this.made.get(name);
    if (hidden && !hidden.isGone) {
      before?.(driver(hidden));
      show(hidden);
      return;
    }
    if (this.coming.has(name)) return;
    this.coming.add(name);
    const arrived = (panel: Node) => {
      this.coming.delete(name);
      this.made.set(name, panel);
      show(panel);
    };
    const missing = () => {
      this.coming.delete(name);
      failed();
    };
    openPanel(name.path, holder, arrived, missing, panel => before?.(driver(panel)));
  }
}
