/*
 * Centres a glowing castle icon on the screen as an anchored part; the glow, 220 wide, reaches
 * beyond the 120 box.
 */
import { column, icon, part, row, skin } from './blocks';

export default {
  组件_新手引导_图标飞: column({ width: 640, height: 1136 }, [
    part(
      '组件_图标',
      row({ width: 120, height: 120 }, [
        skin('', 'light.glow', { width: 220, height: 220, pin: {} }),
        icon('castle', 96, { pin: {} }),
      ]),
      { pin: {}, pivot: [0.5, 0.5], anchor: true },
    ),
  ]),
};
