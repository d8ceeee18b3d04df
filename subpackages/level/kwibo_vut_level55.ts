/** Three apples lie in the grass, and three more hide in the tree: shake the phone, and they fall. Six in all. */
import { fadeIn, moveTo, nodes } from '../../engine/index.ts';
import { Counter } from './kit/counter.ts';

export class kwibo_vut_level55 extends Counter {
  override number = '6';
  /** The apples in the tree, and where each comes to lie. */
  appleNode = nodes(3);
  posNode = nodes(3);

  override onLoad(): void {
    this.onPose('SHAKE', 0.2, () => {
      this.appleNode.forEach((apple, i) => {
        apple.active = true;
        apple.run(fadeIn(0.3), moveTo(0.5, this.posNode[i].position));
      });
    });
  }
}
