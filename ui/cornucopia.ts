import { button, column, countdown, eventPage, goods, icon, pill, row, skin, text, view } from './blocks';

const PRICE = 96;

export const packages = {
  activityCornucopia: {
    组件_活动_聚宝盆: view(
      {
        moves: {
          draw: [
            { of: '聚宝盆', ms: 300, scale: [1, 1.25], ease: 'backOut' },
            { of: '光', ms: 300, alpha: [0, 1] },
            { at: 300, of: '聚宝盆', ms: 300, scale: [1.25, 1], ease: 'sineInOut' },
            { at: 300, of: '光', ms: 400, alpha: [1, 0] },
          ],
        },
      },
      eventPage(
        '聚宝盆',
        [text('', 'body', '放进去的钻石，回来时总会更多', { wrap: true }), countdown()],
        [
          column({ skin: 'panel.well', grow: 1, pad: [16, 20], along: 'center', across: 'center', gap: 24 }, [
            row({ height: 250, width: 300, along: 'center' }, [
              skin('光', 'light.glow', { pin: -60, alpha: 0 }),
              icon('cornucopia', 230, { name: '聚宝盆', pivot: [0.5, 0.5] }),
            ]),
            row({ skin: 'card.normal', width: 560, gap: 14, along: 'center' }, [
              column({ width: 190, gap: 6, across: 'center' }, [
                text('', 'label', '放入'),
                goods('物品_获得_01', PRICE),
                text('文本_获得', 'label', '', { align: 'center' }),
              ]),
              icon('right', 48),
              column({ width: 230, gap: 6, across: 'center' }, [
                text('', 'label', '得到'),
                goods('物品_获得_02', PRICE),
                text('文本_获得_随机', 'label', '', { align: 'center', ink: 'good' }),
              ]),
            ]),
            column({ gap: 10, across: 'center' }, [
              button('按钮_领取', 'primary', '放入', { width: 300, greys: true }),
              row({ gap: 10 }, [text('', 'note', '拥有'), pill('文本_拥有', 'diamond', { width: 160 })]),
            ]),
          ]),
        ],
      ),
    ),
  },
};
