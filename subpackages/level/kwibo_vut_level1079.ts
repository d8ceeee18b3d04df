/**
 * Chang'e wants to go to the moon, and is a great one for parcels. Each tap on her brings one, with a pill in it. Three
 * pills dropped on one another make a golden one, and with that she flies.
 */
import { call, fadeIn, fadeOut, moveTo, type Node, node, nodes, scaleTo, together, wait } from '../../engine/index.ts';
import { act, drop, StateMachine } from './frame/StateMachine.ts';
import { on, pulses, reveal, swap } from './kit/motions.ts';
import { meet } from './kit/places.ts';

export class kwibo_vut_level1079 extends StateMachine {
  scaleAudio = 'kwibo_vut_gift';
  runAudio = 'kwibo_vut_whoosh';
  moonNode = node();
  /** On the ground, and on her way. */
  girlNode1 = node();
  girlNode2 = node();
  /** What her husband has to say about the parcels. */
  wordNode = node();
  boxNode = nodes(3);
  pillNode = nodes(3);
  goldPillNode = node();
  private ordered = 0;
  private merged = 0;
  /** A parcel is on its way. */
  private awaits = false;

  protected override steps() {
    const { moonNode: moon, girlNode1: girl, girlNode2: flying, goldPillNode: gold } = this;
    return [
      act(this.sound(this.scaleAudio), reveal(gold), on(gold, pulses(1, 0.2))),
      drop(
        gold,
        girl,
        call(this.click),
        swap([gold, girl], flying),
        on(flying, pulses(2, 0.2)),
        this.sound(this.runAudio),
        on(flying, together(moveTo(0.5, moon.position), scaleTo(0.5, 0.2))),
        wait(0.2),
      ),
    ];
  }

  override onLoad(): void {
    super.onLoad();
    for (const pill of this.pillNode) this.draggable(pill, () => this.mix(pill));
    this.scheduleOnce(() => this.onClickMan(), 1);
  }

  onClickGirl(): void {
    if (!this.open) return;
    if (this.awaits) {
      if (this.ordered > this.boxNode.length) this.react({ target: this.state ? this.goldPillNode : this.pillNode[0] });
      return;
    }
    this.awaits = true;
    this.click();
    const box = this.boxNode[this.ordered];
    const pill = this.pillNode[this.ordered++];
    // There is no fourth: from now on she only says what to do with them.
    if (!box) return;
    const place = box.position;
    box.position = this.girlNode1.position;
    box.active = true;
    box.run(
      moveTo(0.3, place),
      call(() => {
        pill.active = true;
        this.awaits = false;
      }),
    );
  }

  onClickMan(): void {
    const { wordNode: word } = this;
    if (!this.open || word.isMoving) return;
    this.click();
    word.active = true;
    word.opacity = 0;
    word.run(fadeIn(0.2), pulses(2, 0.2), fadeOut(0.2));
  }

  private mix(pill: Node): void {
    const { pillNode, goldPillNode: gold, homes } = this;
    const other = pillNode.find(each => each !== pill && each.active && meet(each, pill));
    if (!other) {
      this.miss(pill);
      return;
    }
    pill.active = false;
    if (++this.merged === 1) {
      this.click();
      other.scale = 1.2;
      other.child('share')!.text = '2/3';
      return;
    }
    other.active = false;
    gold.position = homes.get(other)!;
    homes.set(gold, gold.position);
    this.take(0);
  }
}
