/** Fireworks behind a wall. The dwarf with a cushion on his hat carries the second, and he the third, who sees it all. */
import { call, moveTo, type Node, node, nodes, pic, wait } from '../../engine/index.ts';
import { StateMachine } from './frame/StateMachine.ts';
import { on, reveal } from './kit/motions.ts';
import { bounded } from './kit/ways.ts';

export class kwibo_vut_level890 extends StateMachine {
  override way = bounded;
  override crossesMisses = true;
  override crossOn = 'thing' as const;
  /** The one with the cushion, and those who can climb. */
  dwarfNode = nodes(3);
  /** Where they stand: on him, and on top of it all. */
  posNode = nodes(2);
  /** What the uppermost looks at. */
  lineNode = node();
  private tower: Node[] = [];

  override onLoad(): void {
    super.onLoad();
    const [base, ...others] = this.dwarfNode;
    this.tower = [base];
    for (const dwarf of others)
      this.draggable(dwarf, () => (this.isOn(dwarf, this.tower.at(-1)!) ? this.climb(dwarf) : this.miss(dwarf)));
  }

  private climb(dwarf: Node): void {
    const up = moveTo(0.1, this.posNode[this.tower.length - 1].position);
    this.keep(dwarf);
    this.tower.push(dwarf);
    if (this.tower.length === this.dwarfNode.length)
      this.solve(on(dwarf, up), call(this.click), reveal(this.lineNode), wait(0.2));
    else {
      dwarf.run(up, call(this.click));
      // He stays where he stands now.
      dwarf.on('touch-end', () => this.open && this.refuse({ target: dwarf }));
    }
  }

  protected override ending(): void {
    this.tower.at(-1)!.find('face')!.pic = pic('noto:star-struck');
    super.ending();
  }
}
