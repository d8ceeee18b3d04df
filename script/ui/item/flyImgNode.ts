/** Lets a picture wander over the scene by itself, never leaving it. */
import { Component, call, moveTo, part, vec, view } from '../../../engine/index.ts';
import { kwibo_vut_Common } from '../../kwibo_vut_Common.ts';
import { kwibo_vut_figure } from '../base/kwibo_vut_figure.ts';

/** Heights between which it flies. */
const LOWEST = -142;
const HIGHEST = 133;

export class flyImgNode extends Component {
  m_imgIcon = part(kwibo_vut_figure);
  /** Units a second. */
  m_speed = 100;

  override start(): void {
    this.beginMove();
  }

  private beginMove(): void {
    const { node } = this;
    const edge = Math.floor((view.width - this.m_imgIcon.node.width) / 2);
    const target = vec(kwibo_vut_Common.myRandom(-edge, edge), kwibo_vut_Common.myRandom(LOWEST, HIGHEST));
    node.stopAll();
    node.run(
      moveTo(node.position.distance(target) / this.m_speed, target),
      call(() => this.beginMove()),
    );
  }
}
