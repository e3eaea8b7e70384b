import {
  all,
  badge,
  button,
  column,
  countdown,
  eventPage,
  footer,
  icon,
  list,
  loader,
  pages,
  part,
  popup,
  popupPage,
  portrait,
  row,
  text,
  use,
} from '../blocks';
import type { Icon, Piece } from '../blocks';

const 国王 = pages('国王', 'yes', 'no');
const 开战时间 = pages('开战时间', 'no', 'yes');
const 等待 = pages('等待', 'no', 'yes');
const 进行中 = pages('进行中', '否', '是', '未开启');
const 有人 = pages('有人', '否', '是');
const 自己 = pages('自己', '否', '是');

/** Leads to more about the siege. */
const way = <N extends string>(name: N, words: string, sign: Icon): Piece<N> =>
  part(
    name,
    row({ press: 'button.menu', height: 76, gap: 10, along: 'center' }, [icon(sign, 40), text('title', 'small', words), badge()]),
    { grow: 1 },
  );

export default {
  组件_活动_皇城争夺战: eventPage(
    '皇城争夺战',
    [
      row({ gap: 10, shown: 等待('no') }, [
        text('', 'label', '本场战斗剩余', { shown: 进行中('是') }),
        text('', 'label', '下一场战斗', { shown: 进行中('否') }),
        text('', 'label', '距离开放', { shown: 进行中('未开启') }),
        countdown(),
      ]),
      text('', 'label', '等待下一次投票', { shown: 等待('yes') }),
      text('文本_开战时间', 'note', '大战定于{time}', { wrap: true, shown: 开战时间('no') }),
      text('', 'note', '由玩家投票决定大战时间', { wrap: true, shown: all(开战时间('yes'), 国王('no')) }),
      text('', 'note', '由国王决定大战时间', { wrap: true, shown: all(开战时间('yes'), 国王('yes')) }),
    ],
    [
      column({ grow: 1, along: 'end', on: 'panel.dark' }, [
        loader('', undefined, { pin: 0, fit: 'cover', shows: 'backdrops/throne' }),
        // The throne stands a little above the middle of its hall
        column({ pin: {}, gap: 6, across: 'center' }, [
          portrait('组件_通用_头像', 130, { shown: 有人('是') }),
          row({ width: 130, height: 130, shown: 有人('否') }, []),
          row({ skin: 'ribbon.gold', width: 300, height: 60, along: 'center' }, [
            text('文本_名字', 'label', '', { shown: 有人('是') }),
            text('', 'label', '王座空着', { shown: 有人('否') }),
          ]),
        ]),
      ]),
      row({ gap: 10 }, [way('按钮_开战时间', '开战时间', 'time'), way('按钮_排行榜', '杀敌排行', 'ranks')]),
      row({ gap: 10 }, [way('按钮_历任首领', '历任国王', 'vip'), way('按钮_规则介绍', '规则介绍', 'help')]),
    ],
    { height: 200, below: [footer([button('按钮_立即前往', 'primary', '立即前往', { width: 300 })])] },
  ),

  组件_活动_皇城争夺战_杀敌排名: popupPage([
    list('list', 'ui://async/组件_排行榜_行', { grow: 1, gap: 8 }),
    use('组件_排行榜项', 'ui://async/组件_排行榜_行', { width: 520, hidden: true }),
  ]),

  组件_活动_皇城争夺战_历任首领: popup('历任国王', { width: 580, height: 860, tall: true }, [
    list('list', 'ui://activityCapital/组件_活动_皇城争夺战_历任首领_项', { grow: 1, gap: 8 }),
  ]),
  组件_活动_皇城争夺战_历任首领_项: row({ skin: 'row.odd', minHeight: 92, gap: 14, when: [[自己('是'), { skin: 'row.own' }]] }, [
    row({ width: 56, along: 'center' }, [text('文本_名次', 'heading', '', { ink: 'inkSoft' })]),
    portrait('组件_通用_头像', 72),
    column({ grow: 1, gap: 2 }, [
      text('文本_名字', 'label', '', { shown: 有人('是') }),
      text('', 'label', '王座空着', { ink: 'inkSoft', shown: 有人('否') }),
      text('文本_时间', 'note', '{time}登基', { ink: 'inkSoft' }),
    ]),
    icon('vip', 40, { shown: 有人('是') }),
  ]),
};
