/*
 * Builds the round signs that hover over buildings, and the pieces from which other menus make
 * theirs. A handle is a row that holds every sign its kind of building may need, and conditions on
 * named pages decide which of them are seen. Code therefore changes a handle by turning pages and
 * playing `t0` or `t1`, not by adding signs. The moves find their targets by name, so a piece and
 * the `pulse` meant for it must agree on that name.
 */
import { all, column, icon, loader, pages, part, row, skin, text, view } from '../blocks';
import type { ChildOptions, Condition, Icon, Move, Page, Piece, Pieces, Place, View } from '../blocks';

/** Map pixels. The city is shown at four fifths of its size, and a sign must still be easy to tap. */
const SIGN = 76;
/** From the middle of the ground to the foot of the sign: it leaves the name of what is selected behind it free. */
const ROOF = 118;
/** The same for relics, which are low, and stand close together. */
const CHEST = 44;

/** Its place is the middle of its building's ground. */
export const handle = (content: Pieces, height = ROOF): View =>
  view({ pivot: [0.5, 1], anchor: true }, row({ gap: 6, across: 'end', pad: [0, 0, 0, height] }, content));

/** In gold, of what a tap on the sign begins at once. */
const price = (shown?: Condition): Piece<'组件_价格'> =>
  part('组件_价格', row({ skin: 'pill', height: 28, gap: 2, pad: [8, 0] }, [icon('gold', 24), text('title', 'number')]), {
    pin: { bottom: -18 },
    shown,
  });

/**
 * The base of most signs here. `M` lets the content have names of its own, but the result carries
 * only `N`, the name of the sign itself.
 */
const round = <N extends string, M extends string>(name: N, content: Pieces<M>, options?: ChildOptions): Piece<N> =>
  part(name, row({ press: 'button.round', width: SIGN }, content), options);

/**
 * A sign with a fixed icon, 46 of the 76 pixels wide. Without `shown` it isn't tied to a page.
 */
export const step = <N extends string>(name: N, sign: Icon, shown?: Condition): Piece<N> =>
  round(name, [icon(sign, 46)], { shown });

/** Shows how far something has come, with other colours once it is `full`. */
export const bar = <N extends string>(name: N, options?: ChildOptions, full?: Page): Piece<N> =>
  part(
    name,
    view(
      { as: { kind: 'progress' } },
      row({ skin: 'bar.track', width: SIGN, height: 20 }, [
        skin('fill', 'bar.fill.leaf', { pin: 3, when: full && [[full, { skin: 'bar.fill.marigold' }]] }),
      ]),
    ),
    options,
  );

/** `t0` goes on while something waits, `t1` brings it to rest. */
const pulse = <N extends string>(of: N): Record<'t0' | 't1', Move<N>[]> => ({
  t0: [{ of, ms: 420, scale: [1, 1.2], ease: 'sineInOut', times: 2, yoyo: true }],
  t1: [{ of, ms: 220, scale: [0.8, 1], ease: 'backOut' }],
});

/**
 * An empty frame for a picture that is set later. It is called `icon` unless told otherwise, which
 * is the name that `info` lets pulse. The cast is needed because the compiler can't know that a
 * caller's `N` is that default.
 */
const picture = <N extends string = 'icon'>(name = 'icon' as N, shown?: Condition): Piece<N> =>
  loader(name, 46, { pin: {}, shown });

/** What a sign shows of one kind of building. */
const info = <N extends string, M extends string = never>(name: N, shown: Page, more: Pieces<M> = []): Piece<N> =>
  part(name, view({ moves: pulse<'icon' | M>('icon') }, row({ width: SIGN, height: SIGN }, [picture(), ...more])), {
    pin: { top: -2 },
    shown,
  });

/**
 * For bars that hang over the lower edge of a sign: at 20 pixels high and 12 below the edge, a bar
 * covers only the lowest 8 pixels of the sign.
 */
const below: Place = { pin: { bottom: -12 } };

// ---- All buildings that are whole ----

const 显示其他 = pages('显示其他', '否', '删除', '集合', '加速');
/**
 * Independent of `显示其他`, so a sign of that selector can stand beside the main one. On `否` and `士兵`
 * neither the main sign nor the one for merging is seen.
 */
