/** For a piece that its level takes along with the finger by itself: here it only gives way. */
import { fw_rek_TapEffecter } from '../../../script/ui/base/fw_rek_TapEffecter.ts';

export class kwibo_vut_TouchDragger_jqz extends fw_rek_TapEffecter {}
