import { button, column, icon, list, pages, popup, portrait, row, text } from '../blocks';

const 空 = pages('空', '否', '是');
const 详情 = pages('详情', '无', '有');
const 性别 = pages('性别', '男', '女');

export default {
  组件_战争大厅_援助: popup('援军', { width: 600, height: 860, tall: true }, [
    column({ skin: 'panel.board', grow: 1 }, [
      list('list', 'ui://warHall/组件_战争大厅_援助_行', { grow: 1, gap: 10, scroll: 'vertical', shown: 空('否') }),
      text('', 'body', '还没有朋友派兵来。联盟的伙伴会来帮忙。', {
        ink: 'inkSoft',
        wrap: true,
        align: 'center',
        pin: { left: 40, right: 40 },
        shown: 空('是'),
      }),
    ]),
    row({ along: 'center' }, [button('按钮_援助记录', 'secondary', '援助记录', { sign: 'report', width: 300 })]),
  ]),
  组件_战争大厅_援助_行: column({ skin: 'card.normal', gap: 10 }, [
    row({ gap: 8 }, [
      portrait('头像', 64),
      column({ grow: 1, gap: 4 }, [
        text('文本_名字', 'label', '', { maxWidth: 150 }),
        row({ gap: 6 }, [
          icon('man', 24, { when: [[性别('女'), { icon: 'woman' }]] }),
          icon('infantry', 26),
          text('文本_部队数量', 'note'),
        ]),
      ]),
      button('按钮_展开', 'small', '详情', { minWidth: 96 }),
      button('按钮_遣返', 'small', '遣返', { minWidth: 96 }),
    ]),
    list('list', 'ui://common/组件_通用_物品', { columns: 6, cell: 72, gap: 8, lineGap: 8, scroll: false, shown: 详情('有') }),
  ]),

  组件_战争大厅_援助记录: popup('援助记录', { width: 590, height: 760 }, [
    column({ skin: 'panel.board', grow: 1 }, [
      list('list', 'ui://warHall/组件_战争大厅_援助记录_行', { grow: 1, gap: 8, scroll: 'vertical' }),
    ]),
  ]),
  组件_战争大厅_援助记录_行: row({ skin: 'row.odd', minHeight: 92, gap: 12 }, [
    portrait('组件_通用_头像', 72),
    column({ grow: 1, gap: 4 }, [
      text('文本_名字', 'label'),
      row({ gap: 6 }, [icon('infantry', 26), text('文本_数量', 'note', '', { ink: 'inkSoft' })]),
    ]),
    column({ gap: 4, across: 'end' }, [text('文本_日期', 'note'), text('文本_时间', 'note', '', { ink: 'inkSoft' })]),
  ]),
};
