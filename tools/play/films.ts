/** Films and shares that a level offers: whoever plays by gestures watches them to the end, and shares. */
import { device, loop } from '../../engine/index.ts';
import { kwibo_vut_Common } from '../../script/kwibo_vut_Common.ts';

/** Seconds that a film takes here. */
const FILM = 0.5;

export function useFilms(): void {
  kwibo_vut_Common.QQPlayLookVideo = (type, done) => {
    const answer = done ?? (typeof type === 'function' ? type : undefined);
    loop.after(FILM, () => answer?.(1));
  };
  device.share = (_what, answer) => void loop.after(0, () => answer(true));
}
