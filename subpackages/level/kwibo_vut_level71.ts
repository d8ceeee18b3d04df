/**
 * A safe with a number on a note, which hides its keyhole and is that of the WiFi. The key is the one at the top of the
 * screen; inside sits the one who needs the WiFi.
 */
import { bus, call, fadeOut, moveTo, node, nodes, wait } from '../../engine/index.ts';
import { Counter } from './kit/counter.ts';
import { keyPlace } from './kit/keyBar.ts';
import { swap } from './kit/motions.ts';

export class kwibo_vut_level71 extends Counter {
  addKeyAudio = 'kwibo_vut_addKey';
  keyBtn = node();
  /** The keyhole. */
  endPos = node();
  /** The safe, shut and open. */
  safeNode = nodes(2);
  /** Who lives in it. */
  lodger = node();

  /** The key lies over the one in the bar of the game scene, which can be smaller than usual. */
  override onLoad(): void {
    this.fit(() => {
      this.keyBtn.position = keyPlace(this.node) ?? this.keyBtn.position;
    });
    const [shut] = this.safeNode;
    shut.on('touch-start', () => this.open && this.react({ target: shut }));
  }

  onKeyBtn(): void {
    if (this.solved) return;
    this.solved = true;
    this.told = true;
    this.play(this.addKeyAudio);
    this.giveClue();
    this.keyBtn.run(
      call(() => bus.emit('game_success1')),
      moveTo(1.2, this.endPos.position),
      swap(this.safeNode[0], [this.safeNode[1], this.lodger]),
      fadeOut(0.1),
      wait(1),
      call(() => this.showRight()),
    );
  }
}
