/*
 * Asks the player to confirm a new region and tells what the change costs.
 */
import { button, pages, popup, row, text } from '../blocks';

/**
 * Either the free note shows, or the word and the amount together.
 */
const 免费 = pages('免费', '否', '是');

export default {
  组件_角色_确认修改区域: popup('修改地区', { gap: 24 }, [
    row({ gap: 8, along: 'center' }, [text('', 'body', '新的地区'), text('文本_区域', 'label')]),
    row({ gap: 8, along: 'center' }, [
      text('', 'body', '首次修改免费', { ink: 'good', shown: 免费('是') }),
      text('', 'body', '消耗', { ink: 'inkSoft', shown: 免费('否') }),
      text('文本_消耗', 'label', '', { shown: 免费('否') }),
    ]),
    row({ along: 'center' }, [button('按钮_确定', 'primary', '确定', { width: 226 })]),
  ]),
};
