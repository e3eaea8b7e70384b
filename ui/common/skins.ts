import { row, text } from '../blocks';

export default {
  组件_通用_皮肤加成: row({ gap: 8, on: 'panel.dark' }, [text('title', 'note', '', { grow: 1 }), text('文本_加成', 'number')]),
};
