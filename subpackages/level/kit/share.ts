/** Shares the game from inside a level: in WeChat as a card with words of the level's own, elsewhere by what there is. */
import { fw } from '../../../packages/fw-rek/FrameWork/fw_rek_framework/fw_rek_Framework.ts';
import { kwibo_vut_Common } from '../../../script/kwibo_vut_Common.ts';
import { host } from '../../../script/util/host.ts';

/** Which of the share cards that the backend hands out is for levels. */
const LEVEL_CARD = 3;
const PICTURE = new URL('../../../resources/kwibo_vut/texture/kwibo_vut_share.png', import.meta.url).href;

/** `done` hears whether the game went out. Native shells tell it on the bus as well, as "share1". */
export function shareGame(title: string, done: (shared: boolean) => void): void {
  if (!fw.isWX) {
    kwibo_vut_Common.toQQPlayShare(result => {
      console.log('------', result);
      done(!!result);
    });
    return;
  }
  const card = kwibo_vut_Common.getShareInfo(LEVEL_CARD);
  host()?.shareAppMessage?.({
    title,
    imageUrl: card?.imageUrl ?? PICTURE,
    query: card ? `share_position=${LEVEL_CARD}&share_id=${card.id}&share_title=${card.title}` : undefined,
    success: () => {
      if (card) kwibo_vut_Common.sendStatistics(5, { position: card.position, id: card.id, title: card.title });
      done(true);
    },
    fail: () => done(false),
  });
}
