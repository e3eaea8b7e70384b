import { button, input, list, pages, passage, popup, row, skin, text, view } from './blocks';

const 选中 = pages('选中', '否', '是');

export default {
  功能开关: popup('ECS', { width: 580 }, [
    list('list', 'ui://test/组件_开关', { gap: 6, maxHeight: 620, tall: true, scroll: 'vertical' }),
    row({ gap: 12 }, [
      row({ skin: 'field.normal', height: 62, grow: 1 }, [input('in', 'body', 'frames', { grow: 1, restrict: '0-9' })]),
      button('ok', 'secondary', '确定', { width: 160 }),
    ]),
    row({ gap: 16, along: 'center' }, [
      button('ok2', 'primary', '', { width: 226 }),
      button('ok3', 'secondary', 'ms', { width: 226 }),
    ]),
  ]),

  功能开关2: popup('ECS', { width: 580 }, [
    list('list', 'ui://test/组件_开关', { gap: 6, maxHeight: 620, tall: true, scroll: 'vertical' }),
    text('文本_动画数量', 'note', 'tweens: {count=12}'),
    row({ gap: 16, along: 'center' }, [
      button('ok3', 'secondary', 'reset', { width: 226 }),
      button('ok2', 'primary', '确定', { width: 226 }),
    ]),
  ]),

  组件_开关: view(
    { as: { kind: 'button' } },
    row({ skin: 'row.odd', minHeight: 64, gap: 14 }, [
      text('text', 'body', '', { grow: 1 }),
      skin('', 'switch.off', { when: [[选中('是'), { skin: 'switch.on' }]] }),
    ]),
  ),

  性能报告: popup('ECS', { width: 600 }, [text('t1', 'label'), passage([text('t2', 'note', '', { wrap: true })])]),
};
