import { button, column, countdown, eventPage, footer, habitat, icon, pages, row, text } from './blocks';
import type { Icon, Piece } from './blocks';

const 状态 = pages('状态', '进行中', '未开启');

const counted = <N extends string>(sign: Icon, name: N, words: string): Piece<N> =>
  row({ skin: 'card.normal', gap: 16 }, [
    icon(sign, 60),
    column({ grow: 1, gap: 2 }, [text(name, 'label'), text('', 'note', words, { wrap: true, ink: 'inkSoft' })]),
  ]);

export default {
  组件_活动_要塞争夺: eventPage(
    '要塞争夺',
    [
      text('', 'note', '守住要塞，周围的土地就听你的', { wrap: true, shown: 状态('进行中') }),
      text('', 'note', '距离开放', { shown: 状态('未开启') }),
      countdown('文本_倒计时', { shown: 状态('未开启') }),
    ],
    [
      habitat('backdrops/realm'),
      counted('wall', '文本_奖励次数', '占领要塞并守到最后，每周重新计算。'),
      counted('support', '文本_协防次数', '派兵帮盟友占领或防守，也有一份。'),
    ],
    {
      help: true,
      below: [
        footer([
          button('按钮_规则介绍', 'secondary', '规则', { sign: 'info', grow: 1 }),
          button('按钮_前往', 'primary', '查看地图', { sign: 'world', grow: 1 }),
        ]),
      ],
    },
  ),
};
