/**
 * A hammer sweeps over a nail that barely holds something; a tap anywhere lets it strike. Three blows in a row on the
 * head drive the nail in, and one beside it lets the nail jump up again.
 */
import {
  Component,
  call,
  collision,
  moveBy,
  moveTo,
  type Node,
  node,
  nodes,
  type Vec,
  vec,
  view,
} from '../../../engine/index.ts';
import { TouchSetup } from '../frame/TouchSetup.ts';

/** Blows that it takes, and how far each drives the nail in, in units. */
const BLOWS = 3;
const DRIVEN = 35.3;
/** The blow reaches below the plank, so that it meets the nail however deep it sits; what is seen stops at the wood. */
const STRIKE = 450;
/** Units in a second for each unit of `speedNum`. */
const SPEED = 600;
/** Where the hammer lies in the end. */
const REST = 235;

/** Tells the level when the hammer meets the nail. */
class Contact extends Component {
  level!: Nail;

  onCollisionEnter(): void {
    if (this.level.grazes) this.level.hit();
  }

  onCollisionStay(): void {
    this.level.hit();
  }
}

export class Nail extends TouchSetup {
  override crossOn = 'finger' as const;
  /** The hammer. Its picture changes while it strikes. */
  sunNode = node();
  sunSprire = node();
  sunSpriteFrame = nodes(2);
  /** The nail, and what hangs on it: the deeper it sits, the less that swings. */
  mountainNode = node();
  noticeNode = node();
  plank = node();
  /** Where taps count. */
  contentNode = node();
  /** Way of the hammer; above 0 it goes left. */
  speedNum = 2;
  /** Seconds that a strike takes down, and up again. */
  downTime = 0.1;
  /** The slightest touch of the nail counts. */
  grazes = false;
  private blowsLeft = BLOWS;
  private striking = false;
  /** This strike has met the nail. */
  private struck = false;
  private nailAt = vec();

  override onLoad(): void {
    super.onLoad();
    collision.enabled = true;
    this.nailAt = this.mountainNode.position;
    this.plank.width = view.width;
    this.contentNode.setSize(view.width, (view.height * 930) / 1344);
    this.contentNode.on('touch-start', () => this.strike());
    this.mountainNode.addComponent(Contact, c => Object.assign(c, { level: this }));
    this.show(0);
    // After all that moves has moved.
    this.schedule(() => this.rest());
  }

  override onDisable(): void {
    super.onDisable();
    collision.enabled = false;
  }

  override update(dt: number): void {
    super.update(dt);
    this.noticeNode.angle = 1.5 * this.blowsLeft * Math.sin(this.time * 5);
    if (this.solved) return;
    const { sunNode: hammer } = this;
    const beyond = Math.abs(hammer.x) + hammer.width / 2 > view.width / 2;
    if (beyond) this.speedNum = Math.sign(hammer.x) * Math.abs(this.speedNum);
    hammer.x -= SPEED * this.speedNum * dt;
  }

  private show(frame: number): void {
    this.sunSpriteFrame.forEach((picture, i) => {
      picture.active = i === frame;
    });
  }

  /** The picture of the hammer comes to rest on the nail or the plank. */
  private rest(): void {
    const { sunNode: hammer, mountainNode: nail, plank } = this;
    const top = (thing: Node) => thing.y + thing.height / 2;
    const floor = this.struck ? top(nail) : top(plank);
    this.sunSprire.y = Math.max(0, floor - (hammer.y - hammer.height / 2));
  }

  private strike(): void {
    if (this.striking || this.solved) return;
    this.striking = true;
    this.play(this.btnAudio);
    this.show(1);
    let lowest = vec();
    this.sunNode.run(
      moveBy(this.downTime, vec(0, -STRIKE)),
      call(() => {
        this.rest();
        lowest = this.sunSprire.worldPosition;
        this.blow();
      }),
      moveBy(this.downTime, vec(0, STRIKE)),
      call(() => this.judge(lowest)),
    );
  }

  /** The hammer is down, on the nail or beside it. */
  protected blow(): void {}

  /** Each strike hits once at the most. */
  hit(): void {
    if (this.struck || !this.striking) return;
    this.struck = true;
    this.blowsLeft--;
    this.mountainNode.y -= DRIVEN;
  }

  private judge(location: Vec): void {
    this.show(0);
    this.striking = false;
    const { struck } = this;
    this.struck = false;
    if (!struck) {
      this.mountainNode.position = this.nailAt;
      this.blowsLeft = BLOWS;
      this.onBtn({ location }, this.right);
    } else if (this.blowsLeft <= 0) this.win();
  }

  /** The work is done, and the hammer lies down. */
  protected override ending(): void {
    this.show(1);
    this.sunNode.run(moveTo(0.3, vec(REST, this.plank.y + (this.plank.height + this.sunNode.height) / 2)));
    super.ending();
  }
}
