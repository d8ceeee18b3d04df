/**
 * Who empties his plate first? The rival eats faster, so be a good host: before the start, put some dumplings on his plate.
 */
import { call, forever, type Node, node, nodes, vec, wait } from '../../engine/index.ts';
import { FestivalScene } from './frame/ClickEvent.ts';
import { hops, pulses, reveal, swap } from './kit/motions.ts';

/** Dumplings on the rival's plate before anybody is polite. */
const SERVED = 5;
/** Seconds for which a mouth stands open before it chews. */
const BITE = 0.4;

interface Eater {
  /** Seconds for one dumpling. */
  pace: number;
  /** What lies on the plate at the start. */
  pile: Node[];
  /** Waiting, biting, chewing, and as a winner; the rival never gets that far. */
  poses: Node[];
  eaten: number;
}

/** Whoever has emptied the plate still has to swallow the last one. */
const end = ({ pile, pace }: Eater) => (pile.length + 1) * pace;

export class kwibo_vut_level1325 extends FestivalScene {
  override crossesBusy = true;
  eattingDuration1 = 1.2;
  eattingDuration2 = 0.8;
  infoLblNode = node();
  /** You and the rival. */
  humanRoot = nodes(2);
  human1 = nodes(4);
  human2 = nodes(4);
  /** Beats for them. */
  drum = node();
  /** The challenge, and what each of the two says when he has won. */
  dialog = nodes(3);
  dish = nodes(2);
  /** Your dumplings, which can be given away, and the rival's. */
  dumplin = nodes(5);
  dumplinRoot2 = node();
  private eaters: Eater[] = [];
  private clock = 0;

  override onLoad(): void {
    super.onLoad();
    const { dish, drum } = this;
    for (const dumpling of this.dumplin) {
      const dropped = (tapped: boolean) => {
        const isOffered = this.isOn(dumpling, dish[1]);
        if (isOffered && this.left.length > 1) {
          this.give(dumpling);
          return;
        }
        if (tapped) this.sendHome(dumpling);
        else this.miss(dumpling);
        this.refused(undefined, isOffered ? '= 1' : '= 偷吃');
      };
      this.draggable(dumpling, dropped, { taken: this.click });
    }
    drum.run(forever(pulses(1, 0.5, 1.15)));
    this.layTable();
  }

  override update(dt: number): void {
    super.update(dt);
    if (!this.eaters.length) return;
    this.clock += dt;
    const first = this.eaters.reduce((a, b) => (end(a) < end(b) ? a : b));
    for (const eater of this.eaters) this.eat(eater, Math.min(this.clock, end(first)));
    if (this.clock < end(first)) return;
    const winner = this.eaters.indexOf(first);
    this.eaters = [];
    if (winner === 0) this.win();
    else this.lose();
  }

  startRace(): void {
    if (!this.open) return;
    this.busy = true;
    this.click();
    this.node.run(this.popDown(this.dialog[0]), reveal(this.infoLblNode));
    this.clock = 0;
    this.eaters = [
      { pace: this.eattingDuration1, pile: this.left, poses: this.human1, eaten: 0 },
      { pace: this.eattingDuration2, pile: this.served, poses: this.human2, eaten: 0 },
    ];
  }

  private get left(): Node[] {
    return this.dumplin.filter(dumpling => dumpling.active);
  }

  private get served(): Node[] {
    return this.dumplinRoot2.children.filter(dumpling => dumpling.active);
  }

  private serve(count: number): void {
    for (const [i, dumpling] of this.dumplinRoot2.children.entries()) dumpling.active = i < count;
  }

  private layTable(): void {
    const { dialog, dumplin, human1, human2, infoLblNode } = this;
    this.busy = false;
    this.node.run(swap([...dialog, infoLblNode, ...human1, ...human2], [dialog[0], human1[0], human2[0], ...dumplin]));
    this.serve(SERVED);
  }

  private give(dumpling: Node): void {
    this.click();
    dumpling.position = this.homes.get(dumpling)!;
    dumpling.active = false;
    this.serve(this.served.length + 1);
    this.react({ target: this.dish[1] });
  }

  private eat(eater: Eater, time: number): void {
    const { pace, pile, poses } = eater;
    const eaten = Math.min(pile.length, Math.floor(time / pace + 1e-6));
    if (eaten > eater.eaten) this.click();
    eater.eaten = eaten;
    for (const dumpling of pile.slice(pile.length - eaten)) dumpling.active = false;
    const pose = eaten ? (time - eaten * pace < BITE ? 1 : 2) : 0;
    for (const [i, look] of poses.entries()) look.active = i === pose;
  }

  /** The winner hops, and so does the empty plate. */
  private cheer(who: number) {
    const hop = hops(2, 50, 0.1, this.click);
    return call(() => {
      this.humanRoot[who].run(hop);
      this.dish[who].run(hop);
    });
  }

  private win(): void {
    const { dialog, human1, infoLblNode } = this;
    this.solve(
      swap([infoLblNode, ...human1], human1[3]),
      wait(0.1),
      this.cheer(0),
      wait(0.4),
      this.popUp(dialog[1]),
      wait(0.8),
    );
  }

  private lose(): void {
    const { dialog, human2 } = this;
    this.node.run(
      swap(human2, human2[0]),
      this.cheer(1),
      wait(0.4),
      this.popUp(dialog[2]),
      wait(0.8),
      call(() => {
        this.refuse({ location: this.node.pointToWorld(vec(0, -150)) });
        this.layTable();
      }),
    );
  }
}
