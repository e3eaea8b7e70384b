import { button, column, goods, heap, pages, popup, row, skin, text, view } from '../blocks';
import type { Piece } from '../blocks';

const 稀有 = pages('稀有', '否', '是');
const 描述 = pages('描述', '无', '有');

const ok = (): Piece<'按钮_确定'> => row({ along: 'center' }, [button('按钮_确定', 'primary', '确定', { width: 226 })]);

export default {
  // Pops out of the present; what is rare flashes
  组件_获得物品: view(
    {
      moves: {
        t0: [
          { of: '组件_通用_物品', ms: 220, scale: [0.3, 1], alpha: [0, 1], ease: 'backOut' },
          { of: '光', ms: 300, scale: [0.5, 1.2], ease: 'quadOut' },
          { of: '光', ms: 100, alpha: [0, 1] },
          { of: '光', at: 100, ms: 200, alpha: [1, 0], ease: 'quadIn' },
        ],
      },
    },
    column({ width: 116, height: 116 }, [
      skin('光', 'rays', { width: 210, height: 210, pin: {}, pivot: [0.5, 0.5], shown: 稀有('是') }),
      goods('组件_通用_物品', 116, { pivot: [0.5, 0.5] }),
    ]),
  ),

  组件_通用展示弹窗: popup('提示', { gap: 24 }, [
    text('文本_提示内容', 'label', '', { wrap: true }),
    heap('列表_奖励列表'),
    ok(),
  ]),
  组件_查看奖励: popup('奖励预览', { gap: 24 }, [
    text('文本_描述', 'body', '', { ink: 'inkSoft', wrap: true, align: 'center', shown: 描述('有') }),
    heap('list'),
    ok(),
  ]),
};
