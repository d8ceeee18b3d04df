/** A stall full of riddles: leaf through them, save one for friends, or look for eight seconds and go on. */
import {
  call,
  ease,
  forever,
  hide,
  instantiate,
  label,
  moveBy,
  type NodeSpec,
  node,
  nodes,
  parts,
  pick,
  place,
  resources,
  Sprite,
  scaleTo,
  show,
  type Template,
  type TouchEvent,
  vec,
  wait,
} from '../../engine/index.ts';
import { levelPath } from '../../script/common/levels.ts';
import { settings } from '../../script/config/settings.ts';
import { kwibo_vut_Common } from '../../script/kwibo_vut_Common.ts';
import { askForAlbum, wechat } from '../../script/util/wechat.ts';
import { Interlude } from './frame/Interlude.ts';

/** For each kind of riddle those of which one is shown, by design number, and what is said of it. */
const KINDS = [
  {
    riddles: [67, 68, 82, 83, 84, 90, 91, 93, 99, 101, 112, 126, 148, 149, 186],
    captions: ['这题不适合反应慢、没有创意、没有耐心\n的人。请勿点击查看', '这题有创意！够坑爹！'],
  },
  {
    riddles: [63, 64, 65, 66, 70, 78, 87, 92, 96, 103, 105, 128, 137, 150, 168],
    captions: ['这道题，可以让你吐好几口老血。', '左右脑智商测试，我已经超过200你呢！'],
  },
  {
    riddles: [2, 3, 7, 17, 35, 36, 73, 75, 76, 108, 120, 123, 130, 166, 185],
    captions: ['毁三观的题目，我已经送上我的膝盖了', '这题会让你抓狂，会让你迷恋，会让你傻\n笑。不信你点击看看'],
  },
  {
    riddles: [1, 9, 22, 24, 25, 27, 28, 40, 44, 55, 69, 97, 114, 181, 182],
    captions: ['这是一道小学生的题，但80%的成年人读\n完题目就放弃了', '这是一道小学生的题，但只有2%的人能完\n成'],
  },
];
/** Pictures that can be saved lie on the same server. */
const SAVABLE = 180;
/** Seconds after which one can go on, and for which a save is confirmed. */
const PATIENCE = 8;
const CONFIRMED = 3;
/** How he wants to be called, from a child on, and how many seconds make a difference. */
const CALLED = ['叫我宝宝！', '叫我弟弟！', '叫我哥哥！', '叫我叔叔！', '叫我爷爷！'];
const AGE = 2;
/** Where a paid second falls into the till. */
const COIN = { from: vec(238, 90), way: vec(0, -90), seconds: 0.4 };
/** Size of the fox when he has lived on all that time, beside that of the old fox he was. */
const CUB = 0.6;
/** How far the card sticks out beyond a picture, on both sides together. */
const RIM = 8;
/** A riddle in the frame: its picture is whole, and leaves room for the question beside it. */
const SMALL: NodeSpec = { scale: 0.39, at: [-95, 0], size: [700, 900], mask: { radius: 30 } };
/** The middle of what a level shows, seen from that of the screen. */
const MIDDLE = 70;

export class kwibo_vut_level209 extends Interlude {
  /** One picture of each kind. */
  imageSprite = parts(Sprite, KINDS.length);
  contentLabel = label();
  /** What holds the pictures, and the white card beneath. */
  frameNode = node();
  cardNode = node();
  /** The question of a riddle whose picture does not hold it, beside that. */
  riddleNode = node();
  /** Back and forward. */
  pageBtnNode = nodes(2);
  /** The tabs as they look when they are chosen, and otherwise. */
  tapBtnNode1 = nodes(KINDS.length);
  tapBtnNode2 = nodes(KINDS.length);
  /** Keeps the way on from being taken while a save is confirmed. */
  btn2MaskNode = node();
  foxNode = node();
  /** His white beard, and the glasses of his old age. */
  whiskersNode = node();
  glassesNode = node();
  /** Over the fox's ears, so that what it says leaves the tabs free. */
  voiceNode = node();
  priceNode = node();
  /** Says what the pictures cost. */
  offerNode = node();
  coinNode = node();
  /** That of the old fox. */
  private size = 1;
  /** Seconds still to be paid. */
  private left = PATIENCE;
  private pageIndex = 1;
  private readonly questions: string[] = [];
  private isSaveImage = false;

  override onLoad(): void {
    const [save] = this.btnNode;
    if (settings.pictures) this.frameTightly();
    KINDS.forEach(({ riddles }, i) => void this.draw(i, pick(riddles)));
    this.showPage();
    this.size = this.foxNode.scaleX;
    save.run(forever(scaleTo(0.1, 1.1), scaleTo(0.2, 0.9), scaleTo(0.1, 1), wait(1)));
    this.node.run(wait(0.3), this.say(this.voiceNode, CALLED.at(-1)!, 1.8));
    this.node.run(...Array.from({ length: PATIENCE }, (_, i) => this.pay(PATIENCE - i - 1)).flat());
    this.scheduleOnce(() => this.isSaveImage || this.offerLeave('狠心跳过\n下一关'), PATIENCE);
  }

