/** How a beaten monster leaves: whirling off to the right. */
import { type Action, moveBy, rotateBy, together, vec } from '../../../engine/index.ts';

export const whirlAway: Action = together(moveBy(0.6, vec(500, 0)), rotateBy(0.6, 720));
