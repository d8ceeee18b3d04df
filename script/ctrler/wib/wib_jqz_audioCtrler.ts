/** Music, effects by path, and the player's sound switch. Whoever plays a sound asks `isSoundOn` first. */
import { device, effects } from '../../../engine/index.ts';
import { kwibo_vut_Common } from '../../kwibo_vut_Common.ts';

const MUTE = 'kwibo_vut_music_mute';

export class AudioCtrler {
  /** 1 while the player has switched the sound off. */
  music_mute = 0;
  b_effect_mute = 0;
  /** The last music that was asked for; it plays again when the sound is switched on. */
  private bg_music_name = '';
  private bg_music_loop = false;

  constructor() {
    const stored = device.store.read(MUTE);
    if (stored) this.set_music_mute(Number.parseInt(stored, 10));
  }

  set_music_mute(mute: number): void {
    if (mute === this.music_mute) return;
    this.music_mute = mute ? 1 : 0;
    console.log('[sound_manager][set_music_mute]', mute, this.music_mute);
    kwibo_vut_Common.isSoundOn = mute ? 0 : 1;
    if (mute) this.pause_music();
    else if (this.bg_music_name) device.sound.music(this.bg_music_name, this.bg_music_loop, 1);
    device.store.write(MUTE, String(this.music_mute));
  }

  /** Gives the id by which the effect can be stopped. */
  play_effect(path: string): number | undefined {
    return this.b_effect_mute ? undefined : device.sound.effect(path, false, 1);
  }

  play_music(path: string, loops: boolean): void {
    this.bg_music_name = path;
    this.bg_music_loop = loops;
    if (this.music_mute) return;
    // The same tune begins anew as well.
    device.sound.stopMusic();
    device.sound.music(path, loops, 1);
  }

  pause_music(): void {
    device.sound.pauseMusic();
  }

  resume_music(): void {
    if (!this.music_mute) device.sound.resumeMusic();
  }
}

/** A short clip, unless the player has switched the sound off. */
export function playClip(clip: string): void {
  if (kwibo_vut_Common.isSoundOn === 1) effects.play(clip);
}

export default AudioCtrler;
