import { button, column, icon, list, pages, popup, row, text } from '../blocks';

const 保护罩_开启 = pages('保护罩_开启', '未开启', '已开启');
const 显示保护罩 = pages('显示保护罩', '是', '否');
const 类型 = pages('类型', '增益', '标题', '队列');

export default {
  组件_宝箱_城市增益: popup('城市增益', { width: 590, gap: 16 }, [
    row({ skin: 'card.normal', gap: 14, shown: 显示保护罩('是') }, [
      icon('peaceShield', 76, { when: [[保护罩_开启('未开启'), { alpha: 0.45 }]] }),
      column({ grow: 1, gap: 4 }, [
        text('', 'label', '和平护盾'),
        text('文本', 'body', '', { ink: 'inkSoft', when: [[保护罩_开启('已开启'), { ink: 'good' }]] }),
      ]),
      button('按钮_开启', 'smallPrimary', '开启'),
    ]),
    list('list', 'ui://box/组件_宝箱_增益', { gap: 6, height: 480, scroll: 'vertical' }),
  ]),
  组件_宝箱_增益: row({ width: 510, minHeight: 48 }, [
    row({ skin: 'row.odd', grow: 1, gap: 12, shown: 类型('增益', '队列') }, [
      text('文本_描述', 'body', '', { grow: 1 }),
      text('文本_数值', 'label', '', { ink: 'good' }),
    ]),
    row({ skin: 'ribbon.sky', height: 56, grow: 1, along: 'center', shown: 类型('标题') }, [text('文本_标题', 'label')]),
  ]),
};
