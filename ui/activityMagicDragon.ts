import {
  button,
  chestSteps,
  column,
  eventPage,
  footer,
  habitat,
  heap,
  list,
  loader,
  pages,
  part,
  period,
  popup,
  rankMedal,
  rich,
  row,
  text,
  use,
  view,
} from './blocks';

const 状态 = pages('状态', '未开启', '已开启');
const 排名 = pages('排名', '其他', '1', '2', '3');
const 积分 = pages('积分', '有', '无');
const 当前 = pages('当前', '否', '是');

export default {
  组件_活动_魔龙入侵: eventPage(
    '魔龙入侵',
    [period(), rich('文本_积分', 'label', '我的积分 {count=0}')],
    [
      row({ skin: 'panel.well', pad: [10, 8] }, [chestSteps()]),
      habitat('backdrops/rivals', [
        column({ skin: 'panel.dark', pad: [18, 12], pin: { left: 12, right: 12, bottom: 12 } }, [
          text('', 'body', '魔龙会派出十波手下，每守住一波都有积分。', { wrap: true, align: 'center', shown: 状态('未开启') }),
          text('', 'body', '魔龙正在进攻！你的战斗力决定能守住几波。', { wrap: true, align: 'center', shown: 状态('已开启') }),
        ]),
      ]),
      row({ gap: 12 }, [
        button('按钮_排行榜', 'menu', '排行榜', { sign: 'ranks', grow: 1 }),
        button('按钮_规则介绍', 'menu', '规则', { sign: 'info', grow: 1 }),
      ]),
    ],
    {
      below: [
        footer([
          button('按钮_开启活动', 'primary', '唤来魔龙', { sign: 'dragon', minWidth: 320, shown: 状态('未开启') }),
          button('按钮_前往', 'primary', '前往龙巢', { sign: 'location', minWidth: 320, shown: 状态('已开启') }),
        ]),
      ],
    },
  ),
  组件_活动_魔龙排行榜: popup('排行榜', { width: 600, height: 960, tall: true }, [
    list('list', 'ui://activityMagicDragon/组件_活动_魔龙排行榜_行', { grow: 1, gap: 8 }),
    use('组件_排行_自己', 'ui://activityMagicDragon/组件_活动_魔龙排行榜_行'),
  ]),
  组件_活动_魔龙排行榜_行: row(
    {
      skin: 'row.odd',
      width: 528,
      height: 84,
      gap: 10,
      when: [
        [排名('1', '2', '3'), { skin: 'card.normal' }],
        [当前('是'), { skin: 'row.own' }],
      ],
    },
    [
      row({ width: 84, along: 'center' }, [
        rankMedal({ shown: 排名('1', '2', '3') }),
        text('文本_排名', 'heading', '', { ink: 'inkSoft', shown: 排名('其他') }),
      ]),
      column({ grow: 1, gap: 2 }, [
        text('文本_玩家名称', 'label', '', { when: [[积分('无'), { ink: 'inkSoft' }]] }),
        rich('文本_杀敌积分', 'note', '{count=600}积分', { ink: 'inkSoft', shown: 积分('有') }),
      ]),
      part(
        '按钮_宝箱',
        view({ as: { kind: 'button', shrinks: true } }, row({ width: 72, height: 72, along: 'center' }, [loader('loader', 60)])),
      ),
    ],
  ),
  组件_魔龙_查看奖励: popup('奖励', { width: 540 }, [heap('list'), button('按钮_确定', 'secondary', '确定', { self: 'center' })]),
};
