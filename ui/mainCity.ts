/*
 * Lays out a page with the player's gold, diamonds, server and level, and a ribbon that announces
 * a new level. On the page the backdrop fills the whole area, and the growing column takes what
 * height the top rows leave and pushes adviser and board to its end. The ribbon is a piece of its
 * own, and its `t0` holds its entire life.
 */
import { button, column, factRow, icon, loader, notch, pill, row, text, view } from './blocks';

/**
 * The backdrop has to stay the first child, as later ones are drawn over it.
 */
export default {
  组件_主城: column({ width: 640, height: 1136, on: 'panel.dark' }, [
    loader('', undefined, { pin: 0, fit: 'cover', shows: 'backdrops/hall' }),
    notch(),
    row({ pad: 16, gap: 28, along: 'end' }, [pill('文本_金币', 'gold'), pill('文本_钻石', 'diamond')]),
    column({ grow: 1, pad: 16, along: 'end', across: 'center' }, [
      loader('', [390, 525], { shows: 'halves/adviser-smile' }),
      column({ skin: 'panel.board', width: 608, pad: 20, gap: 14 }, [
        row({ gap: 12 }, [icon('castle', 64), text('文本_名字', 'heading', '', { grow: 1, wrap: true })]),
        column({ gap: 6 }, [factRow('服务器', '文本_服务器'), factRow('等级', '文本_等级')]),
        row({ gap: 12 }, [
          button('按钮_返回登录', 'secondary', '返回登录', { grow: 1 }),
          button('按钮_角色管理', 'primary', '角色管理', { grow: 1 }),
        ]),
      ]),
    ]),
  ]),

  组件_升级等级_特效: view(
    {
      pivot: [0.5, 0.5],
      anchor: true,
      moves: {
        t0: [
          { ms: 300, scale: [0.4, 1], ease: 'backOut' },
          { at: 1000, ms: 400, alpha: [1, 0], y: [0, -50], ease: 'quadIn' },
        ],
      },
    },
    row({ skin: 'ribbon.gold', gap: 8, along: 'center' }, [icon('up', 34), text('文本_等级', 'label', '等级{level}')]),
  ),
};
