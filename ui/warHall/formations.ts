import { button, column, goods, icon, list, pages, row, tabPage, text, use } from '../blocks';

const 解锁 = pages('解锁', '是', '否');
const 类型 = pages('类型', '士兵', '英雄');

export default {
  组件_战争大厅_编队: tabPage([list('list', 'ui://warHall/组件_战争大厅_编队_行', { grow: 1, gap: 12, scroll: 'vertical' })]),

  /** A team that is saved, or the room for one. */
  组件_战争大厅_编队_行: column({ skin: 'card.normal', gap: 10, when: [[解锁('否'), { skin: 'card.disabled' }]] }, [
    row({ minHeight: 60, gap: 12 }, [
      icon('lock', 44, { shown: 解锁('否') }),
      column({ grow: 1, gap: 2 }, [
        text('文本_标题', 'heading', '编队{num}'),
        text('文本_描述', 'note', '', { ink: 'inkSoft', wrap: true, shown: 解锁('是') }),
        text('文本_开放', 'note', '玩家{level}级开放', { shown: 解锁('否') }),
      ]),
      button('按钮_设置', 'smallPrimary', '设置', { greys: true, minWidth: 140 }),
    ]),
    list('list', 'ui://warHall/组件_战争大厅_编队_格', { columns: 5, gap: 8, lineGap: 8, scroll: false }),
  ]),
  组件_战争大厅_编队_格: column({ width: 96, gap: 2, across: 'center' }, [
    row({ width: 96, height: 96 }, [
      use('组件_通用_英雄', 'ui://common/组件_通用_英雄', { pin: 0, touchable: false, shown: 类型('英雄') }),
      goods('组件_通用_物品', 96, { shown: 类型('士兵') }),
    ]),
    text('文本_等级', 'note', 'Lv. {level}', { ink: 'inkSoft' }),
  ]),
};
