/** Draws with the graphics card: everything that lies on a few sheets goes to it in one call. */
import {
  type Clip,
  type Drawn,
  narrowed,
  type Painter,
  type Part,
  type Place,
  type Sheet,
  type SheetKind,
} from './painter.ts';

/** Sheets that one call can draw from. Each makes the work on every dot longer, so there is a program for each number. */
const SHEETS = 4;
/** Of these, the numbers from which the first scenes draw; their programs are built while the scenes are on their way. */
const AT_ONCE = [3, 4];
/** Drawings that one call can draw, and floats that hold the attributes of each. */
const MOST = 2048;
const FLOATS = 16;
const MIPMAPS = 3;
/** Below this share of its area a picture is drawn from its mipmaps. */
const SMALL = 0.52;

/** One line of a shader for each sheet. */
const eachSheet = (sheets: number, line: (i: number) => string) =>
  Array.from({ length: sheets }, (_, i) => line(i)).join('\n  ');

/** Every drawing is a grid of nine fields, most of which are empty unless its borders keep their size. */
const vertexShader = (sheets: number) => `#version 300 es
uniform vec3 frame;
uniform sampler2D sheets[${sheets}];
layout(location = 0) in vec4 sides;
layout(location = 1) in vec2 corner;
layout(location = 2) in vec4 cut;
layout(location = 3) in vec4 edges;
layout(location = 4) in vec4 rims;
layout(location = 5) in vec4 tint;
layout(location = 6) in float sheet;
out vec2 at;
flat out vec4 ownCut, ownTint;
flat out int ownSheet;
vec2 crossing(vec4 borders) {
  vec4 across = vec4(0, borders.x, 1.0 - borders.z, 1);
  vec4 down = vec4(0, borders.y, 1.0 - borders.w, 1);
  return vec2(across[gl_VertexID & 3], down[gl_VertexID >> 2]);
}
void main() {
  ownTint = tint;
  ownSheet = int(sheet);
  ivec2 size = ivec2(1);
  ${eachSheet(sheets, i => `if (ownSheet == ${i}) size = textureSize(sheets[${i}], 0);`)}
  vec2 dots = vec2(size);
  at = mix(cut.xy, cut.zw, crossing(rims)) / dots;
  // Half a dot inside, nothing of a neighbour on the sheet is seen.
  ownCut = vec4(cut.xy + 0.5, cut.zw - 0.5) / vec4(dots, dots);
  vec2 box = crossing(edges);
  vec2 place = corner + sides.xy * box.x + sides.zw * box.y;
  gl_Position = vec4(place.x * frame.x - 1.0, (1.0 - place.y * frame.y) * frame.z, 0, 1);
}`;

const fragmentShader = (sheets: number) => `#version 300 es
precision highp float;
precision highp int;
uniform sampler2D sheets[${sheets}];
in vec2 at;
flat in vec4 ownCut, ownTint;
flat in int ownSheet;
out vec4 colour;
void main() {
  vec2 place = clamp(at, ownCut.xy, ownCut.zw);
  ${eachSheet(sheets, i => `${i ? 'else ' : ''}${i < sheets - 1 ? `if (ownSheet == ${i}) ` : ''}colour = texture(sheets[${i}], place);`)}
  colour *= ownTint;
}`;

const MASK_VERTEX_SHADER = `#version 300 es
uniform vec3 frame;
out vec2 at;
void main() {
  at = vec2(gl_VertexID & 1, gl_VertexID >> 1);
  gl_Position = vec4(at.x * 2.0 - 1.0, (1.0 - at.y * 2.0) * frame.z, 0, 1);
}`;

const MASK_FRAGMENT_SHADER = `#version 300 es
precision mediump float;
uniform sampler2D drawing, shape;
uniform float inverted;
in vec2 at;
out vec4 colour;
void main() {
  colour = texture(drawing, at) * abs(inverted - texture(shape, at).a);
}`;

class CardSheet implements Sheet {
  readonly texture: WebGLTexture;
  puts = 0;
  /** How many drawings the mipmaps show, and whether one that they lack is about to be drawn. */
  mipmapped = 0;
  stale = false;

