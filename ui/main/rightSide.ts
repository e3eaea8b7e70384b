import { apart, aside, badge, column, icon, mapWord, notch, pages, part, row, skin, text, view } from '../blocks';
import type { Icon, Move } from '../blocks';

const 场景 = pages('场景', '主城', '世界');
const 帮助提示 = pages('帮助提示', '否', '是');

/** One of the ways into the game's parts, between the large corners of city and world. */
const way = <N extends string>(name: N, sign: Icon, words: string) => {
  const 未开启 = pages('未开启', '否', '是');
  return part(
    name,
    column({ press: 'button.menu', width: 78, height: 86, pad: [4, 6, 4, 12], along: 'center', across: 'center' }, [
      icon(sign, 46, { when: [[未开启('是'), { icon: 'lock', alpha: 0.9 }]] }),
      text('title', 'number', words, { size: 18, maxWidth: 70 }),
      badge(),
    ]),
  );
};

const 胜败 = () => pages('胜败', '胜', '败');

/** Comes, waits to be read, and goes. */
const passing = (coming: Move<never>, ms: number): Move<never>[] => [
  { ms: 300, ...coming },
  { ms: 200, alpha: [0, 1], visible: true },
  { at: ms, ms: 400, alpha: [1, 0] },
  { at: ms + 400, visible: false },
];

/** How a battle of the player has ended, with the way to its report. */
const battleTip = () => {
  const 结果 = 胜败();
  return part(
    '组件_邮件提示',
    view(
      { as: { kind: 'button' }, moves: { t0: passing({ x: [260, 0], ease: 'cubicOut' }, 4500) } },
      row({ skin: 'card.normal', width: 440, gap: 12 }, [
        icon('ranks', 46, { when: [[结果('败'), { icon: 'defeated' }]] }),
        text('文本', 'note', '', { wrap: true, grow: 1 }),
        icon('mail', 32),
      ]),
    ),
    // On the map, right above the coordinates
    { pin: { bottom: 332 }, hidden: true },
  );
};

const outcome = () => {
  const 结果 = 胜败();
  return part(
    '组件_胜败提示',
    column({ width: 290, across: 'center' }, [
      icon('ranks', 130, { when: [[结果('败'), { icon: 'defeated' }]] }),
      row({ skin: 'ribbon.gold', width: 290, along: 'center', when: [[结果('败'), { skin: 'ribbon.sky' }]] }, [
        text('', 'title', '胜利', { when: [[结果('败'), { words: '失败' }]] }),
      ]),
    ]),
    { alpha: 0, touchable: false, pivot: [0.5, 0.5] },
  );
};

/** Pixels by which the buttons keep away from the edge of the screen. */
const EDGE = 10;

/** For up to four columns of buttons. */
const ways = apart(
  aside(380, 0, '组件_容器'),
  aside(120, 0, '按钮_帮助', 'iconShop'),
  aside(0, 130, '底', 'btn_yingxiong', 'btn_beibao', 'btn_lianmeng', 'btn_youjian', 'btn_paihangbang'),
);

export default {
  组件_主UI_右UI: view(
    { moves: ways },
    column({ width: 640, height: 1136 }, [
      notch(),
      row({ height: 142 }, []),
      // Code lays the columns to the left of it
      part('组件_容器', row({ width: EDGE, height: 0 }, []), { self: 'end' }),
      part(
        '按钮_帮助',
        column({ width: 84, across: 'center', gap: 1 }, [
          row({ skin: 'button.round.normal', width: 64 }, [icon('league', 41), badge()]),
          mapWord('', '帮助'),
        ]),
        {
          pin: { right: EDGE, bottom: 276 },
          shown: 帮助提示('是'),
          when: [[场景('世界'), { pin: { right: EDGE, bottom: 340 } }]],
        },
      ),
      part('iconShop', row({ press: 'button.round', width: 74 }, [icon('shop', 48), badge()]), {
        pin: { right: 13, bottom: 182 },
      }),
      skin('底', 'panel.footer', { height: 110, pin: { left: 0, right: 0, bottom: 0 } }),
      row({ gap: 3, along: 'center', pin: { left: 117, right: 117, bottom: 8 } }, [
        way('btn_yingxiong', 'heroes', '英雄'),
        way('btn_beibao', 'bag', '背包'),
        way('btn_lianmeng', 'league', '联盟'),
        way('btn_youjian', 'mail', '邮件'),
        way('btn_paihangbang', 'ranks', '排行'),
      ]),
      battleTip(),
      // Beside the buttons
      row({ along: 'center', pin: { left: 0, right: 170, top: 500 } }, [outcome()]),
    ]),
  ),
  // Above the button of the league, when somebody there calls for a rally
  组件_主UI_联盟提示: view(
    { as: { kind: 'button' }, pivot: [0.5, 1], anchor: true, moves: { t0: passing({ scale: [0.3, 1], ease: 'backOut' }, 6000) } },
    row({ skin: 'bubble', width: 300, gap: 10 }, [icon('rally', 40), text('文本_内容', 'note', '', { wrap: true, grow: 1 })]),
  ),
  // Beside the button of activities
  组件_最强指挥官: view(
    {
      as: { kind: 'button' },
      pivot: [1, 0.5],
      anchor: true,
      moves: { t0: [{ ms: 300, scale: [0, 1], ease: 'backOut' }] },
    },
    row({ skin: 'bubble', gap: 8 }, [icon('medal', 34), text('', 'note', '最强指挥官开始了')]),
  ),
};
