import { list, popup, row, text } from './blocks';

export default {
  组件_app包切换: popup('app', { width: 540 }, [
    list('list', 'ui://appSwitch/组件_app包', { gap: 8, maxHeight: 480, scroll: 'vertical' }),
  ]),
  组件_app包: row({ press: 'button.menu', height: 72, along: 'center' }, [text('title', 'label')]),
};
