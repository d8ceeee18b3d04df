/**
 * His mother is on the stairs, and the hero's weapons lie about. Under the shield is a charging plate: charge the magnet
 * there, and it pulls in everything at once.
 */
import { moveTo, type Node, node, together, wait } from '../../engine/index.ts';
import { act, drop, StateMachine } from './frame/StateMachine.ts';
import { conceal, on, reveal, swap } from './kit/motions.ts';
import { meet } from './kit/places.ts';
import { bounded, playArea } from './kit/ways.ts';

export class kwibo_vut_level838 extends StateMachine {
  override way = bounded;
  electricAudio = 'kwibo_vut_gift';
  heroNode = node();
  /** The charging plate, full and empty. */
  lightNode1 = node();
  lightNode2 = node();
  shieldNode = node();
  gunNode = node();
  swordNode = node();
  /** The magnet, and the sparks on it. */
  stoneNode = node();
  electricNode = node();
  /** Where everything meets. */
  posNode = node();
  /** There until the shield has been taken off the plate. */
  cover = node();
  wordNode = node();

  protected override steps() {
    const { heroNode, lightNode1, lightNode2, shieldNode, gunNode, swordNode, stoneNode, electricNode } = this;
    const { position: there } = this.posNode;
    return [
      act(conceal(this.cover)),
      drop(stoneNode, lightNode1, this.sound(this.electricAudio), swap(lightNode1, [lightNode2, electricNode])),
      drop(
        stoneNode,
        heroNode,
        on(stoneNode, moveTo(0.1, there)),
        this.sound(this.electricAudio),
        reveal(this.wordNode),
        wait(1),
        together(...[gunNode, shieldNode, lightNode2, swordNode].map(thing => on(thing, moveTo(0.2, there)))),
        wait(0.2),
      ),
    ];
  }

  override onLoad(): void {
    super.onLoad();
    const { shieldNode: shield, lightNode1: plate } = this;
    // It stays where it is dropped, so it never gets out of reach.
    const lie = () => {
      if (meet(shield, plate)) this.react({ target: shield });
      else this.take(0);
      this.click();
    };
    this.draggable(shield, lie, { way: playArea() });
  }

  protected override dropped(piece: Node): void {
    super.dropped(piece);
    if (piece === this.stoneNode) this.click();
  }
}
