/**
 * What all levels share: the question, the marks, the sounds, the tip that is offered after a while,
 * and the events by which the game scene hears of it all.
 */
import {
  type Act,
  type Action,
  type Acts,
  Button,
  bus,
  Component,
  call,
  effects,
  fadeIn,
  maybeNodes,
  type Node,
  type Pose,
  type TouchEvent,
  vec,
  view,
  wait,
  written,
} from '../../../engine/index.ts';
import { kwibo_vut_Common } from '../../../script/kwibo_vut_Common.ts';
import { Acting } from '../kit/acts.ts';
import { measureWay, onLift } from '../kit/gestures.ts';
import { answerButtons, appear, questionLine, ready, rightMark, stamp, vanish } from '../kit/marks.ts';
import { PoseWatch } from '../kit/pose.ts';
import { speak } from '../kit/speech.ts';

/** An event that offers help once, after so many seconds unsolved; without a time after the game's own. */
export interface Tip {
  event: string;
  after?: number;
}

/** Help that is offered late and then once more, however patient the game is. */
export const lateTips: Tip[] = [
  { event: 'game_tip1', after: 30 },
  { event: 'game_tip2', after: 60 },
];

/** A finger that goes further on a thing than this wants to move it, in units. */
const MOVED = 40;

interface Poll {
  seconds: number;
  elapsed: number;
  test: () => void;
}

export class Level extends Component {
  title = questionLine();
  rightNode = rightMark();
  rightAudio = 'kwibo_vut_right';
  errorAudio = 'kwibo_vut_error';
  btnAudio = 'kwibo_vut_click';
  /** Seconds that the right mark stands before the level ends. */
  hold = 2;
  /** Size to which the right mark grows. */
  rightScale = 1;
  /** The answer code of the right option; 0 when none of the buttons is right. */
  right = 0;
  /** A wrong answer shakes the screen. */
  quakes = true;
  tips: Tip[] = [{ event: 'game_tip3' }];
  /** Things to give, bring or pull: there a pull is as good, or as wrong, as a tap. */
  pulls = maybeNodes();
  /** How the stage answers: a copy of what the template tells, for levels that change it as they go. */
  acts = written<Record<string, Acts>>(({ acts }) => ({ ...acts }));
  /** Seconds since the level was loaded. */
  protected time = 0;
  protected solved = false;
  /** The game already knows that the answer is right. */
  protected told = false;
  private polls: Poll[] = [];
  private acting?: Acting;
  protected pose?: PoseWatch;

  override onEnable(): void {
    // A hint may speak of what otherwise comes with the first wrong answer.
    bus.on('game_tipRead', () => this.solved || this.giveClue(), this);
  }

  override update(dt: number): void {
    if (this.pose && !this.solved) {
      this.pose.step(dt);
      this.stage.pose(this.pose.held);
    }
    for (const poll of this.polls) {
      poll.elapsed += dt;
      if (poll.elapsed <= poll.seconds) continue;
      poll.elapsed = 0;
      poll.test();
    }
    this.time += dt;
    if (!this.helps) return;
    for (const tip of this.tips.filter(t => this.time > (t.after ?? kwibo_vut_Common.tipBtnQuackTime))) {
      this.tips = this.tips.filter(t => t !== tip);
      this.emit(tip.event);
    }
  }

  /** Whether a tip that falls due now is offered; one that is not comes as soon as it can. */
  protected get helps(): boolean {
    return !this.solved;
  }

  /** Looks at the scene every so many seconds; what is over by then is not seen. */
  protected poll(seconds: number, test: () => void): void {
    this.polls.push({ seconds, elapsed: 0, test });
  }

  /** Solves the level once a look at the scene finds the goal reached; `finish` first puts the scene in order. */
  protected goal(reached: () => boolean, finish = () => {}, seconds = 0.1): void {
    this.poll(seconds, () => {
      if (this.solved || !reached()) return;
      finish();
      this.showRight();
    });
  }

  /** Puts things over what lies around the level, now and when the window changes its shape before it is solved. */
  protected fit(place: () => void): void {
    place();
    view.events.on('resize', () => this.solved || place(), this);
  }

  /** Takes the phone itself as input: `then` runs once the pose has been held for longer than so many seconds. */
  protected watchPose(pose: Pose, seconds = Number.POSITIVE_INFINITY, then = () => {}): PoseWatch {
    this.pose = new PoseWatch(pose, seconds, then);
    return this.pose;
  }

  /** The same, for a pose that does something by itself: the phone buzzes, and its pose counts no more. */
  protected onPose(pose: Pose, seconds: number, then: () => void): void {
    this.watchPose(pose, seconds, () => this.usePose(then));
  }

  /**
   * The phone itself is to be moved. Whoever moves one of these things with a finger instead has the right idea, and what
   * answers leads on, for as long as `wants` says. A finger that is still on the thing at the end has tapped it all the same:
   * where that is wrong, the cross comes as well.
   */
  protected onMovedByHand(things: Node[], answer: (thing: Node, event: TouchEvent) => void, wants = () => true): void {
    for (const thing of things) {
      const way = measureWay(thing);
      onLift(thing, event => {
        if (way() <= MOVED || !wants()) return;
        if (event.kind === 'touch-cancel') event.take();
        if (this.solved) return;
        answer(thing, event);
        this.stage.hush();
      });
    }
  }

