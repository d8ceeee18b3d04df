/** Turns the short JSON pages that people write into nodes with components, and says what does not fit together. */
import { buttonOf, TouchBlocker } from './button.ts';
import type { Component, ComponentClass } from './component.ts';
import { vec } from './geometry.ts';
import { fault } from './guard.ts';
import { type Align, type Arrange, settle } from './layout.ts';
import { Node } from './node.ts';
import { Slot } from './slots.ts';
import { type Fill, Label, Mask, type Outline, Panel, Sprite } from './visuals.ts';

export interface NodeSpec {
  name?: string;
  /** Picture: "noto:red-apple", or "car" for a drawing of our own. */
  pic?: string;
  /** Text; on a node with a picture or box it is centred over it. */
  text?: string;
  /** A rounded box: the name of a look, or its settings. */
  box?: string | Record<string, unknown>;
  /** Small picture beside or above the text of a box. */
  icon?: string;
  /** Place relative to the parent's middle, right and up. */
  at?: [number, number];
  size?: number | [number, number];
  scale?: number | [number, number];
  angle?: number;
  opacity?: number;
  color?: string;
  /** Drawing order among siblings; 0 when left out. */
  z?: number;
  anchor?: [number, number];
  hidden?: boolean;
  shadow?: boolean;
  slice?: [number, number, number, number];
  /** Repeats the picture at its own size over the whole node. */
  tiles?: boolean;
  fill?: Fill;
  font?: number;
  wrap?: number;
  lineHeight?: number;
  textAlign?: 'left' | 'center' | 'right';
  outline?: Outline;
  /** The text shrinks into the node's size. */
  fit?: boolean;
  /**
   * What a tap does: an answer code (handed to onBtn), a handler's name, or a handler with its text.
   * `true` takes the touch and does nothing.
   */
  tap?: number | string | [string, string | number] | true;
  /** Keeps touches from what lies beneath. */
  blocks?: boolean;
  /** Shows the children only inside the node. */
  mask?: true | Record<string, unknown>;
  align?: Align;
  arrange?: Arrange;
  /** Components by name, with their settings. */
  with?: Record<string, Record<string, unknown>>;
  /** A piece that many templates share; what is written beside it wins. */
  use?: string;
  /** Changes to nodes of the used piece, by their names. */
  set?: Record<string, NodeSpec>;
  nodes?: NodeSpec[];
}

/** Something that a thing on the stage does: it speaks, changes its look, moves. */
export interface Act {
  /** Words in a speech bubble. */
  say?: string;
  /** Where the bubble stands, seen from the speaker; else it finds its place over the head. */
  side?: 'left' | 'right' | 'below';
  pic?: string;
  text?: string;
  color?: string;
  hidden?: boolean;
  opacity?: number;
  /** Way that it goes, right and up. */
  by?: [number, number];
  angle?: number;
  /** Compared with the size that it has. */
  scale?: number;
  do?: 'hop' | 'shake' | 'swell' | 'nod' | 'spin';
  /** A clip. */
  sound?: string;
  /** It brings what is listed for "tried": for baits that are no wrong answer. */
  clue?: true;
  /** Seconds until it begins, and that it takes. */
  after?: number;
  seconds?: number;
}

/** What things do, by their names; a list is done one after another. */
export type Acts = Record<string, Act | Act[]>;

export interface Template extends NodeSpec {
  /** The component on the root whose fields are bound. */
  component?: string;
  /** The class on which a level stands that has no code of its own; its component bears the level's name all the same. */
  frame?: string;
  /**
   * How the stage answers: to "right", to any "wrong" answer, to the refusal of one thing, or of one thing on another, once
   * somebody has "tried" in vain, and while the phone is "posed" as asked.
   */
  acts?: Record<string, Acts>;
  fields?: Record<string, unknown>;
  /** Templates that are loaded together with this one, by path. */
  needs?: string[];
  // What every level says about itself.
  question?: string;
  hint?: string;
  answer?: string;
  praise?: string;
  /** Where the question stands, when not in its usual place. */
  questionAt?: [number, number];
  /** Where the right mark and a single wrong mark show, when not on the answer or in the middle. */
  rightAt?: [number, number];
  wrongAt?: [number, number];
  /** How a player fails and solves it, unless by `chance` it is solved sooner; kept out of the shipped game. */
  play?: { wrong?: string[]; right: string[]; chance?: boolean };
}

