import { column, goods, text } from '../blocks';

export default {
  组件_礼物: column({ width: 114, gap: 4, across: 'center' }, [
    goods(undefined, 96),
    text('文本_名字', 'note', '{name}', { width: 102, height: 52, wrap: true, align: 'center' }),
  ]),
};
