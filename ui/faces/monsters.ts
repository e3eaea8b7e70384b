import { frames, standing } from '../blocks';
import type { Package } from '../blocks';

/** Monsters that fight like soldiers, by the ids that `faceId` names there. They only look at those who come to them. */
const MONSTERS = {
  203_001: 'golem',
  203_002: 'dragon',
  204_101: 'wolf',
  204_201: 'brute',
  204_301: 'witch',
  203_201: 'behemoth',
  203_301: 'luckyLion',
  203_401: 'ghost',
  203_501: 'guardian',
  203_701: 'worldBoss',
} as const;

const monsters = Object.entries(MONSTERS).map(([id, kind]): Record<string, Package> => {
  const clip = (...only: [first: number, last: number]) => frames(`monster-${kind}`, `${kind}_1_`, 90, only);
  return {
    [`soldier_${id}_idle`]: { com_idle_dir2: standing(`soldier_${id}_idle/${kind}_1_0`, 1300, 1.025) },
    [`soldier_${id}_move`]: { ani_move_dir2: clip(1, 6) },
    [`soldier_${id}_attack`]: { ani_attack_dir2: clip(7, 11) },
  };
});

export const packages: Record<string, Package> = Object.assign({}, ...monsters);

// Dragons also attack cities
const fromBehind = (...only: [first: number, last: number]) => frames('monster-dragonBehind', 'dragon_3_', 90, only);
Object.assign(packages['soldier_203002_move']!, { ani_move_dir6: fromBehind(1, 6) });
Object.assign(packages['soldier_203002_attack']!, { ani_attack_dir6: fromBehind(7, 11) });
