import { frames, standing } from '../blocks';
import type { Atlas, Package, Picture } from '../blocks';

/** Of the pictures in which they walk and fight. */
const WALK = [1, 6] as const;
const ATTACK = [7, 11] as const;

/** As each side of a battle sees them. In the city they look like those of the other side. */
const SIDES = { dir2: 'other', dir6: 'own' };

/** Craft hover where others stand. */
const KINDS = [
  { kind: 'infantry', ids: 200_000, breath: [1100, 1.03] },
  { kind: 'machines', ids: 201_000, breath: [160, 1.012] },
  { kind: 'air', ids: 202_000, breath: undefined },
] as const;
const LEVELS = Array.from({ length: 15 }, (_, i) => i + 1);

/** Each action is loaded when it is first seen: most soldiers only stand in the city. */
function soldier({ kind, ids, breath }: (typeof KINDS)[number], level: number): Record<string, Package> {
  const name = `soldier_${ids + level}` as const;
  const fromBothSides = (item: string, make: (pictures: string) => Package[string]): Package =>
    Object.fromEntries(Object.entries(SIDES).map(([way, side]) => [`${item}_${way}`, make(`${kind}_${level}_${side}_`)]));
  const clip = (only: readonly [number, number]) => (pictures: string) =>
    frames(`soldier-${kind}-${level}` as Atlas, pictures, 90, only);
  const move = fromBothSides('ani_move', clip(WALK));
  const attack = { [`${name}_attack`]: fromBothSides('ani_attack', clip(ATTACK)) };
  const pictures = `${kind}_${level}_large_`;
  if (!breath) {
    const hover = frames(`soldier-${kind}-${level}-large` as Atlas, pictures, 135);
    return { [name]: move, ...attack, [`${name}_present`]: { ani_present_dir2: hover } };
  }
  const stand = (picture: Picture) => standing(picture, breath[0], breath[1]);
  return {
    [`${name}_idle`]: fromBothSides('com_idle', (side) => stand(`${name}_idle/${side}0`)),
    [`${name}_move`]: move,
    ...attack,
    [`${name}_present`]: { com_present_dir2: stand(`${name}_present/${pictures}0`) },
  };
}

export const packages: Record<string, Package> = Object.assign(
  {},
  ...KINDS.flatMap((kind) => LEVELS.map((level) => soldier(kind, level))),
);
