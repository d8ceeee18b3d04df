/**
 * A thirsty crow, a little water deep in a jar, and a rock that is too wide for its neck. Lift the rock and let it fall,
 * twice: it breaks in two. Both pieces in the jar, and the water is high enough.
 */
import {
  call,
  fadeOut,
  hide,
  jumpBy,
  moveTo,
  type Node,
  node,
  pic,
  randomInt,
  rotateTo,
  sequence,
  together,
  vec,
  view,
  wait,
} from '../../engine/index.ts';
import { kwibo_vut_Common } from '../../script/kwibo_vut_Common.ts';
import { TouchSetup } from './frame/TouchSetup.ts';
import { band } from './kit/ways.ts';

const PIECES = 2;
/** A whole number from -most to most. */
const about = (most: number) => randomInt(2 * most + 1) - most;

export class kwibo_vut_level374 extends TouchSetup {
  stone = node();
  /** What the rock breaks into; hidden, to be copied. */
  smallStone = node();
  contentNode = node();
  waterSprite = node();
  /** The water at its lowest, and after each piece. */
  waterSpriteFrame = [pic('jar-water1'), pic('jar-water2'), pic('jar-water3')];
  bird = node();
  cracksNode = node();
  stickerNode = node();
  jumpAudio = 'kwibo_vut_pop';
  /** Falls that the rock still stands. */
  private beatNum = 2;
  private isBroken = false;
  /** Pieces in the jar. */
  private waterNum = 0;

  override onLoad(): void {
    super.onLoad();
    const { stone } = this;
    const { x, y: ground } = stone;
    this.setUpTouch(stone, 1, {
      way: (to, from) => vec(x, to.y < ground ? from.y : band()(to, from).y),
      lifted: (tapped, { location }) => {
        if (tapped) {
          this.react({ target: stone });
          return;
        }
        this.drop();
        // Someone wants to have it in the jar, whole.
        if (this.beatNum > 0 && this.node.pointFromWorld(location).x > stone.x + stone.width / 2)
          this.node.run(this.say(this.bird, '太胖，塞不进瓶口！'));
      },
    });
  }

  private drop(): void {
    this.play(this.btnAudio);
    this.beatNum--;
    this.stone.run(
      moveTo(0.3, this.homes.get(this.stone)!.at),
      call(() => {
        this.cracksNode.active = true;
        this.stickerNode.angle = 14;
        if (this.beatNum <= 0 && !this.isBroken) this.smashStone();
      }),
    );
  }

  private smashStone(): void {
    this.isBroken = true;
    this.stone.run(fadeOut(0.1), hide());
    for (let i = 0; i < PIECES; i++) {
      const piece = this.contentNode.add(this.smallStone.copy());
      piece.name = `piece${i + 1}`;
      piece.active = true;
      // Side by side they can be told apart, also in the jar.
      piece.children[0].x = i ? 24 : -24;
      piece.run(
        jumpBy(0.4, vec(about(50), -piece.height / 2), 50, 2),
        call(() => this.play(this.btnAudio)),
      );
      this.setUpTouch(piece, 2, { way: band(), lifted: () => this.sink(piece) });
    }
  }

  private sink(piece: Node): void {
    const { waterSprite: water } = this;
    const jar = water.sizeBox();
    if (this.solved) return;
    if (!piece.sizeBox().overlaps(jar)) {
      this.node.run(this.say(this.bird, piece.y > this.bird.y ? '石头会飞？' : '放瓶里呀！'));
      return;
    }
    for (const touch of ['touch-start', 'touch-move', 'touch-end', 'touch-cancel']) piece.off(touch);
    this.waterNum++;
    water.pic = this.waterSpriteFrame[this.waterNum];
    piece.position = vec(water.x, jar.top);
    piece.run(
      moveTo(0.1, vec(water.x + about(10), jar.bottom + piece.height / 2 - 20)),
      call(() => this.play(this.btnAudio)),
    );
    if (this.waterNum === PIECES) this.win();
  }

  /** Now it drinks, and hops home along the wall. With the tick it is back for more. */
  protected override succeed(): void {
    const { bird, waterSprite: water, waterSpriteFrame: levels } = this;
    const drink = (left: number) =>
      sequence(
        call(() => {
          water.pic = levels[left];
        }),
        wait(0.4),
      );
    bird.y -= bird.height / 2;
    bird.setAnchor(0.5, 0);
    for (const part of bird.children) part.y += bird.height / 2;
    kwibo_vut_Common.addVibrate();
    bird.run(
      rotateTo(0.2, -15),
      drink(1),
      drink(0),
      rotateTo(0.2, 0),
      together(
        jumpBy(2, vec(-view.width - bird.x, 0), 50, 5),
        ...[0.4, 0.8, 1.2, 1.6, 2].map(at =>
          sequence(
            wait(at),
            call(() => this.play(this.jumpAudio)),
          ),
        ),
      ),
      call(() => this.showRightOn()),
    );
  }
}
