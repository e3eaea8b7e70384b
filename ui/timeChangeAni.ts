import { column, loader, rectangle, row, skin, text, view } from './blocks';

/** Milliseconds at which the picture lights up, and until which its words can be read. */
const LIGHT = 500;
const READ = 3200;

export default {
  组件_时代晋升_过场动画: view(
    {
      opaque: true,
      moves: {
        t0: [
          { of: '暗', ms: 250, alpha: [0, 0.8] },
          { of: '书页', ms: 450, scale: [0.7, 1], alpha: [0, 1], ease: 'backOut' },
          { at: LIGHT, mark: 'playSound' },
          { of: '光', at: LIGHT, ms: 500, scale: [0.3, 1], alpha: [0, 0.9], ease: 'quadOut' },
          { of: '光', at: LIGHT, ms: READ, rotation: [0, 20] },
          { of: 'loaderPageIcon', at: LIGHT, ms: 450, scale: [0.6, 1.15], alpha: [0, 1], ease: 'backOut' },
          { of: '文本_时代', at: LIGHT + 250, ms: 300, alpha: [0, 1], y: [14, 0] },
          { of: '文本_描述', at: LIGHT + 500, ms: 300, alpha: [0, 1], y: [14, 0] },
          { at: READ, ms: 1 },
        ],
      },
    },
    column({ width: 640, height: 1136, along: 'center', across: 'center' }, [
      rectangle('暗', { fill: 'night', alpha: 0, pin: 0 }),
      skin('书页', 'panel.parchment', { width: 540, height: 620, pin: {}, pivot: [0.5, 0.5] }),
      column({ width: 440, gap: 16, across: 'center', on: 'panel.parchment' }, [
        row({ width: 320, height: 320 }, [
          skin('光', 'rays', { width: 420, height: 420, alpha: 0, pin: {}, pivot: [0.5, 0.5] }),
          loader('loaderPageIcon', 300, { pin: {}, alpha: 0 }),
          loader('loaderAni', 320, { pin: {} }),
        ]),
        text('文本_时代', 'title', '', { align: 'center', alpha: 0 }),
        text('文本_描述', 'body', '', { align: 'center', wrap: true, alpha: 0 }),
      ]),
    ]),
  ),
};