  constructor(
    private readonly card: CardPainter,
    readonly width: number,
    readonly height: number,
    readonly kind: SheetKind | 'layer',
  ) {
    const { gl } = card;
    this.texture = gl.createTexture();
    card.hold(this);
    const levels = kind === 'picture' ? 1 + Math.min(MIPMAPS, Math.floor(Math.log2(Math.max(width, height)))) : 1;
    gl.texStorage2D(gl.TEXTURE_2D, levels, gl.RGBA8, width, height);
    const edge = kind === 'tile' ? gl.REPEAT : gl.CLAMP_TO_EDGE;
    gl.texParameteri(gl.TEXTURE_2D, gl.TEXTURE_WRAP_S, edge);
    gl.texParameteri(gl.TEXTURE_2D, gl.TEXTURE_WRAP_T, edge);
    gl.texParameteri(gl.TEXTURE_2D, gl.TEXTURE_MAG_FILTER, gl.LINEAR);
    // Between two sizes the larger one is sharper than a mixture.
    gl.texParameteri(gl.TEXTURE_2D, gl.TEXTURE_MIN_FILTER, levels > 1 ? gl.LINEAR_MIPMAP_NEAREST : gl.LINEAR);
  }

  put(drawn: Drawn, x: number, y: number): void {
    const { gl } = this.card;
    this.card.hold(this);
    gl.texSubImage2D(gl.TEXTURE_2D, 0, x, y, gl.RGBA, gl.UNSIGNED_BYTE, drawn);
    this.puts++;
  }

  clear(x: number, y: number, width: number, height: number): void {
    this.card.wipe(this, x, y, width, height);
  }

  free(): void {
    this.card.forget(this);
    this.card.gl.deleteTexture(this.texture);
  }
}

export class CardPainter implements Painter {
  readonly gl: WebGL2RenderingContext;
  /** Hears once that the card does not take a shader, and so cannot draw the game. */
  onRefused: () => void = () => {};
  private isRefused = false;
  private readonly floats = new Float32Array(MOST * FLOATS);
  private readonly words = new Uint32Array(this.floats.buffer);
  private readonly halves = new Uint16Array(this.floats.buffer);
  private count = 0;
  private used: CardSheet[] = [];
  /** What the card has at hand, by place. */
  private held: (CardSheet | undefined)[] = [];
  private target?: CardSheet;
  private clipped?: Clip;
  private layers: CardSheet[] = [];
  /** By the number of sheets that they draw from. */
  private programs: { program: WebGLProgram; frame: WebGLUniformLocation }[] = [];
  private maskProgram?: WebGLProgram;
  /** What the card has begun to build ahead, by the same number. */
  private begun: WebGLProgram[] = [];
  /** Widths and heights of the target in one dot, and which way is up. */
  private scale: [number, number, number] = [1, 1, 1];
  private framebuffer!: WebGLFramebuffer;

  static open(smooth: boolean): CardPainter | undefined {
    const canvas = document.createElement('canvas');
    const gl = canvas.getContext('webgl2', { antialias: smooth, depth: false });
    return gl ? new CardPainter(canvas, gl) : undefined;
  }

  private constructor(
    readonly canvas: HTMLCanvasElement,
    gl: WebGL2RenderingContext,
  ) {
    this.gl = gl;
    this.setUp();
  }

  /** Also after the card has lost everything. */
  setUp(): void {
    const { gl } = this;
    this.isRefused = false;
    this.held = [];
    this.used = [];
    this.layers = [];
    this.count = 0;
    this.programs = [];
    this.maskProgram = undefined;
    this.begun = [];
    for (const sheets of AT_ONCE) this.begun[sheets] = this.begin(vertexShader(sheets), fragmentShader(sheets));
    this.framebuffer = gl.createFramebuffer();
    gl.bindBuffer(gl.ARRAY_BUFFER, gl.createBuffer());
    gl.bufferData(gl.ARRAY_BUFFER, this.floats.byteLength, gl.DYNAMIC_DRAW);
    const corners = [0, 1, 4, 4, 1, 5];
    const fields = [0, 1, 2, 4, 5, 6, 8, 9, 10].flatMap(field => corners.map(corner => field + corner));
    gl.bindBuffer(gl.ELEMENT_ARRAY_BUFFER, gl.createBuffer());
    gl.bufferData(gl.ELEMENT_ARRAY_BUFFER, Uint8Array.from(fields), gl.STATIC_DRAW);
    let at = 0;
    const tell = (place: number, size: number, kind: number, bytes: number) => {
      gl.enableVertexAttribArray(place);
      gl.vertexAttribPointer(place, size, kind, kind !== gl.FLOAT, FLOATS * 4, at);
      gl.vertexAttribDivisor(place, 1);
      at += bytes;
    };
    tell(0, 4, gl.FLOAT, 16);
    tell(1, 2, gl.FLOAT, 8);
    tell(2, 4, gl.FLOAT, 16);
    tell(3, 4, gl.UNSIGNED_SHORT, 8);
    tell(4, 4, gl.UNSIGNED_SHORT, 8);
    tell(5, 4, gl.UNSIGNED_BYTE, 4);
    tell(6, 1, gl.FLOAT, 4);
    gl.enable(gl.BLEND);
    gl.blendFunc(gl.ONE, gl.ONE_MINUS_SRC_ALPHA);
    gl.clearColor(0, 0, 0, 0);
    gl.pixelStorei(gl.UNPACK_PREMULTIPLY_ALPHA_WEBGL, true);
    // All corners of a drawing carry the same flat values; some cards are quicker when they may take the first.
    const flat = gl.getExtension('WEBGL_provoking_vertex');
    flat?.provokingVertexWEBGL(flat.FIRST_VERTEX_CONVENTION_WEBGL);
  }

