import { all, any, badge, column, countdown, eventPage, icon, list, loader, pages, part, popup, row, text, view } from './blocks';
import type { Icon, Piece } from './blocks';

const 开启 = pages('开启', '否', '首次开启', '是', '进行中');
const 开战时间 = pages('开战时间', 'no', 'yes');
const 国王 = pages('国王', 'no', 'yes');

/** Leads to what belongs to the battle. */
const way = <N extends string>(name: N, words: string, sign: Icon): Piece<N> =>
  part(
    name,
    row({ press: 'button.menu', height: 84, gap: 10, along: 'center' }, [icon(sign, 44), text('title', 'small', words), badge()]),
    { grow: 1 },
  );

/** The dragon flies over the land and carries a treasure. */
const flight = () =>
  view(
    {
      cut: true,
      moves: {
        t0: [
          { of: '巨龙', ms: 1800, y: [-10, 12], times: -1, yoyo: true, ease: 'sineInOut' },
          { of: '宝箱', ms: 1800, y: [-14, 16], times: -1, yoyo: true, ease: 'sineInOut' },
        ],
      },
      always: 't0',
    },
    column({}, [
      loader('', undefined, { pin: 0, fit: 'cover', shows: 'backdrops/realm' }),
      loader('宝箱', [110, 110], { pin: { top: 262 } }),
      loader('巨龙', [330, 280], { pin: { top: 20 } }),
    ]),
  );

export default {
  组件_活动_补给争夺战: eventPage(
    '巨龙宝藏',
    [
      text('', 'body', '把宝箱带回家，全联盟都有份', { wrap: true }),
      text('', 'note', '何时开战由玩家投票', { wrap: true, shown: all(开战时间('yes'), 国王('no')) }),
      text('', 'note', '何时开战由国王决定', { wrap: true, shown: all(开战时间('yes'), 国王('yes')) }),
    ],
    [
      column({ grow: 1, along: 'end' }, [
        part('组件_巨龙', flight(), { pin: 0 }),
        row({ skin: 'panel.dark', gap: 14, along: 'center', minHeight: 76 }, [
          text('', 'label', '巨龙初次到来', { shown: 开启('首次开启') }),
          text('', 'label', '巨龙即将到来', { shown: all(开启('是'), 开战时间('no')) }),
          text('', 'label', '等待投票结果', { shown: all(开启('是'), 开战时间('yes')) }),
          text('', 'label', '争夺进行中', { ink: 'good', shown: 开启('进行中') }),
          text('', 'label', '今天的宝藏已有主人', { shown: 开启('否') }),
          countdown('文本_倒计时', { shown: any(开启('首次开启', '进行中'), all(开启('是'), 开战时间('no'))) }),
        ]),
      ]),
      row({ gap: 10 }, [way('按钮_开战时间', '开战时间', 'time'), way('按钮_规则介绍', '规则介绍', 'help')]),
      row({ gap: 10 }, [way('按钮_宝藏兑换', '宝藏兑换', 'swap')]),
    ],
    { height: 210 },
  ),

  组件_活动_宝藏兑换: popup('宝藏兑换', { width: 600, height: 900, tall: true }, [
    row({ skin: 'panel.well', gap: 12 }, [
      text('', 'note', '用巨龙宝藏里的龙鳞，换你想要的奖励', { grow: 1, wrap: true }),
      countdown(),
    ]),
    list('list', 'ui://common/组件_通用_兑换', { grow: 1, gap: 10, pad: [2, 6] }),
  ]),
};
