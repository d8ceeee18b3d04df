/** Turns a touch that ends over its node into clicks for the handlers that a template names. */
import { Component } from './component.ts';
import { vec } from './geometry.ts';
import { guard } from './guard.ts';
import type { Node } from './node.ts';
import type { TouchEvent } from './touch.ts';

interface ClickHandler {
  component?: Component;
  /** Name of the component's operation; one that does not exist does nothing. */
  handler: string;
  /** Text handed to the handler, such as an answer code. */
  data?: string;
}

/** A finger that leaves a button after this way has pulled at it, in units. */
const PULL = 40;
/** How far it leans after the finger at most, before it springs back. */
const LEAN = 14;

export class Button extends Component {
  readonly takesTouches = true;
  handlers: ClickHandler[] = [];
  /** Off: the button still takes the touch, but does not click. */
  interactable = true;
  /** Sinks while it is pressed. */
  sinks = true;

  /** @internal Handlers that a level has put on the node have run by now. */
  hear(event: TouchEvent): void {
    event.stop();
    this.node.pressed =
      this.sinks && this.interactable && (event.kind === 'touch-start' || event.kind === 'touch-move');
    const pull = event.location.minus(event.startLocation);
    this.node.lean = this.node.yields ? vec() : pull.times(LEAN / Math.max(PULL, pull.length));
    this.node.changed();
    if (event.isTaken) return;
    if (event.kind === 'touch-end' && this.interactable) this.click(event);
    if (event.kind === 'touch-cancel' && this.interactable && pull.length > PULL) this.pulledAt();
  }

  /** Someone tried to drag what can only be tapped. Whoever hears its taps may have an answer to that. */
  private pulledAt(): void {
    for (const { component } of this.handlers) {
      const answer = (component as { pulledAt?: (thing: Node) => void } | undefined)?.pulledAt;
      if (!answer || component?.isGone) continue;
      guard(() => answer.call(component, this.node), `pulledAt of "${this.node.name}"`);
      return;
    }
  }

  click(event?: TouchEvent): void {
    const told = event ?? ({ target: this.node, currentTarget: this.node } as unknown as TouchEvent);
    told.target = this.node;
    for (const { component, handler, data } of [...this.handlers]) {
      const operation = (component as unknown as Record<string, unknown> | undefined)?.[handler];
      if (typeof operation === 'function' && !component?.isGone)
        guard(() => operation.call(component, told, data), `${handler}(${data ?? ''}) of "${this.node.name}"`);
    }
  }

  override onDisable(): void {
    this.node.pressed = false;
  }
}

/** Stops touches from reaching what lies beneath: the veil behind a panel. */
export class TouchBlocker extends Component {
  readonly takesTouches = true;
}

/** The button of a node, made when there is none. */
export function buttonOf(node: Node): Button {
  return node.get(Button) ?? node.addComponent(Button);
}
