/*
 * Builds the views in which a player chooses how his castle, name plate, march, portrait frame,
 * chat bubble and scene look. Each chooser sets a preview beside the shared panel 组件_外观_详情 and
 * puts a list of looks below. The helpers page and popupPage wrap that pair for the profile and
 * for a window, and two tab pages put it together directly. Builders such as city, army and bubble
 * draw the same subject in the preview and in the cells, mostly at a smaller scale there. The
 * group 状态 steers the panel and 拥有 the cells.
 */
import {
  POINTER,
  all,
  board,
  button,
  column,
  goods,
  icon,
  list,
  loader,
  pages,
  part,
  popup,
  portrait,
  round,
  row,
  sign,
  skin,
  stage,
  tabPage,
  text,
  underTitle,
  use,
} from '../blocks';
import type { ChildOptions, Condition, Piece, Pieces, ViewAddress } from '../blocks';
import { CARD, TABS } from './profile';

/** Pixels of a skin of the HUD. */
const SCENE: [number, number] = [132, 190];

/**
 * Decides the foot of the detail panel. '未拥有_等级' and '未拥有_道具' keep 按钮_使用 and add the condition or
 * the amount above it. The pages for 合成, 活动获取 and 充值 share one row, each with its own button.
 * '特殊处理' and '前往' have equal words but separate button names. The group 拥有 also goes by the name
 * '状态', with other pages.
 */
const 状态 = pages(
  '状态',
  '使用中',
  '已拥有',
  '特殊处理',
  '未拥有_道具',
  '未拥有_等级',
  '未拥有_合成',
  '活动获取',
  '未拥有_充值',
  '前往',
);
/**
 * Shows the small refresh button beside the name on 'yes'.
 */
const 切换 = pages('切换', 'no', 'yes');
const 倒计时 = pages('倒计时', '否', '是');
/**
 * On '是' the button 按钮_充值 stays hidden even when 状态 is '未拥有_充值'; the row around it remains and can
 * still show the pieces of 碎片.
 */
const 充值屏蔽 = pages('充值屏蔽', '否', '是');
/**
 * Adds an item and its count before the button. Both sit inside a row that needs 状态 on 合成, 活动获取 or
 * 充值, so on other pages '是' shows nothing.
 */
const 碎片 = pages('碎片', '否', '是');
/** The frame that has no picture of its own. */
const 默认 = pages('默认', '否', '是');
/**
 * Each list of effects names its own page and '使用拥有', so that page shows both lists and '无' shows
 * neither.
 */
const 属性_显示 = pages('属性_显示', '无', '使用属性', '拥有属性', '使用拥有');

/** In a list: whether it is the player's, and on show. */
const 拥有 = pages('状态', '无', '使用中', '已拥有', '未拥有');
/**
 * Separate from 拥有, so a cell can be highlighted while its foot still shows the lock.
 */
const 选择框 = pages('选择框', '无', '有');

/** What a look gives, and when. */
const effects = <N extends string>(name: N, when: string, shown: Condition): Piece<N> =>
  row({ gap: 6, across: 'start', shown }, [
    text('', 'note', when, { width: 68, ink: 'gold' }),
    list(name, 'ui://playerInfo/组件_外观_属性', { width: 210, scroll: false }),
  ]);

/** A picture of the world with what the player looks at, what it gives, and the step to have it. */
const show = <N extends string>(preview: Pieces<N>, height = 250): Piece<N | '组件_详情'> =>
  stage<N | '组件_详情'>('backdrops/realm', height, [
    row({ grow: 1, height: height - 24 }, preview),
    use('组件_详情', 'ui://playerInfo/组件_外观_详情', { width: 308, height: height - 24 }),
  ]);

/**
 * Four columns, for page and the two tab pages. popupPage has its own list with three, its window
 * being 600 wide and padded.
 */
const looks = (item: ViewAddress): Piece<'list'> =>
  list('list', item, { grow: 1, columns: 4, gap: 8, lineGap: 8, pad: [0, 4], scroll: 'vertical' });

/** The same in a window of its own. */
const popupPage = <N extends string>(preview: Pieces<N>, item: ViewAddress) =>
  column({ width: 600, height: 900, tall: true, pad: [30, 62, 30, 34] }, [
    column({ skin: 'panel.board', grow: 1, pad: [10, 12], gap: 10 }, [
      show(preview),
      list('list', item, { grow: 1, columns: 3, gap: 8, lineGap: 8, pad: [0, 4], scroll: 'vertical' }),
    ]),
  ]);

/** A page below the card of the profile. */
const page = <N extends string>(preview: Pieces<N>, item: ViewAddress) =>
  column({ width: 640, height: 1136 }, [
    underTitle(),
    row({ height: CARD + TABS }, []),
    board<N | '组件_详情' | 'list'>([show(preview), looks(item)]),
  ]);

