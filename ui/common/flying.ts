import { column, digits, loader, notch, part, row, tapArea, text, view } from '../blocks';
import type { Piece, View } from '../blocks';

/** Milliseconds until the first icon leaves, and between two that follow each other. Code moves them to where they go. */
const FIRST = 180;
const NEXT = 90;
const FLIGHT = 1000;

/** An icon of what is won, with its middle at the component's place. */
const won = (): Piece<'n0'> =>
  part('n0', column({ width: 52, height: 52 }, [loader('icon', 52)]), { pin: { left: -26, top: -26 }, pivot: [0.5, 0.5] });

/** Around the place of the gain, in pixels. */
const AROUND = [
  [-46, -30],
  [38, -44],
  [52, 22],
  [-22, 44],
  [-58, 12],
  [6, -58],
] as const;

/** It springs up beside the others and takes a bow on its way. */
function flying(index: number): View {
  const [x, y] = AROUND[index]!;
  const start = FIRST + NEXT * index;
  return view(
    {
      moves: {
        t0: [
          { of: 'n0', ms: FIRST, scale: [0.2, 1], x: [0, x], y: [0, y], ease: 'backOut' },
          { of: 'n0', at: start, ms: FLIGHT, x: [x, 0], y: [y, 0], ease: 'quadInOut' },
          { of: 'n0', at: start + FLIGHT - 200, ms: 200, scale: [1, 0.7], ease: 'quadIn' },
        ],
      },
    },
    column({ width: 0, height: 0 }, [won()]),
  );
}

/** One of those that spring up and are gone. */
function burst(index: number): Piece<`n${number}`> {
  const [x, y] = AROUND[index]!;
  const up = view(
    {
      moves: {
        t0: [
          { of: 'n0', ms: 300, scale: [0.2, 1], x: [0, x * 1.5], y: [0, y * 1.5], ease: 'backOut' },
          { of: 'n0', at: 350, ms: 250, alpha: [1, 0], y: [y * 1.5, y * 1.5 + 30], ease: 'quadIn' },
        ],
      },
    },
    column({ width: 0, height: 0 }, [won()]),
  );
  return part(`n${index + 1}` as const, up, { pin: { left: 0, top: 0 } });
}

const place = <N extends string>(name: N, left: number, top: number): Piece<N> =>
  tapArea(name, { width: 0, height: 0, pin: { left, top } });

/** Its middle lies at the place that code gives. */
const rises = {
  pivot: [0.5, 0.5],
  anchor: true,
  moves: {
    t0: [
      { ms: 200, scale: [0.5, 1], ease: 'backOut' },
      // Out of the way before the next one comes
      { ms: 800, y: [0, -80], ease: 'quadOut' },
      { at: 400, ms: 400, alpha: [1, 0], ease: 'quadIn' },
    ],
  },
} satisfies Parameters<typeof view>[0];

export default {
  组件_通用_飘数字: view(
    rises,
    row([
      part(
        '组件_飘数字',
        row({ gap: 6 }, [text('intro', 'heading', '', { on: 'panel.dark' }), text('value', 'heading', '', { on: 'panel.dark' })]),
      ),
    ]),
  ),
  组件_通用_飘数字_属性: view(
    rises,
    row([
      part(
        '组件_飘数字',
        row({ gap: 4 }, [
          loader('item_icon1', 34),
          part('item_text', row([digits('title', 'ui://krogau3kx016nbhzp', '', { size: 26 })])),
        ]),
      ),
    ]),
  ),

  组件_资源收集_1: flying(0),
  组件_资源收集_2: flying(1),
  组件_资源收集_3: flying(2),
  组件_资源收集_4: flying(3),
  组件_资源收集_5: flying(4),
  组件_资源收集_6: flying(5),
  组件_资源_爆: column(
    { width: 0, height: 0 },
    AROUND.map((_, index) => burst(index)),
  ),

  // The middles of the counters to which icons fly
  组件_资源收集效果: column({ width: 640, height: 1136 }, [
    notch(),
    row({ height: 120 }, [
      place('组件_金币位置', 118, 28),
      place('组件_钻石位置', 293, 28),
      place('组件_战斗力位置', 120, 72),
      place('组件_经验值位置', 50, 108),
    ]),
  ]),
};
