/** Six places to go on holiday, and all of them fill up at a tap. Tap the house he is about to leave, and stay in. */
import { label, type Node, node, nodes, wait } from '../../engine/index.ts';
import { StateMachine } from './frame/StateMachine.ts';

export class kwibo_vut_level1095 extends StateMachine {
  /** The numbers on the places, in the order in which they were chosen. */
  flagNode = nodes(6);
  okBtnNode = node();
  /** "Nobody's island", until somebody looks. */
  island = label();

  /** A press on OK may slip this far, as on any button. */
  override tap = 40;

  override onLoad(): void {
    super.onLoad();
    // OK can be pushed about.
    this.draggable(this.okBtnNode, tapped => tapped && this.onOkBtn());
  }

  onClickBtn({ target }: { target: Node }, place: string): void {
    const flag = this.flagNode[+place];
    if (!this.open || flag.active) return;
    this.click();
    flag.text = this.flagNode.filter(other => other.active).length + 1;
    flag.active = true;
    if (place === '1') this.island.text = '网红众人岛';
    this.react({ target });
  }

  private onOkBtn(): void {
    this.click();
    for (const flag of this.flagNode) flag.active = false;
    this.refuse({});
  }

  onClickHomeBtn(): void {
    if (!this.open) return;
    this.click();
    this.solve(wait(0.5));
  }
}
