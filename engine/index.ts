/** The scene graph on which the game stands: everything that does not know a browser. */
export * from './actions.ts';
export * from './button.ts';
export * from './collision.ts';
export * from './component.ts';
export * from './device.ts';
export * from './director.ts';
export * from './events.ts';
export * from './geometry.ts';
export * from './guard.ts';
export * from './layout.ts';
export * from './loop.ts';
export * from './node.ts';
export * from './resources.ts';
export * from './slots.ts';
export * from './template.ts';
export * from './touch.ts';
export * from './view.ts';
export * from './visuals.ts';
export * from './widgets.ts';

import { Collider } from './collision.ts';
import { registerComponents } from './template.ts';
import { Mirror, Paint } from './visuals.ts';
import * as widgets from './widgets.ts';

// What templates can name without any code of their own.
registerComponents({ ...widgets, Collider, Mirror, Paint });
