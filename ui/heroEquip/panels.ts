import {
  all,
  button,
  checkbox,
  column,
  countdown,
  footer,
  fullScreen,
  goods,
  icon,
  list,
  loader,
  pages,
  part,
  row,
  sign,
  skin,
  text,
  use,
  view,
} from '../blocks';
import type { Piece, Pieces } from '../blocks';

const LINE = 'ui://heroEquip/组件_英雄装备_属性行';

// ---- The forge itself, which all four panels share ----

const 舞台 = pages('舞台', '大', '小');
const 有物品 = pages('有物品', 'yes', 'no');
const 消耗 = pages('消耗', 'yes', 'no');
const 时间 = pages('时间', 'no', 'yes');
const 特效 = pages('特效', 'no', '锤击', '锻打');

/** Heights: of Berta with the piece, where its panel has more or less to tell, and of what lies on the board. */
const STAGE = { large: 384, small: 214 };
const TABS = 53;
const PIECES = 172;
const COSTS = 146;
const EDGE = 12;

const small = 舞台('小');

/** The piece that is being worked on, in its rays, and its name. */
const anvil = (): Piece =>
  column({ width: 300, height: STAGE.large, pin: { left: 310, top: 0 }, when: [[small, { height: STAGE.small }]] }, [
    // They end below the title
    skin('', 'rays', {
      width: 340,
      height: 340,
      pin: { left: -20, top: -8 },
      when: [[small, { width: 184, height: 184, pin: { left: 58, top: -10 } }]],
    }),
    column({ width: 196, height: 196, pin: { left: 52, top: 64 }, when: [[small, { pin: { left: 52, top: -16 } }]] }, [
      goods('组件_通用_物品', 196, {
        pivot: [0.5, 0.5],
        shown: 有物品('yes'),
        when: [[small, { scale: 0.6 }]],
      }),
      part(
        '按钮_无物品',
        view({ as: { kind: 'button', shrinks: true } }, row({ skin: 'cell.empty', width: 120 }, [icon('plus', 60)])),
        {
          pin: {},
          shown: 有物品('no'),
        },
      ),
      use('特效_锤击', 'ui://heroEquip/特效_锤击', { pin: {}, shown: 特效('锤击') }),
      use('特效_锻打', 'ui://heroEquip/特效_锻打', { pin: {}, shown: 特效('锻打') }),
    ]),
    column(
      {
        skin: 'panel.dark',
        width: 276,
        pad: [12, 8],
        gap: 4,
        along: 'center',
        across: 'center',
        pin: { left: 12, top: 284 },
        shown: 有物品('yes'),
        when: [[small, { pin: { left: 12, bottom: 8 } }]],
      },
      [
        text('组件_名字', 'heading', '', { align: 'center' }),
        row({ gap: 8, shown: 时间('yes') }, [icon('time', 26), text('文本_时间', 'body', '{time=00:05:00}')]),
      ],
    ),
  ]);

const base = column({ width: 640, height: 1050 }, [
  row({ height: STAGE.large, on: 'panel.dark', when: [[small, { height: STAGE.small }]] }, [
    loader('', [330, 444], {
      shows: 'halves/smith',
      pin: { left: -20, top: 10 },
      when: [[small, { width: 250, height: 336, pin: { left: 10, top: -8 } }]],
    }),
    anvil(),
  ]),
  column({ grow: 1, gap: -3 }, [
    skin('', 'panel.screen', { pin: { left: 0, top: TABS, right: 0, bottom: 0 } }),
    list('分页列表', 'ui://heroEquip/组件_英雄装备_部位', {
      flow: 'row',
      along: 'stretch',
      gap: 6,
      pad: [18, 0],
      height: TABS + 3,
      scroll: false,
      order: 1,
    }),
    column({ grow: 1, pad: [8, 0, 8, 8] }, [
      column({ skin: 'panel.board', grow: 1, pad: EDGE, gap: 12 }, [
        list('列表_物品', 'ui://heroEquip/组件_英雄装备_物品', { flow: 'row', gap: 6, height: PIECES, scroll: 'horizontal' }),
        text('', 'body', '还没有这类装备，先去制作一件吧。', {
          ink: 'inkSoft',
          align: 'center',
          wrap: true,
          pin: { left: 40, top: 70, right: 40 },
          shown: 有物品('no'),
        }),
        column({ gap: 12, shown: all(舞台('大'), 消耗('yes')) }, [
          skin('', 'divider', { height: 14 }),
          text('', 'label', '需要材料'),
        ]),
        row({ grow: 1, shown: small }, []),
        list('列表_消耗', 'ui://heroEquip/组件_英雄装备_消耗', {
          columns: 4,
          gap: 6,
          height: COSTS,
          scroll: false,
          shown: 消耗('yes'),
        }),
      ]),
    ]),
  ]),
]);

