import {
  button,
  column,
  countdown,
  icon,
  list,
  mapCard,
  pages,
  popup,
  popupPage,
  portrait,
  priceButton,
  progress,
  rewards,
  round,
  row,
  skin,
  text,
} from './blocks';
import type { Piece } from './blocks';

const 内容 = pages('内容', '无', '有');
const 类型 = pages('类型', '个人奖励', '击杀奖励', '联盟奖励');
const 当前 = pages('当前', '否', '是');
const 排名 = pages('排名', '其他', '1', '2', '3');

const rewardPage = <N extends string>(reached: string, words: string, value: N): Piece<N | 'list' | '文本_排名'> =>
  popupPage<N | 'list' | '文本_排名'>([
    list('list', 'ui://worldBoss/组件_世界boss_奖励_行', { grow: 1, gap: 10 }),
    row({ skin: 'row.own', minHeight: 56, gap: 10 }, [
      text('', 'note', reached, { ink: 'inkSoft' }),
      text('文本_排名', 'label', '', { grow: 1 }),
      text('', 'note', words, { ink: 'inkSoft' }),
      text(value, 'label'),
    ]),
  ]);

export default {
  组件_世界boss_信息_主界面: mapCard([
    column({ gap: 10, shown: 内容('有') }, [
      row({ gap: 14 }, [
        portrait('组件_头像', 92),
        column({ grow: 1, gap: 6 }, [text('文本_名字', 'heading'), countdown('文本_时间')]),
      ]),
      row({ along: 'center' }, [
        progress('进度条', 'coral', { pin: 0 }),
        text('文本_生命', 'number', '', { on: 'bar.track', keep: true }),
      ]),
      row({}, [
        text('', 'note', '攻击次数', { ink: 'inkSoft', grow: 1 }),
        text('文本_次数', 'label'),
        text('文本_次数上限', 'label', '/{worldBossMaxAttackTimes}'),
      ]),
    ]),
    row({ gap: 10 }, [
      button('按钮_奖励', 'small', '奖励', { sign: 'gift', grow: 1 }),
      round('按钮_收藏', 'favourite', { size: 56 }),
      round('按钮_分享', 'share', { size: 56 }),
    ]),
    column({ shown: 内容('有') }, [priceButton('按钮_攻击', 'primary', '攻击', { resource: 'stamina' })]),
  ]),
  组件_世界boss_说明_主界面: popup('规则', {}, [
    column({ minHeight: 120 }, [text('文本_描述', 'body', '', { wrap: true })]),
    row({ along: 'center' }, [button('按钮_确定', 'primary', '确定')]),
  ]),
  组件_世界boss_个人奖励_分页: rewardPage('我的名次', '累计伤害', '文本_伤害'),
  组件_世界boss_击杀奖励_分页: rewardPage('已达档位', '攻击次数', '文本_次数'),
  // What a place, or so many attacks, are worth
  组件_世界boss_奖励_行: row({ skin: 'card.normal', width: 516, gap: 14, when: [[当前('是'), { skin: 'card.selected' }]] }, [
    row({ width: 84, height: 84, along: 'center' }, [
      skin('', 'rank.1', {
        shown: 排名('1', '2', '3'),
        when: [
          [排名('2'), { skin: 'rank.2' }],
          [排名('3'), { skin: 'rank.3' }],
        ],
      }),
      text('文本_排名', 'heading', '', { ink: 'inkSoft', shown: 排名('其他') }),
    ]),
    column({ grow: 1, gap: 6 }, [
      row({ gap: 8, along: 'between', shown: 类型('个人奖励', '联盟奖励') }, [
        text('文本_名字', 'label'),
        text('文本_伤害', 'note', '', { ink: 'inkSoft' }),
      ]),
      row({ gap: 8, shown: 类型('击杀奖励') }, [icon('attack', 28), text('文本_描述', 'label', '攻击{attackTimes}次')]),
      rewards('rewardList', 76),
    ]),
  ]),
};