  sheet(width: number, height: number, kind: SheetKind): Sheet {
    return new CardSheet(this, width, height, kind);
  }

  resize(width: number, height: number): void {
    this.canvas.width = width;
    this.canvas.height = height;
    for (const layer of this.layers.splice(0)) layer.free();
  }

  frame(draw: () => void): void {
    if (this.isRefused) return;
    this.aim(undefined);
    draw();
    this.flush();
  }

  draw(part: Part, place: Place, alpha: number): void {
    const opacity = alpha * part.alpha;
    if (opacity <= 0) return;
    const { cut, x, y, width, height, tint, edges } = part;
    const sheet = cut.sheet as CardSheet;
    let number = this.used.indexOf(sheet);
    if (this.count === MOST || (number < 0 && this.used.length === SHEETS)) {
      this.flush();
      number = -1;
    }
    if (number < 0) number = this.used.push(sheet) - 1;
    const { floats, halves } = this;
    const { a, b, c, d } = place;
    if (sheet.kind === 'picture' && cut.order > sheet.mipmapped) {
      const [across, down] = [cut.width / width, cut.height / height];
      const shrinks = a * a + b * b < SMALL * across * across || c * c + d * d < SMALL * down * down;
      if (shrinks || edges) sheet.stale = true;
    }
    const at = this.count++ * FLOATS;
    floats[at] = a * width;
    floats[at + 1] = b * width;
    floats[at + 2] = c * height;
    floats[at + 3] = d * height;
    floats[at + 4] = a * x + c * y + place.x;
    floats[at + 5] = b * x + d * y + place.y;
    floats[at + 6] = cut.x;
    floats[at + 7] = cut.y;
    floats[at + 8] = cut.x + cut.width;
    floats[at + 9] = cut.y + cut.height;
    if (edges) halves.set(edges, (at + 10) * 2);
    else halves.fill(0, (at + 10) * 2, (at + 14) * 2);
    const red = (tint >> 16) * opacity;
    const green = ((tint >> 8) & 255) * opacity;
    const blue = (tint & 255) * opacity;
    this.words[at + 14] = (Math.round(opacity * 255) << 24) | (blue << 16) | (green << 8) | red;
    floats[at + 15] = number;
  }

  clip(left: number, top: number, right: number, bottom: number, draw: () => void): void {
    const before = this.clipped;
    const whole = { left: 0, top: 0, right: this.canvas.width, bottom: this.canvas.height };
    this.flush();
    this.clipped = narrowed(before ?? whole, left, top, right, bottom);
    this.look();
    draw();
    this.flush();
    this.clipped = before;
    this.look();
  }

  mask(draw: () => void, shape: () => void, inverted: boolean): void {
    const layers = [this.layer(draw), this.layer(shape)];
    const { gl } = this;
    this.maskProgram ??= this.finished(this.begin(MASK_VERTEX_SHADER, MASK_FRAGMENT_SHADER));
    const input = (name: string) => gl.getUniformLocation(this.maskProgram!, name);
    gl.useProgram(this.maskProgram);
    gl.uniform1i(input('shape'), 1);
    gl.uniform3f(input('frame'), 0, 0, this.target ? -1 : 1);
    gl.uniform1f(input('inverted'), inverted ? 1 : 0);
    layers.forEach((layer, i) => void this.hold(layer, i));
    gl.drawArrays(gl.TRIANGLE_STRIP, 0, 4);
    this.layers.push(...layers);
  }

  /** Draws on a sheet of its own, as large as the screen. */
  private layer(draw: () => void): CardSheet {
    this.flush();
    const { width, height } = this.canvas;
    const layer = this.layers.pop() ?? new CardSheet(this, width, height, 'layer');
    const before = this.target;
    this.aim(layer);
    draw();
    this.flush();
    this.aim(before, false);
    return layer;
  }

