/*
 * Two popup pages, one with the city's bonuses and one with its troops, along with the rows their
 * lists refer to by address.
 */
import { bonusRow, goods, list, pages, popupPage, row, shieldCard, skin, toggle } from '../blocks';

/**
 * '维修' and '重伤' share one dot on the corner; '健康' has none.
 */
const 状态 = pages('状态', '健康', '维修', '重伤');

export default {
  组件_角色_城市增益: popupPage([
    shieldCard(),
    list('list', 'ui://player/组件_角色_增益', { grow: 1, gap: 6, scroll: 'vertical' }),
  ]),
  组件_角色_增益: bonusRow(),

  组件_角色_部队详情: popupPage([
    row({ gap: 6 }, [toggle('按钮_健康', '', { grow: 1 }), toggle('按钮_维修厂', '', { grow: 1 })]),
    row({ gap: 6 }, [toggle('按钮_重伤', '', { grow: 1 }), toggle('按钮_生产中', '', { grow: 1 })]),
    list('list', 'ui://player/组件_角色_士兵', {
      columns: 4,
      cell: 112,
      gap: 8,
      lineGap: 8,
      along: 'center',
      grow: 1,
      scroll: 'vertical',
    }),
  ]),
  组件_角色_士兵: row({ width: 112, height: 112, along: 'center' }, [
    goods('组件_通用_物品', 100),
    skin('', 'badge.dot', { pin: { right: 4, top: 4 }, shown: 状态('维修', '重伤') }),
  ]),
};
