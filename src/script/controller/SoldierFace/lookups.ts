import type { SoldierActionType } from '../../view/faces/soldierLook';

export type Action = keyof typeof SoldierActionType;

/** Soldiers look to the lower left or to the upper right. */
export type Direction = typeof LOWER_LEFT | typeof UPPER_RIGHT;
export const LOWER_LEFT = 2;
export const UPPER_RIGHT = 6;

type Look = readonly [action: Action, direction: Direction];

/** What comes closest to an action that a soldier has no pictures of. */
const CLOSEST: Record<Action, readonly Action[]> = {
  idle: ['move'],
  move: ['idle'],
  attack: ['move', 'idle'],
  present: ['idle', 'move'],
};

const both = (direction: Direction): Direction[] => [direction, direction === LOWER_LEFT ? UPPER_RIGHT : LOWER_LEFT];

/**
 * Where the pictures of an action may be, the best place first: a package, and what to look for in it. Of the packages
 * `soldier`, `soldier_idle`, `soldier_move` and `soldier_attack` each soldier has those that his pictures fill.
 */
export function lookups(
  soldier: string,
  action: Action,
  direction: Direction,
  has: (name: string) => boolean,
): [name: string, looks: readonly Look[]][] {
  const exactly: Look[] = [[action, direction]];
  const turned = both(direction).map((each): Look => [action, each]);
  const likeIt = [...turned, ...CLOSEST[action].map((each): Look => [each, direction])];
  const anything = [...turned, ...CLOSEST[action].flatMap((each) => both(direction).map((way): Look => [each, way]))];

  const [own, idle] = [`${soldier}_${action}`, `${soldier}_idle`];
  if (has(own))
    return has(soldier)
      ? [
          [own, exactly],
          [soldier, exactly],
          [own, anything],
        ]
      : [[own, anything]];
  if (!has(idle)) return [[soldier, anything]];
  if (!has(soldier)) return [[idle, anything]];
  return [
    [soldier, turned],
    [idle, likeIt],
    [soldier, anything],
    [idle, anything],
  ];
}