  /** Whoever leaves needs no help. */
  protected override get helps(): boolean {
    return !this.solved;
  }

  /** Pictures from a server hold their question themselves: nothing stands beside them. */
  private frameTightly(): void {
    const { width, height } = this.imageSprite[0].node;
    this.frameNode.setSize(width, height);
    this.cardNode.setSize(width + RIM, height + RIM);
  }

  /** Without a server for pictures the riddle itself stands in the frame. */
  private draw(kind: number, design: number): void {
    const sprite = this.imageSprite[kind];
    if (settings.pictures) {
      kwibo_vut_Common.createImage(sprite, `${settings.pictures}kwibo_vut/friendShare/friendShare${design}.jpg`);
      return;
    }
    const path = levelPath(design);
    resources.load<Template>(path, (_error, riddle) => {
      if (!riddle || this.isGone) return;
      this.questions[kind] = riddle.question?.replace(/[[\]\n]/g, '') ?? '';
      sprite.node.add(
        instantiate({ nodes: [{ ...SMALL, nodes: [{ at: [0, MIDDLE], nodes: riddle.nodes }] }] }, path, () => {}),
      );
      this.showQuestion();
    });
  }

  /** A second goes by, and into the fox's till, and he is so much younger. */
  private pay(left: number) {
    return [
      wait(1),
      call(() => {
        this.left = left;
        this.priceNode.text = left ? `${left}秒` : '付清';
        if (!left) this.play('kwibo_vut_bell');
        const age = left / PATIENCE;
        this.foxNode.run(scaleTo(COIN.seconds, this.size * (CUB + (1 - CUB) * age)));
        this.whiskersNode.run(scaleTo(COIN.seconds, age));
        this.glassesNode.active = age > 0.5;
      }),
      call(() => this.coinNode.run(place(COIN.from), show(), moveBy(COIN.seconds, COIN.way, ease.in), hide())),
    ];
  }

  private showPage(): void {
    const now = this.pageIndex - 1;
    const [back, forward] = this.pageBtnNode;
    KINDS.forEach((_, i) => {
      this.imageSprite[i].node.active = this.tapBtnNode1[i].active = i === now;
      this.tapBtnNode2[i].active = i !== now;
    });
    back.active = now > 0;
    forward.active = now < KINDS.length - 1;
    this.contentLabel.text = pick(KINDS[now].captions);
    this.showQuestion();
  }

  private showQuestion(): void {
    this.riddleNode.text = this.questions[this.pageIndex - 1] ?? '';
  }

  private turnTo(page: number): void {
    if (this.solved) return;
    this.play(this.btnAudio);
    this.pageIndex = page;
    this.showPage();
    this.react({ target: this.foxNode });
  }

  onFoxBtn(): void {
    if (this.solved) return;
    this.play(this.btnAudio);
    this.node.run(this.say(this.voiceNode, CALLED[Math.ceil(this.left / AGE)]));
  }

  onTabBtn(_event: TouchEvent, tab: string): void {
    this.turnTo(+tab);
  }

  onPageBtn(_event: TouchEvent, way: string): void {
    this.turnTo(Math.min(KINDS.length, Math.max(1, this.pageIndex + (way === '1' ? -1 : 1))));
  }

  onSaveImageBtn(): void {
    const wx = wechat();
    if (!wx) this.react({ target: this.btnNode[0] });
    if (this.solved || !wx) return;
    this.play(this.btnAudio);
    const url = `${settings.pictures}kwibo_vut/codeShare/codeShare${kwibo_vut_Common.randomInt(1, SAVABLE)}.jpg`;
    const save = ({ tempFilePath: filePath }: { tempFilePath: string }) =>
      wx.saveImageToPhotosAlbum?.({ filePath, success: () => this.confirm(), fail: console.log });
    askForAlbum('点击确定，保存图片到相册。', () => wx.downloadFile?.({ url, success: save, fail: console.log }));
  }

  /** The picture is in the album. */
  private confirm(): void {
    kwibo_vut_Common.gameScene?.showTipsUI('题目图片保存成功');
    if (this.solved || this.isGone) return;
    this.isSaveImage = true;
    this.confirming(true);
    this.scheduleOnce(() => {
      this.confirming(false);
      this.offerLeave('非常感谢\n下一关');
    }, CONFIRMED);
  }

  private confirming(on: boolean): void {
    this.btnNode[1].active = this.btn2MaskNode.active = on;
  }

  private offerLeave(words: string): void {
    const leave = this.btnNode[2];
    this.offerNode.active = false;
    leave.active = true;
    leave.child('text')!.text = words;
  }
}
