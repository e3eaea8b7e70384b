import { column, countdown, icon, mapCard, pages, portrait, priceButton, rewards, round, row, text } from '../blocks';
import type { Piece, Pieces } from '../blocks';

const 内容 = pages('内容', '无', '有');
const 类型 = pages('类型', '巨兽', '难民参与', '难民非参与');

/** An enemy with its power, and what there is to win. */
const enemy = <N extends string>(prey: Piece, attack: Piece<N>): Piece => {
  const steps: Pieces = [round('按钮_收藏', 'favourite', { size: 56 }), round('按钮_分享', 'share', { size: 56 })];
  return mapCard([
    column({ gap: 10, shown: 内容('有') }, [
      row({ gap: 14 }, [
        row([
          portrait('组件_头像', 92),
          row({ skin: 'levelShield', pin: { right: -10, bottom: -8 } }, [text('文本_等级', 'number')]),
        ]),
        column({ grow: 1, gap: 6 }, [
          text('文本_名字', 'heading'),
          row({ gap: 6 }, [icon('power', 34), text('文本_战力', 'title')]),
        ]),
      ]),
      text('文本_描述', 'note', '', { ink: 'inkSoft', wrap: true }),
      prey,
    ]),
    row({ gap: 10, along: 'between' }, [row({ shown: 内容('有') }, [countdown('文本_时间')]), row({ gap: 10 }, steps)]),
    column({ shown: 内容('有') }, [attack]),
  ]);
};

const prey = rewards('list', 66);

export default {
  组件_世界_野怪信息: enemy(prey, priceButton('按钮_攻击', 'primary', '攻击', { resource: 'stamina' })),
  /** Only those who have been asked win something at a camp. */
  组件_世界_巨兽信息: enemy(
    column([
      column({ shown: 类型('巨兽', '难民参与') }, [prey]),
      row({ skin: 'panel.parchment', shown: 类型('难民非参与') }, [
        text('', 'note', '参与营地发现者的集结，才能获得奖励。', { wrap: true, grow: 1 }),
      ]),
    ]),
    priceButton('按钮_集结', 'primary', '集结', { resource: 'stamina' }),
  ),
};
