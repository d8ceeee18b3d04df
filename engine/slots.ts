/** Fields that a template fills. One declaration in the class gives the type, the binding and the check. */
import type { Component, ComponentClass } from './component.ts';
import type { Node } from './node.ts';
import type { Template } from './template.ts';
import { Label } from './visuals.ts';

/** What a field without an entry in the template is made from. */
export interface Making {
  root: Node;
  template: Template;
  component: Component;
  field: string;
}

export class Slot {
  constructor(
    /** How many are wanted: one, a given number, or any number from one on. */
    readonly count: 'one' | 'some' | number,
    /** Turns the node that was found into the field's value; gives nothing when the node does not fit. */
    readonly take: (node: Node) => unknown = n => n,
    readonly options: { optional?: boolean; make?: (making: Making) => unknown; what?: string } = {},
  ) {}
}

const slot = <T>(...args: ConstructorParameters<typeof Slot>): T => new Slot(...args) as unknown as T;

/** One node: `handNode = node()` takes the node named "handNode" or "hand" unless the template says otherwise. */
export const node = (): Node => slot('one');

/** Several: `numNode = nodes(7)` takes "num1" to "num7" (or "num0" to "num6") unless the template lists others. */
export const nodes = (count?: number): Node[] => slot(count ?? 'some');

export const maybeNode = (): Node | undefined => slot('one', n => n, { optional: true });
export const maybeNodes = (): Node[] => slot('some', n => n, { optional: true });

const labelOf = (n: Node) => n.get(Label) ?? n.getAll(Label)[0];
export const label = (): Label => slot('one', labelOf, { what: 'a text' });
export const labels = (count?: number): Label[] => slot(count ?? 'some', labelOf, { what: 'a text' });

/** A component on the node that is found. */
export const part = <T extends Component>(kind: ComponentClass<T>): T =>
  slot('one', n => n.get(kind), { what: `the component ${kind.name}` });
export const parts = <T extends Component>(kind: ComponentClass<T>, count?: number): T[] =>
  slot(count ?? 'some', n => n.get(kind), { what: `the component ${kind.name}` });

/** Taken from the template when it names one, made by the frame otherwise. */
export const madeNode = <T extends Node | undefined>(make: (making: Making) => T): T => slot('one', n => n, { make });
export const madeNodes = (make: (making: Making) => Node[]): Node[] => slot('some', n => n, { make });

/** Read from the template itself. */
export const written = <T>(read: (template: Template) => T): T => slot('one', n => n, { make: m => read(m.template) });
