/*
 * Shows that the player has reached a new level: a shield with the number, a progress bar, and a
 * list of functions that open now or soon. The shield and the stars are separate parts, each with
 * a transition named t0, so they can be played at different moments. The shield's number starts at
 * 220 ms, before the shield has landed at 320, and settles at 480.
 */
import { any, button, column, icon, list, loader, pages, part, picture, progress, row, skin, text, view } from './blocks';
import type { Piece } from './blocks';

/**
 * '是' announces functions to come: the heading changes and a row shows the level that opens it.
 * Popup and row both use this set, so it has to be turned on both.
 */
const 预告 = pages('预告', '否', '是');
/** Functions in the list, up to 3. */
const 位置 = pages('位置', '0', '1', '2', '3');

/** The shield falls into the rays, and its number follows. */
const shield = (): Piece<'特效'> =>
  part(
    '特效',
    view(
      {
        moves: {
          t0: [
            { of: '光芒', ms: 250, scale: [0.3, 1], alpha: [0, 1], ease: 'quadOut' },
            { of: '光芒', ms: 40_000, rotation: [0, 360], ease: 'linear' },
            { of: '光', ms: 500, scale: [0.4, 1], alpha: [0, 1], ease: 'quadOut' },
            { of: '盾', ms: 320, scale: [2, 1], alpha: [0, 1], ease: 'backOut' },
            { of: 'number', at: 220, ms: 260, scale: [0.2, 1], alpha: [0, 1], ease: 'backOut' },
          ],
        },
      },
      row({ width: 640, height: 360, on: 'panel.dark' }, [
        skin('光芒', 'rays', { width: 960, height: 960, pin: { left: -160, top: -280 }, pivot: [0.5, 0.5] }),
        skin('光', 'light.glow', { width: 520, height: 420, pin: {}, pivot: [0.5, 0.5] }),
        picture('levelUp/shield', [300, 270], { name: '盾', pin: {}, pivot: [0.5, 0.5] }),
        text('number', 'huge', '12', { size: 84, pin: {}, pivot: [0.5, 0.5] }),
      ]),
    ),
  );

/** Where the stars fly once the bar is full, in pixels. */
const STARS = [
  [-230, -70],
  [-160, -150],
  [-60, -190],
  [60, -190],
  [160, -150],
  [230, -70],
] as const;

/**
 * Each star flies for 420 ms and fades from 300 to 600, so it starts to vanish before it arrives.
 * The names 星0 to 星5 tie moves to icons through the index in STARS. The row has no size and serves
 * as the starting point; pinning icons of 48 at -24 centres them on it, and the offsets in STARS
 * count from there.
 */
const stars = (): Piece<'特效2'> =>
  part(
    '特效2',
    view(
      {
        moves: {
          t0: STARS.flatMap(([x, y], i) => [
            { of: `星${i}`, ms: 420, x: [0, x], y: [0, y], scale: [0.4, 1], ease: 'quadOut' } as const,
            { of: `星${i}`, at: 300, ms: 300, alpha: [1, 0] } as const,
          ]),
        },
      },
      row(
        { width: 0, height: 0 },
        STARS.map((_, i) => icon('favourite', 48, { name: `星${i}`, pin: { left: -24, top: -24 }, pivot: [0.5, 0.5] })),
      ),
    ),
    { pin: { left: 320, top: 200 } },
  );

/**
 * On page '0' the heading and the list hide together, leaving the bar, the hint and the button.
 * The banner is centred by hand: 120 + 400 + 120 = 640, so a new width needs a new left pin.
 */
export default {
  组件_升级提示: column({ width: 640, across: 'center' }, [
    row({ width: 640, height: 360 }, [
      shield(),
      stars(),
      row({ skin: 'panel.banner', width: 400, height: 80, along: 'center', pin: { left: 120, top: -20 } }, [
        text('', 'title', '升级啦！'),
      ]),
    ]),
    column({ skin: 'panel.frame', width: 560, pad: [36, 40, 36, 36], gap: 14, across: 'center' }, [
      progress('进度条', 'marigold', { max: 100, width: 460 }),
      column({ gap: 8, across: 'center', shown: any(...['1', '2', '3'].map((count) => 位置(count as '1'))) }, [
        text('', 'heading', '新功能', { when: [[预告('是'), { words: '即将开放' }]] }),
        list('list', 'ui://levelUp/组件_升级提示_功能', { width: 470, gap: 8, maxHeight: 330, scroll: 'vertical' }),
      ]),
      text('文本_提示', 'note', '', { ink: 'inkSoft', wrap: true, align: 'center', width: 460 }),
      button('按钮_确定', 'primary', '太好了', { width: 280 }),
    ]),
  ]),
  组件_升级提示_功能: row({ skin: 'panel.well', gap: 14, across: 'center', minHeight: 92 }, [
    loader('icon', 68),
    column({ grow: 1, gap: 2 }, [
      row({ gap: 10, across: 'center' }, [
        text('name', 'label', '', { grow: 1 }),
        text('文本_解锁', 'note', '{level}级开放', { ink: 'link', shown: 预告('是') }),
      ]),
      text('desc', 'note', '', { ink: 'inkSoft', wrap: true }),
    ]),
  ]),
};
