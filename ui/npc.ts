import { column, part, use, view } from './blocks';

export default {
  /** Its middle is the ground on which somebody stands. */
  组件_NPC: view(
    { pivot: [0.5, 0.5], anchor: true },
    column({ width: 400, height: 400 }, [
      part('组件_动画', column({ width: 0, height: 0 }, []), { pin: {} }),
      // Above the head
      part('组件_对话', column({ width: 0, height: 0 }, []), { pin: { left: 200, top: 86 } }),
      use('按钮_NPC', 'ui://common/按钮_通用_透明', { width: 110, height: 140, pin: { left: 145, top: 96 } }),
    ]),
  ),
};