const 显示操作 = pages('显示操作', '否', '是', '合成', '士兵');
/**
 * `其它` and `其他` are two different pages. Both show the plain icon, but only `其他` can have a bar
 * under it.
 */
const 类型 = pages('类型', '其它', '其他', '兵营', '民居', '金融中心', '收割机', '科技', '动态', '图片');
/**
 * For `兵营` this swaps two things: the price on `否`, the bar on `是`. For the other kinds that have
 * a bar it only shows or hides it.
 */
const 进度显示 = pages('进度显示', '否', '是');
const 兵营数量显示 = pages('兵营数量显示', '否', '是');
/**
 * The selector itself is called `状态`, unlike the constant. On `空闲` the pill with the amount is
 * gone, though the part around it stays.
 */
const 收割机状态 = pages('状态', '空闲', '金币');
/**
 * Only the bar of `民居` is given this page, and so only that one changes from leaf to marigold.
 */
const 进度条满 = pages('进度条满', '否', '是');

/**
 * One button for all kinds of building, whose content follows `类型`. A `兵营` without progress, for
 * example, shows its icon at 72 instead of 46 pixels and the price; with progress the bar replaces
 * the price, and the soldiers' badge depends on a page of its own. `进度条_其它生产` exists twice, once
 * inside the part for `金融中心` and once directly in the button, but `类型` never shows both. For `科技`,
 * `t0` and `t1` are passed on to `ring` and `rest` one level further down.
 */
const mainSign = round(
  '按钮_建筑顶部操作',
  [
    // Soldiers have wide margins
    loader('icon', 46, {
      pin: {},
      shown: 类型('其它', '其他', '兵营', '收割机'),
      when: [[类型('兵营'), { width: 72, height: 72 }]],
    }),
    picture('图片', 类型('图片')),
    info('组件_顶部信息_民居', 类型('民居'), [bar('进度条_民居生产', { ...below, shown: 进度显示('是') }, 进度条满('是'))]),
    info('组件_顶部信息_金融中心', 类型('金融中心'), [bar('进度条_其它生产', { ...below, shown: 进度显示('是') })]),
    info('组件_顶部信息_动态', 类型('动态')),
    // What waits there sends out rings
    part(
      '组件_顶部信息_科技',
      view(
        { moves: { t0: [{ of: '组件_图标', play: 'ring' }], t1: [{ of: '组件_图标', play: 'rest' }] } },
        row({ width: SIGN, height: SIGN }, [
          part(
            '组件_图标',
            view(
              {
                moves: {
                  ring: [
                    { of: '动', ms: 900, scale: [1, 1.9], alpha: [0.8, 0] },
                    { of: 'icon', ms: 450, scale: [1, 1.12], ease: 'sineInOut', times: 2, yoyo: true },
                  ],
                  rest: [
                    { of: '动', alpha: [0, 0] },
                    { of: 'icon', ms: 220, scale: [0.8, 1], ease: 'backOut' },
                  ],
                },
              },
              row({ width: SIGN, height: SIGN }, [
                part('动', row({ width: 46, height: 46 }, [picture()]), { pin: {}, pivot: [0.5, 0.5], alpha: 0 }),
                picture(),
              ]),
            ),
          ),
        ]),
      ),
      { pin: { top: -2 }, shown: 类型('科技') },
    ),
    part(
      '组件_顶部信息_收割机',
      view(
        { moves: pulse('title') },
        row({ width: SIGN, height: 30, along: 'center' }, [
          row({ skin: 'pill', height: 30, pad: [10, 0], pin: {}, shown: 收割机状态('金币') }, [
            text('title', 'number', '', { pivot: [0.5, 0.5] }),
          ]),
        ]),
      ),
      { pin: { bottom: -18 }, shown: 类型('收割机') },
    ),
    price(all(类型('兵营'), 进度显示('否'))),
    bar('进度条_兵营生产', { ...below, shown: all(类型('兵营'), 进度显示('是')) }),
    bar('进度条_其它生产', { ...below, shown: all(类型('其他'), 进度显示('是')) }),
    row(
      {
        skin: 'badge.count',
        minWidth: 32,
        along: 'center',
        pin: { right: -6, top: -8 },
        shown: all(类型('兵营'), 兵营数量显示('是')),
      },
      [text('文本_士兵数量', 'number')],
    ),
  ],
  { shown: 显示操作('是') },
);