/** What does not fit: file, node and remedy in one line. */
type Complaint = (message: string) => void;

const classes = new Map<string, ComponentClass>();
const pieces = new Map<string, NodeSpec>();
let boxLooks: Record<string, Record<string, unknown>> = {};

/** Components are known to templates by the names under which their modules export them. */
export function registerComponents(exported: Record<string, unknown>): void {
  for (const [name, kind] of Object.entries(exported))
    if (typeof kind === 'function') classes.set(name, kind as ComponentClass);
}

export const componentClass = (name: string): ComponentClass | undefined => classes.get(name);

export function registerPieces(found: Record<string, NodeSpec>): void {
  for (const [name, spec] of Object.entries(found)) pieces.set(name, spec);
}

export function registerLooks(looks: { boxes: Record<string, Record<string, unknown>> }): void {
  boxLooks = looks.boxes;
}

/** The colour in which texts are written unless a template says otherwise. */
const INK = '#5b3a1a';

/**
 * Builds the nodes of a template. Nothing runs until they are added to something that is active.
 * Without `complain`, faults are reported and the rest is built all the same.
 */
export function instantiate(template: Template, path = template.name ?? '', complain?: Complaint): Node {
  const tell: Complaint = complain ?? (message => fault(new Error(message), 'template'));
  const file = path.split('/').pop() ?? path;
  const building = new Building(template, message => tell(`${file}.json: ${message}`));
  return building.build(file);
}

/** A node without a name is called after its picture, unless that would make it one of the frame's marks. */
function nameOf(picture = ''): string {
  const name = picture.split(':').pop()!;
  return name === 'right' || name === 'wrong' ? '' : name;
}

/** One number stands for both directions. */
const pair = (given: number | [number, number]): [number, number] =>
  typeof given === 'number' ? [given, given] : given;

const kindOf = (value: unknown): string => (Array.isArray(value) ? 'list' : typeof value);

class Building {
  /** Components with the settings that the template gives them, bound when the whole tree stands. */
  private readonly made: { component: Component; name: string; settings: Record<string, unknown> }[] = [];
  private readonly taps: { node: Node; tap: NonNullable<NodeSpec['tap']> }[] = [];

  constructor(
    private readonly template: Template,
    private readonly complain: Complaint,
  ) {}

  build(file: string): Node {
    const { frame, component = frame && file, fields = {} } = this.template;
    if (frame) this.stand(component!, frame);
    const root = this.node(this.template, 0, file);
    if (component) this.attach(root, component, fields);
    settle(root);
    // Taps first: what a frame makes for a field may depend on where the answers are.
    for (const { node, tap } of this.taps) this.wire(node, tap);
    for (const { component: c, name, settings } of this.made) this.bind(root, c, name, settings);
    return root;
  }

  /** Makes the component of a level that only sets values. */
  private stand(name: string, frame: string): void {
    const kind = classes.get(frame);
    if (!kind) this.complain(`there is no frame "${frame}"; those that templates can name stand in frames.ts`);
    else if (!classes.has(name)) classes.set(name, { [name]: class extends kind {} }[name]);
  }

  private node(given: NodeSpec, depth: number, name?: string): Node {
    const spec = given.use ? this.withPiece(given) : given;
    const node = new Node(spec.name ?? name ?? nameOf(spec.pic));
    node.setSize(...pair(spec.size ?? 0));
    this.look(node, spec, depth === 1);
    if (spec.at) node.position = vec(...spec.at);
    if (spec.scale !== undefined) [node.scaleX, node.scaleY] = pair(spec.scale);
    if (spec.angle) node.angle = spec.angle;
    if (spec.opacity !== undefined) node.opacity = spec.opacity;
    if (spec.z) node.zOrder = spec.z;
    if (spec.anchor) node.setAnchor(...spec.anchor);
    if (spec.hidden) node.active = false;
    node.align = spec.align;
    node.arrange = spec.arrange && { ...spec.arrange };
    if (spec.blocks) node.addComponent(TouchBlocker);
    if (spec.tap !== undefined) this.taps.push({ node, tap: spec.tap });
    for (const child of spec.nodes ?? []) node.add(this.node(child, depth + 1));
    for (const [kind, settings] of Object.entries(spec.with ?? {})) this.attach(node, kind, settings);
    return node;
  }

