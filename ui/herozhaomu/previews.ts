import { button, column, list, pages, poolCell, poolPreview, poolSection, popup, row, text } from '../blocks';

const background = pages('background', '0', '1');
const 标题 = pages('标题', '否', '是');

export default {
  组件_英雄_招募预览: poolPreview('招募预览', 'ui://herozhaomu/组件_英雄_招募预览_组'),
  组件_英雄_招募预览_组: poolSection('headList', 'ui://herozhaomu/组件_英雄_招募预览_格'),
  组件_英雄_招募预览_格: poolCell(),

  组件_英雄_概率: popup('概率', { width: 580 }, [
    column([list('列表', 'ui://herozhaomu/组件_英雄_概率_行', { maxHeight: 620, tall: true, scroll: 'vertical' })]),
    row({ along: 'center' }, [button('按钮_确定', 'primary', '确定')]),
  ]),
  组件_英雄_概率_行: row(
    { height: 54, gap: 12, pad: [16, 0], on: 'panel.popup', when: [[background('1'), { skin: 'row.odd', pad: [16, 0] }]] },
    [
      text('title', 'body', '', { grow: 1, when: [[标题('是'), { style: 'heading' }]] }),
      text('gailv', 'label', '', { align: 'end', when: [[标题('是'), { style: 'heading' }]] }),
    ],
  ),
};
