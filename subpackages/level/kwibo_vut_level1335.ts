/** The dinner gets cold, and nobody eats. Put the picture together: they are all taking photographs of it, but for the cat. */
import {
  bus,
  call,
  effects,
  fadeIn,
  fadeOut,
  fadeTo,
  type Node,
  node,
  pic,
  rotateTo,
  scaleTo,
  type Vec,
  wait,
} from '../../engine/index.ts';
import { kwibo_vut_Common } from '../../script/kwibo_vut_Common.ts';
import { PicturePuzzle } from '../../script/puzzle/PicturePuzzle.ts';
import { PicturePuzzleItem } from '../../script/puzzle/PicturePuzzleItem.ts';
import { questionLine, rightMark } from './kit/marks.ts';
import { hops, on, sparkle, swap } from './kit/motions.ts';
import { speak } from './kit/speech.ts';

// Parts that its template names.
export { TouchSound } from '../../script/puzzle/TouchSound.ts';
export { PicturePuzzleItem };

/** A phone takes its picture. */
const flash = (piece: Node) => on(piece.find('flash')!, fadeTo(0, 230), fadeOut(0.15));

export class kwibo_vut_level1335 extends PicturePuzzle {
  title = questionLine();
  rightNode = rightMark();
  bgNode = node();
  shiningParticel = node();
  sticks = node();
  /** The dinner, and who eats it up while everybody looks at a phone. */
  food = node();
  thief = node();
  rightSound = 'kwibo_vut_right';
  binkSound = 'kwibo_vut_bell';

  private play(clip: string): void {
    if (kwibo_vut_Common.isSoundOn === 1) effects.play(clip);
  }

  protected override join(piece: Node, neighbour: Node, place: Vec): void {
    super.join(piece, neighbour, place);
    this.takePictures();
    piece.run(flash(piece));
    speak(piece, this.node, '咔嚓！', 0.4);
    this.sticks.children.find(pair => !pair.angle)?.run(rotateTo(0.3, 45));
  }

  /** Whoever sits at the table has the soup on the phone, of which each of the two pieces shows a part. */
  private takePictures(): void {
    const [table, ...guests] = this.puzzleCardParent.children;
    for (const guest of guests) {
      const { index, linkNodeList } = guest.get(PicturePuzzleItem)!;
      if (!linkNodeList.has(0)) continue;
      for (const phone of [guest.find('phone')!, table.find(`phone${index}`)!]) phone.pic = pic('phone-snapping');
    }
  }

  protected override onPuzzleFinishCallBack(): void {
    const [, ...guests] = this.puzzleCardParent.children;
    this.bgNode.run(fadeIn(0.6));
    this.play(this.binkSound);
    this.node.run(sparkle(this.shiningParticel), ...guests.map(flash));
    this.node.run(
      wait(0.6),
      swap(this.food, this.thief),
      on(this.thief, hops(2, 20, 0.1)),
      call(() => {
        // Those of the upper row are seen from the front.
        const faces = guests.slice(0, 3).map(guest => guest.find('face')!);
        for (const face of faces) face.pic = pic('noto:astonished-face');
        speak(faces[0], this.node, '菜呢？', 3, undefined, true);
      }),
    );
    this.scheduleOnce(() => this.gameRight(), 1);
  }

  private gameRight(): void {
    const { rightNode } = this;
    rightNode.active = true;
    rightNode.opacity = 255;
    rightNode.scale = 0;
    rightNode.run(
      wait(0.2),
      call(() => {
        bus.emit('game_success1');
        this.play(this.rightSound);
      }),
      scaleTo(0.3, 1),
      wait(1),
      call(() => bus.emit('game_success2')),
    );
  }
}
