/*
 * Shows the items just gained in a popup with one button.
 */
import { button, heap, popup, row } from '../blocks';

export default {
  组件_活动_获取物品: popup('获得物品', { gap: 24 }, [
    heap('list'),
    row({ along: 'center' }, [button('按钮_确定', 'primary', '确定', { width: 226 })]),
  ]),
};
