import { button, column, help, list, loader, pages, playerRow, popup, rewards, rich, row, text } from '../blocks';
import type { Piece } from '../blocks';

const 有 = pages('有', '否', '是');

const left = (): Piece<'文本_数量'> => rich('文本_数量', 'note', '剩余{num}/{max}', { ink: 'inkSoft' });

/** The king's gifts. */
export default {
  组件_活动_皇城争夺战_赠予礼包: popup('赠予礼包', { width: 560 }, [
    list('list', 'ui://activityCapital/组件_活动_皇城争夺战_赠予礼包_项', { scroll: false, gap: 10 }),
  ]),
  组件_活动_皇城争夺战_赠予礼包_项: row({ skin: 'card.normal', minHeight: 112, gap: 14 }, [
    loader('icon', 84),
    column({ grow: 1, gap: 4 }, [text('文本_名字', 'label'), left()]),
    button('按钮_赠予', 'smallPrimary', '赠予', { shown: 有('是') }),
    text('', 'note', '已送完', { ink: 'inkSoft', shown: 有('否') }),
  ]),

  组件_活动_皇城争夺战_国王礼包: popup('国王礼包', { width: 580, height: 780 }, [
    row({ gap: 10 }, [text('', 'body', '送给作战出色的人，每人一份。', { grow: 1, ink: 'inkSoft', wrap: true }), help()]),
    list('list', 'ui://activityCapital/组件_活动_皇城争夺战_国王礼包_项', { grow: 1, gap: 10 }),
  ]),
  组件_活动_皇城争夺战_国王礼包_项: column({ skin: 'card.normal', gap: 10 }, [
    row({ gap: 12 }, [
      loader('icon', 64),
      column({ grow: 1, gap: 2 }, [text('文本_名字', 'label'), left()]),
      button('按钮_赠送记录', 'small', '赠送记录'),
    ]),
    rewards('list', 84),
  ]),

  组件_活动_皇城争夺战_赠予记录: popup('赠送记录', { width: 560, height: 680 }, [
    text('', 'body', '还没有送出', { ink: 'inkSoft', align: 'center', shown: 有('否') }),
    list('list', 'ui://activityCapital/组件_活动_皇城争夺战_赠予记录_项', { grow: 1, gap: 8 }),
  ]),
  组件_活动_皇城争夺战_赠予记录_项: playerRow([]),
};
