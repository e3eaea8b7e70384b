/*
 * Builds the reward display in two forms: one with optional tips and a button to open a chest at
 * once, and one with only a confirm button.
 */
import { button, pages, present, text } from '../blocks';

/**
 * The button to open at once appears only on '是'.
 */
const 宝箱 = pages('宝箱', '否', '是');
const tip1 = pages('tip1', '否', '是');
const tip2 = pages('tip2', '否', '是');

/**
 * Shared by the confirm and open buttons, so they stay equally wide.
 */
const WIDTH = { width: 236 };

export default {
  组件_获得奖励: present(
    text('', 'title', '获得奖励'),
    {
      above: [text('tip1', 'label', '', { wrap: true, align: 'center', width: 560, shown: tip1('是') })],
      below: [text('tip2', 'body', '', { wrap: true, align: 'center', width: 560, shown: tip2('是') })],
    },
    [
      button('按钮_确定', 'secondary', '确定', WIDTH),
      button('按钮_立刻打开', 'primary', '立刻打开', { ...WIDTH, sign: 'chestGold', shown: 宝箱('是') }),
    ],
  ),
  组件_获得奖励_仅查看: present(text('', 'title', '获得奖励'), {}, [button('按钮_确定', 'secondary', '确定', WIDTH)]),
};
