import {
  badge,
  button,
  column,
  countdown,
  eventPage,
  footer,
  habitat,
  icon,
  list,
  loader,
  pages,
  part,
  period,
  popup,
  rankMedal,
  rich,
  row,
  skin,
  taskRow,
  text,
  use,
  view,
} from './blocks';
import type { Icon, Piece } from './blocks';

const 联盟活动 = pages('显示联盟活动信息', '否', '是');
const 个人奖励红点 = pages('个人奖励红点', '无', '有');
const 左箭头 = pages('左箭头', '隐藏', '显示');
const 右箭头 = pages('右箭头', '隐藏', '显示');
const 类型 = pages('类型', '前往', '领取', '已领取');
const 我的排名 = pages('我的排名', '无', '有');
const 空缺 = pages('空缺', '否', '是');
const 背景 = pages('背景', '蓝', '黄', '白');
const 排名 = pages('排名', '其他', '1', '2', '3');

/** The ways into a rally. */
const rally = (): Piece<'按钮_发起集结' | '按钮_参与集结' | '组件_红点'> =>
  footer([
    row({ grow: 1 }, [button('按钮_参与集结', 'secondary', '参与集结', { sign: 'rally', grow: 1 }), badge()]),
    button('按钮_发起集结', 'primary', '发起集结', { sign: 'search', grow: 1 }),
  ]);

/** What players do one after the other. */
const lesson = (sign: Icon, title: string, words: string): Piece<never> =>
  row({ skin: 'card.normal', grow: 1, gap: 18, pad: [20, 14] }, [
    row({ skin: 'panel.well', width: 108, height: 108, along: 'center' }, [icon(sign, 76)]),
    column({ grow: 1, gap: 6 }, [text('', 'heading', title), text('', 'body', words, { wrap: true, ink: 'inkSoft' })]),
  ]);

const step = <N extends string>(name: N, words: string, sign: Icon): Piece<N> => button(name, 'menu', words, { sign, grow: 1 });

export default {
  组件_活动_洪荒巨兽: eventPage(
    '洪荒巨兽',
    [text('', 'note', '下一批巨兽到来'), countdown()],
    [
      lesson('beast', '找到巨兽', '它们每天来三次，就在你的城市附近。'),
      lesson('rally', '召集盟友', '谁也无法独自取胜，发起集结等大家到齐。'),
      lesson('chestGold', '人人有份', '参与的每个人都能带走战利品。'),
    ],
    { help: true, below: [rally()] },
  ),

  组件_活动_巨兽激战: eventPage(
    '围剿巨兽',
    [
      row({ gap: 8, shown: 联盟活动('是') }, [icon('ranks', 28), rich('文本_联盟排名', 'label', '联盟排名 {count=3}')]),
      row({ gap: 8, shown: 联盟活动('是') }, [icon('defeated', 28), rich('文本_打怪积分', 'label', '已击败 {count=25}')]),
      text('', 'note', '加入联盟，一起围剿巨兽', { wrap: true, shown: 联盟活动('否') }),
      countdown('文本_倒计时2'),
    ],
    [
      row({ skin: 'panel.well', pad: [10, 8] }, [
        list('list', 'ui://async/组件_宝箱_阶段', {
          flow: 'row',
          gap: 0,
          height: 128,
          grow: 1,
          scroll: 'horizontal',
        }),
        icon('left', 34, { pin: { left: 0, top: 40 }, shown: 左箭头('显示') }),
        icon('right', 34, { pin: { right: 0, top: 40 }, shown: 右箭头('显示') }),
      ]),
      habitat('backdrops/meadow', [
        column({ skin: 'panel.dark', pad: [18, 12], gap: 4, pin: { left: 12, top: 12 } }, [
          text('', 'note', '下一批巨兽到来'),
          countdown(),
        ]),
      ]),
      row({ gap: 12 }, [
        step('按钮_排行榜', '联盟排行', 'ranks'),
        row({ grow: 1 }, [
          step('按钮_个人奖励', '个人任务', 'tasks'),
          skin('', 'badge.count', { width: 24, height: 24, pin: { right: -4, top: -6 }, shown: 个人奖励红点('有') }),
        ]),
      ]),
    ],
    { help: true, below: [rally()] },
  ),

  组件_活动_瑞兽临门: eventPage(
    '瑞兽临门',
    [period(), row({ gap: 8 }, [icon('energy', 30), text('文本_数量', 'label')])],
    [
      habitat('backdrops/meadow'),
      row({ skin: 'card.normal', gap: 14 }, [
        icon('luckyLion', 64),
        text('', 'body', '瑞兽每次出现都带着礼物，叫上盟友一起把它请走。', { grow: 1, wrap: true }),
      ]),
    ],
    {
      help: true,
      below: [
        footer([
          button('按钮_参与集结', 'secondary', '参与集结', { sign: 'rally', grow: 1 }),
          button('按钮_驱逐年兽', 'primary', '寻找瑞兽', { sign: 'search', grow: 1 }),
        ]),
      ],
    },
  ),

  组件_活动_巨兽_排行榜: popup('联盟排行', { width: 600, height: 960, tall: true }, [
    text('', 'note', '活动结束时，参战成员按联盟名次通过邮件领奖', { wrap: true, ink: 'inkSoft', align: 'center' }),
    list('list', 'ui://activityJushou/组件_活动_巨兽_排行榜_行', { grow: 1, gap: 8 }),
    use('组件_我的排名', 'ui://activityJushou/组件_活动_巨兽_排行榜_行', { shown: 我的排名('有') }),
  ]),
  组件_活动_巨兽_排行榜_行: row(
    {
      skin: 'row.odd',
      width: 528,
      height: 84,
      gap: 10,
      when: [
        [背景('黄'), { skin: 'row.own' }],
        [背景('白'), { skin: 'card.normal' }],
      ],
    },
    [
      row({ width: 60, along: 'center' }, [
        rankMedal({ shown: 排名('1', '2', '3') }),
        text('文本_排名', 'heading', '', { ink: 'inkSoft', shown: 排名('其他') }),
      ]),
      column({ grow: 1, gap: 2 }, [
        text('文本_名字', 'label'),
        rich('文本_数量', 'note', '击败 {count=40}', { ink: 'inkSoft' }),
        text('', 'label', '虚位以待', { ink: 'inkSoft', shown: 空缺('是') }),
      ]),
      part(
        '按钮_宝箱',
        view({ as: { kind: 'button', shrinks: true } }, row({ width: 72, height: 72, along: 'center' }, [loader('box', 60)])),
      ),
    ],
  ),

  组件_活动_巨兽_个人奖励: popup('个人任务', { width: 600, height: 900, tall: true }, [
    list('list', 'ui://activityJushou/组件_活动_巨兽_个人奖励_行', { grow: 1, gap: 10 }),
  ]),
  组件_活动_巨兽_个人奖励_行: taskRow(类型, {
    words: '文本_名字',
    progress: '文本_数量',
    figure: row({}, []),
  }),
};
