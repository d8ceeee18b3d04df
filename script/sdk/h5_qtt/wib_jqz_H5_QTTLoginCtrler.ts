/** Signs players of the QTT apps in by the ticket with which the app opens the game. */
import { device } from '../../../engine/index.ts';
import type {
  ILoginCtrler,
  LoginReply,
} from '../../../packages/fw-rek/FrameWork/fw_rek_framework/sdk/fw_rek_IControllers.ts';
import { isMap } from '../../../packages/fw-rek/FrameWork/fw_rek_framework/util/fw_rek_LocalStorageObject.ts';
import { cst } from '../../config/wib_rek_const.ts';
import { kwibo_vut_Common } from '../../kwibo_vut_Common.ts';

export default class H5_QTTLoginCtrler implements ILoginCtrler {
  login(done: (reply?: LoginReply) => void): void {
    const { ticket } = device.launchQuery;
    if (!ticket) {
      done();
      return;
    }
    const params = { app_name: cst.AppConst.BMS_APP_NAME, ticket };
    const heard = (payload: unknown) => done(isMap(payload) ? (payload as LoginReply) : undefined);
    const address = `${kwibo_vut_Common.url.path}qtt_login`;
    kwibo_vut_Common.httpRequest(address, params, answer => heard(answer?.data.data), false, 'POST');
  }
}
