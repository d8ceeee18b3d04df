/**
 * Six people who do not know the game yet. Each gets a tick once it has been shared with them; six ticks solve. Each
 * understands a little less of it than the one before.
 */
import { bus, call, device, type Node, node, nodes, pic, wait } from '../../engine/index.ts';
import { fw } from '../../packages/fw-rek/FrameWork/fw_rek_framework/fw_rek_Framework.ts';
import { kwibo_vut_Common } from '../../script/kwibo_vut_Common.ts';
import { Level } from './frame/Level.ts';
import { shareGame } from './kit/share.ts';

/** In the order of the buttons: what the message says, and what the player hears when it is out. */
const PEOPLE = [
  ['我知道你就是我最好的朋友,不是吗？朋友', '成功告诉你朋友，还有谁呢！'],
  ['一路走来，感谢一直有你陪伴。', '成功告诉你同学，还有谁呢！'],
  ['大家帮我转发一下可以吗,我才能过关。', '成功告诉你家人，还有谁呢！'],
  ['你是我生命中最后一个主角', '成功告诉你的他，还有谁呢！'],
  ['没什么特别的事，只想把最好给你。', '成功告诉你的她，还有谁呢！'],
  ['我爱你们，我只想把最好的告诉你们呢。', '他们都是对你最好的人，懂得珍惜。'],
];
/** What becomes of the news from one to the next, and how it is taken. */
const RUMOUR = [
  ['有个好游戏', pic('noto:grinning-face')],
  ['有桶好油漆', pic('noto:face-with-raised-eyebrow')],
  ['有头好犀牛', pic('noto:hushed-face')],
  ['有头大犀牛', pic('noto:anxious-face-with-sweat')],
  ['犀牛冲来了', pic('noto:face-screaming-in-fear')],
  ['大家快跑啊', pic('noto:face-screaming-in-fear')],
];
/** Seconds that a tip stands. */
const READING = 5;
const GIVEN = 'kwibo_vut_givenKey';

export class kwibo_vut_level61 extends Level {
  override tips = [{ event: 'game_tip3', after: 0 }];
  tipNode = node();
  /** The ticks on the buttons. */
  rightFlagNode = nodes(6);
  private asked?: number;

  override onLoad(): void {
    this.greet();
    bus.on('share1', () => this.toldByApp(), this);
    bus.on('share0', () => console.log('share0'), this);
    this.goal(() => this.rightFlagNode.every(tick => tick.active), undefined, 0);
  }

  /** Whoever comes here for the first time gets a key. */
  private greet(): void {
    if (device.store.read(GIVEN)) {
      this.inform('不会过关，可以看提示哦！');
      return;
    }
    kwibo_vut_Common.setKeyCount(1);
    kwibo_vut_Common.keyCount++;
    device.store.write(GIVEN, '1');
    device.store.write('kwibo_vut_keyCount', String(kwibo_vut_Common.keyCount));
    this.inform('已送你一把钥匙，要好好利用哦！');
  }

  onBtn(_event: unknown, code: string): void {
    if (this.solved) return;
    const person = +code;
    this.asked = person;
    if (fw.isWX) this.play(this.btnAudio);
    // Only WeChat knows whether a message went out; elsewhere asking is enough.
    shareGame(PEOPLE[person - 1][0], shared => (shared || !fw.isWX) && this.tick(person));
  }

  /** An app around the game tells by itself that its share is done. */
  private toldByApp(): void {
    console.log('收到share1');
    if (this.asked) this.tick(this.asked);
  }

  private tick(person: number): void {
    if (this.isGone) return;
    const tick = this.rightFlagNode[person - 1];
    if (!tick.active) {
      const [rumour, face] = RUMOUR[this.rightFlagNode.filter(flag => flag.active).length];
      tick.active = true;
      tick.child('rumour')!.text = rumour;
      this.pull(tick.parent!, face);
    }
    this.react({ target: tick.parent });
    this.inform(PEOPLE[person - 1][1]);
  }

  /** All on the card make the same face. */
  private pull(card: Node, face: string): void {
    for (const part of card.all()) if (part.name === 'face') part.pic = face;
  }

  /** In the end nobody has missed it. */
  protected override ending(): void {
    super.ending();
    for (const tick of this.rightFlagNode) this.pull(tick.parent!, RUMOUR[5][1]);
  }

  private inform(text: string): void {
    this.tipNode.active = true;
    this.tipNode.child('text')!.text = text;
    this.node.run(
      wait(READING),
      call(() => {
        this.tipNode.active = false;
      }),
    );
  }
}
