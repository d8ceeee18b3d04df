/**
 * A printer without power: the cat sleeps on its plug. Push the cat aside, press the plug in, and press the button when
 * it is green. What comes out is the fish thief: the cat, which is a dog all of a sudden.
 */
import { call, flip, moveBy, moveTo, node, scaleTo, type TouchEvent, together, vec, wait } from '../../engine/index.ts';
import { SingleLock } from './frame/FlagLock.ts';
import { lateTips } from './frame/Level.ts';
import { isTap } from './kit/gestures.ts';
import { swap } from './kit/motions.ts';
import { isNear } from './kit/places.ts';

/** How far the cat can be pushed, and where it finds itself when it has been pushed further. */
const FLOOR = { bottom: -230, top: 132, left: -133, right: 85, inset: 10 };
/** The sunny spot to which the cat strolls back. */
const MIDDLE = 2;
/** Nearer to the plug than this the cat still lies on it. */
const ON_PLUG = 120;
/** Where the cat lies down, seen from the middle of its photo: across a corner, so that both can be compared. */
const BESIDE = vec(125, -175);
/** What the cat says to the red button, press by press. */
const HUSH = ['嘘！', '没电啦！', '别按了，困……'];
/** Where the printer lets the photo go, seen from the place that is set for it. */
const SLOT = vec(27, 168);

export class kwibo_vut_level178 extends SingleLock {
  override tips = lateTips;
  /** The cat. */
  dragNode = node();
  /** The cord on the floor, and plugged in. */
  wireNode1 = node();
  wireNode2 = node();
  redBtnNode = node();
  /** The plug. */
  line1 = node();
  greenBtnNode = node();
  pictureNode = node();
  shadeNode = node();
  private canMove = true;
  private presses = 0;

  override onLoad(): void {
    const cat = this.dragNode;
    cat.on('touch-move', event => this.push(event));
    cat.on('touch-end', touch => {
      if (isTap(touch)) this.react({ target: cat });
      else if (this.canMove && !this.isPlugged && isNear(cat, this.line1, ON_PLUG))
        this.node.run(this.say(cat, '再推远点，\n我懒得动……'));
    });
  }

  private get isPlugged(): boolean {
    return this.wireNode2.active;
  }

  private push(event: TouchEvent): void {
    if (!this.canMove) return;
    const cat = this.dragNode;
    if (cat.y < FLOOR.bottom) cat.y = FLOOR.bottom;
    else if (cat.y > FLOOR.top) cat.y = FLOOR.top;
    else if (cat.x < FLOOR.left) cat.x = FLOOR.left + FLOOR.inset;
    else if (cat.x > FLOOR.right) cat.x = FLOOR.right - FLOOR.inset;
    else {
      cat.position = cat.position.plus(event.delta);
      event.stop();
    }
  }

  wireBtn(): void {
    if (this.solved) return;
    this.play(this.btnAudio);
    this.canMove = false;
    this.node.run(swap([this.wireNode1, this.redBtnNode], [this.wireNode2, this.greenBtnNode]));
    this.dragNode.run(
      moveTo(1, vec(MIDDLE, this.dragNode.y)),
      wait(1),
      call(() => {
        this.canMove = !this.solved;
      }),
    );
  }

  /** The cat has an answer to each press. */
  onRedBtn(): void {
    this.play(this.btnAudio);
    this.node.run(this.say(this.dragNode, HUSH[this.presses++ % HUSH.length]));
  }

  override onBtn(): void {
    if (!this.open) return;
    this.solved = true;
    this.canMove = false;
    this.play(this.btnAudio);
    this.pictureNode.run(
      together(moveBy(1, this.shadeNode.position.minus(SLOT)), scaleTo(1, 1)),
      wait(0.5),
      call(() => this.showRight()),
    );
  }

  /** The cat lies down on the proof, and passes itself off as a dog. */
  protected override ending(): void {
    const { dragNode: cat, pictureNode: photo } = this;
    cat.run(flip(), moveTo(0.4, this.node.placeOf(photo).plus(BESIDE)));
    super.ending();
  }
}
