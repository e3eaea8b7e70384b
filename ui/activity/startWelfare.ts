/*
 * Builds the event page with a wheel of eight prizes and a list of packages that can be bought,
 * along with the components for one prize and one package. The wheel sets its prizes by placeOf,
 * and the list names its rows by address. Pages that code turns decide what is faded, ticked or
 * bought.
 */
import {
  button,
  column,
  countdown,
  eventPage,
  goods,
  icon,
  lightPlace,
  list,
  loader,
  pages,
  part,
  period,
  picture,
  rectangle,
  rewards,
  row,
  struck,
  text,
  use,
  view,
} from '../blocks';

/**
 * While this is 是, the draw button is faded to 0.6.
 */
const 表现中 = pages('表现中', '否', '是');
/**
 * A drawn prize stays in its place, faded and grey, with a check on top.
 */
const 已抽 = pages('已抽', '否', '是');
/**
 * The buy button and the row that takes its place are both 72 high, so the column doesn't jump.
 */
const 状态 = pages('状态', '可购买', '已购买');
const 颜色 = pages('颜色', '橙', '蓝');

const WHEEL = 424;
const CELL = 80;
/** From the middle of the wheel to that of a prize. */
const RADIUS = 124;

/**
 * Literal numbers, so that the names 组件_奖项1 to 组件_奖项8 can be literal types as well.
 */
const PLACES = [1, 2, 3, 4, 5, 6, 7, 8] as const;

/** The first one stands at the top. */
const placeOf = (place: number): { left: number; top: number } => {
  // An eighth of a turn for each place, clockwise from the top.
  const angle = ((place - 1) * Math.PI) / 4;
  // Gives a cell's left or top edge, not its middle: (424 - 80) / 2 = 172 would centre it.
  const at = (offset: number): number => Math.round((WHEEL - CELL) / 2 + RADIUS * offset);
  // Cosine is negated because top grows downwards. Place 1 comes to left 172, top 48; place 2 to
  // 260 and 84; place 3 to 296 and 172.
  return { left: at(Math.sin(angle)), top: at(-Math.cos(angle)) };
};

/**
 * Shared by the mask and the border of a package, whose corners must match or the picture would
 * stick out.
 */
const CORNER = 18;

export default {
  组件_活动_开工福利: eventPage(
    '开工福利',
    [period()],
    [
      row({ height: WHEEL, gap: 10 }, [
        row({ width: WHEEL, height: WHEEL, along: 'center' }, [
          picture('activity/wheel', undefined, { pin: 0 }),
          ...PLACES.map((place) => use(`组件_奖项${place}`, 'ui://activity/组件_开工福利_奖项', { pin: placeOf(place) })),
          button('按钮_抽奖', 'smallPrimary', '抽奖', {
            width: 112,
            height: 84,
            greys: true,
            when: [[表现中('是'), { alpha: 0.6 }]],
          }),
        ]),
        column({ skin: 'panel.well', grow: 1, gap: 6, across: 'center' }, [
          icon('ticketGold', 64),
          text('', 'note', '剩余次数', { ink: 'inkSoft' }),
          text('文本_次数', 'huge', '0'),
          text('', 'note', '每件奖品只能抽中一次，剩余奖品机会相同。每天都有新的次数，购买礼包再加一次。', {
            ink: 'inkSoft',
            wrap: true,
            align: 'center',
            self: 'stretch',
          }),
        ]),
      ]),
      list('list', 'ui://activity/组件_开工福利_礼包', { grow: 1, gap: 10, pad: [0, 4] }),
    ],
    { height: 160 },
  ),
  组件_开工福利_奖项: lightPlace(
    CELL,
    CELL,
    row({ along: 'center' }, [
      goods('组件_通用_物品', CELL, { when: [[已抽('是'), { alpha: 0.5, greyed: true }]] }),
      icon('check', 52, { pin: {}, shown: 已抽('是') }),
    ]),
  ),
  组件_开工福利_礼包: row({ height: 158, pad: [18, 12], gap: 12, on: 'panel.dark' }, [
    part(
      '背景',
      view(
        { mask: '形状' },
        row([
          rectangle('形状', { fill: 'ink', corner: CORNER, pin: 0 }),
          loader('icon', undefined, { pin: 0, fit: 'cover' }),
          rectangle('', { fill: 'night', fillAlpha: 0.62, pin: 0 }),
        ]),
      ),
      { pin: 0, touchable: false },
    ),
    rectangle('', { fillAlpha: 0, line: 3, lineColor: 'ink', corner: CORNER, pin: 0, touchable: false }),
    column({ grow: 1, gap: 2 }, [
      row({ gap: 10 }, [
        text('文本_名字', 'heading', '', { grow: 1, ink: 'gold', when: [[颜色('蓝'), { ink: 'light' }]] }),
        countdown(),
      ]),
      text('文本_描述', 'note'),
      rewards('list', 72),
    ]),
    column({ width: 174, gap: 6, across: 'center' }, [
      row({ gap: 6 }, [text('', 'note', '盟友各得'), goods('组件_通用_物品', 50)]),
      part(
        '按钮_购买',
        column({ press: 'button.primary', width: 146, height: 72, along: 'center', across: 'center' }, [
          text('title', 'button'),
          struck('文本_需要数量'),
        ]),
        { shown: 状态('可购买') },
      ),
      row({ height: 72, gap: 6, shown: 状态('已购买') }, [icon('check', 34), text('', 'label', '已购买', { ink: 'light' })]),
    ]),
  ]),
};
