/** He does not know what to call her. The sweets machine is stuck: shake the phone, and a sweet makes him a charmer. */
import { call, moveTo, node, scaleTo, together, wait } from '../../engine/index.ts';
import { FestivalDialogue } from './frame/Dialogue.ts';
import { act, drop } from './frame/StateMachine.ts';
import { conceal, hops, on, swap } from './kit/motions.ts';

export class kwibo_vut_level1334 extends FestivalDialogue {
  scale = 'kwibo_vut_gift';
  brotherSmile = 'kwibo_vut_pop';
  /** Where the sweet comes out. */
  m1 = node();
  /** The sweet as it falls, and as it can be taken. */
  m2 = node();
  m6 = node();
  /** The one that is stuck in the chute. */
  peeping = node();
  /** The child; its first part shows that it has turned sweet. */
  m5 = node();
  /** What the visitor says, and what the child says. */
  dialogueNode = node();
  dialogueNode2 = node();
  machine = node();
  room = node();

  protected override steps() {
    const { m2: falling, m5: child, m6: sweet, dialogueNode, dialogueNode2 } = this;
    return [
      act(
        conceal(this.peeping),
        this.sound(this.scale),
        on(falling, together(scaleTo(0.3, 1), moveTo(0.3, falling.position))),
        swap(falling, sweet),
      ),
      drop(
        sweet,
        child,
        swap(sweet, child.children[0]),
        call(() => child.run(hops(5, 10, 0.1))),
        wait(0.3),
        this.sound(this.brotherSmile),
        wait(0.2),
        this.popUp(dialogueNode2),
        conceal(dialogueNode),
        wait(0.6),
        this.popUp(dialogueNode, '这孩子\n嘴真甜！'),
        wait(0.8),
      ),
    ];
  }

  override onLoad(): void {
    super.onLoad();
    const { m1, m2, machine, room } = this;
    // Shaking is right, but not the machine alone.
    this.onMovedByHand([machine, room], thing =>
      this.state ? this.react({ target: thing }) : this.refused(undefined, '= 摇'),
    );
    m2.position = m1.position;
    m2.scale = 0;
    this.onPose('SHAKE', 0.2, () => this.take(0));
    this.shortcut(() => this.take(0));
  }
}
