/** Who the game is to its backend and to single hosts. */
import {
  hostRow,
  type MiniGame,
  type Platform,
} from '../../packages/fw-rek/FrameWork/fw_rek_framework/fw_rek_hosts.ts';
import { settings } from './settings.ts';

export const ProjectConst = {
  AppConst: {
    /** Sent with the load reports of both QTT editions. */
    APPLINK_QTT_APPID: settings.qttAppId,
    ALD_SDK_ID: settings.aldSdkId,
  },
  /** Name and version that the backend knows. */
  identityOf: (platform?: Platform): MiniGame['identity'] => hostRow(platform).identity,
};
