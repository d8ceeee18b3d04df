/**
 * Roll call: twelve ants march, and five more play truant on the stone, among its specks. Two fingers make it large enough
 * to tell them apart.
 */
import { moveBy, type Node, node, nodes, scaleTo, together, vec, wait } from '../../engine/index.ts';
import { OpenCounter } from './kit/counter.ts';
import { onPinch } from './kit/pinch.ts';

/** From this size of the stone on one sees which of its specks are ants. */
const CLEAR = 0.75;
/** Seconds until the truants notice on whose back they sit. */
const CAUGHT = 0.6;
/** The stone's size when it looks at them. */
const CLOSE = 1.25;

export class kwibo_vut_level277 extends OpenCounter {
  override number = '17';
  override hold = 1.5;
  ant = nodes(12);
  lazy = nodes(5);
  speck = nodes(5);
  truant = nodes(5);
  rock = node();

  override onLoad(): void {
    super.onLoad();
    const { rock } = this;
    let least = rock.scale;
    let size = least;
    rock.on('touch-start', () => {
      size = least = rock.scale;
    });
    onPinch(rock, (_ratio, _way, apart) => {
      if (!this.open || rock.scale >= 1) return;
      size *= apart;
      rock.scale = Math.min(1, Math.max(least, size));
      if (rock.scale >= CLEAR) this.discover();
    });
  }

  private discover(): void {
    for (const speck of this.speck) speck.active = false;
    for (const ant of this.truant) ant.active = true;
  }

  /** The stone hushes, or those who have been seen on it beg. */
  onRock(): void {
    this.react({ target: this.truant[0].active ? this.lazy[0] : this.rock });
  }

  onAnt({ target }: { target: Node }): void {
    if (this.open) this.node.run(this.say(target, '到！'));
  }

  /** The stone opens its eyes: the teacher. All turn round to look, and five stand on his face. */
  protected override ending(): void {
    super.ending();
    this.discover();
    this.rock.run(together(scaleTo(0.2, CLOSE), moveBy(0.2, vec(20, 50))));
    for (const ant of this.ant) ant.scaleX = -1;
    for (const ant of this.lazy) ant.run(scaleTo(0.2, 1.5));
    this.node.run(wait(CAUGHT), this.say(this.lazy[1], '……到！', 2));
  }
}
