/** A mole looks out of a hole, and out of the other one as soon as a finger comes near. Close both holes at once. */
import { call, type Node, node, nodes, pic, vec, wait } from '../../engine/index.ts';
import { TouchSetup } from './frame/TouchSetup.ts';

export class kwibo_vut_level303 extends TouchSetup {
  override hold = 1.5;
  /** The two holes. */
  bookSprite = nodes(2);
  /** The mole's, when both doors are shut. */
  flagNode = node();

  override onLoad(): void {
    super.onLoad();
    const closed = [false, false];
    this.bookSprite.forEach((hole, i) => {
      const other = this.bookSprite[1 - i];
      this.setUpTouch(hole, 2, {
        lifted: () => {
          closed[i] = false;
          this.onBtn({ target: hole }, 2);
        },
      });
      hole.on('touch-start', () => {
        closed[i] = true;
        if (closed[1 - i]) this.win(hole);
        if (this.solved) return;
        this.lookOut(other);
      });
    });
  }

  /** Whoever wants to stop a hole with something is half way there. */
  override pulledAt(thing: Node): void {
    if (!this.solved) this.node.run(this.say(thing, '我太小，堵不住洞！', undefined, 'below'));
  }

  private lookOut(at: Node): void {
    for (const hole of this.bookSprite) hole.pic = hole === at ? pic('hole-mole') : pic('hole-ground');
  }

  protected override succeed(hole = this.node): void {
    const caught = this.bookSprite.find(({ pic: shown }) => shown === pic('hole-mole'));
    if (caught) {
      caught.pic = pic('hole-mole-caught');
      // While both doors are watched, it leaves by a third.
      caught.run(
        wait(1),
        call(() => {
          caught.pic = pic('hole-ground');
        }),
      );
    }
    this.flagNode.position = hole.position.plus(vec(-115, 55));
    this.flagNode.active = true;
    this.showRightOn(hole);
  }
}
