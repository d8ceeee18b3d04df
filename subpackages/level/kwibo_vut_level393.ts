/** Three glasses of bitter gourd juice, and nobody wants a sip. Turn the phone upside down. */
import { hide, node, nodes, scaleTo, show, vec, wait } from '../../engine/index.ts';
import { TouchSetup } from './frame/TouchSetup.ts';

export class kwibo_vut_level393 extends TouchSetup {
  override hold = 1.5;
  override crossOn = 'thing' as const;
  override rightAt = vec(25, -300);
  /** The glasses; the juice is the first part of each. */
  layoutNode = node();
  glass = nodes(3);
  room = node();
  /** What runs out of them, and what is left in them meanwhile. */
  streams = node();
  rests = node();

  override onLoad(): void {
    super.onLoad();
    const { glass, room } = this;
    this.onMovedByHand([...glass, room], thing =>
      this.node.run(this.say(thing === room ? glass[1] : thing, '手指没劲，\n倒不动我！')),
    );
    this.onPose('HANDSTAND', 0.3, () => this.win());
  }

  protected override succeed(): void {
    for (const glass of this.layoutNode.children) glass.children[0].active = false;
    for (const rest of this.rests.children) rest.run(show(), wait(0.1), scaleTo(0.9, 1, undefined, 0), hide());
    for (const stream of this.streams.children)
      stream.run(
        scaleTo(0, 1, undefined, 0),
        show(),
        scaleTo(0.2, 1),
        wait(0.7),
        scaleTo(0.2, 0, undefined, 1),
        hide(),
      );
    this.scheduleOnce(() => this.showRightOn(), 0.5);
  }
}
