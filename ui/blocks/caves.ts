import { column, part, rectangle, row, tapArea, text, use, view } from '../language';
import type { ChildOptions, Data, Package, Piece, ViewAddress } from '../language';

const WIDTH = 640;
const HEIGHT = 1000;

/** Edges of a room in the rock. Rooms that overlap are one. */
type Room = readonly [left: number, top: number, right: number, bottom: number];

interface Cave {
  rooms: readonly Room[];
  /** From back to front. */
  pieces: readonly Piece[];
  /** Numbers of the pins, in an order that wins. */
  solution: readonly number[];
  /** What the player can learn here. */
  hint: string;
}

/** By its middle. Without an address nobody sees it. */
const placed = (x: number, y: number, width: number, height: number, data?: Data): ChildOptions => ({
  width,
  height,
  pin: { left: x - width / 2, top: y - height / 2 },
  pivot: [0.5, 0.5],
  anchor: true,
  data,
});

// ---- Rock ----

const sorted = (edges: readonly number[]): number[] => [...new Set(edges)].toSorted((a, b) => a - b);

/** What is left of the rock, in as few blocks as lie side by side: nobody stumbles on an even floor. */
function rockAround(rooms: readonly Room[]): Room[] {
  const xs = sorted([0, WIDTH, ...rooms.flatMap(([left, , right]) => [left, right])]);
  const ys = sorted([0, HEIGHT, ...rooms.flatMap(([, top, , bottom]) => [top, bottom])]);
  const isHollow = (x: number, y: number): boolean =>
    rooms.some(([left, top, right, bottom]) => x >= left && x < right && y >= top && y < bottom);
  const blocks: Room[] = [];
  for (const [i, top] of ys.slice(0, -1).entries()) {
    let from: number | undefined;
    for (const x of xs) {
      const isRock = x < WIDTH && !isHollow(x, top);
      if (isRock) from ??= x;
      else if (from !== undefined) {
        blocks.push([from, top, x, ys[i + 1]!]);
        from = undefined;
      }
    }
  }
  return blocks;
}

const block = ([left, top, right, bottom]: Room, i: number): Piece =>
  part(
    `body_wall_rect${i}`,
    column({ width: right - left, height: bottom - top }, []),
    placed((left + right) / 2, (top + bottom) / 2, right - left, bottom - top),
  );

const EDGE = 5;

const edge = ([left, top, right, bottom]: Room): Piece =>
  rectangle('', {
    fill: 'ink',
    corner: 8,
    width: right - left + 2 * EDGE,
    height: bottom - top + 2 * EDGE,
    pin: { left: left - EDGE, top: top - EDGE },
  });

const hollow = ([left, top, right, bottom]: Room): Piece =>
  part(
    '',
    view(
      { cut: true },
      column({ width: right - left, height: bottom - top }, [use('', 'ui://newGame/洞内', { pin: { left: -left, top: -top } })]),
    ),
    { pin: { left, top } },
  );

/** A level of the puzzle. The soldier gets to the chest once the right pins are drawn in the right order. */
export const cave = ({ rooms, pieces, solution, hint }: Cave): Package => ({
  组件_关卡: view(
    { data: { solution } },
    column({ width: WIDTH, height: HEIGHT }, [
      use('', 'ui://newGame/岩壁', { pin: 0 }),
      ...rooms.map(edge),
      ...rooms.map(hollow),
      ...rockAround(rooms).map(block),
      ...pieces,
      row({ skin: 'pill', height: 48, pad: [28, 6], along: 'center', pin: { top: 40 } }, [text('', 'label', hint)]),
    ]),
  ),
});

// ---- What stands in it, by the middle of its feet ----

const standing =
  (kind: string, address: ViewAddress, width: number, height: number, always?: Data) =>
  (x: number, floor: number, data?: Data): Piece =>
    use(`body_${kind}_${x}_${floor}`, address, placed(x, floor - height / 2, width, height, { ...always, ...data }));

/** Event with which the soldier begins to walk. */
export const soldier = standing('rect_role', 'ui://newGame/士兵', 120, 140, {
  static: 1,
  startRun: 1,
  listenEvent: 1,
  frictionAir: 0.05,
});
export const chest = standing('rect_treasure_chest', 'ui://newGame/宝箱', 130, 130, { buff: 'treasure_chest' });
export const fire = standing('rect_fire', 'ui://newGame/火', 110, 120, { buff: 'fire' });
export const spikes = standing('trap_rect', 'ui://newGame/尖刺', 120, 48, { buff: 'trap' });

