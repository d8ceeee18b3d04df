/** Ten cuts, each through the whole heap that the last one left: 1024 pieces of pumpkin, which is porridge. */
import { call, moveBy, node, place, repeat, vec, wait } from '../../engine/index.ts';
import { OpenCounter } from './kit/counter.ts';

export class kwibo_vut_level283 extends OpenCounter {
  override number = '1024';
  override hold = 1.5;
  pumpkinNode = node();
  knifeNode = node();
  porridgeNode = node();

  protected override ending(): number {
    const { pumpkinNode: pumpkin, knifeNode: knife, porridgeNode: porridge } = this;
    const home = knife.position;
    knife.run(
      place(pumpkin.position.plus(vec(40, 90))),
      repeat(10, moveBy(0.04, vec(0, -120)), moveBy(0.04, vec(0, 120))),
      place(home),
      this.say(pumpkin, '没事？', 0.5),
      wait(0.7),
      this.say(pumpkin, '阿嚏！', 0.5),
      wait(0.4),
      call(() => {
        pumpkin.active = false;
        porridge.active = true;
        this.play('kwibo_vut_splash');
      }),
    );
    super.ending();
    return 2.2;
  }
}
