/** Lessons on Christmas Eve, and no Father Christmas anywhere. Who breathes behind the blackboard? Push it to the right. */
import { call, forever, moveTo, node, vec, wait } from '../../engine/index.ts';
import { Dialogue } from './frame/Dialogue.ts';
import { isTap, onLift } from './kit/gestures.ts';
import { hops, on, sways } from './kit/motions.ts';

/** How far a finger pushes the blackboard before it runs on by itself, and where to, in units. */
const PUSH = 100;
const AWAY = vec(750, 0);

export class kwibo_vut_level1259 extends Dialogue {
  brotherSmile = 'kwibo_vut_gift';
  override closes = false;
  touchNode = node();
  teacher = node();
  dian = node();
  /** Who has hidden behind the blackboard. */
  m1 = node();
  private board: 'shut' | 'open' | 'shut again' = 'shut';

  override onLoad(): void {
    super.onLoad();
    for (const restless of [this.teacher, this.dian]) restless.run(forever(sways(1, 5, 0.1)));
    this.touchNode.on('touch-move', ({ location, startLocation }) => {
      const way = location.x - startLocation.x;
      if (this.board === 'shut' && way > PUSH) this.openBoard();
      else if (this.board === 'open' && way < -PUSH) this.shutBoard();
    });
    // Whoever has pushed it the other way, or too little, hears more than whoever knocks.
    onLift(this.touchNode, event => this.react({ target: isTap(event) ? this.touchNode : this.m1 }));
  }

  private openBoard(): void {
    this.board = 'open';
    this.solve(
      on(this.touchNode, moveTo(0.3, AWAY)),
      wait(0.3),
      this.sound(this.brotherSmile),
      call(() => this.m1.run(hops(3, 20, 0.1))),
      wait(1.5),
    );
  }

  private shutBoard(): void {
    this.board = 'shut again';
    this.click();
    this.touchNode.run(moveTo(0.3, vec()));
  }
}
