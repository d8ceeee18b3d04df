/**
 * Paper planes, folded from bad test papers, sail down on a pilot. Every hit is one more mark, and at 60 a paper has
 * passed and is beaten: go for the 59s. The big 7 only wants someone to study with, and gets whoever stays in its way.
 */
import {
  bus,
  Collider,
  call,
  ease,
  forever,
  label,
  moveBy,
  moveTo,
  type Node,
  node,
  pic,
  remove,
  rotateBy,
  rotateTo,
  scaleTo,
  type TouchEvent,
  together,
  vec,
  wait,
} from '../../engine/index.ts';
import { kwibo_vut_Common } from '../../script/kwibo_vut_Common.ts';
import { AirBattle, Bumper, OUTSIDE, onBump } from './kit/airBattle.ts';
import { hops, pulses, sways } from './kit/motions.ts';

const PASSED = 60;
const WANTED = 10;
/** Where papers come in, and with which marks, one after another. */
const LANES = [-150, 170, -260, 60, 270, -80, 190, -210];
const MARKS = [59, 57, 59, 54, 58, 59, 56];
const CHEERS = ['及格啦！', '谢谢！', '耶！'];
/** How far to each side the pilot goes. */
const REACH = 310;
/** Units in a second. */
const SPEED = { paper: 290, shot: 1400, pilot: 1700, seven: 120, sidling: 55 };
/** Seconds from one paper, and from one shot, to the next. */
const EVERY = { paper: 0.5, shot: 0.25 };

export class kwibo_vut_level195 extends AirBattle {
  scoreLabel = label();
  labelNode = label();
  shade = node();
  pilotNode = node();
  sevenNode = node();
  /** Copied for each shot, each paper that comes and each that flies home. */
  shotNode = node();
  paperNode = node();
  passedNode = node();
  private kills = 0;
  private launched = 0;
  private phase: 'countdown' | 'battle' | 'over' = 'countdown';
  /** Where the finger sends the pilot. */
  private heading = 0;
  private readonly spawn = () => this.initEnemy();
  private readonly fire = () => this.shoot();

  override onLoad(): void {
    super.onLoad();
    this.fill(this.shade);
    const steer = ({ location }: TouchEvent) => {
      this.heading = Math.max(-REACH, Math.min(REACH, this.skyNode.pointFromWorld(location).x));
    };
    this.skyNode.on('touch-start', steer);
    this.skyNode.on('touch-move', steer);
    this.node.run(
      this.countdown(this.labelNode),
      call(() => this.takeOff()),
    );
    bus.on('plane_kill', () => this.score(), this);
    bus.on('plane_game_over', () => this.lose(), this);
    bus.on('plane_game_success', () => this.win(), this);
  }

  private takeOff(): void {
    for (const thing of [this.title, this.shade, this.labelNode.node]) thing.active = false;
    this.scoreLabel.node.active = true;
    this.phase = 'battle';
    this.arm(this.pilotNode, 'pilot');
    this.arm(this.sevenNode, 'paper', other => this.meet(this.sevenNode, other));
    this.schedule(this.spawn, EVERY.paper);
    this.schedule(this.fire, EVERY.shot);
  }

  private score(): void {
    this.kills++;
    this.scoreLabel.text = `击败：${this.kills}`;
  }

  private lose(): void {
    this.cease();
    if (this.open) this.refuse();
  }

  protected override tryAgain(): void {
    this.startOver(0);
  }

  private win(): void {
    this.cease();
    if (this.solved) return;
    kwibo_vut_Common.addVibrate();
    this.solve();
  }

  private cease(): void {
    this.phase = 'over';
    this.unschedule(this.spawn);
    this.unschedule(this.fire);
  }

  // ---- the battle

  override update(dt: number): void {
    super.update(dt);
    const { pilotNode: pilot, sevenNode: seven } = this;
    if (this.phase === 'over') return;
    const way = this.heading - pilot.x;
    const step = SPEED.pilot * dt;
    pilot.x += Math.max(-step, Math.min(step, way));
    if (this.phase !== 'battle') return;
    seven.y = seven.y < -this.edge - OUTSIDE ? this.edge + OUTSIDE : seven.y - SPEED.seven * dt;
    // Near the pilot it only falls, so that he can still get out of its way.
    if (seven.y > 0) seven.x += Math.sign(pilot.x - seven.x) * SPEED.sidling * dt;
  }

