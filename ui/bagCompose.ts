import { button, pages, present, text } from './blocks';

const 合成状态 = pages('合成状态', '成功', '失败');
const tip = pages('tip', '是', '否');
const 合成 = pages('合成', '继续', '关闭');

const WIDTH = { width: 236 };

export default {
  组件_万能碎片_合成_提示: present(
    text('文本_提示', 'title'),
    { shines: 合成状态('成功'), below: [text('', 'body', '这次没有返还材料', { shown: tip('否') })] },
    [
      button('按钮_返回', 'secondary', '返回', WIDTH),
      button('按钮_继续合成', 'primary', '继续合成', { ...WIDTH, sign: 'merge', shown: 合成('继续') }),
    ],
  ),
};
