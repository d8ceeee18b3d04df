/** A copper coin hides in one of five dumplings. No magnet finds it; a mouth does. Feed him until he bites on it. */
import { call, moveTo, type Node, node, nodes, randomInt, scaleTo, vec, wait } from '../../engine/index.ts';
import { FestivalScene } from './frame/ClickEvent.ts';
import { conceal, hops, on, pulses, reveal, swap } from './kit/motions.ts';

/** How much wider each dumpling makes him. */
const FILLING = 1.07;

export class kwibo_vut_level1324 extends FestivalScene {
  override crossesBusy = true;
  badAudio = 'kwibo_vut_pop';
  goodAudio = 'kwibo_vut_gift';
  humanRoot = node();
  /** He waits, opens his mouth, chews, is disappointed, and is glad. */
  human = nodes(5);
  body = node();
  mouth = node();
  /** What he says while he waits, after a plain dumpling, and after the coin. */
  dialog = nodes(3);
  dumplin = nodes(5);
  /** Where the coin ends up. */
  content = node();
  coin = node();
  private target?: Node;

  override onLoad(): void {
    super.onLoad();
    const { dumplin, human } = this;
    this.target = dumplin[randomInt(dumplin.length)];
    for (const dumpling of dumplin) {
      this.belongs(dumpling, human[0], () => this.eat(dumpling), { taken: this.click });
      dumpling.on('touch-start', () => this.notYet(dumpling));
    }
  }

  protected override tapped(dumpling: Node): void {
    this.sendHome(dumpling);
    this.refused(dumpling);
  }

  /** While he eats, the others stay where they are, and do not mind. */
  private notYet(dumpling: Node): void {
    if (this.busy && !this.solved) this.node.run(this.say(dumpling, '不急不急，\n等他咽下去！'));
  }

  private look(number: number) {
    return swap(this.human, this.human[number - 1]);
  }

  private eat(dumpling: Node): void {
    const { body, dialog, mouth } = this;
    this.busy = true;
    dialog[0].children[0].text = '等我嚼完！';
    this.click();
    this.node.run(
      this.look(2),
      on(dumpling, moveTo(0.3, dumpling.parent!.placeOf(mouth))),
      conceal(dumpling),
      this.look(3),
      call(() => body.run(scaleTo(0.3, body.scaleX * FILLING, undefined, body.scaleY))),
      wait(1),
      call(() => (dumpling === this.target ? this.find() : this.goOn())),
    );
  }

  private find(): void {
    const { coin, content, dialog, humanRoot } = this;
    this.solve(
      this.look(2),
      call(() => {
        dialog[0].children[0].text = '咯嘣！';
      }),
      reveal(coin),
      call(() => {
        coin.moveInto(content, true);
        coin.run(moveTo(0.3, vec()), pulses(10, 0.15, 1.15));
      }),
      wait(1),
      this.look(5),
      on(humanRoot, hops(2, 50, 0.1, this.click)),
      this.popDown(dialog[0]),
      wait(0.3),
      this.popUp(dialog[2]),
      wait(0.3),
      this.sound(this.goodAudio),
      wait(0.6),
    );
  }

  private goOn(): void {
    const [waiting, disappointed] = this.dialog;
    this.node.run(
      this.look(4),
      this.popDown(waiting),
      this.sound(this.badAudio),
      wait(0.3),
      this.popUp(disappointed),
      wait(0.9),
      this.look(1),
      this.popDown(disappointed),
      wait(0.3),
      this.popUp(waiting, '再来一个！'),
      wait(0.3),
      call(() => {
        this.busy = false;
      }),
    );
  }
}
