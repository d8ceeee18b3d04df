/** Points, boxes and the transforms that place a node on the screen. Units are design units, y points up. */

/** A point or a distance. Never changed in place: every operation gives a new one. */
export class Vec {
  constructor(
    readonly x = 0,
    readonly y = 0,
  ) {}

  plus(x: number | Vec, y = 0): Vec {
    return x instanceof Vec ? new Vec(this.x + x.x, this.y + x.y) : new Vec(this.x + x, this.y + y);
  }

  minus(other: Vec): Vec {
    return new Vec(this.x - other.x, this.y - other.y);
  }

  times(factor: number): Vec {
    return new Vec(this.x * factor, this.y * factor);
  }

  get length(): number {
    return Math.hypot(this.x, this.y);
  }

  distance(other: Vec): number {
    return Math.hypot(this.x - other.x, this.y - other.y);
  }

  /** Clockwise angle in degrees, from straight up (0) over right (90) to 360. */
  get heading(): number {
    return ((Math.atan2(this.x, this.y) * 180) / Math.PI + 360) % 360;
  }
}

export const vec = (x = 0, y = 0): Vec => new Vec(x, y);

/** An upright box, told by its edges. */
export class Box {
  constructor(
    readonly left: number,
    readonly bottom: number,
    readonly right: number,
    readonly top: number,
  ) {}

  static around(points: Vec[]): Box {
    const xs = points.map(p => p.x);
    const ys = points.map(p => p.y);
    return new Box(Math.min(...xs), Math.min(...ys), Math.max(...xs), Math.max(...ys));
  }

  get width(): number {
    return this.right - this.left;
  }

  get height(): number {
    return this.top - this.bottom;
  }

  get center(): Vec {
    return new Vec((this.left + this.right) / 2, (this.bottom + this.top) / 2);
  }

  /** Points on the edge are inside. */
  contains(p: Vec): boolean {
    return p.x >= this.left && p.x <= this.right && p.y >= this.bottom && p.y <= this.top;
  }

  /** Boxes that merely touch count as meeting. */
  meets(other: Box): boolean {
    return this.left <= other.right && other.left <= this.right && this.bottom <= other.top && other.bottom <= this.top;
  }

  /** True only when the boxes share some area. */
  overlaps(other: Box): boolean {
    return this.left < other.right && other.left < this.right && this.bottom < other.top && other.bottom < this.top;
  }

  join(other: Box): Box {
    return new Box(
      Math.min(this.left, other.left),
      Math.min(this.bottom, other.bottom),
      Math.max(this.right, other.right),
      Math.max(this.top, other.top),
    );
  }
}

/** Maps a point of one space into another: x' = a·x + c·y + tx, y' = b·x + d·y + ty. */
export class Transform {
  constructor(
    readonly a = 1,
    readonly b = 0,
    readonly c = 0,
    readonly d = 1,
    readonly tx = 0,
    readonly ty = 0,
  ) {}

  /** Scale first, then turn clockwise by degrees, then move. */
  static of(x: number, y: number, degrees: number, scaleX: number, scaleY: number): Transform {
    const angle = (-degrees * Math.PI) / 180;
    const cos = degrees ? Math.cos(angle) : 1;
    const sin = degrees ? Math.sin(angle) : 0;
    return new Transform(cos * scaleX, sin * scaleX, -sin * scaleY, cos * scaleY, x, y);
  }

  apply(p: Vec): Vec {
    return new Vec(this.a * p.x + this.c * p.y + this.tx, this.b * p.x + this.d * p.y + this.ty);
  }

  /** This transform after the given inner one. */
  after(inner: Transform): Transform {
    return new Transform(
      this.a * inner.a + this.c * inner.b,
      this.b * inner.a + this.d * inner.b,
      this.a * inner.c + this.c * inner.d,
      this.b * inner.c + this.d * inner.d,
      this.a * inner.tx + this.c * inner.ty + this.tx,
      this.b * inner.tx + this.d * inner.ty + this.ty,
    );
  }

  /** The way back. A space squeezed to nothing has none; it then gives points far outside everything. */
  inverse(): Transform {
    const det = this.a * this.d - this.b * this.c;
    if (Math.abs(det) < 1e-12) return new Transform(0, 0, 0, 0, Number.MAX_SAFE_INTEGER, Number.MAX_SAFE_INTEGER);
    const a = this.d / det;
    const b = -this.b / det;
    const c = -this.c / det;
    const d = this.a / det;
    return new Transform(a, b, c, d, -(a * this.tx + c * this.ty), -(b * this.tx + d * this.ty));
  }
}
