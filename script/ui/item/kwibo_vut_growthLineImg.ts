/** The player as the holder of a title, who now and then does what the rank is known for. */
import { Component } from '../../../engine/index.ts';
import { actUp } from '../../anime/habits.ts';
import { kwibo_vut_figure } from '../base/kwibo_vut_figure.ts';

/** Seconds. */
const HABIT = 3.5;

export class kwibo_vut_growthLineImg extends Component {
  override onLoad(): void {
    this.schedule(() => actUp(this.node), HABIT);
  }

  /** The first title is 0. */
  loadAnimation(title: number): void {
    const figure = this.node.get(kwibo_vut_figure);
    if (figure) figure.figure = `title${title + 1}`;
  }
}
