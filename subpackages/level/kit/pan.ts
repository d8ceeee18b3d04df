/** A scene wider than the screen: the finger pushes it sideways, and what stands in it can still be tapped. */
import type { Node } from '../../../engine/index.ts';
import { onLift } from './gestures.ts';

interface Panning {
  /** How far the scene can be pushed, as its x. */
  left?: number;
  right?: number;
  /** It can be pushed to the left only. */
  oneWay?: boolean;
  while?: () => boolean;
  /** Hears each push. */
  moved?: () => void;
  lifted?: () => void;
}

/** The scene lies inside the area that hears the finger. */
export function pannable(area: Node, scene: Node, panning: Panning): void {
  const { left = Number.NEGATIVE_INFINITY, right = Number.POSITIVE_INFINITY, oneWay, moved, lifted } = panning;
  const wants = panning.while ?? (() => true);
  area.takesOver = true;
  area.on('touch-move', ({ delta: { x } }) => {
    if (!wants() || (oneWay && x > 0)) return;
    scene.x = Math.min(right, Math.max(left, scene.x + x));
    moved?.();
  });
  const lift = () => wants() && lifted?.();
  onLift(area, lift);
}
