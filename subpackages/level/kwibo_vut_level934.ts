/**
 * Her account's name is covered with squares, and the cloth that wipes off squares is knotted to her apron: cut it loose
 * with the scissors, rub the card clean and let go.
 */
import { moveTo, type Node, pic, vec } from '../../engine/index.ts';
import { DropSetup, type Grip } from './frame/TouchSetup.ts';
import { growsPressed } from './kit/gestures.ts';
import type { Answer } from './kit/marks.ts';
import { strokes } from './kit/rub.ts';

/** What one move of the cloth takes off the squares, of 255. */
const STEP = 3;
/** Where the cloth falls when it is cut loose. */
const LOOSE = vec(95, -175);
/** Her place in the list of pieces. */
const HER = 5;

export class kwibo_vut_level934 extends DropSetup {
  /** The scissors, two things that do not help, the cloth, the card and her. */
  override right = 3;
  override movable = 4;
  override targets = 3;
  override core = 0.5;
  override clicks = true;
  override videoItem = 2;
  private isLoose = false;

  override onLoad(): void {
    super.onLoad();
    growsPressed(this.bagArray[this.right], this.bagArray[HER], () => !this.solved && !this.isLoose);
  }

  /** As long as the cloth is knotted to her, it is she who is pulled at. */
  override onBtn(answer: Answer, code: string | number): void {
    const isTied = +code === this.right && !this.isLoose && !this.finished;
    super.onBtn(isTied ? { target: this.bagArray[HER] } : answer, code);
  }

  /** Once the cloth is off, there is nothing at her to pull at. */
  protected override refused(thing?: Node): void {
    if (this.isLoose && thing === this.bagArray[HER]) super.refused(undefined, '= loose');
    else super.refused(thing);
  }

  protected override setUpTouch(piece: Node, index: number, grip: Grip): void {
    const cloth: Grip = {
      ...grip,
      way: (to, from) => (this.isLoose ? this.area(to, from) : from),
      moved: () => this.wipe(),
    };
    super.setUpTouch(piece, index, index === this.right ? cloth : grip);
  }

  protected override dropped(index: number, hits: number[]): boolean {
    if (index || this.isLoose || !hits.includes(this.right)) return hits.length > 0;
    const cloth = this.bagArray[this.right];
    this.isLoose = true;
    this.homes.set(cloth, { at: LOOSE, order: cloth.siblingIndex });
    cloth.find('knot')!.active = false;
    cloth.find('rag')!.pic = pic('rag-spread');
    cloth.run(moveTo(0.2, LOOSE));
    return false;
  }

  /** The squares go from the card to the cloth. */
  private wipe(): void {
    const [cloth, card] = this.bagArray.slice(this.right);
    if (!this.isLoose || !cloth.sizeBox().overlaps(card.sizeBox())) return;
    const [mosaic] = card.children;
    mosaic.opacity -= STEP * strokes(mosaic);
    cloth.find('stains')!.opacity = 255 - mosaic.opacity;
    this.finished = mosaic.opacity === 0;
  }

  /** The cloth gives way to what it has brought out. */
  protected override succeed(): void {
    this.goHome(this.bagArray[this.right], 0.2);
    super.succeed();
  }
}
