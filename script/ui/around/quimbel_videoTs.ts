/** Idle: nothing in the game shows a film yet. Plays one from an address over the whole screen, where the host can. */
import { Component, call, moveTo, node, vec, view } from '../../../engine/index.ts';
import { settings } from '../../config/settings.ts';
import { kwibo_vut_Common } from '../../kwibo_vut_Common.ts';
import { host } from '../../util/host.ts';

interface Film {
  src?: string;
  start?(): void;
  end?(): void;
  error?(error?: unknown): void;
}

interface HostPlayer {
  stop?(): void;
  destroy?(): void;
  onPlay(heard: () => void): void;
  onEnded(heard: () => void): void;
  onError(heard: (error?: unknown) => void): void;
  onTimeUpdate?(heard: (at: { duration: number }) => void): void;
}

interface Cinema {
  createVideo?(options: object): HostPlayer;
}

/** Seconds after its length at which a film is over, told or not. */
const REST = 0.1;

export class quimbel_videoTs extends Component {
  loadLabel = node();
  private player?: HostPlayer;
  private film?: Film;
  private duration = 0;
  private played = 0;

  override onLoad(): void {
    this.node.setSize(view.width, view.height);
    this.node.position = this.below;
    this.node.active = false;
    // Each visit to the launch scene brings another one; the first stays.
    if (!kwibo_vut_Common.videoMgr?.isValid) kwibo_vut_Common.videoMgr = this;
  }

  private get below() {
    return vec(0, -view.height / 2);
  }

  playVideo(film: Film): void {
    if (!host<Cinema>()?.createVideo) {
      kwibo_vut_Common.sceneMgr.showTipsUI('暂不支持该接口,请更新软件');
      return;
    }
    this.close();
    this.film = film;
    this.node.active = true;
    this.loadLabel.active = true;
    this.node.run(
      moveTo(0.3, vec()),
      call(() => this.create(film)),
    );
  }

  private create(film: Film): void {
    const { screenWidth: width, screenHeight: height } = host()?.getSystemInfoSync?.() ?? {};
    const src = film.src ?? settings.testVideo;
    const player = host<Cinema>()?.createVideo?.({ x: 0, y: 0, width, height, src, autoplay: true });
    this.player = player;
    const ifPlaying = (work: () => void) => {
      if (player && player === this.player) work();
    };
    player?.onPlay(() =>
      ifPlaying(() => {
        if (this.loadLabel.active) film.start?.();
        this.loadLabel.active = false;
      }),
    );
    player?.onTimeUpdate?.(({ duration }) => {
      this.duration = duration;
    });
    player?.onEnded(() => ifPlaying(() => this.finish()));
    player?.onError(error =>
      ifPlaying(() => {
        this.close();
        film.error?.(error);
      }),
    );
  }

  override update(dt: number): void {
    if (!this.player || !(this.duration > 0)) return;
    this.played += dt;
    if (this.played > this.duration + REST) this.finish();
  }

  private finish(): void {
    const { film } = this;
    this.close();
    film?.end?.();
  }

  private close(): void {
    const { player } = this;
    this.player = this.film = undefined;
    this.duration = this.played = 0;
    player?.stop?.();
    player?.destroy?.();
    this.node.stopAll();
    this.node.position = this.below;
    this.node.active = false;
  }
}
