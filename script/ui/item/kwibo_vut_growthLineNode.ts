/** The player on the home scene: the title, how far it is to the next one, and now and then a word of its holder. */
import { Component, call, label, node, part, scaleTo, wait } from '../../../engine/index.ts';
import { kwibo_vut_Common } from '../../kwibo_vut_Common.ts';
import { inLines } from '../base/inLines.ts';
import { kwibo_vut_growthLineImg } from './kwibo_vut_growthLineImg.ts';

/** Seconds: until the first word is looked for, between two of them, to read one, and in which the bubble opens. */
const TALK = { begins: 1, rests: 4.5, stays: 3, opens: 0.3 };
/**
 * Height of the bubble, and by how much it gives way to the heads and hats of some titles; its width, up to so many
 * characters in a line, and what each one that is missing takes off.
 */
const BUBBLE = {
  y: 270,
  gives: { 0: -45, 2: -15, 3: -30, 6: -20, 8: -5, 9: 30 } as Record<number, number>,
  width: 380,
  line: 12,
  character: 28,
};

/** Characters beside each other. */
const FORESHOW = 9;

export class kwibo_vut_growthLineNode extends Component {
  growthLineImg = part(kwibo_vut_growthLineImg);
  titleLvLabel = label();
  titlesLabel = label();
  /** Tells how far it is to the next title. */
  LvTipWordLabel = label();
  witticismsBg = node();
  witticismsLabel = label();
  private title = 0;

  override onEnable(): void {
    const { growthLineCommon: growth } = kwibo_vut_Common;
    this.title = kwibo_vut_Common.getCurrentTitle();
    this.growthLineImg.loadAnimation(this.title);
    this.titleLvLabel.text = `Lv.${this.title + 1}`;
    this.titlesLabel.text = growth.growthLineTitle[this.title];
    this.LvTipWordLabel.text = inLines(growth.getlevelupForeshow(), FORESHOW);
    if (!this.quips[growth.growthLineWitticismsIndex]) growth.growthLineWitticismsIndex = 0;
    this.witticismsBg.stopAll();
    this.witticismsBg.scale = 0;
    this.witticismsBg.y = BUBBLE.y + (BUBBLE.gives[this.title] ?? 0);
    this.scheduleOnce(this.setupTwitticisms, TALK.begins);
  }

  private get quips(): string[] {
    return kwibo_vut_Common.growthLineCommon.growthLineTitleArr[this.title];
  }

  private readonly setupTwitticisms = (): void => {
    const { growthLineCommon: growth } = kwibo_vut_Common;
    growth.growthLineWitticismsIndex = (growth.growthLineWitticismsIndex + 1) % this.quips.length;
    const quip = this.quips[growth.growthLineWitticismsIndex];
    const { opens, rests, stays } = TALK;
    this.witticismsBg.run(
      scaleTo(opens, 0),
      wait(rests),
      call(() => this.say(quip)),
      scaleTo(opens, 1),
      wait(stays),
      call(this.setupTwitticisms),
    );
  };

  private say(quip: string): void {
    const missing = Math.max(0, BUBBLE.line - quip.length);
    this.witticismsBg.width = BUBBLE.width - BUBBLE.character * missing;
    this.witticismsLabel.node.x = this.witticismsBg.width / 2;
    this.witticismsLabel.text = inLines(quip, BUBBLE.line);
  }
}
