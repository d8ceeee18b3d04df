/** The Nian has come. The candle is electric, and there is no match left. But on the wall there is a match man. */
import {
  bus,
  call,
  ease,
  fadeIn,
  fadeOut,
  fadeTo,
  forever,
  moveBy,
  type Node,
  node,
  pick,
  scaleTo,
  sequence,
  together,
  type Vec,
  vec,
  wait,
} from '../../engine/index.ts';
import { HolidayScene } from './frame/ClickEvent.ts';
import { conceal, on, pulses, reveal, swap, tumbleIn } from './kit/motions.ts';

/** Where he strikes his head, on the box, and how far. */
const STRIKE = { from: vec(50.1, -78.5), way: vec(100, 20) };

export class kwibo_vut_level1319 extends HolidayScene {
  override crossesBusy = true;
  matchFireAudio = 'kwibo_vut_whoosh';
  fireworksFireAudio = 'kwibo_vut_collide';
  fireworksAudio = 'kwibo_vut_gift';
  firecracker = node();
  /** Its fire. */
  fire = node();
  matchBox = node();
  /** The match man, and he with a flame on his head. */
  match1 = node();
  match2 = node();
  fire2 = node();
  /** A flash, and the picture of the new year after it. */
  frame = node();
  bg = node();
  NewYear = node();
  fireworksRoot = node();
  /** Where the fireworks burst. */
  private readonly skies = new Map<Node, Vec>();

  override onLoad(): void {
    super.onLoad();
    const { match1, match2 } = this;
    for (const firework of this.fireworksRoot.children) {
      this.skies.set(firework, firework.position);
      firework.active = false;
    }
    this.belongs(match1, this.matchBox, () => this.strike(), { taken: this.click });
    this.belongs(match2, this.firecracker, () => this.celebrate(), { taken: this.click });
    bus.on('game_success2', () => this.unschedule(this.launch), this);
  }

  private strike(): void {
    const { match1, match2, matchBox } = this;
    this.busy = true;
    match1.position = match1.parent!.pointFromWorld(matchBox.pointToWorld(STRIKE.from));
    this.node.run(
      call(this.click),
      this.sound(this.matchFireAudio),
      on(match1, moveBy(0.4, STRIKE.way)),
      swap(match1, match2),
      call(() => {
        match2.position = match1.position;
        this.homes.set(match2, match1.position);
        this.fire2.run(forever(pulses(1, 0.1, 1.15)));
        this.busy = false;
      }),
      this.say(this.fire2, '我终于火了！', 2),
    );
  }

  private celebrate(): void {
    const { firecracker, fire, match2, frame, bg, NewYear, fireworksRoot } = this;
    this.solve(
      conceal(match2),
      call(this.click),
      reveal(fire),
      this.sound(this.fireworksFireAudio),
      call(() => void fire.run(pulses(3, 0.15, 1.15))),
      wait(1),
      swap([firecracker, ...this.decoys], frame),
      on(frame, fadeOut(0.8)),
      // Nobody sees it while it is still small.
      call(() => bg.run(together(scaleTo(0.3, 1, ease.backInOut), sequence(fadeTo(0, 0), wait(0.15), fadeIn(0.15))))),
      wait(0.2),
      reveal(fireworksRoot),
      call(() => NewYear.run(tumbleIn())),
      this.sound(this.fireworksAudio),
      call(() => this.schedule(this.launch, 0.3)),
      wait(2),
    );
  }

  /** One firework, wherever it may be. */
  private readonly launch = (): void => {
    const firework = pick(this.fireworksRoot.children);
    const home = this.skies.get(firework)!;
    firework.stopAll();
    firework.position = home.minus(vec(0, 100));
    firework.opacity = 0;
    firework.scale = 0;
    firework.active = true;
    firework.run(together(moveBy(0.1, vec(0, 100)), fadeIn(0.1), scaleTo(0.1, 1)), fadeOut(0.3));
  };
}
