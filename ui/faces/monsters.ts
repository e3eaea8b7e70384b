import { frames, standing } from '../blocks';
import type { Package } from '../blocks';

/** Monsters that fight like soldiers, by the ids that `faceId` names there. They only look at those who come to them. */
const MONSTERS = {
  203_001: 'golem',
  203_002: 'dragon',
  203_101: 'wolf',
  203_201: 'brute',
  203_301: 'witch',
  204_201: 'behemoth',
  204_301: 'luckyLion',
  204_401: 'ghost',
  204_501: 'guardian',
  204_701: 'worldBoss',
} as const;

export const packages: Record<string, Package> = Object.assign(
  {},
  ...Object.entries(MONSTERS).map(([id, kind]): Record<string, Package> => {
    const clip = (...only: [first: number, last: number]) => frames(`monster-${kind}`, `${kind}_1_`, 90, only);
    return {
      [`soldier_${id}_idle`]: { com_idle_dir2: standing(`soldier_${id}_idle/${kind}_1_0`, 1300, 1.025) },
      [`soldier_${id}_move`]: { ani_move_dir2: clip(1, 6) },
      [`soldier_${id}_attack`]: { ani_attack_dir2: clip(7, 11) },
    };
  }),
);
