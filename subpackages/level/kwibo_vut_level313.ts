/** Two equal phones, and a boy who has lost his. Pull their messages down, and tap the phone that asks for him. */
import { type Node, node, nodes } from '../../engine/index.ts';
import { TouchSetup } from './frame/TouchSetup.ts';
import { sways } from './kit/motions.ts';

/** How far a finger must go down to open the messages, in units. */
const PULL = 10;

export class kwibo_vut_level313 extends TouchSetup {
  override rightOn = 'thing' as const;
  /** The messages of each phone, faint until they are pulled down. */
  itemArrayNode = nodes(2);
  boyNode = node();
  /** The phone was held up to the boy's face. */
  private shown = false;

  override onLoad(): void {
    super.onLoad();
    this.itemArrayNode.forEach((messages, i) => {
      const phone = messages.parent!;
      this.setUpTouch(phone, i + 1, {
        lifted: (_, { startLocation, location }) => {
          const down = startLocation.y - location.y;
          this.shown = -down > PULL;
          if (down > PULL) this.open(i);
          else this.onBtn({ target: phone }, i + 1);
        },
      });
    });
  }

  protected override solveByItself(): void {
    const { 1: messages } = this.itemArrayNode;
    messages.opacity = 255;
    this.win(messages.parent!);
  }

  protected override refused(phone?: Node): void {
    const messages = this.itemArrayNode.find(({ parent }) => parent === phone);
    super.refused(this.shown || messages?.opacity === 255 ? messages : phone);
  }

  /** He would fetch it himself, once it is known. */
  override react(event: { target?: Node }): void {
    if (event.target === this.boyNode && this.finished && !this.solved)
      this.node.run(this.say(this.boyNode, '我够不着，你点！'));
    else super.react(event);
  }

  private open(i: number): void {
    const messages = this.itemArrayNode[i];
    messages.opacity = 255;
    messages.parent!.run(sways(4, 10, 0.04));
    if (i) {
      this.finished = true;
      this.play(this.btnAudio);
    } else this.node.run(this.say(this.boyNode, '不是……'));
  }
}
