import { bonusRow, list, pages, popup, shieldCard } from '../blocks';

const 显示保护罩 = pages('显示保护罩', '是', '否');

export default {
  组件_宝箱_城市增益: popup('城市增益', { width: 590, gap: 16 }, [
    shieldCard(显示保护罩('是')),
    list('list', 'ui://box/组件_宝箱_增益', { gap: 6, height: 480, scroll: 'vertical' }),
  ]),
  组件_宝箱_增益: bonusRow(),
};
