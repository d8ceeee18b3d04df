/** What only WeChat does for the game: cards for friends and groups, the clipboard, and the phone's album. */
import { fw } from '../../packages/fw-rek/FrameWork/fw_rek_framework/fw_rek_Framework.ts';
import type { ShareInfo } from '../common/Backend.ts';
import { kwibo_vut_Common } from '../kwibo_vut_Common.ts';
import { host, type MiniGameHost } from './host.ts';
import { wxShare } from './wxShare.ts';

/** Which of the share cards that the backend hands out is for groups. */
const GROUP_CARD = 4;
const ALBUM = 'scope.writePhotosAlbum';

interface Ends<Result = unknown> {
  success?(result: Result): void;
  fail?(error: unknown): void;
}
type Settings = { authSetting: Record<string, boolean | undefined> };

/** A picture as the host loads it, to be drawn on its canvas. */
export interface HostImage {
  src: string;
  onload?: () => void;
}

interface HostCanvas {
  width: number;
  height: number;
  getContext(kind: '2d'): { drawImage(image: HostImage, x: number, y: number, width: number, height: number): void };
  toTempFilePathSync(part: Record<'x' | 'y' | 'width' | 'height' | 'destWidth' | 'destHeight', number>): string;
}

interface WeChat extends MiniGameHost {
  setClipboardData?(text: { data: string } & Ends): void;
  getClipboardData?(ends: Ends<{ data: string }>): void;
  getSetting?(ends: Ends<Settings>): void;
  openSetting?(ends: Ends<Settings>): void;
  authorize?(wanted: { scope: string } & Ends): void;
  showModal?(question: { title: string; content: string } & Ends<{ confirm: boolean }>): void;
  saveImageToPhotosAlbum?(picture: { filePath: string } & Ends): void;
  downloadFile?(file: { url: string } & Ends<{ tempFilePath: string }>): void;
  createCanvas?(): HostCanvas;
  createImage?(): HostImage;
}

export const wechat = (): WeChat | undefined => (fw.isWX ? host() : undefined);

export const groupCard = (): ShareInfo | null => kwibo_vut_Common.getShareInfo(GROUP_CARD);

/** Shares one of the backend's cards; `query` stands before what tells the card. */
export function shareCard({ position, id, title, imageUrl }: ShareInfo, done: (shared: boolean) => void, query = '') {
  const card = `share_position=${GROUP_CARD}&share_id=${id}&share_title=${title}`;
  const shared = () => {
    kwibo_vut_Common.sendStatistics(5, { position, id, title });
    done(true);
  };
  wxShare.shareWithShareTicket(title, imageUrl, query + card, shared, () => done(false));
}

/** Goes on once pictures may be saved: asks for it, and after a refusal shows the way to the host's settings. */
export function askForAlbum(explanation: string, allowed: () => void): void {
  const wx = wechat();
  const refused = () => {
    console.log('授权失败');
    wx?.showModal?.({
      title: '提示',
      content: explanation,
      success: ({ confirm }) => confirm && wx.openSetting?.({ success: goOn, fail: console.log }),
    });
  };
  const goOn = ({ authSetting }: Settings) => {
    if (authSetting[ALBUM]) allowed();
  };
  wx?.getSetting?.({
    success: settings => {
      if (settings.authSetting[ALBUM]) allowed();
      else wx.authorize?.({ scope: ALBUM, success: allowed, fail: refused });
    },
  });
}
