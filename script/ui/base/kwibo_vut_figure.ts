/** Shows a student, title, house or egg, as large as its node allows; who is still to come is a black silhouette. */
import { Component, instantiate, type Node, resources, Sprite, type Template } from '../../../engine/index.ts';

export const figurePath = (name: string): string => `kwibo_vut/prefab/figure/${name}`;

export class kwibo_vut_figure extends Component {
  /** Nothing below the chin. */
  headOnly = false;
  /** None once it did not load, so that it is asked for again the next time. */
  private wanted?: string = '';
  private isShadow = false;
  private shown?: Node;

  /** "student12", "title3", "room5" or "egg4"; nothing for an empty place. */
  get figure(): string {
    return this.wanted ?? '';
  }

  set figure(name: string) {
    this.show(name, this.isShadow);
  }

  show(name: string, isShadow = false): void {
    if (name === this.wanted && isShadow === this.isShadow) return;
    this.wanted = name;
    this.isShadow = isShadow;
    if (!name) this.replace();
    else {
      const path = figurePath(name);
      const arrive = (template?: Template) => {
        // Another figure may be wanted by now.
        if (name !== this.wanted || isShadow !== this.isShadow || this.isGone) return;
        // One that does not load leaves the last one standing.
        if (template) this.replace(instantiate(template, path));
        else this.wanted = undefined;
      };
      const known = resources.peek<Template>(path);
      if (known) arrive(known);
      else resources.load<Template>(path, (_error, template) => arrive(template));
    }
  }

  private replace(figure?: Node): void {
    this.shown?.destroy();
    this.shown = figure;
    if (!figure) return;
    const body = this.headOnly && figure.find('body');
    if (body) body.active = false;
    figure.scale = Math.min(this.node.width / figure.width, this.node.height / figure.height);
    if (this.isShadow) {
      for (const part of figure.all()) if (part.get(Sprite)) part.color = '#000000';
      // In place of the face.
      const head = figure.find('head') ?? figure;
      head.add(instantiate({ text: '?', at: [0, -12], font: figure.height * 0.34, color: '#fff6e0', opacity: 200 }));
    }
    this.node.add(figure, 0);
  }
}
