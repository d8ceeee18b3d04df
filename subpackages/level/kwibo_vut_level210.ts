/**
 * A page on which there is truly nothing to find: past a sleeping cat a mouse hauls in a parcel, and in it is the button to
 * go on with.
 */
import { call, madeNode, moveBy, node, pic, together, vec, wait } from '../../engine/index.ts';
import { fw } from '../../packages/fw-rek/FrameWork/fw_rek_framework/fw_rek_Framework.ts';
import { cst } from '../../script/config/wib_rek_const.ts';
import { kwibo_vut_Common } from '../../script/kwibo_vut_Common.ts';
import { Interlude } from './frame/Interlude.ts';
import { hops, on } from './kit/motions.ts';

/** One of them is the question. */
const LINES = [
  '这一关没有谜题，歇5秒',
  '别找机关了，真的没有',
  '看看窗外，数5朵云',
  '你已经很久没眨眼了，\n眨5下吧',
  '小猫睡着了，\n请安静5秒钟',
  '深吸一口气……\n再慢慢呼出来……\n按钮马上就到',
  '不要动！',
];
/** Where the way on stands; lower below the longest line. */
const HEIGHT = { usual: -260, longest: -300 };
const PATIENCE = 5;
/** The mouse's way, in units, and the seconds that it takes. */
const HAUL = { way: -680, seconds: 2.6 };
/** Seconds that one of its steps takes. */
const STEP = 0.2;

export class kwibo_vut_level210 extends Interlude {
  titleLabel = madeNode(() => this.title);
  nextNode = node();
  catNode = node();
  /** The cat's, which speaks. */
  headNode = node();
  zzzNode = node();
  /** The mouse with the parcel that it pulls. */
  haulNode = node();
  mouseNode = node();
  parcelNode = node();

  override onLoad(): void {
    const { nextNode: next, haulNode: haul, parcelNode: parcel } = this;
    const textIndex = kwibo_vut_Common.randomInt(1, LINES.length) - 1;
    const isLongest = LINES[textIndex].split('\n').length > 2;
    this.titleLabel.text = LINES[textIndex];
    next.y = isLongest ? HEIGHT.longest : HEIGHT.usual;
    haul.y += next.y - HEIGHT.usual;
    fw.sdk.showBannerAd(cst.BannerADType.LV_END, kwibo_vut_Common.sceneMgr?.bannerNode);
    this.sneak();
    this.scheduleOnce(() => {
      next.active = true;
      parcel.active = false;
    }, PATIENCE);
  }

  /** At the very end of its way the cat looks up, and the mouse puts on ears and passes for one of its kind. */
  private sneak(): void {
    const { catNode: cat, mouseNode: mouse, haulNode: haul } = this;
    const wake = (awake: boolean) =>
      call(() => {
        if (this.solved) return;
        cat.pic = awake ? pic('cat-lying-awake') : pic('cat-lying');
        this.zzzNode.active = !awake;
      });
    this.node.run(
      together(on(haul, moveBy(HAUL.seconds, vec(HAUL.way, 0))), on(mouse, hops(HAUL.seconds / STEP, 8, STEP / 2))),
      wake(true),
      this.say(this.headNode, '谁？', 1),
      wait(1.1),
      call(() => {
        mouse.pic = pic('mouse-disguised');
      }),
      this.say(mouse, '喵。', 2),
      wait(1.6),
      wake(false),
    );
  }

  /** Before whatever comes next shows a banner of its own. */
  override onDisable(): void {
    super.onDisable();
    fw.sdk.hideBannerAd();
  }
}
