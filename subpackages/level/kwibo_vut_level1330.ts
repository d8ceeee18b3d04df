/** Father has put some money by, and mother wants to know where. Nobody goes near his old boots; the dog does. */
import { call, jumpTo, moveBy, node, sequence, together, vec, wait } from '../../engine/index.ts';
import { FestivalDialogue } from './frame/Dialogue.ts';
import { drop } from './frame/StateMachine.ts';
import { hops, on, reveal, swap, sways } from './kit/motions.ts';

export class kwibo_vut_level1330 extends FestivalDialogue {
  jumpAudio = 'kwibo_vut_pop';
  brotherSmile = 'kwibo_vut_gift';
  /** Mother and father. */
  m1 = node();
  m5 = node();
  /** The dog, the boots with its tail over them, and the money where it lands. */
  m2 = node();
  m4 = node();
  m3 = node();
  /** The boots without it. */
  emptied = node();
  dialogueNode = node();

  override onLoad(): void {
    super.onLoad();
    this.m2.on('touch-start', () => this.open && this.click());
  }

  protected override steps() {
    const { m1: mother, m2: dog, m3: money, m4: boots, m5: father, emptied } = this;
    const landing = money.position;
    const jump = this.sound(this.jumpAudio);
    return [
      drop(
        dog,
        boots,
        swap(dog, boots.children[0]),
        on(boots, sways(3, 10, 0.1)),
        wait(0.1),
        call(() => {
          money.position = boots.position;
        }),
        swap(boots, [money, emptied]),
        together(on(money, jumpTo(0.7, landing, 50, 2)), sequence(jump, wait(0.3), jump)),
        wait(0.2),
        jump,
        on(father, moveBy(0.2, vec(-80, 0)), wait(0.3), reveal(father.children[0]), moveBy(0.2, vec(80, 0)), wait(0.2)),
        this.popUp(this.dialogueNode, '原来在这里啊'),
        this.sound(this.brotherSmile),
        call(() => mother.run(hops(5, 10, 0.1))),
        wait(1.1),
      ),
    ];
  }
}
