import {
  badge,
  button,
  column,
  countdown,
  eventPage,
  help,
  icon,
  list,
  pages,
  part,
  popup,
  popupPage,
  rewards,
  rich,
  row,
  skin,
  taskRow,
  text,
  use,
} from './blocks';
import type { Icon, Piece } from './blocks';

const 进行中 = pages('进行中', '否', '是', '未开启');
/** A tower, who holds it, and the way there. It is as high as the screen lets it. */
const tower = <N extends string>(name: N): Piece<N> => {
  const 联盟 = pages('联盟', 'no', 'yes');
  const 自己 = pages('自己', 'no', 'yes');
  return part(
    name,
    column({ skin: 'card.normal', gap: 8, when: [[自己('yes'), { skin: 'card.selected' }]] }, [
      row({ skin: 'panel.well', grow: 1, minHeight: 110, along: 'center' }, [
        column({ width: 128, height: 104 }, [
          use('组件_通用_建筑_世界', 'ui://common/组件_通用_建筑_世界', {
            width: 128,
            height: 128,
            scale: 0.42,
            pivot: [0.5, 0.5],
            pin: { left: 0, top: 0 },
          }),
        ]),
        icon('defend', 40, { pin: { right: 6, top: 6 }, shown: 自己('yes') }),
      ]),
      text('文本_名字', 'label', '', { align: 'center' }),
      row({ height: 28, along: 'center' }, [
        text('文本_联盟', 'note', '', { shown: 联盟('yes') }),
        text('', 'note', '无人占领', { ink: 'inkSoft', shown: 联盟('no') }),
      ]),
      button('按钮_前往', 'small', '前往'),
    ]),
    { grow: 1, self: 'stretch' },
  );
};

const 领取状态 = pages('领取状态', '未完成', '领取', '已领取');

const step = <N extends string>(name: N, words: string, sign: Icon): Piece<N> =>
  part(
    name,
    row({ press: 'button.menu', height: 84, gap: 12, along: 'center' }, [icon(sign, 46), text('title', 'label', words), badge()]),
    { grow: 1 },
  );

const 排名 = pages('排名', '其他', '1', '2', '3', '无');
const 奖牌 = pages('排名', '其他', '1', '2', '3');
const 自己联盟 = pages('自己', '否', '是');

export default {
  组件_活动_发射塔争夺战: eventPage(
    '发射塔争夺战',
    [
      text('', 'note', '占塔最久的联盟获胜', { wrap: true }),
      row({ gap: 10 }, [
        text('', 'label', '战斗中', { shown: 进行中('是') }),
        text('', 'label', '距离开战', { shown: 进行中('否') }),
        text('', 'label', '距离开放', { shown: 进行中('未开启') }),
        countdown(),
      ]),
    ],
    [
      row({ grow: 1, gap: 10 }, [tower('发射塔1'), tower('发射塔2')]),
      row({ grow: 1, gap: 10 }, [tower('发射塔3'), tower('发射塔4')]),
      row({ gap: 12 }, [step('按钮_排行', '联盟排行', 'ranks'), step('按钮_个人奖励', '我的奖励', 'gift')]),
    ],
    { help: true, height: 200 },
  ),
  组件_发射塔争夺战_个人奖励: popup('我的奖励', { width: 600, height: 920, tall: true }, [
    row({ skin: 'panel.dark', gap: 10, pad: [18, 10] }, [
      text('', 'label', '我的积分'),
      text('文本_积分', 'number', '', { grow: 1 }),
      countdown(),
      help(),
    ]),
    list('list', 'ui://activityLaunchTown/组件_发射塔争夺战_个人奖励_行', { grow: 1, gap: 10 }),
  ]),
  组件_发射塔争夺战_个人奖励_行: taskRow(领取状态, {
    words: '',
    figure: row({}, []),
    tap: '按钮_透明',
    gain: [rich('文本_标题', 'label', '获得{num=100}积分'), rich('文本_进度', 'note', '{num=60}/{max=100}'), rewards('list', 72)],
  }),

  组件_发射塔争夺战_排行榜_联盟积分: popupPage([
    list('list', 'ui://activityLaunchTown/组件_发射塔争夺战_排行榜_联盟积分_行', { grow: 1, gap: 8 }),
    use('组件_排行榜项', 'ui://async/组件_排行榜_行', { width: 520 }),
  ]),
  组件_发射塔争夺战_排行榜_联盟积分_行: column(
    {
      skin: 'row.odd',
      gap: 6,
      when: [
        [排名('1', '2', '3'), { skin: 'card.normal' }],
        [自己联盟('是'), { skin: 'row.own' }],
      ],
    },
    [
      row({ gap: 10 }, [
        row({ width: 56, height: 56, along: 'center' }, [
          part(
            '组件_排名',
            row([
              skin('', 'rank.1', {
                shown: 奖牌('1', '2', '3'),
                when: [
                  [奖牌('2'), { skin: 'rank.2' }],
                  [奖牌('3'), { skin: 'rank.3' }],
                ],
              }),
            ]),
            { shown: 排名('1', '2', '3') },
          ),
          text('文本_排名', 'heading', '', { ink: 'inkSoft', shown: 排名('其他') }),
        ]),
        text('文本_名字', 'label', '', { grow: 1 }),
        icon('ranks', 30),
        text('文本_数值', 'label'),
      ]),
      list('列表_时间', 'ui://activityLaunchTown/组件_发射塔_占领时间', { columns: 4, gap: 4, scroll: false }),
    ],
  ),
  组件_发射塔_占领时间: column({ gap: 0, across: 'center' }, [
    text('文本_名字', 'note', '', { ink: 'inkSoft' }),
    text('文本_时间', 'note'),
  ]),
};
