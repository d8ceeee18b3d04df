/** The binder under the name by which panels know it. */
import { quick } from '../../../packages/fw-rek/FrameWork/fw_rek_framework/ui/util/fw_rek_AutoBind.ts';

export const wib_Autobind = { quick };
