import { column, pages, skin, view } from '../blocks';

const 显示 = pages('显示', '否', '是');

export default {
  // Breathes at the edges, where it hides nothing
  特效_主UI_受击警告: view(
    {
      moves: { glow: [{ of: '光', ms: 900, alpha: [0.35, 1], times: -1, yoyo: true, ease: 'sineInOut' }] },
    },
    column({ width: 640, height: 1136 }, [skin('光', 'light.alarm', { pin: 0, shown: 显示('是') })]),
  ),
};
