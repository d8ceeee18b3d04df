/**
 * No, no, no, says the nephew; but a pocket opens when a red envelope comes near, and for every one that he takes another:
 * he wants them all.
 */
import { type Node, node, nodes, wait } from '../../engine/index.ts';
import { FestivalScene } from './frame/ClickEvent.ts';
import { hops, on, reveal, sways } from './kit/motions.ts';
import { meet } from './kit/places.ts';

/** From this far on, in units, the pockets feel an envelope coming; how much wider they get, and how much less he objects. */
const FELT = 400;
const WIDER = 0.5;
const QUIETER = 0.6;

export class kwibo_vut_level1326 extends FestivalScene {
  human = node();
  /** What he says before and after. */
  refusal = node();
  dialog = node();
  redPacket = nodes(3);
  /** The envelopes in his pockets. */
  humanRedPacketRoot = node();
  pocket = nodes(3);
  private curCount = 0;

  override onLoad(): void {
    super.onLoad();
    for (const packet of this.redPacket) {
      const [glow] = packet.children;
      const dropped = (tapped: boolean) => {
        glow.active = false;
        this.longFor();
        if (this.isOn(packet, this.human)) this.give(packet);
        else if (tapped) {
          this.sendHome(packet);
          this.refused(packet);
        } else this.miss(packet);
      };
      const taken = () => {
        this.click();
        glow.active = true;
      };
      this.draggable(packet, dropped, { taken, moved: () => this.longFor(packet) });
    }
  }

  /** He reaches lower than his pockets: an envelope at his feet is not given yet. */
  protected override isOn(packet: Node, human: Node): boolean {
    return meet(packet, human);
  }

  /** The nearer the envelope, the wider the pockets and the smaller the refusal. */
  private longFor(packet?: Node): void {
    const { human, pocket, refusal } = this;
    const distance = packet ? packet.position.distance(human.position) : FELT;
    const longing = Math.max(0, 1 - distance / FELT);
    for (const opening of pocket) opening.scaleY = 1 + WIDER * longing;
    pocket[0].active = this.curCount > 0 || longing > 0;
    refusal.scale = 1 - QUIETER * longing;
  }

  private give(packet: Node): void {
    const { dialog, human, humanRedPacketRoot, pocket, refusal } = this;
    this.click();
    this.keep(packet);
    packet.active = false;
    pocket[0].active = true;
    humanRedPacketRoot.children[this.curCount++].active = true;
    if (this.curCount < humanRedPacketRoot.children.length) {
      const next = pocket[this.curCount];
      this.node.run(wait(0.5), reveal(next), this.sound('kwibo_vut_pop'), on(next, sways(3, 10, 0.05)));
      this.refused(undefined, '= 给');
      return;
    }
    this.solve(
      this.popDown(refusal),
      wait(0.3),
      on(human, hops(2, 50, 0.1, this.click)),
      wait(0.1),
      this.popUp(dialog),
      wait(0.5),
    );
  }
}
