/** Shares the game from inside a level: in WeChat as a card with words of the level's own, elsewhere by what there is. */
import { bus, fadeIn, fadeOut, maybeNode, node, show, wait } from '../../../engine/index.ts';
import { fw } from '../../../packages/fw-rek/FrameWork/fw_rek_framework/fw_rek_Framework.ts';
import type { ShareResult } from '../../../packages/fw-rek/FrameWork/fw_rek_framework/sdk/fw_rek_IControllers.ts';
import { kwibo_vut_Common } from '../../../script/kwibo_vut_Common.ts';
import { FlagLock } from '../frame/FlagLock.ts';
import { Interlude } from '../frame/Interlude.ts';

/** Which of the share cards that the backend hands out is for levels. */
const LEVEL_CARD = 3;
const PICTURE = new URL('../../../resources/kwibo_vut/texture/kwibo_vut_share.png', import.meta.url).href;

/** What the card says, unless the backend hands out words of its own. */
const cardTitle = (usual: string): string => kwibo_vut_Common.getShareInfo(LEVEL_CARD)?.title ?? usual;

/** `done` hears whether the game went out. Native shells tell it on the bus as well, as "share1". */
export function shareGame(title: string, done: ShareResult): void {
  if (!fw.isWX) {
    kwibo_vut_Common.toQQPlayShare(result => {
      console.log('------', result);
      done(!!result);
    });
    return;
  }
  const card = kwibo_vut_Common.getShareInfo(LEVEL_CARD);
  const imageUrl = card?.imageUrl ?? PICTURE;
  const query = card ? `share_position=${LEVEL_CARD}&share_id=${card.id}&share_title=${card.title}` : undefined;
  fw.sdk.share({ title, imageUrl, query }, (shared, isGuess) => {
    if (shared && !isGuess && card)
      kwibo_vut_Common.sendStatistics(5, { position: card.position, id: card.id, title: card.title });
    done(shared, isGuess);
  });
}

/**
 * A level with a button that calls for friends, `"tap": "onInvite"`. It shares the game, and no friend solves the level.
 * Shares that an app around the game has begun are heard even without that button, unless a level says otherwise.
 */
export class Inviting extends FlagLock {
  /** Says that a friend is coming; where there is none, a toast tells that the game is out. */
  tipNode = maybeNode();
  /** Seconds that it stands. */
  tipStays = 2;
  /** What the tip says is true also when the game did not go out. */
  alwaysThanks = false;
  /** Hears of shares that the app around the game has begun. */
  hearsShares = true;

  override onLoad(): void {
    if (!this.hearsShares) return;
    bus.on(
      'share1',
      () => {
        console.log('收到share1');
        this.thank(true);
      },
      this,
    );
    bus.on('share0', () => console.log('share0'), this);
  }

  onInvite(): void {
    if (this.solved) return;
    if (fw.isWX) this.play(this.btnAudio);
    shareGame(
      cardTitle('你的智商够高吗？'),
      shared => (shared || this.alwaysThanks) && !this.isGone && this.thank(false),
    );
  }

  /** The game went out; told whether the app around it says so, rather than the answer to the button. */
  protected thank(_byApp: boolean): void {
    const { tipNode: tip } = this;
    tip?.stopAll();
    tip?.run(show(), fadeIn(0.5), wait(this.tipStays), fadeOut(0.5));
    if (!tip) kwibo_vut_Common.sceneMgr?.showTipsUI('分享成功');
  }
}

/** Seconds until one can go on without having shared. */
export const PATIENCE = 6;

/** A page that asks to tell friends about the game. Whoever has done so is thanked; all others wait a little. */
export class SharePage extends Interlude {
  /** Lies where the way on will be, and says how long it takes. */
  shadeNode = node();

  override onLoad(): void {
    this.beckon(this.btnNode[0]);
    this.letPass(PATIENCE);
    this.scheduleOnce(() => {
      this.shadeNode.active = false;
    }, PATIENCE);
    bus.on('share1', () => this.thank(), this);
  }

  onShareGroupBtn(): void {
    if (this.solved) return;
    if (fw.isWX) this.play(this.btnAudio);
    shareGame(cardTitle('把快乐传递下去？'), (shared, isGuess) => shared && !isGuess && this.thank());
  }

  /** Friends may answer late, when the page is being left or gone. */
  protected override thank(): void {
    if (this.solved || this.isGone) return;
    super.thank();
    this.shadeNode.active = false;
  }
}
