/** A page on which there is truly nothing to find: a cat sleeps, and after a while one can go on. */
import { call, flip, madeNode, node, pic, wait } from '../../engine/index.ts';
import { fw } from '../../packages/fw-rek/FrameWork/fw_rek_framework/fw_rek_Framework.ts';
import { cst } from '../../script/config/wib_rek_const.ts';
import { kwibo_vut_Common } from '../../script/kwibo_vut_Common.ts';
import { Interlude } from './frame/Interlude.ts';

/** One of them is the question. */
const LINES = [
  '这一关没有谜题，歇5秒',
  '别找机关了，真的没有',
  '看看窗外，数5朵云',
  '你已经很久没眨眼了，\n眨5下吧',
  '小猫睡着了，\n请安静5秒钟',
  '深吸一口气……\n再慢慢呼出来……\n按钮马上就到',
  '不要动！\n……好了，可以动了',
];
/** Where the way on stands; lower below the longest line. */
const HEIGHT = { usual: -260, longest: -300 };
const PATIENCE = 5;
/** Seconds for which the cat looks whether all is done. */
const GLANCE = 1;

export class kwibo_vut_level210 extends Interlude {
  titleLabel = madeNode(() => this.title);
  nextNode = node();
  catNode = node();
  zzzNode = node();

  override onLoad(): void {
    const { nextNode: next, catNode: cat } = this;
    const textIndex = kwibo_vut_Common.randomInt(1, LINES.length) - 1;
    const isLongest = LINES[textIndex].split('\n').length > 2;
    this.titleLabel.text = LINES[textIndex];
    next.y = isLongest ? HEIGHT.longest : HEIGHT.usual;
    fw.sdk.showBannerAd(cst.BannerADType.LV_END, kwibo_vut_Common.sceneMgr?.bannerNode);
    this.scheduleOnce(() => {
      next.active = true;
      cat.pic = pic('cat-lying-awake');
      cat.run(
        wait(GLANCE),
        call(() => {
          cat.pic = pic('cat-lying');
          this.zzzNode.x *= -1;
        }),
        flip(),
      );
    }, PATIENCE);
  }

  override onDestroy(): void {
    fw.sdk.hideBannerAd();
  }
}
