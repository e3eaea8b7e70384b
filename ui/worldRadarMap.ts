import {
  column,
  help,
  icon,
  loader,
  notch,
  pages,
  part,
  portrait,
  rectangle,
  round,
  row,
  skin,
  tapArea,
  text,
  view,
} from './blocks';
import type { Condition, Icon, Piece, Pin } from './blocks';

/** Of a zone. */
const TILE = { width: 144, height: 108 } as const;
/** The whole world, with the sea at its sides. */
const WORLD = { width: 8 * TILE.width, height: 8 * TILE.height };
const SEA = 64;
/** What the title and the footer of the side bar cover. */
const TITLE = 84;
const FOOTER = 146;

// ---- Places and markers ----

/** What stands there for good, by the ids of `RefWorldTypePoint`; `x` and `y` are shares of the world. */
const place = <N extends string>(name: N, mark: Icon, size: number, x: number, y: number): Piece<N> =>
  icon(mark, size, { name, pin: { left: x * WORLD.width - size / 2, top: y * WORLD.height - size / 2 } });

const 类型 = pages('类型', '1', '2', '4', '5', '6', '7');

/** Point of a marker that lies on what it marks. Code knows it. */
const [X, Y] = [28, 12];

/** Centred on the point, or above it. */
const mark = (sign: Icon, size: number, shown: Condition, isAbove = false): Piece =>
  icon(sign, size, { pin: { left: X - size / 2, top: Y - (isAbove ? size * 0.92 : size / 2) }, shown });

// ---- War between servers ----

const 跨服战 = pages('跨服战', '否', '是');
const 左 = pages('左', '是', '否');

/** Leads to the other server's world. */
const other = <N extends string>(name: N, sign: Icon, shown: Condition): Piece<N> =>
  part(
    name,
    row({ width: 60, height: 40, along: 'center' }, [
      row({ skin: 'button.round.normal', width: 40, height: 40, along: 'center' }, [icon(sign, 22)]),
    ]),
    {
      shown,
      keep: true,
    },
  );

// ---- Zones with their strongholds ----

const 要塞类型 = pages('类型', '要塞', '玩家', '跨服区域');
const 已领取 = pages('已领取', '无', '领取', '放弃');

// ---- Side bar ----

const 显示模式 = pages('显示模式', '区域模式', '要塞模式');
const 隐藏 = pages('隐藏', 'true', 'false');

const 勾选 = pages('勾选', '不勾选', '勾选');
const tick = part('按钮_通用_勾选', row([skin('', 'checkbox.off', { when: [[勾选('勾选'), { skin: 'checkbox.on' }]] })]));

const mode = <N extends string>(name: N, words: string, chosen: Condition): Piece<N> =>
  part(
    name,
    view(
      { as: { kind: 'button' }, opaque: true },
      row({ skin: 'row.odd', height: 56, pad: [12, 0], gap: 10, when: [[chosen, { skin: 'row.own' }]] }, [
        tick,
        text('', 'label', words, { grow: 1 }),
      ]),
    ),
    { grow: 1 },
  );

const count = <N extends string>(name: N, sign: Icon): Piece<N> =>
  part(name, row({ gap: 6 }, [icon(sign, 28), text('文本_次数', 'note', '', { grow: 1 })]), { grow: 1 });

/** Tells that the map goes on, and leads there. */
const arrow = <N extends string, M extends string>(name: N, tapped: M, sign: Icon, pin: Pin): Piece<N | M> =>
  row({ width: 64, height: 64, pin }, [
    part(name, row({ skin: 'button.round.normal', width: 56, height: 56, along: 'center' }, [icon(sign, 30)]), { pin: {} }),
    tapArea(tapped, { pin: 0 }),
  ]);

