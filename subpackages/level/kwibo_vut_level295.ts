/**
 * Who is the ninja? Word for word he is "the one who bears it". The one in black is an actor, and another one has
 * lotion against mosquitoes. The third smiles while one bites him: the afro is for him.
 */
import { call, forever, moveTo, type Node, node, nodes, vec, wait } from '../../engine/index.ts';
import { ClickEvent } from './frame/ClickEvent.ts';
import { sways } from './kit/motions.ts';
import { isNear } from './kit/places.ts';

export class kwibo_vut_level295 extends ClickEvent {
  /** So that the level ends 1.5 s after it was solved. */
  override hold = 1.1;
  override reach = 100;
  override crossAfter = 0;
  /** The afro. */
  head = node();
  /** The men, each with his origin at the head. The first is the ninja. */
  manGroup = nodes(4);
  tears = nodes(3);

  override onLoad(): void {
    super.onLoad();
    const { head } = this;
    this.draggable(head, tapped => {
      const man = this.manGroup.find(each => isNear(head, each, this.reach));
      if (tapped) this.refuse({ target: head });
      else if (man) this.tryOn(man);
      else this.miss(head);
    });
  }

  private tryOn(man: Node): void {
    const { head, manGroup } = this;
    const isNinja = man === manGroup[0];
    this.busy = true;
    if (!isNinja) this.refused(head);
    head.run(
      moveTo(0.5, man.position),
      call(() => {
        this.busy = false;
        if (isNinja) this.explode();
        else this.miss(head);
      }),
    );
  }

  private explode(): void {
    const { head, rightNode } = this;
    rightNode.position = head.position.plus(vec(40, -head.height / 2 - 45));
    this.solve();
  }

  /** The actor and the one in green cannot keep still any more. The second man has rubbed himself with something. */
  protected override clueComes(): void {
    for (const man of this.manGroup.slice(2)) man.run(forever(sways(3, 8, 0.06), wait(0.5)));
  }

  /** With every cross he finds it harder to bear. */
  protected override tryAgain(): void {
    const next = this.tears.find(tear => !tear.active);
    if (next) next.active = true;
  }
}
