/** The leaderboard: fifty players on ten pages, and the player's own place below them. */
import { label, node, nodes, Sprite } from '../../../engine/index.ts';
import { rankPlayers } from '../../common/rankPlayers.ts';
import { kwibo_vut_Common } from '../../kwibo_vut_Common.ts';
import { GamePanel } from '../base/panel.ts';
import { showWhere } from '../base/shown.ts';

const ROWS = 5;

export class kwibo_vut_Rank extends GamePanel {
  /** The rows of a page. */
  itemNode = nodes(ROWS);
  /** The player's own level. */
  selfLevel = label();
  lastBtn = node();
  nextBtn = node();
  protected override btnAudio = 'kwibo_vut_click';
  private readonly players = rankPlayers();
  /** Counted from 0. */
  private page = 0;

  override onLoad(): void {
    this.turnTo(0);
  }

  override onEnable(): void {
    super.onEnable();
    this.selfLevel.text = `第${kwibo_vut_Common.getMaxPassedLevelInNormalMode()}关`;
  }

  private turnTo(page: number): void {
    const pages = Math.ceil(this.players.length / ROWS);
    if (page < 0 || page >= pages) return;
    this.page = page;
    for (let i = 0; i < ROWS; i++) this.showPlayer(i, page * ROWS + i);
    showWhere([this.lastBtn, page > 0], [this.nextBtn, page < pages - 1]);
  }

  private showPlayer(row: number, place: number): void {
    const item = this.itemNode[row];
    const player = this.players[place];
    // The first three have a medal in place of their number.
    for (const medal of [1, 2, 3]) item.need(`image${medal}`).active = medal === place + 1;
    item.need('num').text = place < 3 ? '' : `${place + 1}`;
    item.need('sp').get(Sprite)!.pic = player.head;
    item.need('name').text = player.name;
    item.need('level').text = `第${player.level}关`;
  }

  onLastBtn(): void {
    this.playBtnSound();
    this.turnTo(this.page - 1);
  }

  onNextBtn(): void {
    this.playBtnSound();
    this.turnTo(this.page + 1);
  }

  onCloseBtn(): void {
    this.putAway();
  }
}
