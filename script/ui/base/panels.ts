/** Panels are known by their components: one joins the game with it, and until then no button leads there. */
import { hasComponent } from '../../../engine/index.ts';

export interface PanelName<Name extends string = string> {
  component: Name;
  path: string;
}

/** The template has the component's name unless it is told. */
export const panel = <Name extends string>(component: Name, template: string = component): PanelName<Name> => ({
  component,
  path: `kwibo_vut/prefab/ui/${template}`,
});

/** Scenes are known in the same way. */
export const isBuilt = (name: PanelName | string): boolean =>
  hasComponent(typeof name === 'string' ? name : name.component);
