import { input, round, row, slider } from '../blocks';

export default {
  组件_数量选择_滑动条: row({ minWidth: 460, gap: 10 }, [
    round('按钮_减', 'minus'),
    slider('滑动条', { grow: 1 }),
    round('按钮_加', 'plus'),
    row({ skin: 'field.normal', width: 84, height: 54 }, [
      input('文本_数量', 'label', '', { grow: 1, align: 'center', restrict: '0-9', maxLength: 9 }),
    ]),
  ]),
};
