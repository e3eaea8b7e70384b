import { clip, column, icon, row, view } from '../blocks';

export default {
  // From one thing in the city to another: code gives it length and direction, and fills it with pieces
  组件_拖动引导箭头: view({ pivot: [0, 0.5], anchor: true, cut: true }, row({ width: 168, height: 42 }, [])),
  组件_引导箭头: view(
    { moves: { t0: [{ ms: 500, x: [0, 42], ease: 'linear', times: -1 }] } },
    row({ width: 42, height: 42 }, [icon('right', 42)]),
  ),
  组件_引导手指: view({ pivot: [0.5, 0], anchor: true }, column({ width: 90 }, [icon('finger', 90)])),
  // A free cell
  组件_格子可移动提示: view(
    { pivot: [0.5, 0.5], anchor: true },
    column({ width: 128, height: 96 }, [clip('', 'ui://mainCity/地面_空闲', { playing: false, frame: 0, pin: {} })]),
  ),
};
