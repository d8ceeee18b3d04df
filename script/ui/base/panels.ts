/** Panels are known by their components. */
export interface PanelName<Name extends string = string> {
  component: Name;
  path: string;
}

/** The template has the component's name unless it is told. */
export const panel = <Name extends string>(component: Name, template: string = component): PanelName<Name> => ({
  component,
  path: `kwibo_vut/prefab/ui/${template}`,
});
