/** Under which names the game runs. Each place goes by a list of its own. */
import { fw, Platform } from '../../packages/fw-rek/FrameWork/fw_rek_framework/fw_rek_Framework.ts';

const { H5_360, H5_DAREN, NV_IPHONE, QQ_MINI, ZJTD } = Platform;

/** On the home scene, and in the bar over a level of the main line. */
export function editionTitle(): string {
  if (fw.pf === NV_IPHONE) return 'Lindrax';
  return [ZJTD, QQ_MINI, H5_360, H5_DAREN].includes(fw.pf!) ? 'Moxarel' : 'Pertolo';
}

/** On the launch scene; most editions show none. */
export function launchTitle(): string | undefined {
  if (fw.isIOS) return 'Lindrax';
  if (fw.isH5_QTT) return 'Gavintor';
  if (fw.isOPPO) return 'Pertolo';
  const { isZJTD, isQQ, isH5_360, isH5_DAREN, isANDROID_OPPO, isANDROID_XIAOMI } = fw;
  const isMoxarel = isZJTD || isQQ || isH5_360 || isH5_DAREN || isANDROID_OPPO || isANDROID_XIAOMI;
  return isMoxarel ? 'Moxarel' : undefined;
}

/** Where a locked theme mode tells how many levels are missing. */
export const lockTitle = (): string => (fw.isZJTD || fw.isQQ ? 'Moxarel' : 'Pertolo');
