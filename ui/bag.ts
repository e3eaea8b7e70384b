import { button, chooser, column, goods, list, pages, part, rectangle, row, skin, tabPage, text, use } from './blocks';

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

const WIDTH = { width: 272 };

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
              text('文本_物品名称', 'heading'),
              text('文本_物品描述', 'note', '', {
                ink: 'inkSoft',
                wrap: true,
                height: 76,
                when: [[数量选择('无'), { height: 150 }]],
              }),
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
                  button('按钮_合成', 'secondary', '合成', { ...WIDTH, sign: 'merge', shown: 使用类型('使用合成') }),
                  button('按钮_合成2', 'primary', '合成', {
                    ...WIDTH,
                    sign: 'merge',
                    shown: 使用类型('建筑合成', '任意', '转换合成', '合成', '英雄合成', '万能碎片合成'),
                  }),
                  button('按钮_文本', 'primary', '使用', { ...WIDTH, shown: 使用类型('按钮') }),
                  button('按钮_使用', 'primary', '使用', { ...WIDTH, shown: 使用类型('使用', '使用合成', '使用一键合成') }),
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
};