/** What falls with an event. */
const hanging =
  (...kind: Parameters<typeof standing>) =>
  (listenEvent: number, x: number, floor: number, data?: Data): Piece =>
    standing(...kind)(x, floor, { isStatic: 0, listenEvent, ...data });

export const water = hanging('rect_water', 'ui://newGame/水', 136, 190);
export const boulder = hanging('circle', 'ui://newGame/巨石', 92, 92, { buff: 'rock' });
/** Comes to rest with its upper side at a height. */
export const slab = (listenEvent: number, x: number, floor: number, top: number): Piece =>
  hanging('rect_stone', 'ui://newGame/石板', 120, SLAB)(listenEvent, x, floor, { stopY: top + SLAB / 2 });
const SLAB = 44;

/** Depth of the hollow below a wolf, as wide as he is: a boulder fills it. */
const HOLLOW = 90;
const PLANKS = 22;
export const wolf = (x: number, floor: number): Piece => beast(x, floor + PLANKS);
const beast = standing('rect_monster', 'ui://newGame/狼', 150, 160, { buff: 'monster' });
export const hollowBelow = (x: number, floor: number): Room => [x - 52, floor, x + 52, floor + HOLLOW];

/** Sends the soldier back to the left. */
export const signpost = standing('wall_rect', 'ui://newGame/路牌', 60, 90, { buff: 'rightwall' });

/** Carries the soldier from one floor to a higher one. */
export const lift = (listenEvent: number, x: number, floor: number, higher: number): Piece =>
  standing(
    'rect_up_down',
    'ui://newGame/升降台',
    110,
    LIFT,
  )(x, floor + LIFT, {
    direction: 'u',
    wait: 1,
    listenEvent,
    up: higher + LIFT / 2,
    down: floor + LIFT / 2,
  });
const LIFT = 224;

// ---- Pins ----

const THICK = 26;
const RING = 88;
const BROAD = 64;

/**
 * Its number is that of the event that follows when it is drawn. `x` and `y` are the middle of its free end, from which it
 * reaches to the side where its ring is.
 */
export function pin(event: number, side: 'l' | 'r' | 'u' | 'd', x: number, y: number, length: number): Piece {
  const isUpright = side === 'u' || side === 'd';
  const isBefore = side === 'l' || side === 'u';
  const whole = length + RING - 6;
  const size = isUpright ? [BROAD, whole] : [whole, BROAD];
  const reach = (isBefore ? -1 : 1) * (whole / 2);
  const middle = isUpright ? [x, y + reach] : [x + reach, y];
  // The free end is at the far side from the ring
  const along = (inset: number, thick: number) => {
    const [start, end] = isUpright ? (['top', 'bottom'] as const) : (['left', 'right'] as const);
    return {
      [isUpright ? 'width' : 'height']: thick,
      [isUpright ? 'height' : 'width']: length - 2 * inset,
      pin: { [isBefore ? end : start]: inset },
    };
  };
  const turn = { u: 0, r: 90, d: 180, l: -90 }[side];
  const ringAt = { u: { top: 0 }, d: { bottom: 0 }, l: { left: (RING - BROAD) / 2 }, r: { right: (RING - BROAD) / 2 } }[side];
  return part(
    `body_rect_switch${event}`,
    view(
      { opaque: true, moves: { gone: [{ ms: 200, alpha: [1, 0] }] } },
      column({ width: size[0], height: size[1] }, [
        rectangle('', { fill: 'ink', corner: THICK / 2, ...along(0, THICK) }),
        rectangle('', { fill: 'brass', corner: THICK / 2 - 4, ...along(4, THICK - 8) }),
        rectangle('', { fill: 'gold', corner: 3, ...along(10, 6) }),
        tapArea('rect', { ...along(0, THICK), pivot: [0.5, 0.5], anchor: true }),
        use('', 'ui://newGame/环', { rotation: turn, pivot: [0.5, 0.5], pin: ringAt }),
      ]),
    ),
    placed(middle[0]!, middle[1]!, size[0]!, size[1]!, {
      switchType: isUpright ? 1 : 0,
      direction: side,
      openEvent: event,
      remove: 1,
    }),
  );
}
