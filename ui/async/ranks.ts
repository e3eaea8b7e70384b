import { column, list, popup, popupPage, rankMedal, rankRow, rewards, row, text, use } from '../blocks';
import type { Piece } from '../blocks';

const ranks = (): Piece<'list'> => list('list', 'ui://async/组件_排行榜_行', { grow: 1, gap: 8 });

export default {
  组件_排行榜2: column({ width: 600, height: 900, tall: true }, [
    use('组件_通用_弹窗', 'ui://common/模板_通用_弹框_分页', { pin: 0 }),
    popupPage([
      ranks(),
      // The player's own place, where the ranking tells it
      use('组件_排行榜项', 'ui://async/组件_排行榜_行', { hidden: true, width: 520 }),
    ]),
  ]),
  组件_排行榜_分页: popupPage([ranks()]),
  // What earns places in contests; lists of strength have rows of their own
  组件_排行榜_行: rankRow('ranks'),

  组件_排名奖励: popup('排名奖励', { width: 580, height: 760 }, [
    list('list', 'ui://async/组件_排名奖励_行', { grow: 1, gap: 10 }),
  ]),
  组件_排名奖励_行: column({ skin: 'card.normal', width: 508, gap: 8 }, [text('文本_标题', 'label'), rewards('list', 84)]),

  组件_排名奖励2_分页: popupPage([list('list', 'ui://async/组件_排名奖励2_行', { grow: 1, gap: 10 })]),
  组件_排名奖励2_行: row({ skin: 'card.normal', width: 516, gap: 14 }, [
    row({ width: 90, height: 84, along: 'center' }, [rankMedal(), text('文本_排名', 'heading', '', { ink: 'inkSoft' })]),
    rewards('rewardList', 84, { grow: 1 }),
  ]),
};