const 状态 = pages('状态', '未选中', '选中');
const 选择框 = pages('选择框', '无', '有');
const 不足 = pages('不足', 'no', 'yes');

// ---- Its panels ----

const ing = pages('ing', 'no', 'yes');
const 当前 = pages('当前', 'yes', 'no');
const 操作 = pages('操作', 'yes', 'no');
const 缺少 = pages('缺少', 'no', 'yes');
const max = pages('max', 'no', 'yes');

const STEP = 284;

/** The forge with what a panel tells of the piece, between the pieces and what it takes. */
const forge = <N extends string, M extends string>(
  content: Pieces<N>,
  steps: Pieces<M>,
): Piece<N | M | '组件_背景' | '组件_通用_弹窗' | '组件_通用_全面屏适配'> =>
  fullScreen<'组件_背景' | N | M>(
    '',
    [
      column({ grow: 1 }, [
        use('组件_背景', 'ui://heroEquip/组件_英雄装备_背景', { pin: 0, pages: { 舞台: content.length ? '小' : '大' } }),
        !!content.length &&
          column(
            {
              grow: 1,
              gap: 8,
              along: 'center',
              pad: [8 + EDGE, STAGE.small + TABS + EDGE + PIECES + 8, 8 + EDGE, 8 + EDGE + COSTS + 8],
            },
            content,
          ),
      ]),
      footer(steps),
    ],
    { backdrop: 'backdrops/hall' },
  );

/** Starts work that takes time, and makes it shorter. */
const work = (words: string): Piece<'组件_操作'> =>
  part(
    '组件_操作',
    row({ gap: 16, height: 74 }, [
      column({ grow: 1, gap: 4 }, [
        text('文本_缺少', 'label', '还缺{num}件材料', { shown: all(当前('yes'), 缺少('yes'), 操作('yes')) }),
        column({ gap: 4, shown: 当前('no') }, [text('文本_进行中', 'note'), countdown()]),
        text('', 'label', '已经是最高品质', { shown: all(当前('yes'), 操作('no')) }),
      ]),
      button('按钮_操作', 'primary', words, {
        sign: 'build',
        width: STEP,
        greys: true,
        shown: all(ing('no'), 操作('yes')),
      }),
      button('按钮_加速', 'primary', '加速', { sign: 'speedUpBuild', width: STEP, shown: ing('yes') }),
    ]),
    { grow: 1 },
  );

const facts = <N extends string>(content: Pieces<N>): Piece<N> => column({ skin: 'panel.dark', gap: 6, pad: [16, 12] }, content);

const 成功率 = pages('suc100', 'no', 'yes');
const 锁 = pages('状态', '开', '锁');

