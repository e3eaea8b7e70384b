import {
  any,
  button,
  column,
  countdown,
  goods,
  icon,
  list,
  mapCard,
  pages,
  part,
  popup,
  portrait,
  rewards,
  round,
  row,
  text,
  use,
} from '../blocks';
import type { Piece, Pieces } from '../blocks';

const 内容 = pages('内容', '无', '有');
const 领取 = pages('状态', '可领取', '不可领', '已领取');

const 倒计时 = pages('倒计时', '否', '是');
const 个人 = pages('个人', '有', '领满');

const SIGN = { size: 56 };

/** Who or what it is and for how long, what it has, and the step that leads there. */
const guest = (time: Piece, content: Pieces, step: Pieces, explains = false): Piece =>
  mapCard([
    row({ gap: 14 }, [portrait('组件_头像', 92), column({ grow: 1, gap: 6 }, [text('文本_名字', 'heading'), time])]),
    column({ gap: 10, shown: 内容('有') }, content),
    row({ gap: 10, along: 'end' }, [
      explains && round('按钮_通用_问号', 'help', { size: 56 }),
      round('按钮_收藏', 'favourite', SIGN),
      round('按钮_分享', 'share', SIGN),
    ]),
    column({ shown: 内容('有') }, step),
  ]);

const amount = (words: string, count: Piece): Piece =>
  row({ gap: 8 }, [text('', 'note', words, { ink: 'inkSoft', grow: 1 }), count]);

const gifts = (): Piece => amount('剩余礼物', text('文本_礼物数量', 'label', '{leftNum}/{maxNum}'));

const claim = (): Pieces => [
  button('按钮_领取', 'primary', '领取', { shown: any(领取('可领取'), 领取('不可领')) }),
  row({ gap: 8, height: 74, along: 'center', shown: 领取('已领取') }, [icon('check', 34), text('', 'label', '已领取')]),
];

const share = <N extends string>(name: N, words: string): Piece =>
  column({ grow: 1, gap: 6, across: 'center' }, [goods(name, 84), text('', 'note', words, { ink: 'inkSoft' })]);

// The lair of the magic dragon
const 魔龙 = pages('状态', '无', '有');
const 行 = pages('状态', '行军', '结果');
const 结果 = pages('结果', '成功', '失败');

export default {
  组件_世界_圣诞老人: guest(
    countdown(),
    [
      gifts(),
      amount('今日可领', text('文本_领取限制', 'label', '{leftNum}/{maxNum}')),
      row({ along: 'center' }, [goods('组件_通用_物品', 84)]),
    ],
    claim(),
    true,
  ),
  组件_世界_圣诞老人2020: guest(
    countdown(),
    [text('文本_描述', 'note', '', { ink: 'inkSoft', wrap: true }), gifts(), rewards('list', 66)],
    claim(),
  ),
  组件_世界_巨龙宝藏信息弹窗: guest(
    countdown('文本_时间'),
    [
      row({ gap: 10 }, [
        share('奖励_物品_联盟', '联盟奖励'),
        column({ grow: 1, shown: 个人('有') }, [share('奖励_物品_个人', '个人奖励')]),
        column({ grow: 1, along: 'center', shown: 个人('领满') }, [
          text('', 'note', '今天你的已领满，还可以帮盟友', { ink: 'inkSoft', wrap: true }),
        ]),
      ]),
      text('文本_次数', 'note', '今天你还能领：{count=5}/{max=5}', { ink: 'inkSoft', wrap: true }),
    ],
    [button('按钮_出征', 'primary', '出征')],
  ),
  组件_世界_元宵弹窗: guest(
    countdown('文本_倒计时', { shown: 倒计时('是') }),
    [
      text('', 'note', '答对使节的问题，就能赢得花灯。', { ink: 'inkSoft', wrap: true }),
      row({ along: 'center' }, [goods('组件_通用_物品', 84)]),
    ],
    [button('按钮_前往', 'primary', '前往')],
  ),

  组件_世界_魔龙入侵: popup('魔龙入侵', { width: 600 }, [
    row({ gap: 16 }, [
      row({ skin: 'panel.well', width: 150, height: 150 }, [
        part('组件_展台', column([use('组件_通用_建筑_世界', 'ui://common/组件_通用_建筑_世界', { pivot: [0.5, 0.5] })]), {
          pivot: [0.5, 0.5],
          scale: 0.55,
          pin: {},
        }),
      ]),
      column({ grow: 1, gap: 10 }, [
        amount('进攻时间', text('文本_进攻时间', 'label')),
        amount('进攻波次', text('文本_进攻波次', 'label')),
        amount('获得积分', text('文本_获得积分', 'label')),
      ]),
    ]),
    row({ height: 420 }, [
      list('list', 'ui://world/组件_世界_魔龙入侵_行', { grow: 1, height: 420, gap: 8, scroll: 'vertical', shown: 魔龙('有') }),
      row({ grow: 1, along: 'center', shown: 魔龙('无') }, [text('', 'label', '魔龙还在打盹。', { ink: 'inkSoft' })]),
    ]),
  ]),
  组件_世界_魔龙入侵_行: column([
    row({ skin: 'card.normal', height: 88, gap: 12, shown: 行('行军') }, [
      icon('dragon', 52),
      column({ grow: 1, gap: 4 }, [
        text('文本_批次', 'label', '第{order}波'),
        row({ gap: 8 }, [icon('power', 26), text('文本_魔龙战力', 'note')]),
      ]),
      row({ skin: 'levelShield' }, [text('文本_等级', 'number')]),
      row({ gap: 6 }, [icon('time', 24), text('文本_时间', 'note')]),
    ]),
    row({ skin: 'row.odd', height: 60, gap: 12, shown: 行('结果') }, [
      icon('check', 32, { when: [[结果('失败'), { icon: 'cross' }]] }),
      row({ grow: 1 }, [
        text('文本_成功', 'note', '第{order}波已被击退', { shown: 结果('成功') }),
        text('文本_失败', 'note', '第{order}波攻破了城墙', { shown: 结果('失败') }),
      ]),
      row({ gap: 4 }, [text('', 'note', '积分'), text('文本_活动积分', 'label')]),
    ]),
  ]),
};
