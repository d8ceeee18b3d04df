/** He wanted to know what a frozen railing tastes like, and now he is stuck to it. A hot pepper sets his tongue on fire. */
import { forever, type Node, node, tintTo, wait } from '../../engine/index.ts';
import { FestivalDialogue } from './frame/Dialogue.ts';
import { drop } from './frame/StateMachine.ts';
import { on, pulses, reveal, swap } from './kit/motions.ts';

export class kwibo_vut_level1331 extends FestivalDialogue {
  scale = 'kwibo_vut_whoosh';
  nanhaiku = 'kwibo_vut_pop';
  /** The hot pepper, with its flame. */
  m2 = node();
  /** The kettle: hot tea, until some has been poured over the ice. */
  m3 = node();
  steam = node();
  icicles = node();
  /** The ice on his tongue in a halo that glows when it gets hot, with its flames, and what is left of it. */
  m4 = node();
  flames = node();
  m6 = node();
  /** He and his sister, before and after. */
  m1 = node();
  m7 = node();
  m8 = node();
  m5 = node();
  dialogueNode = node();

  protected override steps() {
    const { m1, m2: pepper, m4: ice, flames, m5, m6: drops, m7, m8 } = this;
    return [
      drop(
        pepper,
        ice,
        this.sound(this.scale),
        reveal(flames),
        on(ice, tintTo(0.3, '#ff0000')),
        wait(0.7),
        swap([pepper, ice], drops),
        wait(0.6),
        swap([m1, m8], [m7, m5]),
        this.popUp(this.dialogueNode, '再也不舔栏杆了'),
        this.sound(this.nanhaiku),
        wait(0.8),
      ),
    ];
  }

  override onLoad(): void {
    super.onLoad();
    this.m2.children[1].run(forever(pulses(1, 0.1, 1.15)));
  }

  protected override refused(thing?: Node): void {
    super.refused(thing);
    if (thing === this.m3 && this.isOn(thing, this.m4)) this.node.run(swap(this.steam, this.icicles));
  }
}
