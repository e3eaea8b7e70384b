import {
  button,
  column,
  drawButton,
  festival,
  help,
  icon,
  pages,
  poolCell,
  poolPreview,
  poolSection,
  row,
  skin,
  tabPage,
  text,
  turning,
  view,
} from './blocks';

const free = pages('free', 'no', 'yes');

const GLOW = 460;
/** Books that fly up from the open one. */
const BOOKS = [
  ['burning', -170, -40],
  ['frozen', 0, -130],
  ['growth', 170, -40],
] as const;

export default {
  组件_英雄_技能: view(
    {
      moves: {
        t0: BOOKS.map(([sign], i) => ({ of: sign, ms: 1800 + i * 250, y: [-10, 10], times: -1, yoyo: true, ease: 'sineInOut' })),
        turn: [turning('光芒', 60_000)],
      },
      always: 't0',
    },
    tabPage([
      column({ grow: 1, across: 'center', on: 'panel.dark' }, [
        festival(),
        row({ self: 'stretch', pad: [14, 12], along: 'between' }, [
          row({ skin: 'pill', gap: 8, height: 44, pad: [10, 0, 18, 0] }, [
            icon('scrollSkill', 36),
            text('技能书数量', 'number', '{num=0}张'),
          ]),
          row({ gap: 10 }, [
            button('技能预览', 'small', '技能预览', { sign: 'info' }),
            button('技能库', 'small', '技能库', { sign: 'academy' }),
            help(),
          ]),
        ]),
        column({ grow: 1, width: 600 }, [
          skin('光芒', 'rays', { width: GLOW + 160, height: GLOW + 160, pin: {}, pivot: [0.5, 0.5] }),
          skin('', 'light.glow', { width: GLOW, height: GLOW, pin: {} }),
          icon('book', 230, { pin: {} }),
          ...BOOKS.map(([sign, x, y]) => icon(sign, 96, { name: sign, pin: { left: 252 + x, top: 200 + y }, pivot: [0.5, 0.5] })),
        ]),
        row({ skin: 'pill', height: 44, pad: [20, 0] }, [text('剩余招募次数', 'body', '今日还可研究{num=0}次')]),
        text('剩余次数', 'number', '', { on: 'pill', size: 18, height: 34 }),
        row({ self: 'stretch', pad: [20, 4, 20, 24], gap: 16 }, [
          button('研究免费', 'claim', '免费研究', { grow: 1, shown: free('yes') }),
          drawButton('研究一次', 'secondary', { grow: 1, shown: free('no') }),
          drawButton('研究十次', 'primary', { grow: 1 }),
        ]),
      ]),
    ]),
  ),

  组件_英雄_技能预览: poolPreview('技能预览', 'ui://heroSkill/组件_英雄_技能预览_组'),
  组件_英雄_技能预览_组: poolSection('list', 'ui://heroSkill/组件_英雄_技能预览_格'),
  组件_英雄_技能预览_格: poolCell(),
};
