import { row, text } from '../blocks';

export default {
  组件_添加桌面提示: row({ skin: 'panel.dark', width: 270, pad: [16, 12] }, [
    text('', 'note', '把游戏添加到桌面，下次一点就来！', { wrap: true, grow: 1 }),
  ]),
};
