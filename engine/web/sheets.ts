/** Finds room for drawings on shared sheets, in rows of about the same height. */
import type { Cut, Drawn, Painter, Sheet, SheetKind } from './painter.ts';

/** Width and height of a shared sheet, in dots. */
const SIZE = 2048;
/** Larger drawings, in dots, get a sheet of their own. */
const ALONE = 600_000;
/** Pictures stand so far apart, and on places that halve evenly, so that they do not run together when shown small. */
const GAP = 8;
/** A row takes drawings that leave at most this share of it empty. */
const LOW = 0.3;

interface Row {
  y: number;
  height: number;
  /** From left to right. */
  taken: { x: number; width: number }[];
}

/** A sheet with many drawings. */
export class Shared {
  /** One below the other, without gaps. */
  private rows: Row[] = [];

  constructor(readonly sheet: Sheet) {}

  get isEmpty(): boolean {
    return !this.rows.length;
  }

  place(width: number, height: number): { x: number; y: number } | undefined {
    const fits = (row: Row) => row.height >= height && (!row.taken.length || row.height * (1 - LOW) <= height);
    for (const row of this.rows.filter(fits).sort((a, b) => a.height - b.height)) {
      let x = 0;
      const next = row.taken.findIndex(each => {
        if (each.x - x >= width) return true;
        x = each.x + each.width;
        return false;
      });
      if (next < 0 && x + width > SIZE) continue;
      if (!row.taken.length && row.height > height) this.split(row, height);
      row.taken.splice(next < 0 ? row.taken.length : next, 0, { x, width });
      return { x, y: row.y };
    }
    const last = this.rows.at(-1);
    const y = last ? last.y + last.height : 0;
    if (y + height > SIZE) return undefined;
    this.rows.push({ y, height, taken: [{ x: 0, width }] });
    return { x: 0, y };
  }

  leave({ x, y }: { x: number; y: number }): void {
    const row = this.rows.find(each => each.y === y);
    if (!row) return;
    row.taken = row.taken.filter(each => each.x !== x);
    if (row.taken.length) return;
    const i = this.rows.indexOf(row);
    for (const [upper, lower] of [
      [row, this.rows[i + 1]],
      [this.rows[i - 1], row],
    ]) {
      if (!upper || !lower || upper.taken.length || lower.taken.length) continue;
      upper.height += lower.height;
      this.rows.splice(this.rows.indexOf(lower), 1);
    }
    if (!this.rows.at(-1)!.taken.length) this.rows.pop();
  }

  private split(row: Row, height: number): void {
    const rest = { y: row.y + height, height: row.height - height, taken: [] };
    this.rows.splice(this.rows.indexOf(row) + 1, 0, rest);
    row.height = height;
  }
}

class Sheets {
  painter!: Painter;
  private shared: { kind: SheetKind; page: Shared }[] = [];

  /** Puts a drawing where there is room for it. */
  add(drawn: Drawn, kind: SheetKind = 'plain'): Cut {
    const { width, height } = drawn;
    if (kind === 'tile' || width * height > ALONE || Math.max(width, height) > SIZE - GAP) {
      const sheet = this.painter.sheet(width, height, kind);
      sheet.put(drawn, 0, 0);
      return { sheet, x: 0, y: 0, width, height, order: sheet.puts };
    }
    const room = (size: number) => (kind === 'picture' ? Math.ceil(size / GAP + 1) * GAP : size);
    const [wide, high] = [room(width), room(height)];
    for (const { page } of this.shared.filter(each => each.kind === kind)) {
      const place = page.place(wide, high);
      if (place) return this.lay(drawn, page, place);
    }
    const page = new Shared(this.painter.sheet(SIZE, SIZE, kind));
    this.shared.push({ kind, page });
    return this.lay(drawn, page, page.place(wide, high)!);
  }

  /** Gives the room of a drawing to others. */
  free(cut: Cut): void {
    const found = this.shared.find(({ page }) => page.sheet === cut.sheet);
    if (!found) {
      cut.sheet.free();
      return;
    }
    found.page.leave(cut);
    const others = this.shared.filter(each => each !== found);
    if (found.page.isEmpty && others.some(each => each.kind === found.kind)) {
      found.page.sheet.free();
      this.shared = others;
      // The gaps between pictures stay clear.
    } else if (found.kind === 'picture') cut.sheet.clear(cut.x, cut.y, cut.width, cut.height);
  }

  /** The graphics card has lost all of them. */
  forget(): void {
    this.shared = [];
  }

  private lay(drawn: Drawn, { sheet }: Shared, { x, y }: { x: number; y: number }): Cut {
    const { width, height } = drawn;
    sheet.put(drawn, x, y);
    return { sheet, x, y, width, height, order: sheet.puts };
  }
}

export const sheets = new Sheets();
