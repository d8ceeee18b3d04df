/**
 * Idle: no button leads here in this edition. The game's official account: name and id to copy, and a code to save and
 * scan.
 */
import { label, node, part, Sprite } from '../../../engine/index.ts';
import { kwibo_vut_Common } from '../../kwibo_vut_Common.ts';
import { askForAlbum, type HostImage, wechat } from '../../util/wechat.ts';
import { tellClosed } from '../base/openPanel.ts';
import { GamePanel } from '../base/panel.ts';

/** Slot of the account among what the backend recommends. */
const SLOT = 'ssgonghao';
/** Side of the code that is saved, in pixels. */
const SIZE = 500;

export class kwibo_vut_publiceUI extends GamePanel {
  nameLabel = label();
  idLabel = label();
  iconSprite = part(Sprite);
  codeImageSprite = part(Sprite);
  /** Copy and save; only WeChat can do either. */
  buttonsNode = node();
  protected override btnAudio = 'kwibo_vut_click';
  private id = '';
  /** The code once the host has loaded it. */
  private code?: HostImage;

  override onLoad(): void {
    this.buttonsNode.active = !!wechat();
    const account = kwibo_vut_Common.getAdsInfo(SLOT);
    if (!account) return;
    const pairOf = (key: string) => account.title?.match(`(?:^|&)${key}=([^&]*)`)?.[1] ?? '';
    this.id = pairOf('id');
    this.nameLabel.text = pairOf('name');
    this.idLabel.text = `公号id：${this.id}`;
    if (account.icon) kwibo_vut_Common.createImage(this.iconSprite, account.icon);
    kwibo_vut_Common.createImage(this.codeImageSprite, account.image);
    const code = wechat()?.createImage?.();
    if (!code) return;
    code.onload = () => {
      this.code = code;
    };
    code.src = account.image;
  }

  onCopyBtn(): void {
    const wx = wechat();
    if (!wx) return;
    this.playBtnSound();
    if (!this.id) return;
    const copied = () => wx.getClipboardData?.({ success: ({ data }) => console.log('复制成功：', data) });
    wx.setClipboardData?.({ data: this.id, success: copied });
  }

  onSaveImageBtn(): void {
    if (!wechat()) return;
    this.playBtnSound();
    const filePath = this.drawCode();
    if (this.id && filePath) askForAlbum('保存图片授权失败，请点击确定，手动授权。', () => this.saveImage(filePath));
  }

  /** The code as a file of its own. */
  private drawCode(): string | undefined {
    const canvas = this.code && wechat()?.createCanvas?.();
    if (!canvas) return undefined;
    canvas.width = SIZE;
    canvas.height = SIZE;
    canvas.getContext('2d').drawImage(this.code!, 0, 0, SIZE, SIZE);
    return canvas.toTempFilePathSync({ x: 0, y: 0, width: SIZE, height: SIZE, destWidth: SIZE, destHeight: SIZE });
  }

  private saveImage(filePath: string): void {
    const saved = () => kwibo_vut_Common.sceneMgr.showTipsUI('公众号二维码保存成功');
    wechat()?.saveImageToPhotosAlbum?.({ filePath, success: saved, fail: console.log });
  }

  onCloseBtn(): void {
    this.putAway();
    tellClosed(this.node.parent);
  }
}