export default {
  世界_雷达地图_地图: view(
    { opaque: true },
    column({ width: WORLD.width + 2 * SEA, height: 1136, pad: [SEA, TITLE, SEA, FOOTER], along: 'center', gap: 4 }, [
      rectangle('', { fill: 'enamel', pin: 0 }),
      // Its middle lies a little lower than that of the screen, as the world does between title and footer
      loader('', [1280, 1400], { shows: 'backdrops/realm', pin: {} }),
      row({ height: 40, gap: 4, along: 'center', shown: 跨服战('是'), keep: true }, [
        other('按钮_左', 'right', 左('是')),
        row({ skin: 'ribbon.gold', height: 40, minWidth: 240, along: 'center' }, [text('文本_名字', 'label')]),
        other('按钮_右', 'left', 左('否')),
      ]),
      row(WORLD, [
        tapArea('顶点', { ...TILE, pin: { left: 0, top: -TILE.height } }),
        part(
          '空白层',
          row(WORLD, [
            place('1', 'watchTower', 46, 0.375, 0.4375),
            place('2', 'watchTower', 46, 0.625, 0.4375),
            place('3', 'watchTower', 46, 0.375, 0.5625),
            place('4', 'watchTower', 46, 0.625, 0.5625),
            place('5', 'castle', 72, 0.5, 0.5),
          ]),
          { pin: 0 },
        ),
      ]),
    ]),
  ),

  /** Leader, members, forts of the league, the player himself, what he can attack, and what others hold in peace. */
  世界_雷达地图_坐标头像: row({ width: 2 * X, height: 2 * Y }, [
    mark('league', 36, 类型('1')),
    mark('city', 24, 类型('2')),
    mark('wall', 24, 类型('4')),
    mark('location', 46, 类型('5'), true),
    mark('attack', 30, 类型('6')),
    mark('peaceShield', 30, 类型('7')),
  ]),

  世界_雷达地图_要塞详情: column({ ...TILE, pad: [8, 4], across: 'center', on: 'pill' }, [
    text('文本_名字', 'note', '', { maxWidth: TILE.width - 16 }),
    row({ grow: 1, along: 'center' }, [
      loader('装载器_要塞', 56, { shown: 要塞类型('要塞', '跨服区域') }),
      row({ shown: 要塞类型('玩家') }, [portrait('组件_通用_头像', 50)]),
      icon('check', 24, { pin: { right: -26, top: 0 }, shown: 已领取('领取') }),
      icon('cross', 24, { pin: { right: -26, top: 0 }, shown: 已领取('放弃') }),
    ]),
    // Markers lie at its left
    row({ self: 'stretch', along: 'end' }, [
      text('文本_状态', 'note', '', { minWidth: 92, maxWidth: TILE.width - 14, align: 'center' }),
    ]),
  ]),

  世界_雷达地图_主UI: view(
    { start: [显示模式('区域模式')] },
    column({ width: 640, height: 1136 }, [
      column({ skin: 'panel.titleBar', pad: 0 }, [
        notch(),
        row({ height: 76, pad: [12, 0], gap: 4 }, [
          round('按钮_返回', 'left'),
          row({ grow: 1, pad: [0, 10, 0, 0], along: 'center', self: 'start' }, [
            row({ skin: 'panel.banner', grow: 1, maxWidth: 380, height: 78, along: 'center' }, [text('', 'title', '雷达地图')]),
          ]),
          help(),
        ]),
      ]),
      row({ grow: 1 }, [
        arrow('组件_左箭头', '按钮_左箭头', 'left', { left: 8 }),
        arrow('组件_右箭头', '按钮_右箭头', 'right', { right: 8 }),
      ]),
      column({ skin: 'panel.footer', pad: [14, 12], gap: 10 }, [
        row({ gap: 12 }, [count('组件_要塞奖励次数', 'chestGold'), count('组件_协防要塞次数', 'defend')]),
        row({ gap: 10 }, [
          mode('组件_模式_区域', '区域模式', 显示模式('区域模式')),
          mode('组件_模式_要塞', '要塞模式', 显示模式('要塞模式')),
          part(
            '隐藏格子',
            row({ press: 'button.small', height: 56, minWidth: 150, gap: 8, along: 'center' }, [
              icon('eye', 30),
              text('', 'small', '隐藏格子', { when: [[隐藏('false'), { words: '显示格子' }]] }),
            ]),
          ),
        ]),
      ]),
    ]),
  ),
};
