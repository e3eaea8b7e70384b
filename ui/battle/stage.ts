import { column, shaking, tapArea, view } from '../blocks';
import type { Piece } from '../blocks';

/** The first place of the attackers, and the ways from it to the next one in its row and to the row behind. */
interface Ranks {
  readonly rows: 3 | 6 | 9;
  readonly first: readonly [x: number, y: number];
  readonly next: readonly [x: number, y: number];
  readonly behind?: readonly [x: number, y: number];
}

/** Free between what lies over the field at its upper and lower end. */
const MIDDLE = { x: 320, y: 595 };

const RANKS: readonly Ranks[] = [
  // One or two stand near the middle, too. Beside each is room for whoever strikes at him
  { rows: 3, first: [388, 692], next: [-112, 64] },
  { rows: 6, first: [154, 732], next: [186, 12], behind: [-40, 152] },
  { rows: 9, first: [210, 686], next: [160, 8], behind: [-50, 124] },
];

const place = (name: string, x: number, y: number): Piece => tapArea(name, { width: 0, height: 0, pin: { left: x, top: y } });

/** Code reads three places of each side, and reckons the others. The defenders stand as if in a mirror, but from left to right too. */
function places({ rows, first: [x, y], next: [dx, dy], behind }: Ranks): Piece[] {
  const [left, top] = [2 * MIDDLE.x - x - (behind ? 2 * dx : 0), 2 * MIDDLE.y - y];
  const both = (
    number: number,
    [ownX, ownY]: readonly [number, number],
    [otherX, otherY]: readonly [number, number],
  ): Piece[] => [
    place(`位置_${rows}_${number}`, x + ownX, y + ownY),
    place(`防守_位置_${rows}_${number}`, left + otherX, top + otherY),
  ];
  return [
    ...both(1, [0, 0], [0, 0]),
    ...both(2, [dx, dy], [behind ? dx : -dx, -dy]),
    ...(behind ? both(4, behind, [-behind[0], -behind[1]]) : []),
  ];
}

export default {
  // Only read, never shown
  组件_战场_士兵位置: view(
    {},
    column({ width: 640, height: 1136 }, [
      ...RANKS.flatMap(places),
      place('中间位置_1', 0, MIDDLE.y),
      place('中间位置_2', 2 * MIDDLE.x, MIDDLE.y),
    ]),
  ),
  // Holds the field, but not what lies over it
  组件_震屏: shaking(45, [
    [7, -8],
    [-6, 6],
    [5, -4],
    [-3, 3],
  ]),
};
