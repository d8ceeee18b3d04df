/** A solved level lives on in a photo and plays its ending there. A crown hangs on its corner. */
import { Component, Mirror, node, vec } from '../../engine/index.ts';
import { wib_rek_AnimeLib } from '../anime/wib_rek_AnimeLib.ts';
import { kwibo_vut_Common } from '../kwibo_vut_Common.ts';
import type { quimbel_game } from '../quimbel_game.ts';

/** Size at which a level fits into the photo on its side. */
const SIDEWAYS = 0.78;
/** Seconds after which the photo is turned anew, if the last word has turned. */
const TURN = 0.3;
/** Taps on the crown that find its egg. */
const CROWN = { egg: '3', taps: 2 };

export class Photo extends Component {
  /** Holds the level, turned as the phone was when it was solved. */
  turned = node();
  stage = node();
  /** Jumps into the picture of a level that was skipped. */
  leaper = node();
  imgCrown = node();
  private touchImgCrownCount = 0;

  private get game(): quimbel_game {
    return kwibo_vut_Common.gameScene as quimbel_game;
  }

  override onLoad(): void {
    this.stage.addComponent(Mirror, mirror => {
      mirror.of = this.game.levelNode;
    });
    this.imgCrown.on('touch-start', () => this.touchCrown());
  }

  override onEnable(): void {
    // Neither the question nor the tick is shown, nor buttons that nobody can press there.
    for (const name of ['title', 'right', 'okBtn', 'clearBtn']) {
      const part = this.game.levelNode.find(name);
      if (part) part.opacity = 0;
    }
    this.turnPhoto();
    this.schedule(this.turnPhoto, TURN);
    this.leaper.active = this.game.isSkipped;
    this.touchImgCrownCount = 0;
  }

  /** Words on the stage are written for whoever holds the phone upside down, or on its side. */
  private readonly turnPhoto = (): void => {
    const said = [...this.game.levelNode.all()].findLast(node => node.name === 'words' && node.isActiveInTree);
    const angle = said ? said.pointToWorld(vec(0, 1)).minus(said.pointToWorld(vec())).heading : 0;
    const turns = Math.round(angle / 90);
    this.turned.angle = -90 * turns;
    this.turned.scale = turns % 2 ? SIDEWAYS : 1;
  };

  private touchCrown(): void {
    wib_rek_AnimeLib.shake(this.imgCrown, 0.05, 8);
    if (++this.touchImgCrownCount < CROWN.taps) return;
    this.touchImgCrownCount = 0;
    kwibo_vut_Common.getEasterEggById(CROWN.egg);
  }
}
