/** The goddess has lost her wings, and a small bird poses in them. Tickle them until they come off, and bring them to her. */
import { call, moveBy, moveTo, node, nodes, rotateBy, together, vec, wait } from '../../engine/index.ts';
import { ClickScene } from './frame/ClickEvent.ts';
import type { Answer } from './kit/marks.ts';
import { hops, on, swap } from './kit/motions.ts';

/** So many taps shake the wings off, each less than so many seconds after the one before. */
const TAPS = 3;
const PAUSE = 2;
/** How the bird laughs at each of them. */
const GIGGLES = ['嘻嘻！', '哈哈哈！', '痒死啦！'];
/** Who drags the wings this far has pulled at them, in units. */
const PULL = 130;
/** Who moves a finger on them this far without pulling rubs them, in units. */
const RUB = 150;

export class kwibo_vut_level937 extends ClickScene {
  override crossesTaps = true;
  override reach = 200;
  /** The finger of the last tickle is still there when the wings have come off. */
  override judgesStrays = false;
  goddess = node();
  /** She with her wings on. */
  goddessWing = node();
  /** The wings on the bird, and the two by themselves. */
  birdWingNode = node();
  birdWing = nodes(2);
  bird = node();
  private taps = 0;
  private tappedAt = 0;

  override onLoad(): void {
    super.onLoad();
    for (const part of [...this.birdWing, this.bird]) {
      let pulls = false;
      let way = 0;
      part.on('touch-start', () => {
        pulls = false;
        way = 0;
        if (part !== this.bird) this.tickle();
      });
      part.on('touch-move', ({ location, startLocation, delta }) => {
        way += delta.length;
        const far = location.distance(startLocation) > PULL;
        if (pulls || !this.open || this.taps === TAPS || !(far || way > RUB)) return;
        pulls = true;
        if (part === this.bird) this.onBird({ target: part });
        else this.node.run(this.say(this.bird, far ? '痒死我，\n我才松手！' : '这样不痒，\n多点几下！', 2));
      });
    }
  }

  /** Its belly is not ticklish, and later it has no wings any more. */
  onBird(answer: Answer): void {
    this.react(this.taps < TAPS ? answer : { target: this.birdWingNode });
  }

  private tickle(): void {
    const wings = this.birdWingNode;
    if (!this.open || this.taps === TAPS) return;
    this.taps = this.time - this.tappedAt < PAUSE ? this.taps + 1 : 1;
    this.tappedAt = this.time;
    this.click();
    this.node.run(this.say(this.bird, GIGGLES[this.taps - 1]));
    wings.stopAll();
    wings.angle = 0;
    wings.run(...[30, -60, 60, -60, 30].map(turn => rotateBy(0.1, turn)));
    if (this.taps === TAPS) this.comeOff();
  }

  private comeOff(): void {
    this.birdWingNode.run(
      moveBy(0.3, vec(0, 200)),
      call(wings => {
        for (const wing of this.birdWing) this.keep(wing);
        this.belongs(wings, this.goddess, () => this.putOn());
      }),
    );
  }

  /** A tap on the wings has had its cross. */
  protected override tapped(): void {}

  private putOn(): void {
    const { birdWingNode: wings, goddess, goddessWing } = this;
    this.solve(
      on(wings, together(rotateBy(0.3, 360), moveTo(0.3, wings.parent!.placeOf(goddessWing)))),
      swap([wings, goddess], goddessWing),
      on(goddessWing, hops(2, 30, 0.1, this.click)),
      wait(0.3),
    );
  }
}
