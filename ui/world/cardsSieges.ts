import { all, button, column, countdown, icon, loader, mapCard, pages, portrait, progress, round, row, text } from '../blocks';
import type { Piece, Pieces } from '../blocks';

const 内容 = pages('内容', '无', '有');
const 图标 = pages('图标', '无', '有');
/** Whether anybody holds it. */
const 归属 = pages('归属', '无', '有');
const 状态 = pages('状态', '和平', '占领中', '争夺');
const 时间 = pages('时间', '否', '是');
const 可攻击 = pages('可攻击', '否', '是');
const 同盟 = pages('同盟', '否', '是');
const 炮塔争夺战 = pages('炮塔争夺战', 'no', 'yes');
const 联盟 = pages('联盟', 'no', 'yes');

const league = row({ gap: 6, shown: 归属('有') }, [
  loader('装载器_联盟', 30, { shown: 图标('有') }),
  text('文本_联盟', 'note', '', { grow: 1, wrap: true }),
]);

/** What leagues fight for: who holds it, how things are and until or since when, and what the player can do about that. */
const besieged = (holder: Pieces, held: string, offices: Pieces): Piece =>
  mapCard([
    row({ gap: 8 }, [text('文本_名字', 'heading', '', { grow: 1 }), text('文本_坐标', 'note', '', { ink: 'link' })]),
    column({ gap: 10, shown: 内容('有') }, [
      ...holder,
      row({ gap: 8 }, [
        icon('peaceShield', 30, {
          when: [
            [状态('占领中'), { icon: 'defend' }],
            [状态('争夺'), { icon: 'attack' }],
          ],
        }),
        row({ grow: 1 }, [
          text('', 'label', '和平', { shown: 状态('和平') }),
          text('', 'label', held, { shown: 状态('占领中') }),
          text('', 'label', '争夺', { shown: 状态('争夺') }),
        ]),
        countdown('文本_时间', { shown: 时间('是') }),
      ]),
    ]),
    ...offices,
    row({ gap: 10, along: 'end' }, [
      round('按钮_通用_问号', 'help', { size: 56 }),
      round('按钮_收藏', 'favourite', { size: 56 }),
      round('按钮_分享', 'share', { size: 56 }),
    ]),
    column({ shown: 内容('有') }, [
      row({ gap: 8, shown: all(可攻击('是'), 同盟('否')) }, [
        button('按钮_集结', 'small', '集结', { sign: 'rally', grow: 1 }),
        button('按钮_攻击', 'smallPrimary', '攻击', { sign: 'attack', grow: 1 }),
      ]),
      button('按钮_增援', 'smallPrimary', '增援', { sign: 'defend', shown: all(可攻击('是'), 同盟('是')) }),
    ]),
  ]);

export default {
  组件_世界_皇城信息弹窗: besieged(
    [row({ gap: 12 }, [portrait('组件_头像', 72), column({ grow: 1, gap: 4 }, [text('文本_领袖', 'label'), league])])],
    '占领中',
    [
      row({ gap: 8 }, [button('按钮_官员', 'small', '官员', { grow: 1 }), button('按钮_政务', 'small', '政务', { grow: 1 })]),
      row({ gap: 8 }, [button('按钮_历届', 'small', '历届领袖', { grow: 1 }), button('按钮_排名', 'small', '排名', { grow: 1 })]),
    ],
  ),
  组件_世界_发射塔信息弹窗: besieged(
    [
      league,
      // Until it shoots again
      row({ gap: 8, shown: all(炮塔争夺战('no'), 状态('占领中')) }, [
        icon('siege', 30),
        progress('进度条', 'coral', { grow: 1 }),
      ]),
      row({ gap: 8, shown: all(炮塔争夺战('yes'), 联盟('yes')) }, [
        text('', 'note', '累计占领', { ink: 'inkSoft', grow: 1 }),
        text('文本_累计时间', 'label'),
      ]),
    ],
    '已占领',
    [button('按钮_排名', 'small', '排名', { sign: 'ranks' })],
  ),
};
