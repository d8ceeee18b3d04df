/** Phones grant sound, sensors and the keyboard only inside a tap. Work that needs one waits here for the next. */

const TAPS = ['pointerdown', 'pointerup', 'touchend', 'click', 'keydown'] as const;

/** Calls the work within every tap until it says that it has what it wanted. */
export function duringTaps(work: () => boolean): void {
  const hear = () => {
    // A finger that comes down may still become a scroll, so most browsers wait until it is lifted.
    if (navigator.userActivation?.isActive === false || !work()) return;
    for (const tap of TAPS) removeEventListener(tap, hear, true);
  };
  for (const tap of TAPS) addEventListener(tap, hear, true);
}
