import { button, icon, popup, row, text } from '../blocks';

export default {
  组件_主UI_击飞提示: popup('提示', { gap: 24 }, [
    row({ gap: 20 }, [icon('city', 84), text('', 'label', '你的城市被击飞，已在别处重建。', { wrap: true, grow: 1 })]),
    row({ along: 'center' }, [button('按钮_确定', 'primary', '查看', { width: 226 })]),
  ]),
};