  private withPiece(given: NodeSpec): NodeSpec {
    const { use, set = {}, ...own } = given;
    const piece = pieces.get(use!);
    if (!piece) {
      this.complain(`node "${own.name ?? ''}" uses the piece "${use}", which is not in prefab/piece`);
      return own;
    }
    const unused = new Set(Object.keys(set));
    const change = (spec: NodeSpec): NodeSpec => {
      const name = spec.name ?? '';
      unused.delete(name);
      const merged = { ...spec, ...set[name] };
      return { ...merged, nodes: [...(spec.nodes ?? []).map(change), ...(set[name]?.nodes ?? [])] };
    };
    const base = change(piece.use ? this.withPiece(piece) : piece);
    for (const name of unused) this.complain(`"set" names "${name}", which the piece "${use}" does not have`);
    return {
      ...base,
      ...own,
      name: own.name ?? piece.name ?? use,
      nodes: [...(base.nodes ?? []), ...(own.nodes ?? [])],
    };
  }

  /** Pictures that lie loose on a level's page have a soft shadow, unless they say otherwise. */
  private look(node: Node, spec: NodeSpec, loose: boolean): void {
    if (spec.box) {
      const look = typeof spec.box === 'string' ? boxLooks[spec.box] : spec.box;
      if (look) node.addComponent(Panel, p => p.set(look));
      else this.complain(`node "${node.name}": there is no box look "${spec.box}" in looks.json`);
    }
    if (spec.pic) {
      node.addComponent(Sprite, s => {
        s.pic = spec.pic!;
        const { slice, tiles = false } = spec;
        const lies = loose && this.template.question !== undefined && !slice && !tiles && !spec.box;
        s.set({ slice, tiles, shadow: spec.shadow ?? lies });
        if (spec.fill) s.fill = spec.fill;
      });
    }
    if (spec.mask) {
      node.clips = true;
      node.addComponent(Mask, m => spec.mask !== true && m.set(spec.mask!));
    }
    const over = spec.box || spec.pic;
    if (spec.text !== undefined) this.write(node, spec, !!over);
    else if (spec.icon) this.icon(node, spec.icon, Math.min(node.width, node.height) * 0.68);
    if (spec.color && (spec.pic || !spec.box)) node.color = spec.color;
  }

  private write(node: Node, spec: NodeSpec, over: boolean): void {
    const holder = over ? node.add(new Node('label')) : node;
    holder.color = spec.color && !spec.pic ? spec.color : (node.get(Panel)?.ink ?? INK);
    const besides = spec.icon ? this.iconBesides(node, spec.icon) : undefined;
    const label = holder.addComponent(Label, l => {
      l.fit = !over && !!spec.fit;
      l.font = spec.font ?? besides?.font ?? 46;
      l.set({ align: spec.textAlign ?? 'center', lineHeight: spec.lineHeight ?? 1.25, outline: spec.outline });
      if (spec.wrap) l.wrap = spec.wrap;
      if (over && node.width) {
        const within = (size: number, margin: number) => size - 2 * Math.min(margin, size * 0.08);
        const [width, height] = besides?.room ?? [within(node.width, 24), Math.max(within(node.height, 12), 1)];
        holder.setSize(width, height);
        l.fit = true;
      }
      l.text = spec.text!;
    });
    besides?.place(label);
  }

  private icon(node: Node, pic: string, size: number): Node {
    const icon = node.add(new Node('icon'));
    icon.setSize(size, size);
    icon.addComponent(Sprite, s => {
      s.pic = pic;
    });
    return icon;
  }

  /** A picture beside the text of a wide box, or above the text of a tall one; gives the room that is left for the text. */
  private iconBesides(node: Node, pic: string) {
    const { width, height } = node;
    if (width <= height * 1.4) {
      this.icon(node, pic, height * 0.5).y = height * 0.14;
      const place = (label: Label) => {
        label.node.y = -height * 0.29;
      };
      return { font: Math.round(height * 0.27), room: [width - 10, height * 0.3], place };
    }
    const gap = 14;
    const size = height * 0.58;
    const icon = this.icon(node, pic, size);
    const room = [width - size - gap - 40, height * 0.8];
    const place = (label: Label) => {
      const wide = Math.min(room[0], Math.max(...label.lines.map(l => l.length)) * label.font);
      icon.x = -(wide + gap) / 2;
      label.node.x = (size + gap) / 2;
    };
    return { room, place };
  }

