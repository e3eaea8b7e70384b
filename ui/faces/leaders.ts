import { frames, standing } from '../blocks';
import type { Package } from '../blocks';

/** Soldiers who lead expeditions, by their ids. They look down the screen to either side. */
const LEADERS = { 201_099: 'siege', 202_097: 'archers' } as const;
const SIDES = { dir2: 1, dir6: 0 } as const;

export const packages: Record<string, Package> = Object.assign(
  {},
  ...Object.entries(LEADERS).map(([id, kind]): Record<string, Package> => {
    const items = (item: string, make: (side: 0 | 1) => Package[string]): Package =>
      Object.fromEntries(Object.entries(SIDES).map(([way, side]) => [`${item}_${way}`, make(side)]));
    const clip = (first: number, last: number) => (side: number) =>
      frames(`soldier-${kind}-10`, `${kind}_10_${side}_`, 90, [first, last]);
    return {
      [`soldier_${id}_idle`]: items('com_idle', (side) => standing(`soldier_${id}_idle/${kind}_10_${side}_0`, 1100, 1.02)),
      [`soldier_${id}_move`]: items('ani_move', clip(1, 6)),
      [`soldier_${id}_attack`]: items('ani_attack', clip(7, 11)),
    };
  }),
);
