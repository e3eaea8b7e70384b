/*
 * Shows an icon with a gold glow behind it that pops up, climbs and fades. Both get their moves
 * from `rising`, so they stay together throughout `t0`.
 */
import { column, loader, row, skin, view } from './blocks';
import type { Move } from './blocks';

/**
 * The fade begins at 650 and takes 250, so it ends at 900 together with the climb. Change one of
 * these times and the other has to follow.
 */
const rising = <N extends string>(of: N): Move<N>[] => [
  { of, ms: 220, scale: [0.2, 1], ease: 'backOut' },
  { of, ms: 900, y: [0, -34], ease: 'quadOut' },
  { of, at: 650, ms: 250, alpha: [1, 0], ease: 'quadIn' },
];

export default {
  /** Tells what a skill has done to an army, above its head. */
  com_effect_skill_tip: view(
    { moves: { t0: [...rising('光'), ...rising('icon_skill_tip')] } },
    column({ width: 0, height: 0 }, [
      row({ width: 0, height: 0, along: 'center', across: 'center', pin: { left: 0, top: -130 } }, [
        skin('光', 'light.glow', { width: 110, height: 110, color: 'gold', pin: {}, pivot: [0.5, 0.5] }),
        loader('icon_skill_tip', 56, { pin: {} }),
      ]),
    ]),
  ),
};