  private arm(plane: Node, group: string, meets?: (other: Node) => void): void {
    const { width, height } = plane;
    // Only the core of a plane can be hit.
    const [x, y] = group === 'shot' ? [width / 2, height / 2] : [width * 0.22, height * 0.35];
    plane.addComponent(Collider, c => {
      c.group = group;
      c.points = [vec(-x, -y), vec(x, -y), vec(x, y), vec(-x, y)];
      c.meets = group === 'paper' ? ['shot', 'pilot'] : ['paper'];
    });
    if (meets) onBump(plane, meets);
  }

  /** Another paper sails down. */
  initEnemy(): void {
    const turn = this.launched++;
    const paper = this.enter(this.paperNode, LANES[turn % LANES.length], this.edge, this.pilotNode);
    paper.child('mark')!.text = MARKS[turn % MARKS.length];
    paper.run(moveBy((2 * this.edge) / SPEED.paper, vec(0, -2 * this.edge)), remove());
    paper.run(forever(rotateTo(0.5, 8, ease.sineInOut), rotateTo(0.5, -8, ease.sineInOut)));
    this.arm(paper, 'paper', other => this.meet(paper, other));
  }

  private shoot(): void {
    const { x, y, isMoving: isTurning } = this.pilotNode;
    if (isTurning) return;
    const shot = this.enter(this.shotNode, x, y + 90, this.pilotNode);
    shot.run(moveTo((this.edge - y) / SPEED.shot, vec(x, this.edge - OUTSIDE)), remove());
    this.arm(shot, 'shot');
  }

  private meet(paper: Node, other: Node): void {
    if (this.phase !== 'battle') return;
    const { pilotNode: pilot, sevenNode: seven } = this;
    // Whoever brushes past it gets away with a turn.
    const isInFront = paper === seven && seven.y - pilot.y > seven.height / 3;
    if (other !== pilot) this.hit(paper, other);
    else if (isInFront) this.caught();
    else if (!pilot.isMoving) pilot.run(rotateBy(0.5, 360));
  }

  private hit(paper: Node, shot: Node): void {
    const isInSight = paper.y + paper.height / 2 < this.skyNode.height / 2;
    if (!isInSight) return;
    shot.destroy();
    const mark = paper.child('mark')!;
    mark.text = +mark.text + 1;
    if (+mark.text >= PASSED) this.pass(paper);
    else if (paper === this.sevenNode && +mark.text % 6 === 2) this.node.run(this.say(paper, '还早呢！'));
    mark.run(pulses(1, 0.06, 1.3));
  }

  /** A paper has its 60 marks, turns round and flies home. */
  private pass(paper: Node): void {
    this.play('kwibo_vut_pop');
    const happy = this.enter(this.passedNode, paper.x, paper.y, this.pilotNode);
    happy.run(hops(1, 40, 0.15), moveBy(1, vec(0, 2 * this.edge), ease.inRate(2)), remove());
    this.node.run(this.say(happy, CHEERS[this.kills % CHEERS.length], 0.4));
    if (paper === this.sevenNode) paper.active = false;
    else paper.destroy();
    bus.emit('plane_kill');
    if (this.kills === WANTED) bus.emit('plane_game_success');
  }

  /** The 7 has found someone to study with. */
  private caught(): void {
    this.cease();
    this.pilotNode.run(sways(6, 12, 0.06));
    this.pilotNode.child('face')!.pic = pic('noto:grimacing-face');
    this.node.run(
      this.say(this.sevenNode, '陪我补课！'),
      wait(1),
      call(() => bus.emit('plane_game_over')),
    );
  }

  /** All that have passed fly beside the pilot, whose own paper comes to light: it lacks one mark. */
  protected override ending(): void {
    const { skyNode: sky, pilotNode: pilot, passedNode: passed } = this;
    for (const thing of [...sky.children]) if (thing.get(Bumper) || thing.name === passed.name) thing.active = false;
    pilot.stopAll();
    pilot.angle = 0;
    pilot.run(together(moveTo(0.5, vec(0, 170), ease.sineInOut), scaleTo(0.5, 1.7)));
    for (let i = 0; i < WANTED; i++) {
      const row = Math.floor(i / 2);
      const x = (i % 2 ? 1 : -1) * (190 + 25 * row);
      this.enter(passed, x, -this.edge, pilot).run(moveTo(0.6, vec(x, 200 - 115 * row), ease.sineOut));
    }
    super.ending();
  }
}
