/** How the tiles of level select look: cleared, next to play or locked, and what waits behind them. */
import { Label, type Node, Panel } from '../../engine/index.ts';
import looks from '../../resources/kwibo_vut/prefab/looks.json' with { type: 'json' };
import { wobble } from '../anime/wib_rek_AnimeLib.ts';
import { kwibo_vut_Common, LevelMark } from '../kwibo_vut_Common.ts';

type TileState = 'cleared' | 'next' | 'locked' | 'end';

/** The box of each state, and the parts that only some states show. */
const STATES: Record<TileState, { box: Parameters<Panel['set']>[0]; shows: string[] }> = {
  cleared: { box: looks.boxes.white, shows: ['bg', 'star0'] },
  next: { box: looks.boxes.yellow, shows: ['bg', 'select', 'star1'] },
  locked: { box: looks.boxes.grey, shows: ['bg', 'gray', 'image1'] },
  end: { box: { fill: '#00000000', lip: undefined, shadow: false }, shows: ['tip'] },
};
const STATE_PARTS = new Set(Object.values(STATES).flatMap(state => state.shows));

/** In the order of the chapters' titles. */
const CHAPTER_PICS = [
  'noto:hatching-chick',
  'noto:eyes',
  'noto:brain',
  'noto:vibration-mode',
  'noto:automobile',
  'noto:fox',
  'noto:abacus',
  'noto:index-pointing-up',
  'noto:upside-down-face',
  'noto:light-bulb',
  'noto:scroll',
  'noto:monkey',
  'noto:artist-palette',
  'noto:cooking',
  'noto:panda',
  'noto:sun-behind-rain-cloud',
  'noto:coat',
  'noto:luggage',
  'noto:performing-arts',
  'noto:chess-pawn',
  'noto:graduation-cap',
];

/** So many marks fill a chapter's tile. */
const MARKS = 3;
const MARK_ICONS: Partial<Record<LevelMark, string>> = {
  [LevelMark.TITLE]: 'imgIconGuan',
  [LevelMark.ROOM]: 'imgIconRoom',
  [LevelMark.STUDENT]: 'imgIconStudent',
};

export const chapterPic = (chapter: number): string => CHAPTER_PICS[(chapter - 1) % CHAPTER_PICS.length];

/** Tiles follow the first one that is still open. */
export const stateOf = (number: number, open: number): TileState =>
  number < open ? 'cleared' : number === open ? 'next' : 'locked';

/** Texts take the colour that belongs to the box. */
export function dress(tile: Node, state: TileState): void {
  const { box, shows } = STATES[state];
  tile.get(Panel)!.set(box);
  if (box.ink) for (const label of tile.getAll(Label)) label.node.color = box.ink;
  if (state === 'next') wobble(tile.find('star1') ?? tile.need('picture'), 3);
  for (const part of [...tile.all()]) if (STATE_PARTS.has(part.name)) part.active = shows.includes(part.name);
}

/** What waits from one main-line level to another. */
const marksOf = (from: number, to: number) =>
  kwibo_vut_Common.LvTipAllMap.filter(([level]) => level >= from && level <= to);

function showMark(tile: Node, mark: LevelMark): void {
  const icon = MARK_ICONS[mark];
  if (icon) tile.need(icon).active = kwibo_vut_Common.lauchConfig.isGrowthLine === 1;
}

/** A level shows one mark. */
export function markLevel(tile: Node, level: number): void {
  const found = marksOf(level, level).find(([, mark]) => MARK_ICONS[mark]);
  if (found) showMark(tile, found[1]);
}

/** Once a chapter's tile is full, each further level adds its first mark only. */
export function markChapter(tile: Node, from: number, to: number): void {
  let count = 0;
  let done = 0;
  for (const [level, mark] of marksOf(from, to)) {
    if (level === done) continue;
    showMark(tile, mark);
    if (++count >= MARKS) done = level;
  }
}
