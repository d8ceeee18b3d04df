/** Under which name the game runs on its platform. */
import { fw, Platform } from '../../packages/fw-rek/FrameWork/fw_rek_framework/fw_rek_Framework.ts';

const { H5_360, H5_DAREN, NV_IPHONE, QQ_MINI, ZJTD } = Platform;

export function editionTitle(): string {
  if (fw.pf === NV_IPHONE) return 'Lindrax';
  return [ZJTD, QQ_MINI, H5_360, H5_DAREN].includes(fw.pf!) ? 'Moxarel' : 'Pertolo';
}
