/** Signs players of the Toutiao family in, without asking them anything. */
import type {
  ILoginCtrler,
  LoginReply,
} from '../../../packages/fw-rek/FrameWork/fw_rek_framework/sdk/fw_rek_IControllers.ts';
import { ttTalentCommon } from './ttTalentCommon.ts';

export default class ToutiaoLoginCtrler implements ILoginCtrler {
  login(done: (reply?: LoginReply) => void): void {
    ttTalentCommon.ttLogin(player => done(player as LoginReply | undefined));
  }
}
