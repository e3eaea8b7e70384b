/*
 * Builds the page of the world boss: when it comes, its habitat, three rules, and a footer with
 * the button that leads to it.
 */
import { button, column, eventPage, footer, habitat, icon, rich, row, text } from './blocks';
import type { Icon, Piece } from './blocks';

/**
 * Piece<never> says that nothing in it has a name for code to find. The row is at least 56 high
 * and grows when its words wrap.
 */
const fact = (sign: Icon, words: string): Piece<never> =>
  row({ skin: 'row.odd', gap: 12, minHeight: 56 }, [icon(sign, 38), text('', 'body', words, { grow: 1, wrap: true })]);

/**
 * 12:00 and 19:00 are samples for the variables time1 and time2.
 */
export default {
  组件_活动世界boss_活动: eventPage(
    '世界首领',
    [
      text('', 'note', '每天两次，全服一起对付一条龙', { wrap: true }),
      row({ gap: 8 }, [icon('time', 26), rich('文本_时间', 'label', '{time1=12:00}、{time2=19:00}')]),
    ],
    [
      habitat('backdrops/night', [], 0.33),
      column({ skin: 'card.normal', gap: 8 }, [
        fact('attack', '每天可以攻击5次，只算最强的一次。'),
        fact('league', '所有成员的伤害都算进联盟名次。'),
        fact('mail', '它第二次离开后，奖励会寄到邮箱。'),
        text('文本_奖品查看', 'label', '查看奖励', { ink: 'link', height: 44, align: 'center', self: 'stretch' }),
      ]),
    ],
    { help: true, below: [footer([button('按钮_快速搜索', 'primary', '前往首领', { sign: 'search', minWidth: 320 })])] },
  ),
};