/** One of the looks in a list. */
const cell = <N extends string>(preview: Pieces<N>) =>
  column(
    {
      skin: 'card.normal',
      height: 180,
      pad: [1, 8],
      gap: 2,
      across: 'center',
      when: [[选择框('有'), { skin: 'card.selected' }]],
    },
    [
      row({ height: 104, width: 124, along: 'center' }, preview),
      text('文本_名字', 'note', '', { maxWidth: 142 }),
      row({ height: 24 }, [
        text('', 'note', '使用中', { ink: 'good', shown: 拥有('使用中') }),
        text('', 'note', '已拥有', { ink: 'inkSoft', shown: 拥有('已拥有') }),
        icon('lock', 24, { shown: 拥有('未拥有') }),
      ]),
    ],
  );

/** What stands on the map: most of it rises above the middle of its ground. */
const city = (scale: number, down: number): Piece<'组件_展台' | '组件_通用_建筑_世界'> =>
  row({ pin: { left: 0, right: 0, top: down, bottom: 0 } }, [
    part('组件_展台', column([use('组件_通用_建筑_世界', 'ui://common/组件_通用_建筑_世界', { pivot: [0.5, 0.5] })]), {
      pivot: [0.5, 0.5],
      scale,
      pin: {},
    }),
  ]);

/**
 * The column has no width or height, so it scales about a single point and needs no pivot, where
 * city has to set one. Lowering the top while the bottom stays moves the middle by half of down:
 * with 20, a preview 226 high leaves a row of 206, whose middle sits 10 lower.
 */
const army = (scale: number, down: number): Piece<'组件_展台' | '组件_通用_行军'> =>
  row({ pin: { left: 0, right: 0, top: down, bottom: 0 } }, [
    part('组件_展台', column({ width: 0, height: 0 }, [use('组件_通用_行军', 'ui://common/组件_通用_行军', { pin: {} })]), {
      scale,
      pin: {},
    }),
  ]);

/** As on the map below cities. */
const plate = (options: ChildOptions): Piece<'组件_铭牌'> => use('组件_铭牌', 'ui://playerInfo/组件_铭牌', options);

/** What others read stands in it. */
const bubble = <N extends string>(name: N, words: string): Piece<N> =>
  part(
    name,
    column({ pad: [POINTER + 18, 16, 22, 18], on: 'bubble' }, [
      loader('icon', undefined, { fit: 'stretch', pin: 0 }),
      text('', 'body', words),
    ]),
  );

/**
 * The panel's 308 by 226 repeats what show gives it at its default height, 250 - 24, so the two
 * have to change together. In a bubble the picture is pinned to all sides and stretched, so it
 * follows the size of the words and their padding. The frame cell draws the plain rim just for the
 * frame without a picture. The scene preview shows its neighbours at 0.7 in scale and alpha, with
 * the middle one at full size. 组件_外观_头像框 serves a profile page and a window, so a change to that
 * cell shows in both.
 */
