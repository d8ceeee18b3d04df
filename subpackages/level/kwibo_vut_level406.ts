/**
 * Guests who will not go home, least of all in the dark. Carry the dirty dishes over to them, and each remembers something
 * urgent.
 */
import { call, moveBy, type Node, node, nodes, rotateBy, together, vec, view } from '../../engine/index.ts';
import { TouchSetup } from './frame/TouchSetup.ts';
import { onLift } from './kit/gestures.ts';
import { popUp } from './kit/speech.ts';
import { fencedArea } from './kit/ways.ts';

export class kwibo_vut_level406 extends TouchSetup {
  override rightOn = 'thing' as const;
  /** The dishes. */
  sunNode = node();
  /** The guests, what each of them says, and what in the end. */
  mountainNode = nodes();
  bubbles = nodes();
  excuses: string[] = [];
  private readonly staying = new Set<Node>();

  override onLoad(): void {
    super.onLoad();
    const { sunNode, mountainNode } = this;
    const places = mountainNode.map(guest => guest.sizeBox());
    for (const guest of mountainNode) {
      this.staying.add(guest);
      // They cannot be taken to the sink either.
      onLift(guest, ({ location }) => sunNode.worldBox().contains(location) && this.react({ target: sunNode }));
    }
    this.setUpTouch(sunNode, 2, {
      way: fencedArea(-400, 350),
      moved: () => {
        const dishes = sunNode.sizeBox(1 / 3);
        const met = mountainNode.findIndex((guest, i) => this.staying.has(guest) && dishes.overlaps(places[i]));
        if (met >= 0) this.sendOff(met);
      },
    });
  }

  /** The first flies off to the left, all others to the right. */
  private sendOff(index: number): void {
    const guest = this.mountainNode[index];
    this.staying.delete(guest);
    this.play(this.btnAudio);
    this.node.run(popUp(this.bubbles[index], this.excuses[index], 1));
    guest.run(
      together(rotateBy(0.3, 1080), moveBy(0.3, vec((index ? 1 : -1) * (view.width / 2), 500))),
      call(() => {
        guest.active = false;
        if (!this.mountainNode.some(other => other.active)) this.win(this.sunNode);
      }),
    );
  }
}
