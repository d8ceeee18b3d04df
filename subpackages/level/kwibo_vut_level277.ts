/**
 * Roll call: twelve ants march, and five more play truant on the stone, among its specks. Two fingers make it large enough
 * to tell them apart.
 */
import { moveTo, type Node, node, nodes, rotateTo, scaleTo, together, vec, wait } from '../../engine/index.ts';
import { OpenCounter } from './kit/counter.ts';
import { onPinch } from './kit/pinch.ts';

/** From this size of the stone on one sees which of its specks are ants. */
const CLEAR = 0.75;
/** Seconds until the truants notice on whose back they sit. */
const CAUGHT = 0.9;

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

  /** The stone opens its eyes: the teacher. The five come running and fall in behind the others, who turn round to look. */
  protected override ending(): void {
    super.ending();
    this.discover();
    this.rock.run(scaleTo(0.2, 1));
    for (const ant of this.ant) ant.scaleX = -1;
    this.lazy.forEach((ant, i) => {
      ant.moveInto(this.node, true);
      const place = vec(this.ant[i + 1].x, this.ant[11].y - 110);
      ant.run(wait(CAUGHT + i * 0.15), together(moveTo(0.5, place), scaleTo(0.5, 1.9), rotateTo(0.5, 0)));
    });
    const last = this.lazy[4];
    last.run(wait(CAUGHT + 1.2), this.say(last, '呼……到！', 1, 'below'));
  }
}
