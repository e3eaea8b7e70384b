import { aside, badge, column, icon, pages, part, portrait, rich, row, skin, view } from '../blocks';

const 显示聊天 = pages('显示聊天', '是', '否');
const 新好友 = pages('新好友', '无', '有');

export default {
  组件_下UI_聊天: view(
    { moves: aside(0, 190) },
    column({ width: 640, height: 1136 }, [
      row({ height: 62, pin: { left: 8, right: 8, bottom: 118 }, shown: 显示聊天('是') }, [
        part('按钮_点击', view({ as: { kind: 'button' } }, row([skin('', 'panel.dark', { pin: 0 })])), { pin: 0 }),
        row({ pin: 0, pad: [14, 4, 6, 4], gap: 8, on: 'panel.dark' }, [
          icon('chat', 34),
          part(
            '组件_内容',
            view(
              {
                moves: {
                  t0: [
                    { of: 'title', ms: 220, y: [10, 0] },
                    { of: 'title', ms: 220, alpha: [0.3, 1] },
                  ],
                },
              },
              column({ along: 'center', on: 'panel.dark' }, [rich('title', 'note', '', { on: 'panel.dark' })]),
            ),
            { grow: 1, self: 'stretch' },
          ),
          part(
            '组件_好友头像',
            view({ as: { kind: 'button', shrinks: true } }, row({ width: 50, height: 50 }, [portrait('组件_通用_头像', 50)])),
            { shown: 新好友('有') },
          ),
        ]),
        badge(),
      ]),
    ]),
  ),
};
