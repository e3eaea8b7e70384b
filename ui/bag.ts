import {
  board,
  button,
  chooser,
  column,
  footer,
  fullScreen,
  goods,
  heap,
  icon,
  list,
  loader,
  pages,
  part,
  popup,
  rectangle,
  row,
  skin,
  tabPage,
  text,
  use,
} from './blocks';
import type { ChildOptions, Icon, Piece } from './blocks';

const 分页 = pages('分页', '其他', '子分页');
const 选中 = pages('选中', 'no', 'yes');
const 是否为空 = pages('是否为空', '否', '是');

const 选择框 = pages('选择框', '无', '有');
const 道具红点 = pages('道具红点', 'no', 'yes');

const 数量选择 = pages('数量选择', '有', '无');
/** What can be done with the chosen thing. */
const 使用类型 = pages(
  '使用类型',
  '使用',
  '按钮',
  '描述',
  '使用合成',
  '使用一键合成',
  '分解',
  '分解一键合成',
  '建筑合成',
  '任意',
  '转换合成',
  '合成',
  '英雄合成',
  '万能碎片合成',
  '兑换',
  '红蓝按钮',
);

/** Three of them stand below books. */
const WIDTH: ChildOptions = { width: 272, when: [[使用类型('任意'), { width: 176 }]] };

const 兵种 = pages('兵种', '否', '是');

/** A kind of soldiers for whom a box has a part. */
const soldiers = <N extends string>(name: N, sign: Icon, words: string): Piece<N> => {
  const 选中 = pages('选中', '否', '是');
  return part(
    name,
    column({ press: 'card', width: 156, gap: 8, across: 'center', when: [[选中('是'), { skin: 'card.selected' }]] }, [
      column({ width: 104, height: 104, along: 'center', across: 'center' }, [
        loader('装载器_背景', 104, { pin: 0 }),
        icon(sign, 72),
      ]),
      text('title', 'label', words),
    ]),
  );
};

/** One thing that becomes another. */
const changing = <N extends string>(name: N): Piece<N> => goods(name, 116);

/** What goes into a merge, or comes of it. */
const pile = <N extends string>(name: N, words: string): Piece<N> =>
  part(name, column({ grow: 1, gap: 10 }, [text('', 'label', words), heap('list1', { grow: 1, maxHeight: undefined })]), {
    grow: 1,
  });

