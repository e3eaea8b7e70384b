import { button, column, icon, loader, pages, row, skin, text, view } from './blocks';
import type { Pieces, View } from './blocks';

const 属性 = pages('属性', '否', '是');

/** What has reached a new level stands in rays above its panel. */
const reached = <N extends string>(content: Pieces<N>): View =>
  view(
    {
      moves: {
        t0: [
          { of: '光芒', ms: 250, scale: [0.3, 1], alpha: [0, 1], ease: 'quadOut' },
          { of: '装载器_图', ms: 300, scale: [0.4, 1], y: [60, 0], ease: 'backOut' },
          { of: '横幅', at: 60, ms: 240, scaleX: [0.5, 1], ease: 'backOut' },
        ],
        turn: [{ of: '光芒', ms: 40_000, rotation: [0, 360], times: -1 }],
      },
    },
    column({ width: 640, across: 'center' }, [
      row({ width: 640, height: 440, along: 'center', across: 'end', on: 'panel.dark' }, [
        skin('光芒', 'rays', { width: 760, height: 760, pin: { top: -90 }, pivot: [0.5, 0.5] }),
        loader('装载器_图', [400, 360], { pivot: [0.5, 0.9] }),
        row({ width: 400, height: 80, along: 'center', pin: { top: 0 }, on: 'panel.banner' }, [
          skin('横幅', 'panel.banner', { pin: 0, pivot: [0.5, 0.5] }),
          text('', 'title', '达到新等级！'),
        ]),
      ]),
      column({ skin: 'panel.frame', width: 520, pad: [40, 50, 40, 36], gap: 10, across: 'center' }, [
        row({ skin: 'ribbon.gold', minWidth: 180, along: 'center', pin: { top: -28 } }, [
          text('文本_等级', 'label', 'Lv.{level}'),
        ]),
        text('文本_名字', 'title'),
        ...content,
        button('按钮_确定', 'primary', '太好了', { width: 280 }),
      ]),
    ]),
  );

const figure = <N extends string>(sign: 'attack' | 'healed' | 'gold', words: string, value: N, gain: N) =>
  row({ skin: 'panel.well', width: 440, gap: 10 }, [
    icon(sign, 40),
    text('', 'body', words, { grow: 1 }),
    text(value, 'heading'),
    text(gain, 'label', '', { ink: 'good' }),
  ]);

export default {
  组件_解锁新部队: reached([
    figure('attack', '攻击', '文本_攻击力', '文本_增加攻击力'),
    figure('healed', '生命', '文本_血量', '文本_增加血量'),
  ]),
  组件_解锁新建筑: reached([
    text('文本_描述', 'note', '', { ink: 'inkSoft', wrap: true, align: 'center', width: 440 }),
    row({ shown: 属性('是') }, [figure('gold', '每分钟金币', '文本_属性', '文本_属性增加')]),
  ]),
};
