/**
 * Fighter roosters dive at your plane, which fires corn: feed 25 of them, and the 500 points win. The guns are on the
 * wings, so whoever is aimed at with the nose gets nothing, lands on it, and all points are gone. With the tick the eggs
 * that the roosters have laid come back, and out of them hatches half the game, with a banner for its father.
 */
import {
  blink,
  call,
  collision,
  device,
  ease,
  fadeOut,
  forever,
  label,
  moveBy,
  moveTo,
  type Node,
  node,
  pic,
  remove,
  rotateTo,
  scaleTo,
  type TouchEvent,
  together,
  type Vec,
  vec,
  view,
  wait,
} from '../../engine/index.ts';
import { kwibo_vut_Common } from '../../script/kwibo_vut_Common.ts';
import type { Tip } from './frame/Level.ts';
import { AirBattle, onBump } from './kit/airBattle.ts';
import { onLift } from './kit/gestures.ts';
import { hops, pulses, reveal } from './kit/motions.ts';

const POINTS = 20;
const WON = 500;
/** With each full hundred roosters get so much faster, and come so much sooner after one another. */
const FASTER = 0.25;
const SOONER = 0.1;
/** Seconds in which a grain that nobody caught is gone. */
const GONE = 0.08;
/** Where a rooster that got nothing complains. */
const MISSED = -400;
/** Above this a word over his head would cover the score. */
const HIGH = 150;
const THANKS = ['咦？', '饱了！', '嗝～', '下蛋了？'];
/** The rows of the family photo: how high, and who stands where from left to right. The father has the middle. */
const ROWS = [
  { y: 175, places: [-290, -180, 180, 290] },
  { y: 45, places: [-290, -180, 180, 290] },
  { y: -85, places: [-290, -174, -58, 58, 174, 290] },
];
const FATHER = { y: 115, scale: 0.95 };
/** How much larger than the egg of the battle one in the photo is. */
const NEAR = 1.15;

/** Copies of a model that come and go; who has left comes again. */
class Flock {
  readonly flying = new Set<Node>();
  private readonly waiting: Node[];

  constructor(
    private readonly root: Node,
    private readonly make: () => Node,
    ready: number,
  ) {
    this.waiting = Array.from({ length: ready }, make);
  }

  send(x: number, y: number): Node {
    const one = this.waiting.pop() ?? this.make();
    one.position = vec(x, y);
    one.active = true;
    if (!one.parent) this.root.add(one);
    this.flying.add(one);
    return one;
  }

  back(one: Node): void {
    one.stopAll();
    one.active = false;
    this.flying.delete(one);
    this.waiting.push(one);
  }

  home(): void {
    for (const one of [...this.flying]) this.back(one);
  }
}

export class kwibo_vut_level2000 extends AirBattle {
  override hold = 1;
  override tips: Tip[] = [];
  hero = node();
  faceNode = node();
  /** The muzzles. */
  mouth1 = node();
  mouth2 = node();
  enemyPrefab = node();
  bossPrefab = node();
  bulletPrefab = node();
  enemyRoot = node();
  /** Corn flies as far as its upper edge, so that everybody is seen before. */
  bulletRoot = node();
  /** A rooster who has had his corn, and what he lays. */
  fedNode = node();
  eggNode = node();
  scoreNode = node();
  /** Behind question and score, so that they can be read whoever flies by. */
  boardNode = node();
  scoreLabel = label();
  /** Covers the sky while the countdown runs. */
  mask = node();
  timeLabel = label();
  /** For the photo. */
  bannerNode = node();
  friendsNode = node();
  flashNode = node();
  /** Units in a second, and seconds from one to the next. */
  enemyStartMoveSpeed = 150;
  enemyStartCreateSpeed = 2;
  bulletSpeed = 1200;
  shootSpeed = 0.1;
  private phase: 'countdown' | 'playing' | 'lost' | 'won' = 'countdown';
  /** A finger has the plane. */
  private held = false;
  private score = 0;
  private shootCount = 0;
  private enemies!: Flock;
  private bullets!: Flock;
  /** Who has ended the last game. */
  private guest?: Node;