// ---- Those that wait for something else first ----

const 修理 = pages('显示操作', '修理', '删除');
/**
 * Swaps two pictures in the same place. Only `loader`, the one for `是`, has a pulse, so the pulse
 * can't be seen on `否`.
 */
const 可领取 = pages('可领取', '否', '是');

/**
 * A function, so that each handle gets a piece of its own. `修理` uses the selector name `显示操作`
 * again with other pages: there the main sign and this one take turns and are never seen together.
 */
const remove = (): Piece<'按钮_删除'> => step('按钮_删除', 'remove', 修理('删除'));

// ---- The forge ----

const 选中 = pages('选中', 'no', 'yes');
const 进行中 = pages('进行中', 'no', 'yes');
const 倒计时 = pages('倒计时', 'no', 'yes');
/**
 * Selected, with no work going on: the time to offer the four crafts.
 */
const idle = all(选中('yes'), 进行中('no'));
/**
 * Asks for the countdown, not for `进行中`. Work that goes on without a countdown thus shows only the
 * sign with its picture, even when selected.
 */
const busy = all(选中('yes'), 倒计时('yes'));

/**
 * The name belongs to the whole column, words included, while the look of a pressed button is
 * given to the round part alone. At 92 pixels it is 16 wider than a sign, which leaves room for
 * the words.
 */
const craft = <N extends string>(name: N, sign: Icon, words: string): Piece<N> =>
  part(
    name,
    column({ width: 92, gap: 2, across: 'center' }, [
      row({ press: 'button.round', width: SIGN }, [icon(sign, 46)]),
      row({ skin: 'pill', height: 30, pad: [8, 0] }, [text('', 'small', words)]),
    ]),
    { shown: idle },
  );

/**
 * Four of the five call their main sign `按钮_建筑顶部操作`, so code can find it by one name whatever the
 * building. Relics pass `CHEST`, which puts their signs 118 - 44 = 74 pixels lower than the
 * others.
 */
export default {
  组件_建筑顶部操作: handle([
    mainSign,
    step('按钮_合成', 'merge', 显示操作('合成')),
    step('按钮_加速', 'speedUpTrain', 显示其他('加速')),
    step('按钮_集合', 'rally', 显示其他('集合')),
    step('按钮_删除', 'remove', 显示其他('删除')),
  ]),
  组件_建筑顶部操作_维修: handle([round('按钮_建筑顶部操作', [icon('build', 46), price()], { shown: 修理('修理') }), remove()]),
  组件_建筑顶部操作_宝藏: handle(
    [
      part(
        '按钮_建筑顶部操作',
        view(
          { moves: pulse('loader') },
          row({ press: 'button.round', width: 60 }, [
            loader('loader2', 36, { pin: {}, shown: 可领取('否') }),
            loader('loader', 36, { pin: {}, shown: 可领取('是') }),
          ]),
        ),
        { shown: 修理('修理') },
      ),
      remove(),
    ],
    CHEST,
  ),
  组件_建筑顶部操作_礼物: handle([round('按钮_建筑顶部操作', [picture('loader')], { shown: 修理('修理') }), remove()]),
  组件_建筑顶部操作_英雄装备: handle([
    part(
      '组件_图标表现',
      view(
        { moves: pulse('icon') },
        row({ press: 'button.round', width: SIGN }, [picture(), bar('进度条_其它生产', { ...below, shown: 选中('no') })]),
      ),
      { shown: 进行中('yes') },
    ),
    step('按钮_装备', 'forge', busy),
    step('按钮_加速', 'speedUpBuild', busy),
    column({ gap: 2, across: 'center', pin: { bottom: -52 }, shown: busy }, [
      bar('进度条_倒计时', { width: 160 }),
      row({ skin: 'pill', height: 30 }, [text('文本_倒计时', 'number', '00:00:00')]),
    ]),
    craft('按钮_制作', 'forge', '制作'),
    craft('按钮_突破', 'up', '突破'),
    craft('按钮_洗练', 'refresh', '洗炼'),
    craft('按钮_强化', 'attackUp', '强化'),
  ]),
};
