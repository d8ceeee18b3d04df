/** The Christmas tree stays dark. Follow its cable out of the picture: there is the socket, and the plug lies below it. */
import { call, moveTo, node, vec, view, wait } from '../../engine/index.ts';
import { HolidayScene } from './frame/ClickEvent.ts';
import { sparkle, swap } from './kit/motions.ts';
import { pannable } from './kit/pan.ts';
import { touch } from './kit/places.ts';

export class kwibo_vut_level1253 extends HolidayScene {
  flyinAudio = 'kwibo_vut_bell';
  touchNode = node();
  /** The room, two screens wide. */
  content = node();
  /** The tree, dark and lit. */
  tree1 = node();
  tree2 = node();
  /** The plug, loose and in its socket. */
  line2 = node();
  line3 = node();
  socket = node();
  shiningParticle = node();

  override onLoad(): void {
    super.onLoad();
    const { touchNode, content, socket, line2 } = this;
    pannable(touchNode, content, {
      oneWay: true,
      while: () => this.open,
      moved: () => this.node.placeOf(socket).x <= view.width / 2 + socket.width / 4 && this.showSocket(),
    });
    this.draggable(line2, () => (touch(line2, socket) ? this.plugIn() : this.miss(line2)), {
      way: (to, from) => vec(from.x, to.y),
      taken: this.click,
    });
  }

  /** Once it comes into view, the room moves on by itself, and the plug can be taken. */
  private showSocket(): void {
    this.busy = true;
    this.touchNode.takesOver = false;
    this.content.run(
      this.show(1.5),
      call(() => {
        this.busy = false;
      }),
    );
  }

  /** Moves a part of the room into view, so many screens from its left end. */
  private show = (screens: number) => moveTo(0.3, vec(-screens * view.width, this.content.y));

  private plugIn(): void {
    const { content, line2, line3, socket, tree1, tree2, rightNode } = this;
    this.click();
    this.solve(
      call(() => line2.run(moveTo(0.1, vec(line2.x, socket.y)))),
      wait(0.1),
      swap(line2, line3),
      wait(0.1),
      call(() => content.run(this.show(0.5))),
      wait(0.6),
      swap(tree1, tree2),
      sparkle(this.shiningParticle),
      call(() => {
        this.play(this.flyinAudio);
        rightNode.worldPosition = tree2.pointToWorld(vec(0, -200));
      }),
      wait(0.2),
    );
  }
}
