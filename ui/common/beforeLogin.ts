import { button, pages, passage, popup, rich, row, text } from '../blocks';
import type { Piece } from '../blocks';

const 提示内容 = pages('提示内容', '更新提示', 'IP地址已被封', '账号已被封', '切换包');
const 文本类型 = pages('文本类型', '文本', '富文本');

/** Code may put a message of its own in its place. */
const message = <N extends string>(name: N, kind: '文本' | '富文本'): Piece<N> =>
  (kind === '文本' ? text : rich)(name, 'label', '发现新版本，请更新后再进入游戏。', {
    wrap: true,
    align: 'center',
    shown: 文本类型(kind),
    when: [
      [提示内容('IP地址已被封'), { words: '此IP地址已被封禁。\n解封时间：{time}' }],
      [提示内容('账号已被封'), { words: '此账号已被封禁。\n解封时间：{time}' }],
      [提示内容('切换包'), { words: '所选的服务器需要重新启动游戏才能进入。' }],
    ],
  });

export default {
  // Stands before the login, when the player can't enter
  组件_登陆前提示弹窗: popup('提示', { gap: 28 }, [
    passage([message('文本_提示内容', '文本'), message('文本_提示内容2', '富文本')]),
    row({ height: 74, along: 'center' }, [button('按钮_确定', 'primary', '确定', { width: 226 })]),
  ]),
};