  /** From here on everything is drawn on the screen, or on a layer. */
  private aim(target: CardSheet | undefined, afresh = true): void {
    const { gl } = this;
    this.target = target;
    // What is drawn on must not be at hand as a sheet as well: the card would refuse to draw.
    this.held.forEach((sheet, place) => {
      if (!sheet || sheet !== target) return;
      gl.activeTexture(gl.TEXTURE0 + place);
      gl.bindTexture(gl.TEXTURE_2D, null);
      this.held[place] = undefined;
    });
    gl.bindFramebuffer(gl.FRAMEBUFFER, target ? this.framebuffer : null);
    if (target) gl.framebufferTexture2D(gl.FRAMEBUFFER, gl.COLOR_ATTACHMENT0, gl.TEXTURE_2D, target.texture, 0);
    const { width, height } = this.canvas;
    gl.viewport(0, 0, width, height);
    // Sheets have their first row on top, the screen at its bottom.
    this.scale = [2 / width, 2 / height, target ? -1 : 1];
    this.look();
    if (afresh) gl.clear(gl.COLOR_BUFFER_BIT);
  }

  private look(): void {
    const { gl, clipped, target, canvas } = this;
    if (!clipped) {
      gl.disable(gl.SCISSOR_TEST);
      return;
    }
    const { left, top, right, bottom } = clipped;
    gl.enable(gl.SCISSOR_TEST);
    gl.scissor(left, target ? top : canvas.height - bottom, right - left, bottom - top);
  }

  private flush(): void {
    if (!this.count) return;
    const { gl, used } = this;
    used.forEach((sheet, i) => {
      if (sheet.stale) {
        this.hold(sheet, i);
        gl.generateMipmap(gl.TEXTURE_2D);
        sheet.stale = false;
        sheet.mipmapped = sheet.puts;
      } else if (this.held[i] !== sheet) this.hold(sheet, i);
    });
    this.programs[used.length] ??= this.programFor(used.length);
    const { program, frame } = this.programs[used.length];
    gl.useProgram(program);
    gl.uniform3f(frame, ...this.scale);
    gl.bufferSubData(gl.ARRAY_BUFFER, 0, this.floats, 0, this.count * FLOATS);
    gl.drawElementsInstanced(gl.TRIANGLES, 54, gl.UNSIGNED_BYTE, 0, this.count);
    this.count = 0;
    this.used = [];
  }

  /** Gives the card a sheet to work with; those that are only filled have a place beside the others. */
  hold(sheet: CardSheet, place = SHEETS): void {
    const { gl } = this;
    gl.activeTexture(gl.TEXTURE0 + place);
    if (this.held[place] !== sheet) gl.bindTexture(gl.TEXTURE_2D, sheet.texture);
    this.held[place] = sheet;
  }

  forget(sheet: CardSheet): void {
    this.held = this.held.map(held => (held === sheet ? undefined : held));
  }

  wipe(sheet: CardSheet, x: number, y: number, width: number, height: number): void {
    const { gl, target } = this;
    const frame = gl.createFramebuffer();
    gl.bindFramebuffer(gl.FRAMEBUFFER, frame);
    gl.framebufferTexture2D(gl.FRAMEBUFFER, gl.COLOR_ATTACHMENT0, gl.TEXTURE_2D, sheet.texture, 0);
    gl.enable(gl.SCISSOR_TEST);
    gl.scissor(x, y, width, height);
    gl.clear(gl.COLOR_BUFFER_BIT);
    gl.deleteFramebuffer(frame);
    gl.bindFramebuffer(gl.FRAMEBUFFER, target ? this.framebuffer : null);
    this.look();
  }

  private programFor(sheets: number): { program: WebGLProgram; frame: WebGLUniformLocation } {
    const { gl } = this;
    const program = this.finished(this.begun[sheets] ?? this.begin(vertexShader(sheets), fragmentShader(sheets)));
    gl.useProgram(program);
    gl.uniform1iv(
      gl.getUniformLocation(program, 'sheets'),
      Array.from({ length: sheets }, (_, i) => i),
    );
    return { program, frame: gl.getUniformLocation(program, 'frame')! };
  }

  /** Lets the card build a program; asking it anything about that waits for the end. */
  private begin(vertexCode: string, fragmentCode: string): WebGLProgram {
    const { gl } = this;
    const program = gl.createProgram();
    for (const [kind, code] of [
      [gl.VERTEX_SHADER, vertexCode],
      [gl.FRAGMENT_SHADER, fragmentCode],
    ] as const) {
      const shader = gl.createShader(kind)!;
      gl.shaderSource(shader, code);
      gl.compileShader(shader);
      gl.attachShader(program, shader);
    }
    gl.linkProgram(program);
    return program;
  }

  private finished(program: WebGLProgram): WebGLProgram {
    const { gl } = this;
    if (gl.getProgramParameter(program, gl.LINK_STATUS) || gl.isContextLost()) return program;
    this.isRefused = true;
    this.onRefused();
    throw new Error(`the graphics card refuses: ${gl.getProgramInfoLog(program)}`);
  }
}
