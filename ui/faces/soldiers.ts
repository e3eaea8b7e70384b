import { frames, standing } from '../blocks';
import type { Atlas, Package } from '../blocks';

/** Of the pictures in which they walk and fight. */
const WALK = [1, 6] as const;
const ATTACK = [7, 11] as const;

/** As each side of a battle sees them. In the city they look like those of the other side. */
const SIDES = { dir2: 'other', dir6: 'own' };

const LEVELS = Array.from({ length: 15 }, (_, i) => i + 1);

const KINDS = [
  { kind: 'infantry', ids: 200_000, breath: [1100, 1.03] },
  { kind: 'machines', ids: 201_000, breath: [160, 1.012] },
  // Craft hover where others stand
  { kind: 'air', ids: 202_000, breath: undefined },
] as const;

/** Each action is loaded when it is first seen: most soldiers only stand in the city. */
function soldier({ kind, ids, breath }: (typeof KINDS)[number], level: number): [name: string, items: Package][] {
  const name = `soldier_${ids + level}` as const;
  const each = (action: string, make: (pictures: string) => Package[string]): [string, Package] => [
    `${name}_${action}`,
    Object.fromEntries(
      Object.entries(SIDES).map(([direction, side]) => [
        `${action === 'idle' && breath ? 'com' : 'ani'}_${action}_${direction}`,
        make(`${kind}_${level}_${side}_`),
      ]),
    ),
  ];
  const clip = (only: readonly [number, number]) => (pictures: string) =>
    frames(`soldier-${kind}-${level}` as Atlas, pictures, 90, only);
  return [
    each('idle', breath ? (pictures) => standing(`${name}_idle/${pictures}0`, breath[0], breath[1]) : clip(WALK)),
    each('move', clip(WALK)),
    each('attack', clip(ATTACK)),
  ];
}

export const packages = Object.fromEntries(KINDS.flatMap((kind) => LEVELS.flatMap((level) => soldier(kind, level))));
