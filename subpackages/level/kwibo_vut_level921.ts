/**
 * Grandfather is seven, and has played with the washing-up: rub off his hair and his beard. That both are of foam shows once
 * somebody has touched them.
 */
import { type Node, node, nodes, scaleTo, vec } from '../../engine/index.ts';
import { TouchSetup } from './frame/TouchSetup.ts';
import { wipe } from './kit/rub.ts';

/** What one move of the finger takes off the foam, of 255. */
const STEP = 3;
/** How much the girl grows while a finger is on her or the foam. */
const TICKLED = 0.05;

export class kwibo_vut_level921 extends TouchSetup {
  override rightOn = 'thing' as const;
  override right = 0;
  override tap = 5;
  override rightAt = vec(200, -150);
  /** The hair and the beard, and the girl. */
  bagArray = nodes(3);
  /** Her glasses, which are no foam. */
  lensesNode = node();
  /** What she says. */
  coughNode = node();

  override onLoad(): void {
    const [hair, beard, girl] = this.bagArray;
    this.shortcut(() => {
      for (const foam of [hair, beard]) foam.active = false;
      this.win(girl);
    });
    const size = (more: number) => girl.run(scaleTo(0.1, 1 + more));
    const rub = (foam: Node, finger: Parameters<typeof wipe>[1]) => {
      if (this.solved) return;
      this.giveClue();
      if (!wipe(foam, finger, STEP)) return;
      size(0);
      this.dropAll();
      if (!hair.active && !beard.active) this.win(girl);
      else this.coughNode.text = foam === hair ? '胡子是真的！' : '头发是真的！';
    };
    for (const thing of [...this.bagArray, this.lensesNode]) {
      const isFoam = thing === hair || thing === beard;
      thing.on('touch-start', () => this.solved || size(TICKLED));
      this.setUpTouch(thing, this.right, {
        moved: event => isFoam && rub(thing, event.location),
        lifted: tapped => {
          size(0);
          if (tapped) this.onBtn({ target: thing }, this.right);
          else if (!isFoam) this.react({ target: thing });
          else if (thing.active) this.coughNode.text = '别擦！要露馅了！';
        },
      });
    }
  }
}