  override onLoad(): void {
    super.onLoad();
    const { skyNode: sky, hero, enemyPrefab, bulletPrefab } = this;
    for (const thing of [this.mask, this.flashNode]) this.fill(thing);
    const enemy = () => {
      const one = enemyPrefab.copy();
      onBump(one, other => this.meet(one, other));
      return one;
    };
    this.enemies = new Flock(this.enemyRoot, enemy, 5);
    this.bullets = new Flock(this.bulletRoot, () => bulletPrefab.copy(), 20);
    hero.on('touch-start', () => {
      this.held = this.phase === 'playing';
    });
    hero.on('touch-move', ({ delta }: TouchEvent) => this.steer(delta.x));
    onLift(hero, event => event.stop());
    onLift(sky, () => this.phase === 'playing' && this.react({ target: sky }));
    this.reset();
  }

  override onDisable(): void {
    super.onDisable();
    collision.enabled = false;
  }

  // ---- a game after the other

  private reset(): void {
    const { hero, mask } = this;
    hero.stopAll();
    hero.opacity = 255;
    hero.x = 0;
    this.guest?.destroy();
    this.shootCount = 0;
    this.setScore(0);
    this.show('countdown');
    mask.run(
      this.countdown(this.timeLabel),
      call(() => this.gameStart()),
    );
  }

  private show(phase: typeof this.phase): void {
    this.phase = phase;
    this.mask.active = phase === 'countdown';
    // Nothing is written over the photo.
    this.title.active = this.scoreNode.active = this.boardNode.active = phase !== 'won';
  }

  private gameStart(): void {
    this.mask.stopAll();
    this.show('playing');
    this.launch();
    this.bulletRoot.run(
      forever(
        wait(this.shootSpeed),
        call(() => this.shoot()),
      ),
    );
  }

  private cease(): void {
    for (const root of [this.enemyRoot, this.bulletRoot]) root.stopAll();
    this.bullets.home();
  }

  /** A rooster has landed on the nose: no corn ever flies there. */
  private fail({ x, y }: Node): void {
    this.cease();
    this.enemies.home();
    this.guest = this.enter(this.enemyPrefab, x, y, this.enemyRoot);
    this.guest.run(
      this.say(this.guest, '两边都喂，\n就不喂我？', 1.5),
      wait(2),
      moveBy(0.8, vec(0, 2 * this.edge), ease.inRate(2)),
    );
    this.held = false;
    this.show('lost');
    this.refuse();
    this.hero.run(
      blink(3, 20),
      call(() => this.reset()),
    );
  }

  /** A lost game is no wrong answer: those are counted by their sound, and bring advice. */
  protected override play(clip: string): void {
    if (clip !== this.errorAudio) super.play(clip);
    else if (kwibo_vut_Common.isSoundOn === 1) device.sound.effect(clip, false, 1);
  }

  // ---- the battle

  private steer(way: number): void {
    if (this.phase !== 'playing' || !this.held) return;
    const reach = (view.width - this.hero.width) / 2;
    this.hero.x = Math.max(-reach, Math.min(reach, this.hero.x + way));
  }

  private get hundreds(): number {
    return Math.floor(this.score / 100);
  }

  private get moveSpeed(): number {
    return this.enemyStartMoveSpeed * (1 + FASTER * this.hundreds);
  }

  /** Somewhere above the sky, for one so wide. */
  private somewhere(width: number): number {
    return (device.random() - 0.5) * (view.width - width);
  }

  private launch(): void {
    const { edge, moveSpeed, enemies } = this;
    const enemy = enemies.send(this.somewhere(this.enemyPrefab.width), edge);
    const dive = (from: number, to: number) => moveBy((from - to) / moveSpeed, vec(0, to - from));
    enemy.run(
      dive(edge, MISSED),
      this.say(enemy, '我呢？', 0.5),
      dive(MISSED, -edge),
      call(() => enemies.back(enemy)),
    );
    this.enemyRoot.run(
      wait(this.enemyStartCreateSpeed * (1 - SOONER * this.hundreds)),
      call(() => this.launch()),
    );
  }

