/** A man who fears nothing, and three 人. Three of them make a tiger, as the saying goes: push them together and tap it. */
import { call, moveBy, moveTo, type Node, node, nodes, pic, vec, wait } from '../../engine/index.ts';
import { TouchSetup } from './frame/TouchSetup.ts';
import { growsPressed } from './kit/gestures.ts';
import { hops, on, pulses, swap } from './kit/motions.ts';
import { meet } from './kit/places.ts';
import { playArea } from './kit/ways.ts';

/** How far from its middle a tile draws another one in, in sizes of its own. */
const REACH = 1;
/** How much broader the tiger is than a tile, in units. */
const BROADER = 100;

export class kwibo_vut_level900 extends TouchSetup {
  override rightAt = vec(125, -75);
  override tap = 5;
  /** The tiles; the last becomes the tiger. */
  bagArray = nodes(3);
  /** It, as a tile and as a tiger. */
  tileNode = node();
  tigerNode = node();
  man = node();
  chairNode = node();
  /** The tiger itself: three people under a striped blanket. */
  guestNode = node();

  override onLoad(): void {
    super.onLoad();
    this.bagArray.forEach((tile, code) => {
      growsPressed(tile, tile, () => !this.solved);
      this.setUpTouch(tile, code, { way: playArea(), lifted: tapped => this.laid(tile, code, tapped) });
    });
  }

  private laid(tile: Node, code: number, tapped: boolean): void {
    if (this.solved) return;
    this.play(this.btnAudio);
    if (tapped || this.finished) this.onBtn({ target: tile }, code);
    else if (this.bagArray.every(other => other === tile || this.covers(tile, other))) this.merge();
    else if (meet(tile.children[0], this.man)) this.react({ target: this.man });
  }

  private covers(tile: Node, other: Node): boolean {
    return other.active && tile.sizeBox().overlaps(other.sizeBox(REACH));
  }

  private merge(): void {
    const [first, second, last] = this.bagArray;
    last.width += BROADER;
    this.node.run(
      swap([first, second, this.tileNode], this.tigerNode),
      on(last, moveTo(0.2, this.homes.get(second)!.at)),
      call(() => {
        this.finished = true;
      }),
    );
  }

  /** He jumps, and jumps, and is behind his armchair. */
  protected override succeed(): void {
    const { man, chairNode, guestNode: guest } = this;
    man.find('manFace')!.pic = pic('noto:face-screaming-in-fear');
    man.find('newspaper')!.active = false;
    const click = call(() => this.play(this.btnAudio));
    this.node.run(swap(this.tigerNode, guest), on(guest, pulses(1, 0.1)));
    this.node.run(wait(0.15), click, wait(0.15), click, wait(0.15), click);
    man.run(
      hops(3, 50, 1 / 6),
      call(() => {
        man.siblingIndex = chairNode.siblingIndex;
        this.showRightOn(this.bagArray[2]);
      }),
      moveBy(0.2, vec(0, 80)),
    );
  }
}
