/*
 * Lays out the main screen of the expedition from top to bottom: the land with its round buttons,
 * three hero slots beside two actions, the chest with its progress, and the footer. `side`, `step`
 * and `slot` build what repeats, and pages switch the optional parts. Some pieces have an `order`,
 * because they must lie above others that come later in the array.
 */
import {
  badge,
  button,
  column,
  footer,
  fullScreen,
  help,
  icon,
  loader,
  mapWord,
  pages,
  part,
  picture,
  progress,
  rectangle,
  row,
  skin,
  text,
  use,
  view,
} from '../blocks';
import type { ChildOptions, Icon, Piece, Pieces } from '../blocks';

/**
 * Set to `no` by the map's own view, not by the screen. The banner needs `yes` besides its moves:
 * sign and words are in place after 360 ms, and everything fades from 1300 to 1520. It is then
 * transparent, though still on its page.
 */
const 英雄 = pages('英雄', 'no', 'yes');
/**
 * Lights a glow behind the button for bonuses; the button itself is there on both pages.
 */
const buff = pages('buff', 'no', 'yes');
const 礼包 = pages('礼包', 'no', 'yes');
const 奖励提升 = pages('奖励提升', 'no', 'yes');

/** A round button over the land, with a word or the time below it. */
const side = <N extends string>(name: N, sign: Icon, words: string, options?: ChildOptions, behind: Pieces = []): Piece<N> =>
  part(
    name,
    view(
      { as: { kind: 'button', shrinks: true } },
      column({ width: 94, gap: 1, across: 'center' }, [
        ...behind,
        row({ skin: 'button.round.normal', width: 64, along: 'center' }, [icon(sign, 38), badge()]),
        mapWord('title', words, { maxWidth: 94 }),
      ]),
    ),
    options,
  );

/**
 * Two of these and the gap of 14 make 162, which fits the column of 168 beside the hero slots. A
 * taller button or a third one would not.
 */
const step = <N extends string>(name: N, sign: Icon, words: string): Piece<N> =>
  part(
    name,
    row({ press: 'button.secondary', height: 74, gap: 8, along: 'center' }, [
      icon(sign, 34),
      text('title', 'button', words),
      badge(),
    ]),
  );

/**
 * The size of a filled slot. The empty well is just 168 high, so the slot keeps this height on
 * both pages and the row doesn't move when a hero comes or goes.
 */
const CARD = { width: 120, height: 200 };

/**
 * A place for a hero that is a button whether it is filled or not. Plus sign and portrait exclude
 * each other by page.
 */
const slot = <N extends string>(name: N): Piece<N> => {
  // Has the same name as the pages of the banner, but is made anew for every slot, so each of the
  // three can be empty or filled by itself.
  const 有 = pages('英雄', 'no', 'yes');
  // The portrait is pinned to the corner and not touchable: it takes no room in the column, and a
  // tap on it reaches the slot.
  return part(
    name,
    view(
      { as: { kind: 'button', shrinks: true }, opaque: true },
      column(CARD, [
        column({ skin: 'panel.well', height: 168, pad: 0, along: 'center', across: 'center', shown: 有('no') }, [
          icon('plus', 56),
        ]),
        use('组件_通用_英雄', 'ui://common/组件_英雄列表_头像', {
          ...CARD,
          pin: { left: 0, top: 0 },
          touchable: false,
          shown: 有('yes'),
        }),
      ]),
    ),
  );
};

/** One of the heroes calls out. */
const banner = part(
  '组件_英雄',
  view(
    {
      moves: {
        t0: [
          { of: '底', ms: 180, scaleX: [0, 1], ease: 'quadOut' },
          { of: 'icon', ms: 320, x: [-260, 0], ease: 'backOut' },
          { of: 'title', at: 120, ms: 240, alpha: [0, 1] },
          { at: 1300, ms: 220, alpha: [1, 0] },
        ],
      },
    },
    row({ height: 110, pad: [30, 0, 20, 0], gap: 18, on: 'toast' }, [
      skin('底', 'toast', { pin: { left: -60, top: 14, right: -60, bottom: 14 }, pivot: [0, 0.5] }),
      loader('icon', 104),
      text('title', 'title', '', { grow: 1 }),
    ]),
  ),
  { pin: { left: 0, right: 0, bottom: 6 }, touchable: false, order: 1, shown: 英雄('yes') },
);

