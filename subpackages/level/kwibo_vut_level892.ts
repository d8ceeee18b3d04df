/**
 * Asleep for a hundred years, since she ordered noodles. Shake the frog who should bring them awake, turn him into a prince
 * with the wand, and take him to the princess: it is the noodles that she wakes up for.
 */
import { bezierTo, call, node, scaleTo, together, vec, wait } from '../../engine/index.ts';
import { act, drop, StateMachine } from './frame/StateMachine.ts';
import { on, swap } from './kit/motions.ts';
import { bounded } from './kit/ways.ts';

export class kwibo_vut_level892 extends StateMachine {
  override way = bounded;
  scaleAudio = 'kwibo_vut_gift';
  kissAudio = 'kwibo_vut_pop';
  jumpAudio = 'kwibo_vut_whoosh';
  girlNode = node();
  frogNode = node();
  /** Speaks for the frog while it sleeps, and afterwards. */
  napNode = node();
  awakeFrogNode = node();
  magicWandNode = node();
  /** The prince by himself, and at her bed. */
  boyNode1 = node();
  boyNode2 = node();
  endNode = node();
  room = node();

  protected override steps() {
    const {
      girlNode: girl,
      frogNode: frog,
      magicWandNode: wand,
      boyNode1: prince,
      boyNode2: kiss,
      endNode: end,
    } = this;
    return [
      act(swap(this.napNode, this.awakeFrogNode), this.hop(), this.say(frog, '先变身，\n再送面！', 2)),
      drop(wand, frog, this.sound(this.scaleAudio), swap([wand, frog], prince)),
      drop(
        prince,
        girl,
        this.sound(this.kissAudio),
        swap(prince, kiss),
        wait(0.6),
        call(this.click),
        swap([girl, kiss], end),
        wait(0.6),
      ),
    ];
  }

  override onLoad(): void {
    super.onLoad();
    const { girlNode: girl, frogNode, napNode, room } = this;
    this.onMovedByHand(
      [girl, frogNode, room],
      thing => this.node.run(this.say(thing === girl ? girl : napNode, '一根手指……\n摇不醒我……', undefined, 'below')),
      () => !this.state,
    );
    const wake = () => this.take(0);
    this.onPose('SHAKE', 0.2, wake);
    this.shortcut(() => this.state || this.usePose(wake));
  }

  /** The frog leaps to the bed; until he has landed, nothing else happens. */
  private hop() {
    const { frogNode: frog, boyNode1: goal } = this;
    const over = vec(goal.x + (goal.x - frog.x) / 2, goal.y + 80);
    const busy = (is: boolean) =>
      call(() => {
        this.busy = is;
      });
    const leap = together(scaleTo(0.1, 1), bezierTo(0.1, frog.position, over, goal.position));
    return on(frog, busy(true), leap, this.sound(this.jumpAudio), busy(false));
  }
}
