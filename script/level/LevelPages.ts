/** Lists of tiles in pages that follow the finger and settle on one of them. A page is built when it comes near. */
import { Component, ease, moveTo, type Node, nodes, parts, place, ScrollView, vec, view } from '../../engine/index.ts';

const PAGE_WIDTH = 750;
/** Seconds in which a list comes to rest on a page, and until it sets out for the player's own. */
const SETTLE = 0.2;
const SET_OUT = 0.1;
/** A list that rests so little beside a page stays there, in units. */
const CLOSE = 10;
const DOT_GAP = 50;
/** Tiles so near the middle are clear, and those so far from it have faded away, in units. */
const CLEAR = 250;
const GONE = 480;

interface List {
  tiles: number;
  tile(index: number): Node;
  /** Where the tiles of a page stand, from the middle of its left edge. */
  places: [x: number, y: number][];
  /** The player's own page. */
  page: number;
}

export class LevelPages extends Component {
  /** The chapters, and the levels of one chapter or of a theme mode. */
  scrollViewNode = parts(ScrollView, 2);
  scrollViewContentNode = nodes(2);
  /** One for each page, in a row. */
  pointNode = nodes(15);

  /** Which of the two lists is shown. */
  type = 0;
  pageCount = 0;
  currentPageIndex = 0;
  private list?: List;
  private readonly built = new Set<number>();
  /** Tiles on the page or beside it are still missing. */
  private isGrowing = false;
  /** Where the list stood when the player began to drag it. */
  private startOffset?: number;

  get content(): Node {
    return this.scrollViewContentNode[this.type];
  }

  /** Shows the first page, and moves on to the player's own. */
  showList(type: number, list: List): void {
    this.type = type;
    this.scrollViewNode.forEach(({ node }, i) => {
      node.active = i === type;
    });
    this.list = list;
    this.built.clear();
    this.startOffset = undefined;
    this.content.stopAll();
    this.content.destroyChildren();
    this.content.x = 0;
    this.pageCount = Math.ceil(list.tiles / list.places.length);
    this.content.width = PAGE_WIDTH * this.pageCount;
    this.setPointNode();
    this.markPage(0);
    // What lies between rushes past unseen.
    const own = this.within(list.page);
    for (const page of [0, own - 1, own]) this.build(page);
    this.scrollEvent();
    this.scheduleOnce(this.setOut, SET_OUT);
  }

  private readonly setOut = (): void => this.scrollToPage(this.within(this.list!.page));

  private within(page: number): number {
    return Math.max(0, Math.min(page, this.pageCount - 1));
  }

  // ---- building

  /** Builds what is missing on a page, or the first so many tiles of it; tells whether there were any. */
  private build(page: number, most = Number.POSITIVE_INFINITY): boolean {
    const { tiles, tile, places } = this.list!;
    const missing = places
      .map(([x, y], slot) => ({ index: page * places.length + slot, at: vec(page * PAGE_WIDTH + x, y) }))
      .filter(({ index }) => index >= 0 && index < tiles && !this.built.has(index))
      .slice(0, most);
    for (const { index, at } of missing) {
      this.built.add(index);
      const made = tile(index);
      made.position = at;
      this.content.add(made);
    }
    return missing.length > 0;
  }

  /** The neighbours of a page come one tile at a time, so that no frame is late. */
  override update(_dt: number): void {
    const page = this.currentPageIndex;
    if (this.isGrowing) this.isGrowing = this.build(page, 1) || this.build(page + 1, 1) || this.build(page - 1, 1);
    this.fadeSides();
  }

  /** A frame that is wider than a page would show parts of the next one. */
  private fadeSides(): void {
    const isWide = view.width > PAGE_WIDTH;
    for (const tile of this.content.children) {
      const aside = Math.abs(tile.x + this.content.x - PAGE_WIDTH / 2);
      tile.opacity = isWide ? (255 * (GONE - aside)) / (GONE - CLEAR) : 255;
      tile.active = tile.opacity > 0;
    }
  }

  // ---- paging

  /** Shows as many dots as there are pages; a single page needs none. */
  setPointNode(): void {
    const { pageCount } = this;
    const isEven = pageCount % 2 === 0;
    const middle = Math.ceil(pageCount / 2);
    this.pointNode.forEach((dot, e) => {
      dot.active = pageCount > 1 && e < pageCount;
      dot.x = DOT_GAP * (e - middle + 1) - (isEven ? 40 : 0);
    });
    // An even number stands a little to the left in its row.
    this.pointNode[0].parent!.x = isEven ? 15 : 0;
  }

  scrollToPage(page: number): void {
    this.markPage(page);
    const there = vec(-PAGE_WIDTH * page, this.content.y);
    this.content.run(moveTo(SETTLE, there, ease.sineOut), place(there));
  }

  private markPage(page: number): void {
    this.currentPageIndex = page;
    this.isGrowing = true;
    this.pointNode.forEach((dot, e) => {
      dot.need('black').active = e !== page;
    });
  }

  /** Hears how the player drags the list that is shown. */
  scrollEvent(): void {
    const scrollView = this.scrollViewNode[this.type];
    scrollView.onScrolling = by => {
      if (this.startOffset !== undefined) return;
      this.startOffset = this.content.x - by.x;
      // A finger may catch a list that is still on its way to a page.
      this.content.stopAll();
    };
    scrollView.onScrollEnded = () => this.scrollToTarget();
  }

  /** However far the list was dragged, it moves on by one page. */
  scrollToTarget(): void {
    const { x } = this.content;
    const way = x - (this.startOffset ?? x);
    this.startOffset = undefined;
    if (Math.ceil(Math.abs(x)) % PAGE_WIDTH <= CLOSE) this.markPage(this.within(Math.round(-x / PAGE_WIDTH)));
    else this.scrollToPage(this.within(this.currentPageIndex - Math.sign(way)));
  }
}
