import { button, chooser, column, goods, part, popup, row, text } from './blocks';

export default {
  组件_送物品: popup('赠送', { width: 580, gap: 24 }, [
    part('组件_通用_物品', column({ gap: 10, across: 'center' }, [goods('组件_通用_物品', 116), text('组件_名字', 'label')])),
    chooser(),
    row({ along: 'center' }, [button('按钮_确定', 'primary', '确定', { width: 226 })]),
  ]),
};