export default {
  组件_英雄装备_背景: base,
  组件_英雄装备_部位: column({ height: TABS + 3 }, [
    row({ press: 'tab', height: TABS, along: 'center', when: [[状态('选中'), { skin: 'tab.selected', height: TABS + 3 }]] }, [
      loader('icon', 42),
    ]),
  ]),
  组件_英雄装备_物品: column({ width: 145, height: PIECES }, [
    part(
      '组件_通用_物品_选择框',
      column({ skin: 'card.normal', pad: [8, 10], gap: 8, across: 'center', when: [[选择框('有'), { skin: 'card.selected' }]] }, [
        goods('组件_通用_物品', 97, { touchable: false }),
        text('文本_名字', 'note', '', { align: 'center', maxWidth: 128, height: 40, wrap: true }),
      ]),
      { pin: { left: 0, top: 0, right: 0, bottom: 4 } },
    ),
  ]),
  组件_英雄装备_消耗: column({ skin: 'panel.well', height: COSTS, pad: [8, 8], gap: 6, across: 'center', along: 'center' }, [
    goods('组件_通用_物品', 92, { touchable: false }),
    row({ when: [] }, [
      text('文本_数值1', 'body', '', { ink: 'good', when: [[不足('yes'), { ink: 'bad' }]] }),
      text('文本_数值2', 'body', '/{num}', { ink: 'good', when: [[不足('yes'), { ink: 'bad' }]] }),
    ]),
    row({ skin: 'button.round.normal', width: 44, height: 44, along: 'center', pin: { right: 0, top: 0 }, shown: 不足('yes') }, [
      icon('plus', 25),
    ]),
  ]),

  组件_英雄装备_制作: forge([], [work('制作')]),
  组件_英雄装备_突破: forge(
    [
      facts([
        list('列表_突破', LINE, { gap: 2, scroll: false, touchable: false }),
        row({ gap: 8, shown: 操作('yes') }, [
          icon('up', 26),
          text('文本_成功率', 'body', '成功率{num}%，失败返还{num2}%材料', {
            grow: 1,
            ink: 'gold',
            when: [[成功率('yes'), { words: '必定成功' }]],
          }),
        ]),
      ]),
    ],
    [work('突破')],
  ),

  组件_英雄装备_强化: forge(
    [
      facts([
        list('列表_强化下级', LINE, { gap: 2, scroll: false, touchable: false }),
        row({ gap: 8, shown: 操作('yes') }, [
          icon('up', 26),
          text('文本_成功率', 'body', '成功率{num}%', { grow: 1, ink: 'gold' }),
        ]),
        list('列表_强化', LINE, { gap: 2, scroll: false, touchable: false }),
      ]),
    ],
    [
      row({ grow: 1 }, [
        checkbox('按钮_通用_勾选', '跳过动画', { ink: 'light', self: 'center', shown: 操作('yes') }),
        text('', 'label', '已经强化到顶', { shown: max('yes') }),
      ]),
      button('按钮_强化', 'primary', '强化', { sign: 'build', width: STEP, greys: true, shown: 操作('yes') }),
    ],
  ),

  组件_英雄装备_洗炼: forge(
    [
      facts([
        row({ gap: 8 }, [
          text('', 'note', '当前属性', { grow: 1, ink: 'gold' }),
          text('', 'note', '新属性', { width: 222, ink: 'gold' }),
        ]),
        row({ gap: 8 }, [
          list('列表_洗炼1', 'ui://heroEquip/组件_英雄装备_洗炼行', { grow: 1, height: 250, scroll: false, touchable: false }),
          list('列表_状态', 'ui://heroEquip/组件_英雄装备_洗炼状态', { width: 108, scroll: false }),
          row({ width: 222 }, [
            list('列表_洗炼2', 'ui://heroEquip/组件_英雄装备_洗炼行', {
              grow: 1,
              height: 250,
              scroll: false,
              touchable: false,
              shown: ing('yes'),
            }),
            text('', 'note', '洗炼出的新属性会先放在这里，由你决定要不要。', { grow: 1, wrap: true, shown: ing('no') }),
          ]),
        ]),
      ]),
    ],
    [
      button('按钮_放弃', 'secondary', '丢弃', { width: STEP, shown: ing('yes') }),
      button('按钮_保存', 'primary', '保存', { width: STEP, shown: ing('yes') }),
      button('按钮_洗炼', 'primary', '洗炼', { sign: 'refresh', width: STEP, greys: true, shown: all(ing('no'), 操作('yes')) }),
    ],
  ),
  组件_英雄装备_洗炼行: view(
    {
      moves: {
        t0: [
          { of: '光', ms: 500, alpha: [1, 0], scaleX: [0.4, 1.1], ease: 'quadOut' },
          { of: 'title', ms: 300, scale: [0.6, 1], ease: 'backOut' },
        ],
      },
    },
    row({ height: 50, on: 'panel.dark' }, [
      skin('光', 'light.glow', {
        color: 'gold',
        pin: { left: -10, top: -10, right: -10, bottom: -10 },
        pivot: [0.5, 0.5],
        alpha: 0,
      }),
      text('title', 'body', '', { grow: 1 }),
    ]),
  ),
  组件_英雄装备_洗炼状态: row({ height: 50, gap: 0 }, [
    row({ shown: pages('显示锁', 'no', 'yes')('yes') }, [
      part(
        '按钮_锁',
        view(
          { as: { kind: 'button', shrinks: true } },
          row({ pad: 10 }, [icon('unlock', 32, { when: [[锁('锁'), { icon: 'lock' }]] })]),
        ),
      ),
    ]),
    row({ shown: pages('交换', 'no', 'yes')('yes') }, [sign('按钮_转换', 'refresh')]),
  ]),
};
