import {
  button,
  column,
  countdown,
  eventPage,
  footer,
  list,
  overCard,
  pages,
  part,
  period,
  popup,
  rankRow,
  rewards,
  help,
  row,
  sign,
  tabPage,
  taskRow,
  text,
  toggle,
  use,
} from './blocks';
import type { BoxOptions, ChildOptions } from './blocks';

const 领取状态 = pages('领取状态', '未完成', '领取', '已领取');
const 空 = pages('空', '否', '是');

/** Points to reach. */
const step = () =>
  taskRow(领取状态, { words: '文本_登入', progress: '文本_进阶', figure: row({}, []), gain: [rewards('list', 80)] });

const theme = () => text('文本_主题', 'heading', '今日：{count=合成建筑}');
const score = () => row({ gap: 4 }, [text('文本_主题2', 'label', '积分 {score=8420}'), sign('按钮_积分', 'info')]);

/** What the player's place is worth. */
const prize = (options: BoxOptions, place?: ChildOptions) => {
  const 未上榜 = pages('未上榜', '否', '是');
  return part(
    '排名奖励详情',
    column({ gap: 6, ...options }, [
      row({ gap: 4 }, [text('title', 'body', '', { grow: 1 }), sign('按钮_确定', 'right')]),
      row({ height: 76 }, [
        rewards('list', 76, { grow: 1, shown: 未上榜('否') }),
        text('', 'body', '未上榜', { shown: 未上榜('是') }),
      ]),
    ]),
    place,
  );
};

const noRank = (words: string) => text('', 'body', words, { ink: 'inkSoft', pin: {}, shown: 空('是') });

const 类型 = pages('类型', '竞赛', '总榜');
const 时间 = pages('时间', '否', '是', '无人上榜');
export const packages = {
  commander: {
    组件_活动_最强指挥官: tabPage(
      [
        row({ height: 330, pad: 12 }, [
          use('组件_宣传背景', 'ui://async/组件_活动_宣传背景', { pin: 0 }),
          column({ width: 362, gap: 10, self: 'center' }, [
            column({ skin: 'panel.dark', gap: 4, pad: [18, 12] }, [theme(), score(), countdown()]),
            prize({ skin: 'panel.dark', pad: [18, 8] }),
          ]),
          help({ pin: { right: 10, top: 10 } }),
          button('按钮_排行榜', 'secondary', '排名', { pin: { right: 12, bottom: 12 } }),
        ]),
        list('list', 'ui://commander/组件_最强指挥官_任务', { grow: 1, gap: 10, pad: [2, 6] }),
      ],
      { under: '图标分页' },
    ),
    组件_最强指挥官_任务: step(),
    组件_最强指挥官_积分提示: overCard([text('title', 'label', '', { wrap: true })], 300),
    组件_最强指挥官_排行榜: popup('排行榜', { width: 600, height: 940, tall: true }, [
      column({ skin: 'panel.board', grow: 1, gap: 10 }, [
        list('list', 'ui://commander/组件_最强指挥官_排行榜_行', { grow: 1, gap: 8, scroll: 'vertical' }),
        use('组件_排行榜_当前玩家', 'ui://commander/组件_最强指挥官_名次', { width: 500 }),
        noRank('暂无排名'),
      ]),
    ]),
    组件_最强指挥官_名次: rankRow('medal'),
    组件_最强指挥官_排行榜_行: column({ skin: 'card.normal', width: 500, pad: [6, 6, 6, 12], gap: 6 }, [
      use('组件_排行榜项', 'ui://commander/组件_最强指挥官_名次', { width: 488 }),
      row({ pad: [70, 0] }, [rewards('rewardList', 64)]),
    ]),
  },
  newServerFight: {
    组件_活动_新区备战: eventPage(
      '新区备战',
      [theme(), period()],
      [
        row({ skin: 'panel.well', gap: 14 }, [
          column({ width: 250, gap: 8 }, [score(), countdown(), button('按钮_排行榜', 'small', '排行榜')]),
          prize({ skin: 'panel.parchment' }, { grow: 1 }),
        ]),
        list('list', 'ui://newServerFight/组件_新区备战_任务', { grow: 1, gap: 10, pad: [2, 6] }),
      ],
      { help: true },
    ),
    组件_新区备战_任务: step(),
    组件_新区备战_排行榜分页_当日: tabPage(
      [
        row({ gap: 10 }, [toggle('按钮_今日排行榜', '今日', { grow: 1 }), toggle('按钮_竞赛排行榜', '本期', { grow: 1 })]),
        row({ gap: 10 }, [
          countdown('文本_时间'),
          row({ grow: 1 }, []),
          button('按钮_奖励预览', 'small', '奖励', { sign: 'gift' }),
        ]),
        list('list', 'ui://newServerFight/组件_新区备战_名次', { grow: 1, gap: 8, scroll: 'vertical' }),
        noRank('无人上榜'),
      ],
      { below: [footer([use('组件_排行榜_当前玩家', 'ui://newServerFight/组件_新区备战_名次', { grow: 1 })])] },
    ),
    组件_新区备战_排行榜分页_历史: tabPage([
      row({ gap: 10 }, [toggle('按钮_历史竞赛', '每日', { grow: 1 }), toggle('按钮_历史总排行', '各期', { grow: 1 })]),
      list('list', 'ui://newServerFight/组件_新区备战_历史_行', { grow: 1, gap: 8, scroll: 'vertical' }),
      noRank('暂无往期排名'),
    ]),
    组件_新区备战_名次: rankRow('medal'),
    组件_新区备战_历史_行: column([
      rankRow('medal', { width: undefined, shown: 时间('否') }),
      row({ skin: 'ribbon.sky', height: 56, gap: 10, along: 'center', shown: 时间('是') }, [
        text('', 'label', '每日排名', { shown: 类型('竞赛') }),
        text('', 'label', '本期总排名', { shown: 类型('总榜') }),
        text('文本_时间', 'note'),
      ]),
      row({ skin: 'row.odd', height: 70, along: 'center', shown: 时间('无人上榜') }, [
        text('', 'body', '无人上榜', { ink: 'inkSoft' }),
      ]),
    ]),
  },
};
