/** She wants to wish on a shooting star, but it is broad day. Put the sun behind a mountain, and tap the night sky. */
import { call, effects, fadeIn, fadeOut, moveBy, node, place, together, vec } from '../../engine/index.ts';
import { act, StateMachine } from './frame/StateMachine.ts';
import { conceal, emerge, swap } from './kit/motions.ts';
import { bounded } from './kit/ways.ts';

/** So far from the middle the sun has set; nearer, when it is low enough for a mountain to hide it. */
const EDGE = 325;
const HIDDEN = { x: 200, y: 40 };
/** Below this, things on the beach would lie over the sun. */
const BEACH = -30;
/** Seconds from one shower of stars to the next. */
const SHOWER = 2;

export class kwibo_vut_level753 extends StateMachine {
  starAudio = 'kwibo_vut_bell';
  sunNode = node();
  moonNode = node();
  night = node();
  /** By day, by night, and under the shooting stars. */
  mermaidNode1 = node();
  mermaidNode2 = node();
  mermaidNode3 = node();
  tvNode = node();
  girlNode = node();
  driedFishNode = node();
  mirrorNode = node();
  okBtnNode = node();
  m_starEffects = node();
  /** What the television says by day and by night. */
  forecast = node();
  onAir = node();

  protected override steps() {
    const { sunNode, moonNode, night, mermaidNode1, mermaidNode2, mermaidNode3, okBtnNode, m_starEffects } = this;
    const { tvNode, girlNode, driedFishNode, mirrorNode, forecast, onAir } = this;
    const click = call(this.click);
    return [
      act(click, swap([sunNode, mermaidNode1, forecast], [night, mermaidNode2, onAir]), emerge(moonNode, 0.3)),
      act(
        click,
        conceal(tvNode, girlNode, driedFishNode, mirrorNode, moonNode),
        swap(mermaidNode2, [mermaidNode3, okBtnNode, m_starEffects]),
        call(() => this.schedule(this.shower, SHOWER)),
        call(this.shower),
        this.say(mermaidNode3, '我想要\n一双腿！', 4),
      ),
      act(
        click,
        conceal(okBtnNode),
        call(() => this.unschedule(this.shower)),
      ),
    ];
  }

  override onLoad(): void {
    super.onLoad();
    const { sunNode: sun } = this;
    const set = () => {
      const aside = Math.abs(sun.x);
      if (aside > EDGE || (aside > HIDDEN.x && sun.y < HIDDEN.y)) this.take(0);
    };
    const lie = () => {
      this.click();
      this.react({ target: sun });
      if (sun.y < BEACH) this.sendHome(sun);
    };
    this.draggable(sun, lie, { way: bounded, moved: set });
  }

  /** The stars ring even when the game is silent. */
  private readonly shower = (): void => {
    effects.play(this.starAudio);
    const { m_starEffects: stars } = this;
    stars.run(place(vec(220, 260)), together(fadeIn(0.2), moveBy(SHOWER - 0.4, vec(-440, -440))), fadeOut(0.2));
  };

  /** The sky was tapped. */
  onClickMask(): void {
    if (!this.take(1)) this.react({ target: this.node.find('mask') });
  }

  onClickOKBtn(): void {
    this.take(2);
  }
}
