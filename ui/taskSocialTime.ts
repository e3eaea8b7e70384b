import {
  button,
  column,
  eras,
  footer,
  icon,
  list,
  loader,
  noTask,
  pages,
  popup,
  rewards,
  row,
  skin,
  tabPage,
  taskRow,
  text,
} from './blocks';

/** The chapter leads to another one, or to the next era. */
const 状态 = pages('状态', '篇章', '晋升');
const 可领取 = pages('可领取', '否', '是');
const 可晋升 = pages('可晋升', '否', '是');

export default {
  组件_任务_篇章任务: tabPage(
    [
      row({ skin: 'panel.parchment', height: 146, pad: [22, 20], gap: 12 }, [
        loader('loaderBg', undefined, { pin: 12, fit: 'cover', alpha: 0.4 }),
        column({ grow: 1, gap: 4 }, [
          row({ gap: 8 }, [loader('loaderPageIcon', 36), text('文本_章节', 'heading', '', { grow: 1 })]),
          text('文本_描述', 'note', '', { ink: 'inkSoft', wrap: true }),
        ]),
        column({ gap: 4, across: 'center' }, [
          text('', 'note', '章节奖励', { ink: 'inkSoft' }),
          rewards('list2', 82, { width: 262 }),
        ]),
      ]),
      row({ grow: 1 }, [
        list('list', 'ui://taskSocialTime/组件_任务_篇章任务行', { grow: 1, self: 'stretch', gap: 8 }),
        noTask('', '文本_下一篇章'),
      ]),
    ],
    {
      help: true,
      below: [
        footer([
          row({ gap: 8, shown: 状态('晋升') }, [loader('loaderTitlePre', 60), icon('right', 34), loader('loaderTitleNext', 60)]),
          row({ shown: 可晋升('否') }, [
            button('按钮_全部领取', 'claim', '全部领取', { sign: 'gift', width: 280, when: [[状态('晋升'), { width: 200 }]] }),
            skin('', 'badge.dot', { pin: { right: -4, top: -6 }, shown: 可领取('是') }),
          ]),
          button('按钮_晋升', 'primary', '晋升', { width: 200, shown: 状态('晋升') }),
        ]),
      ],
    },
  ),
  组件_任务_篇章任务行: taskRow(pages('任务状态', '未完成', '已完成', '已领取'), {
    words: '文本_任务要求',
    picture: '装载器_奖励',
  }),
  组件_任务_篇章帮助: popup('时代', { width: 590 }, [
    column({ skin: 'panel.parchment', gap: 10 }, [eras()]),
    text('', 'note', '完成每一篇章的任务，城市就能进入下一个时代。', { ink: 'inkSoft', wrap: true, align: 'center' }),
  ]),
};
