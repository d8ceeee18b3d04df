/**
 * Idle: no button leads here in this edition. A row of a ranking whose players come from elsewhere. Whoever builds such
 * a ranking calls `Init` on each of its rows.
 */
import { Component, label, nodes, part, Sprite } from '../../../engine/index.ts';
import { kwibo_vut_Common } from '../../kwibo_vut_Common.ts';

interface Ranked {
  /** Name. */
  nick: string;
  /** Levels passed. */
  score: number;
  /** The rank as it is shown, and as a number. */
  not: string;
  rankNum: number;
  /** What the player is called in the game. */
  titleStr: string;
  /** Address of the player's picture. */
  url: string;
}

export class kwibo_vut_rank_item extends Component {
  nameLabel = label();
  levelLabel = label();
  numLabel = label();
  titleLabel = label();
  /** Medals of the first three. */
  numImg = nodes(3);
  avatorImg = part(Sprite);

  Init({ nick, score, not, rankNum, titleStr, url }: Ranked): void {
    console.log('item数据', nick, score, rankNum);
    this.nameLabel.text = nick;
    this.levelLabel.text = `闯过${score}关`;
    this.numLabel.text = not;
    this.titleLabel.text = titleStr;
    this.numImg.forEach((medal, i) => {
      medal.active = rankNum === i + 1;
    });
    kwibo_vut_Common.createImage(this.avatorImg, `${url}?aa=1.jpg`);
  }
}