export default {
  组件_背包_列表: tabPage(
    [
      use('分页列表', 'ui://common/组件_分页列表3', { shown: 分页('子分页') }),
      list('列表_道具', 'ui://bag/组件_背包_道具', { grow: 1, flow: 'flowRow', along: 'stretch', gap: 8, pad: [0, 4, 0, 8] }),
      text('', 'body', '这里还没有物品', { ink: 'inkSoft', pin: {}, shown: 是否为空('是') }),
    ],
    {
      below: [
        // Keeps its height whatever is chosen, so that the list above stays where it is
        column({ pad: [4, 0, 4, 2] }, [
          part(
            '组件_使用道具',
            column({ skin: 'panel.frame', height: 334, gap: 6 }, [
              row({ gap: 14, across: 'start' }, [
                goods('组件_通用_物品', 108),
                column({ grow: 1, gap: 4 }, [
                  text('文本_物品名称', 'heading'),
                  text('文本_物品描述', 'note', '', {
                    ink: 'inkSoft',
                    wrap: true,
                    height: 76,
                    when: [[数量选择('无'), { height: 150 }]],
                  }),
                ]),
              ]),
              column({ grow: 1, along: 'end', gap: 12 }, [
                chooser('组件_数量选择', { shown: 数量选择('有') }),
                row({ gap: 24, along: 'center' }, [
                  button('按钮_红', 'danger', '卸下', { ...WIDTH, shown: 使用类型('红蓝按钮') }),
                  button('按钮_蓝', 'secondary', '更换', { ...WIDTH, shown: 使用类型('红蓝按钮') }),
                  button('按钮_拆解', 'danger', '拆解', {
                    ...WIDTH,
                    shown: 使用类型('分解', '分解一键合成', '建筑合成', '任意'),
                  }),
                  button('按钮_转换', 'secondary', '转换', { ...WIDTH, shown: 使用类型('转换合成') }),
                  button('按钮_兑换', 'primary', '兑换', { ...WIDTH, shown: 使用类型('兑换') }),
                  button('按钮_全部合成', 'secondary', '一键合成', {
                    ...WIDTH,
                    sign: 'merge',
                    shown: 使用类型('使用一键合成', '分解一键合成'),
                  }),
                  // Beside the use it is the lesser step
                  button('按钮_合成', 'secondary', '合成', { ...WIDTH, sign: 'merge', shown: 使用类型('使用合成', '任意') }),
                  button('按钮_合成2', 'primary', '合成', {
                    ...WIDTH,
                    sign: 'merge',
                    shown: 使用类型('建筑合成', '转换合成', '合成', '英雄合成', '万能碎片合成'),
                  }),
                  button('按钮_文本', 'primary', '使用', { ...WIDTH, shown: 使用类型('按钮') }),
                  button('按钮_使用', 'primary', '使用', {
                    ...WIDTH,
                    shown: 使用类型('使用', '使用合成', '使用一键合成', '任意'),
                  }),
                ]),
              ]),
            ]),
            { shown: 选中('yes') },
          ),
        ]),
      ],
    },
  ),
  组件_背包_道具: column({ width: 106, height: 106 }, [
    goods('组件_通用_物品', 106),
    rectangle('', { line: 5, lineColor: 'brass', corner: 22, pin: -5, shown: 选择框('有') }),
    skin('', 'badge.dot', { pin: { right: -6, top: -6 }, shown: 道具红点('yes') }),
  ]),

  组件_选择道具: popup('选择道具', { width: 580 }, [
    text('文本_提示', 'body', '', { align: 'center', wrap: true }),
    list('list', 'ui://bag/组件_选择道具_物品', {
      columns: 4,
      cell: [118, 160],
      along: 'center',
      gap: 8,
      lineGap: 12,
      pad: 6,
      maxHeight: 350,
      scroll: 'vertical',
      shown: 兵种('否'),
    }),
    row({ gap: 12, along: 'center', shown: 兵种('是') }, [
      soldiers('按钮_陆军', 'infantry', '陆军'),
      soldiers('按钮_器械', 'siege', '器械'),
      soldiers('按钮_空军', 'airForce', '空军'),
    ]),
    row({ along: 'center' }, [button('按钮_确定', 'primary', '确定', { greys: true })]),
  ]),
  组件_选择道具_物品: column({ gap: 6, across: 'center' }, [
    column({ width: 106, height: 106 }, [
      goods('组件_通用_物品', 106),
      rectangle('', { line: 5, lineColor: 'brass', corner: 22, pin: -5, shown: 选择框('有') }),
    ]),
    text('组件_名字', 'note', '', { wrap: true, align: 'center', height: 48 }),
  ]),

  组件_背包_一键合成: fullScreen('合成', [
    board([pile('组件_材料', '这些将会合成')]),
    row({ along: 'center' }, [icon('down', 48)]),
    board([pile('组件_成品', '合成之后')]),
    footer([button('按钮_合成', 'primary', '全部合成', { sign: 'merge', width: 300 })]),
  ]),

  组件_背包_转换: popup('转换', { width: 560 }, [
    row({ gap: 28, along: 'center' }, [changing('组件_通用_物品_消耗'), icon('right', 56), changing('组件_通用_物品_获得')]),
    text('文本_提示', 'body', '{n}个{name}碎片可以换成{c}个{tname}碎片', { align: 'center', wrap: true }),
    row({ along: 'center' }, [button('按钮_确定', 'primary', '转换')]),
  ]),
};