  /** The guns take turns. */
  private shoot(): void {
    const { bullets, bulletRoot } = this;
    const mouth = ++this.shootCount % 2 ? this.mouth2 : this.mouth1;
    const { x, y } = bulletRoot.placeOf(mouth);
    const way = bulletRoot.height / 2 - y;
    const bullet = bullets.send(x, y);
    bullet.scale = 1;
    bullet.run(
      moveBy(way / this.bulletSpeed, vec(0, way)),
      scaleTo(GONE, 0.2),
      call(() => bullets.back(bullet)),
    );
  }

  private meet(enemy: Node, other: Node): void {
    if (this.phase !== 'playing' || !this.enemies.flying.has(enemy)) return;
    if (other === this.hero) {
      this.fail(enemy);
      return;
    }
    // Another rooster may have caught it first.
    if (!this.bullets.flying.has(other)) return;
    this.bullets.back(other);
    this.play('kwibo_vut_pop');
    const side = enemy.y > HIGH ? 'below' : undefined;
    this.node.run(this.say(this.feed(enemy), THANKS[(this.score / POINTS) % THANKS.length], 0.4, side));
    this.setScore(this.score + POINTS);
    if (this.score >= WON) this.win();
  }

  private setScore(score: number): void {
    this.score = score;
    this.scoreLabel.text = score;
    if (score) this.scoreLabel.node.run(pulses(1, 0.06, 1.3));
  }

  /** He is full, lays an egg and flies home. */
  private feed(enemy: Node): Node {
    const { x, y } = enemy;
    this.enemies.back(enemy);
    const egg = this.enter(this.eggNode, x, y - 40, this.enemyRoot);
    egg.run(together(moveBy(0.8, vec(0, -200), ease.inRate(2)), scaleTo(0.8, 0.15)), remove());
    const fed = this.enter(this.fedNode, x, y, this.enemyRoot);
    fed.run(hops(2, 25, 0.12), moveBy(0.8, vec(0, 2 * this.edge), ease.inRate(2)), remove());
    return fed;
  }

  // ---- the end

  private win(): void {
    this.cease();
    this.show('won');
    this.solve();
  }

  protected override ending(): void {
    const { hero, enemies, faceNode: face } = this;
    for (const enemy of [...enemies.flying]) this.feed(enemy);
    face.pic = pic('noto:star-struck');
    hero.run(moveTo(0.4, vec(0, hero.y), ease.sineInOut));
    this.arrive();
    this.gather();
    this.node.run(
      wait(1.1),
      call(() => this.flash()),
    );
  }

  /** The greatest of them comes, under a banner. */
  private arrive(): void {
    const { bannerNode: banner, bossPrefab, edge, bulletRoot } = this;
    const above = edge + bossPrefab.height / 2;
    const father = this.enter(bossPrefab, 0, above, bulletRoot);
    father.scale = FATHER.scale;
    father.run(moveTo(0.6, vec(0, FATHER.y), ease.sineOut));
    const place = banner.position;
    banner.y = above;
    banner.active = true;
    banner.run(moveTo(0.6, place, ease.sineOut));
  }

  /** The eggs come back, and old friends look out of them. */
  private gather(): void {
    const friends = [...this.friendsNode.children];
    for (const [row, { y, places }] of ROWS.entries())
      for (const [i, x] of places.entries()) this.hatch(friends.shift()!, vec(x, y), row * 0.1 + i * 0.03);
  }

  private hatch(friend: Node, to: Vec, after: number): void {
    const egg = this.enter(this.eggNode, to.x, -this.edge, this.hero);
    const shell = egg.child('shell')!;
    const { scale } = friend;
    egg.add(friend, 0);
    egg.scale = NEAR;
    friend.active = false;
    egg.run(
      wait(after),
      moveTo(0.5, to, ease.sineOut),
      reveal(friend),
      call(() => {
        friend.scale = scale * 0.4;
        friend.run(scaleTo(0.25, scale, ease.backOut));
        shell.run(together(moveBy(0.4, vec(0, 90)), rotateTo(0.4, 60), fadeOut(0.4)), remove());
      }),
    );
  }

  private flash(): void {
    this.play('kwibo_vut_click');
    this.flashNode.active = true;
    this.flashNode.run(fadeOut(0.5));
  }
}