  protected usePose(then: () => void): void {
    kwibo_vut_Common.addVibrate();
    this.pose!.stop();
    this.stage.keepPose();
    then();
  }

  /** A button that does something for whoever tests the game; players never see it. */
  protected shortcut(act: () => void): void {
    kwibo_vut_Common.createResult({ parentNode: this.node, pos: vec(300, 0), fn: act });
  }

  override onDisable(): void {
    this.pose?.stop();
  }

  /** Solved or skipped, it only lives on in its photo. */
  private get isPhoto(): boolean {
    return kwibo_vut_Common.gameScene?.successState === 2;
  }

  /** A photo is silent, and asks for nothing more. */
  protected play(clip: string): void {
    if (kwibo_vut_Common.isSoundOn === 1 && !this.isPhoto) effects.play(clip);
  }

  private emit(event: string): void {
    if (!this.isPhoto) bus.emit(event);
  }

  /** Someone says something, in a bubble beside the head; a step of a story. The last word of a solved level stays. */
  protected say(speaker: Node, text: string, seconds?: number, side?: Act['side']): Action {
    return call(() => speak(speaker, this.node, text, seconds, side, this.solved));
  }

  protected get stage(): Acting {
    this.acting ??= new Acting(
      this.node,
      this.acts,
      () => this.time,
      clip => this.play(clip),
      () => this.clueComes(),
    );
    return this.acting;
  }

  /** What a thing does when it was refused, beside its cross; what the template tells, unless a level says more. */
  protected refused(thing?: Node, said?: string): void {
    this.stage.refuse(thing, said);
  }

  /** What the first wrong answer would show, for whoever needs none. */
  protected giveClue(): void {
    this.stage.giveClue();
  }

  /** What comes with the clue beside that, once. */
  protected clueComes(): void {}

  /** Its acts take a thing no further, and not back either: a finger has it now, or it is put in its place. */
  protected endWays(thing: Node): void {
    this.stage.settle(thing);
  }

  /** Templates bind it to things that answer to a tap with their acts, and are neither right nor wrong. */
  react({ target }: { target?: Node }): void {
    if (!this.solved) this.stage.touch(target);
  }

  /** Templates bind it to pictures that are buttons, but no answer: they click, and show their acts. */
  clickMusic(answer?: { target?: Node }): void {
    this.play(this.btnAudio);
    if (answer) this.react(answer);
  }

  /**
   * Things that can only be tapped answer a pull with their acts, and it is neither right nor wrong. Where the right option
   * has no answer to that, the others have none either, or the silent one would be known.
   */
  pulledAt(thing: Node): void {
    const button = thing.get(Button);
    const right = answerButtons(this.node).get(this.right);
    const isOption = button?.handlers.some(({ handler }) => handler === 'onBtn');
    if (this.pulls.includes(thing)) button!.click();
    else if (!isOption || !right || this.acts[right.name]) this.react({ target: thing });
  }

  /** What the player sees from the tick on; the photo on the level-cleared panel shows how it ends. */
  protected ending(): void {
    this.stage.finish();
  }

  /** The level begins anew after so many seconds, unless it is skipped before that. */
  protected startOver(seconds = 1): void {
    this.scheduleOnce(() => this.emit('game_initLevel'), seconds);
  }

  /** The answer is accepted, and a ring drawn round it; a second later comes the tick. */
  protected ringRound(ring: Node): void {
    this.solved = true;
    ready(ring).scale = 1;
    ring.run(
      call(() => bus.emit('game_success1')),
      fadeIn(0.1),
      wait(1),
      call(() => this.showRight()),
    );
  }

  /** The right mark; the level ends when what follows it is over. */
  protected showRight(...reveal: Action[]): void {
    this.solved = true;
    this.play(this.rightAudio);
    this.ending();
    ready(this.rightNode).run(
      call(() => this.told || bus.emit('game_success1')),
      appear(this.rightScale),
      ...(reveal.length ? reveal : [wait(this.hold)]),
      call(() => bus.emit('game_success2')),
    );
  }

  /** A cross of its own for a wrong answer, on the thing wherever that is just now; play goes on meanwhile. */
  protected crossOut(mark: Node, thing?: Node, at = thing ? this.node.placeOf(thing) : mark.position): void {
    const cross = stamp(mark, this.node, at);
    if (!this.solved) this.refused(thing);
    this.showWrong(cross, () => cross.destroy());
  }

  /** A wrong mark; `after` runs when it is gone. */
  protected showWrong(mark: Node, after: () => void, size = 1): void {
    this.play(this.errorAudio);
    ready(mark).run(
      appear(size),
      vanish(),
      call(() => {
        if (this.quakes) bus.emit('game_quake');
        after();
      }),
    );
  }
}
