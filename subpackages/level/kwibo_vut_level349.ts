/**
 * Four people in a pilot's cap, and each says that it is him. Shake the phone: all get dizzy but the one who really flies.
 */
import { type Node, node, nodes, pic, pick, type TouchEvent, vec, wait } from '../../engine/index.ts';
import { ClickScene } from './frame/ClickEvent.ts';
import { sways } from './kit/motions.ts';

const AT_HIS_FEET = vec(0, -325);

export class kwibo_vut_level349 extends ClickScene {
  /** The pilots; the first child of each shows that he is dizzy. */
  pilotGroup = nodes();
  cabin = node();
  private pilot!: Node;

  override onLoad(): void {
    super.onLoad();
    const { pilotGroup, cabin } = this;
    this.pilot = pick(pilotGroup);
    this.onMovedByHand([...pilotGroup, cabin], thing =>
      this.node.run(this.say(thing === cabin ? pilotGroup[1] : thing, '一根手指？\n晃不晕我！')),
    );
    this.onPose('SHAKE', 0.2, () => {
      for (const other of this.pilotGroup) if (other !== this.pilot) this.stagger(other);
      this.markPilot();
      this.solve(wait(1));
    });
    this.shortcut(() => {
      this.pose!.held = true;
    });
  }

  /** A guess is only right while everything shakes. */
  onPilot({ target }: TouchEvent): void {
    if (!this.open) return;
    if (target === this.pilot && this.pose!.held) {
      this.markPilot();
      this.solve();
    } else this.refuse({ target });
  }

  /** If the pilot is here in the cabin, nobody flies. */
  protected override ending(): void {
    super.ending();
    this.node.run(wait(0.2), this.say(this.pilot, '那谁在开？', 2.4, 'below'));
  }

  private stagger(fake: Node): void {
    fake.children[0].active = true;
    fake.find('face')!.pic = pic('noto:face-with-spiral-eyes');
    fake.run(sways(6, 16, 0.12));
  }

  /** The mark stands at his feet, and leaves room for what he says. */
  private markPilot(): void {
    this.rightNode.worldPosition = this.pilot.pointToWorld(AT_HIS_FEET);
  }
}
