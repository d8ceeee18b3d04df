/** The presents grow fewer on the way. Nobody steals them: pull the proud label off the sack, and there is the hole. */
import { node, wait } from '../../engine/index.ts';
import { Dialogue } from './frame/Dialogue.ts';
import { swap } from './kit/motions.ts';
import { meet } from './kit/places.ts';

export class kwibo_vut_level1266 extends Dialogue {
  override crossOn = 'screen' as const;
  override closes = false;
  /** The label, and the spot that it must have left. */
  m1 = node();
  touchNode = node();
  /** The sack, still full and then empty. */
  m2 = node();
  m3 = node();
  dialogueNode2 = node();

  override onLoad(): void {
    super.onLoad();
    this.draggable(this.m1);
  }

  protected override dropped(): void {
    const { m1: label, m2: full, m3: empty } = this;
    if (meet(label, this.touchNode)) {
      this.miss(label);
      return;
    }
    this.keep(label);
    this.solve(this.popUp(this.dialogueNode2, '礼物漏了', 1.5), swap([label, full], empty), wait(1));
  }
}