/**
 * The land is cut to a rounded shape, and its dark frame is a separate rectangle outside that
 * mask. The frame's pins 12, 4, 12, 0 repeat the padding of the column, and both have corner 20;
 * change them together or the edge of the land shows. The glow for bonuses is 104 wide against a
 * button of 64, so it begins 20 higher to surround it evenly. The loot's part is empty, without
 * size, and lets taps through, so it can lie over the whole screen without blocking a button.
 */
export default {
  组件_远征行动_界面: view(
    { start: [buff('no'), 奖励提升('no')] },
    fullScreen(
      '远征行动',
      [
        column({ grow: 1, pad: [12, 4, 12, 0] }, [
          part(
            '组件_地图',
            view(
              { mask: '形状', start: [英雄('no')] },
              column([rectangle('形状', { fill: 'light', corner: 20, pin: 0 }), banner]),
            ),
            {
              grow: 1,
            },
          ),
          rectangle('', { fillAlpha: 0, line: 4, lineColor: 'ink', corner: 20, pin: { left: 12, top: 4, right: 12, bottom: 0 } }),
          row({ skin: 'ribbon.gold', pin: { left: 22, top: 14 }, maxWidth: 330 }, [text('文本_名字', 'label')]),
          part(
            '按钮_挂机奖励',
            view(
              { as: { kind: 'button', shrinks: true } },
              row({ skin: 'pill', gap: 8 }, [
                icon('medal', 32),
                text('title', 'number'),
                icon('up', 24, { shown: 奖励提升('yes') }),
              ]),
            ),
            { pin: { right: 22, top: 16 } },
          ),
          side('按钮_礼包', 'gift', '00:00:00', { pin: { left: 18, top: 82 }, shown: 礼包('yes') }),
          column({ gap: 8, pin: { right: 14, top: 76 } }, [
            side('按钮_排行榜', 'ranks', '排行榜'),
            side('按钮_商店', 'shop', '商店'),
            side('按钮_buff', 'attackUp', '加成', {}, [
              skin('', 'light.glow', { width: 104, height: 104, pin: { top: -20 }, shown: buff('yes') }),
            ]),
          ]),
        ]),
        row({ height: 222, pad: [12, 14, 12, 0], gap: 10 }, [
          slot('组件_英雄1'),
          slot('组件_英雄2'),
          slot('组件_英雄3'),
          column({ grow: 1, height: 168, self: 'start', gap: 14, along: 'center' }, [
            step('按钮_强化', 'experience', '训练'),
            step('按钮_战斗', 'faster', '快速战斗'),
          ]),
        ]),
        column({ pad: [12, 0, 12, 12] }, [
          row({ skin: 'panel.parchment', gap: 20 }, [
            row({ width: 150, height: 150 }, [picture('expedition/treasure_open', undefined, { name: '宝箱', pin: {} })]),
            column({ grow: 1, gap: 8 }, [
              row({ gap: 8 }, [
                text('', 'heading', '已收集', { grow: 1 }),
                icon('time', 26),
                text('文本_时间', 'label', '00:00:00', { ink: 'inkSoft' }),
              ]),
              text('文本_说明', 'note', '英雄昼夜不停地收集荣誉。', { ink: 'inkSoft', wrap: true }),
              progress('进度条_挂机', 'leaf'),
              // The hand that points at it lies over the footer
              button('按钮_挂机', 'claim', '收取', { sign: 'medal', self: 'stretch', order: 1 }),
            ]),
          ]),
        ]),
        footer([
          button('按钮_地图', 'secondary', '地图', { sign: 'treasureMap', width: 200 }),
          button('按钮_挑战', 'primary', '挑战', { sign: 'attack', grow: 1 }),
        ]),
        // Loot flies over everything else
        part('组件_收集', column({ width: 0, height: 0 }, []), { pin: { left: 0, top: 0 }, order: 2, touchable: false }),
      ],
      { titled: help({ pin: { right: 12, top: 8 } }) },
    ),
  ),
};