export default {
  组件_铭牌: row({ gap: 4 }, [
    row({ skin: 'levelShield', width: 36, height: 39, along: 'center' }, [
      loader('图片_等级底', undefined, { pin: 0 }),
      text('文本_等级', 'note'),
    ]),
    row([
      loader('图片_名字底', undefined, { fit: 'stretch', pin: { left: -14, right: -26, top: 0, bottom: 0 } }),
      text('文本_角色名', 'label', '', { on: 'pill' }),
    ]),
  ]),

  组件_分页_城堡外观: page([city(0.9, 60)], 'ui://playerInfo/组件_外观_城堡'),
  组件_分页_铭牌: page([city(0.9, 60), plate({ pin: { bottom: 4 } })], 'ui://playerInfo/组件_外观_铭牌'),
  组件_分页_队列外观: page([army(1.25, 20)], 'ui://playerInfo/组件_外观_队列'),
  组件_分页_头像框: page([portrait('组件_通用_头像', 180, { pin: {} })], 'ui://playerInfo/组件_外观_头像框'),

  组件_外观_详情: column({ skin: 'panel.dark', width: 308, height: 226, along: 'between' }, [
    column({ gap: 4 }, [
      row({ height: 32, gap: 8 }, [
        text('文本_名字', 'label', '', { grow: 1 }),
        sign('按钮_切换', 'refresh', { shown: 切换('yes') }),
      ]),
      text('文本_描述', 'note', '', { wrap: true, maxHeight: 48 }),
      part(
        '组件_属性',
        column({ gap: 2 }, [
          effects('列表_使用属性', '使用后', 属性_显示('使用属性', '使用拥有')),
          effects('列表_拥有属性', '拥有后', 属性_显示('拥有属性', '使用拥有')),
        ]),
      ),
      row({ gap: 6, shown: 倒计时('是') }, [icon('time', 24), text('文本_倒计时', 'number', '{time=00:59:59}')]),
    ]),
    column({ gap: 6 }, [
      text('文本_特殊', 'note', '', { wrap: true, shown: 状态('特殊处理') }),
      text('文本_条件', 'note', '', { wrap: true, shown: 状态('未拥有_等级') }),
      row({ gap: 8, shown: 状态('未拥有_道具') }, [loader('图片_属性', 30), text('文本_属性', 'number')]),
      text('', 'label', '使用中', { align: 'center', shown: 状态('使用中') }),
      button('按钮_使用', 'smallPrimary', '使用', { greys: true, shown: 状态('已拥有', '未拥有_等级', '未拥有_道具') }),
      button('按钮_特殊处理', 'small', '前往', { shown: 状态('特殊处理') }),
      button('按钮_前往', 'small', '前往', { shown: 状态('前往') }),
      row({ gap: 8, shown: 状态('未拥有_合成', '活动获取', '未拥有_充值') }, [
        goods('组件_通用_物品', 44, { shown: 碎片('是') }),
        text('文本_碎片', 'number', '', { shown: 碎片('是') }),
        button('按钮_合成', 'smallClaim', '合成', { grow: 1, shown: 状态('未拥有_合成') }),
        button('按钮_活动获取', 'small', '获取', { grow: 1, shown: 状态('活动获取') }),
        button('按钮_充值', 'smallPrimary', '购买礼包', { grow: 1, shown: all(状态('未拥有_充值'), 充值屏蔽('否')) }),
      ]),
    ]),
  ]),
  组件_外观_属性: row({ gap: 4, on: 'panel.dark' }, [
    text('desc', 'note', '', { grow: 1 }),
    text('value', 'note', '', { ink: 'gold' }),
  ]),

  组件_外观_城堡: cell([city(0.45, 34)]),
  组件_外观_铭牌: cell([plate({ pivot: [0.5, 0.5], scale: 0.72, pin: {} })]),
  组件_外观_队列: cell([army(0.5, 16)]),
  组件_外观_头像框: cell([
    row({ width: 92, height: 92 }, [
      skin('', 'avatar.rim', { pin: 0, shown: 默认('是') }),
      loader('icon_头像框', undefined, { pin: 0 }),
    ]),
  ]),

  组件_装饰_弹窗界面: popup('', { width: 600, height: 900, tall: true }, [
    use('分页列表', 'ui://common/组件_分页列表1', { hidden: true }),
  ]),
  组件_装饰_头像框: popupPage([portrait('组件_通用_头像', 160, { pin: {} })], 'ui://playerInfo/组件_外观_头像框'),
  组件_装饰_聊天气泡: popupPage(
    [row({ grow: 1, along: 'center' }, [bubble('组件_聊天气泡', '你好！')])],
    'ui://playerInfo/组件_外观_气泡',
  ),
  组件_外观_气泡: cell([bubble('组件_气泡', '你好！')]),

  组件_装饰城堡_城堡装饰: tabPage(
    [
      show([city(0.9, 60), loader('组件_装饰', [90, 90], { pin: { left: 170, bottom: 6 } })]),
      looks('ui://playerInfo/组件_外观_装饰'),
    ],
    { under: '标题' },
  ),
  组件_装饰城堡_场景皮肤: tabPage(
    [
      show([
        part(
          'mainCom',
          row([
            loader('iconL', SCENE, { fit: 'contain', scale: 0.7, alpha: 0.7, pivot: [0.5, 0.5], pin: { left: -14, top: 18 } }),
            loader('iconR', SCENE, { fit: 'contain', scale: 0.7, alpha: 0.7, pivot: [0.5, 0.5], pin: { right: -14, top: 18 } }),
            loader('iconM', SCENE, { fit: 'contain', pivot: [0.5, 0.5], pin: { left: 74, top: 18 } }),
          ]),
          { grow: 1, self: 'stretch' },
        ),
        round('左箭头', 'left', { scale: 0.7, pin: { left: 0, bottom: 0 } }),
        round('右箭头', 'right', { scale: 0.7, pin: { right: 0, bottom: 0 } }),
      ]),
      looks('ui://playerInfo/组件_外观_场景'),
    ],
    { under: '标题' },
  ),
  组件_外观_场景: cell([loader('icon', [92, 92], { fit: 'contain', pivot: [0.5, 0.5], pin: {} })]),
  组件_外观_装饰: cell([city(0.45, 34), loader('组件_城堡装饰', [52, 52], { pin: { right: 4, bottom: 0 } })]),
};
