import { button, column, icon, list, mapCard, pages, row, text } from './blocks';
import { allLines, line } from './heroEquip/lines';

const 战力 = pages('战力', 'no', 'yes');
const 操作 = pages('操作', 'no', 'yes');

export default {
  组件_装备_属性: mapCard(
    [
      row({ skin: 'panel.dark', pad: [14, 8], gap: 8 }, [
        text('组件_名字', 'heading', '', { grow: 1 }),
        row({ gap: 4, shown: 战力('yes') }, [icon('medal', 30), text('文本_战力', 'label', '{num}')]),
      ]),
      allLines('ui://heroEquipAsync/组件_装备_属性行'),
      list('列表_操作', 'ui://heroEquipAsync/组件_装备_操作', {
        columns: 2,
        gap: 8,
        lineGap: 8,
        scroll: false,
        shown: 操作('yes'),
      }),
    ],
    420,
  ),
  组件_装备_属性行: line(),
  组件_装备_操作: column([button('按钮_确定', 'small')]),
};
