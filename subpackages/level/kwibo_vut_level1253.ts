/** The Christmas tree stays dark. Follow its cable out of the picture: there is the socket, and the plug lies below it. */
import { call, moveTo, node, vec, wait } from '../../engine/index.ts';
import { HolidayScene } from './frame/ClickEvent.ts';
import { on, sparkle, swap } from './kit/motions.ts';
import { pannable } from './kit/pan.ts';

/** How much of the room can be seen at once, and where the tree and the socket stand in it, from its left end. */
const SEEN = 750;
const TREE = 375;
const SOCKET = 1125;

/** How far below the socket the plug lies when its prongs reach the holes. */
const PRONGS = 76;

const goTo = (place: number) => moveTo(0.3, vec(-place));

export class kwibo_vut_level1253 extends HolidayScene {
  flyinAudio = 'kwibo_vut_bell';
  touchNode = node();
  /** The room. */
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
    const { touchNode, content, socket } = this;
    pannable(touchNode, content, {
      oneWay: true,
      while: () => this.open,
      moved: () => this.node.placeOf(socket).x <= SEEN / 2 + socket.width / 4 && this.showSocket(),
    });
    this.draggable(this.line2, () => (this.isOn(this.line2, socket) ? this.plugIn() : this.miss(this.line2)), {
      way: (to, from) => vec(from.x, to.y),
      taken: this.click,
    });
  }

  /** Once it comes into view, the room moves on by itself. From then on a finger can take the plug. */
  private showSocket(): void {
    this.busy = true;
    this.touchNode.takesOver = false;
    this.content.run(
      goTo(SOCKET),
      call(() => {
        this.busy = false;
      }),
    );
  }

  private plugIn(): void {
    const { content, line2, line3, socket, tree1, tree2 } = this;
    this.solve(
      call(this.click),
      on(line2, moveTo(0.1, vec(line2.x, socket.y - PRONGS))),
      swap(line2, line3),
      wait(0.1),
      on(content, goTo(TREE)),
      wait(0.3),
      swap(tree1, tree2),
      sparkle(this.shiningParticle),
      this.sound(this.flyinAudio),
      wait(0.2),
    );
  }
}