  private attach(node: Node, name: string, settings: Record<string, unknown>): void {
    const kind = classes.get(name);
    if (!kind) {
      this.complain(
        `node "${node.name}": there is no component "${name}"; check its spelling, and that script/components.ts or its level exports it`,
      );
      return;
    }
    this.made.push({ component: node.addComponent(kind), name, settings });
  }

  private bind(root: Node, component: Component, kind: string, settings: Record<string, unknown>): void {
    const target = component as unknown as Record<string, unknown>;
    for (const [field, given] of Object.entries(settings)) {
      if (!(field in component)) this.complain(`${kind} has no field "${field}"; remove it or declare it in the class`);
      else if (!(target[field] instanceof Slot)) {
        const wanted = kindOf(target[field]);
        if (wanted !== 'undefined' && wanted !== kindOf(given))
          this.complain(`${kind}.${field}: ${JSON.stringify(given)} is no ${wanted}`);
        target[field] = given;
      }
    }
    // What a frame makes by itself may depend on the fields that the template fills, so it comes last.
    const open = Object.entries(component).filter((e): e is [string, Slot] => e[1] instanceof Slot);
    for (const [field, slot] of open.sort((a, b) => Number(!!a[1].options.make) - Number(!!b[1].options.make)))
      target[field] = this.fill(root, component, kind, field, slot, settings[field]);
  }

  private fill(root: Node, component: Component, kind: string, field: string, slot: Slot, given: unknown): unknown {
    const own = component.node;
    const seek = (name: string) => (own.name === name ? own : (own.find(name) ?? root.find(name)));
    const short = field.replace(/^m_/, '').replace(/(Node|Label|Btn)$/, '');
    const { make, optional, what } = slot.options;
    const wrong = (message: string) => {
      this.complain(`${kind}.${field}: ${message}`);
      return slot.count === 'one' ? undefined : [];
    };
    const take = (node: Node | undefined, name: string) => {
      const taken = node && slot.take(node);
      if (!taken) wrong(node ? `node "${name}" has not ${what}` : `there is no node "${name}"`);
      return taken || undefined;
    };

    if (slot.count === 'one') {
      if (given !== undefined) return take(seek(String(given)), String(given));
      const found = seek(field) ?? seek(short);
      if (found) return take(found, found.name);
      if (make) return make({ root, template: this.template, component, field });
      const names = short === field ? `"${field}"` : `"${field}" or "${short}"`;
      return optional ? undefined : wrong(`name a node ${names}, or set it under "fields"`);
    }

    const wanted = slot.count;
    if (given !== undefined && !Array.isArray(given)) return wrong(`${JSON.stringify(given)} is no list`);
    let names = given?.map(String);
    if (!names) {
      for (const stem of [field, short]) {
        const first = seek(`${stem}0`) ? 0 : 1;
        names = [];
        while (seek(`${stem}${first + names.length}`)) names.push(`${stem}${first + names.length}`);
        if (names.length) break;
      }
    }
    if (!names?.length) {
      if (make) return make({ root, template: this.template, component, field });
      if (optional) return [];
      return wrong(`name nodes "${short}1", "${short}2", …, or list them under "fields"`);
    }
    if (typeof wanted === 'number' && names.length !== wanted)
      wrong(`${wanted} nodes are wanted, the template gives ${names.length} (${names.join(', ')})`);
    return names.map(name => take(seek(name), name)).filter(n => n !== undefined);
  }

  private wire(node: Node, tap: NonNullable<NodeSpec['tap']>): void {
    const button = buttonOf(node);
    if (tap === true) return;
    const isCode = typeof tap === 'number' || (typeof tap === 'string' && /^\d+$/.test(tap));
    const [handler, data] = isCode ? ['onBtn', String(tap)] : [tap].flat().map(String);
    for (let holder: Node | undefined = node; holder; holder = holder.parent) {
      const component = holder.components.find(c => c !== button && handler in c);
      if (component) {
        button.handlers.push({ component, handler, data });
        return;
      }
    }
    // The check has told whoever made it; a player has no use for it.
    if (!import.meta.env?.PROD)
      this.complain(`node "${node.name}" is bound to "${handler}", which no component above it has`);
  }
}
