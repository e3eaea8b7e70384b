import { column, pages, picture, rectangle, row, use, view } from './blocks';
import type { Package, Page, Picture, Piece } from './blocks';

/** Higher than any screen, so that there is always something to scroll. */
const [WIDTH, HEIGHT] = [640, 1300];

/** The ground reaches to the edges of the widest screen. */
const WIDER = 1.07;

/** Places from the lower end up, by their middles. */
const WAYS = [
  [
    [200, 1155],
    [430, 995],
    [220, 805],
    [420, 615],
    [300, 405],
  ],
  [
    [430, 1155],
    [240, 985],
    [430, 815],
    [220, 635],
    [350, 415],
  ],
  [
    [310, 1155],
    [440, 965],
    [230, 835],
    [410, 635],
    [230, 425],
  ],
] as const;

const ENEMIES = ['狼', '蛮兽', '石魔'] as const;
const GROUNDS = ['meadow', 'desert', 'snow'] as const;
/** Room of a place, and where in it the way ends. */
const PLACE = { width: 170, height: 190, foot: 130 };

const dots = ([x, y]: readonly [number, number], [toX, toY]: readonly [number, number]): Piece[] => {
  const count = Math.round(Math.hypot(toX - x, toY - y) / 30);
  return Array.from({ length: count - 1 }, (_, i) => {
    const at = (i + 1) / count;
    return rectangle('', {
      fill: 'light',
      fillAlpha: 0.85,
      line: 2,
      lineColor: 'inkSoft',
      corner: 6,
      width: 18,
      height: 12,
      pin: { left: x + (toX - x) * at - 9, top: y + (toY - y) * at - 6 },
    });
  });
};

/** A map may have fifty checkpoints, in stretches of five, each above the other. */
const 路段 = pages('路段', '1', '2', '3', '4', '5', '6', '7', '8', '9', '10');

const height = {
  height: HEIGHT,
  when: 路段.each.slice(1).map((page, i): [Page, { height: number }] => [page, { height: HEIGHT * (i + 2) }]),
};

/** Lays something over each stretch that the map has. */
const along = (content: (stretch: number) => Piece[]): Piece[] =>
  路段.each.map((_, stretch) =>
    row(
      {
        height: HEIGHT,
        pin: { left: 0, right: 0, bottom: stretch * HEIGHT },
        along: 'center',
        ...(stretch && { shown: 路段(...路段.each.slice(stretch).map(({ page }) => page as '1')) }),
      },
      content(stretch),
    ),
  );

/** A land with its checkpoints. Each has a package of its own, since players see one at a time. */
const land = (i: number): Package => {
  const places = WAYS[i]!;
  const way = places.slice(1).flatMap((to, n) => dots(places[n]!, to));
  const [lastX, lastY] = places.at(-1)!;
  return {
    组件_关卡: view(
      { scroll: 'vertical' },
      column({ width: WIDTH, height: 900 }, [
        row({ ...height, along: 'center' }, [
          ...along((stretch) => [
            picture(`expeditionMap${i + 1}/battlefield_${GROUNDS[i]!}` as Picture, undefined, {
              pin: {},
              scale: WIDER,
              pivot: [0.5, 0.5],
            }),
            column(
              { width: WIDTH, height: HEIGHT },
              stretch ? [use('', `ui://expeditionMap${i + 1}/组件_路` as 'ui://expeditionMap1/组件_路', { pin: 0 })] : way,
            ),
          ]),
          ...along((stretch) => [
            column(
              { width: WIDTH, height: HEIGHT },
              places.map(([x, y], n) =>
                use(`组件_地图项${stretch * places.length + n + 1}`, 'ui://expedition/组件_远征行动_关卡项', {
                  pages: { 敌人: ENEMIES[(i + (n === 4 ? 1 : 0)) % ENEMIES.length] },
                  pin: { left: x - PLACE.width / 2, top: y - PLACE.foot },
                }),
              ),
            ),
          ]),
        ]),
      ]),
    ),

    /** Through a stretch, from the last place of the one below. */
    组件_路: column({ width: WIDTH, height: HEIGHT }, [...dots([lastX, lastY + HEIGHT], places[0]), ...way]),
  };
};

export const packages: Record<string, Package> = { expeditionMap1: land(0), expeditionMap2: land(1), expeditionMap3: land(2) };
