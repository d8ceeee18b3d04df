/** She wants to wish on a shooting star, but it is broad day. Take the sun to the edge of the sky, and tap the night. */
import { call, effects, fadeIn, fadeOut, moveBy, node, place, together, vec, view } from '../../engine/index.ts';
import { act, StateMachine } from './frame/StateMachine.ts';
import { conceal, emerge, on, pulses, swap } from './kit/motions.ts';
import { isAtSide } from './kit/places.ts';
import { bounded } from './kit/ways.ts';

/** So near to a side of the screen the sun sets, in units. */
const EDGE = 50;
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
      act(
        click,
        swap([sunNode, mermaidNode1, forecast], [night, mermaidNode2, onAir]),
        emerge(moonNode, 0.3),
        on(tvNode, pulses(2, 0.2)),
      ),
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
    const { sunNode: sun, m_starEffects: stars } = this;
    this.homes.set(stars, stars.position);
    const lie = (tapped: boolean) => {
      this.click();
      this.react({ target: tapped ? this.girlNode : sun });
    };
    this.draggable(sun, lie, {
      way: bounded,
      staysBeneath: true,
      moved: ({ location }) => (Math.abs(sun.x) > view.width / 2 - EDGE || isAtSide(location)) && this.take(0),
    });
  }

  /** The stars ring even when the game is silent. */
  private readonly shower = (): void => {
    effects.play(this.starAudio);
    const { m_starEffects: stars } = this;
    stars.run(
      place(this.homes.get(stars)!),
      together(fadeIn(0.2), moveBy(SHOWER - 0.4, vec(-440, -440))),
      fadeOut(0.2),
    );
  };

  /** The sky was tapped. */
  onClickMask(): void {
    if (!this.take(1)) this.react({ target: this.node.find('mask') });
  }

  onClickOKBtn(): void {
    this.take(2);
  }
}
