import { column, part, view } from './blocks';

export default {
  // Holds the whole city, so that the earth can quake
  组件_震屏: view(
    {
      moves: {
        t0: [
          { of: '组件_震屏_节点', at: 0, ms: 110, x: [0, 9], y: [0, -7] },
          { of: '组件_震屏_节点', at: 110, ms: 110, x: [9, -8], y: [-7, 8] },
          { of: '组件_震屏_节点', at: 220, ms: 110, x: [-8, 7], y: [8, -6] },
          { of: '组件_震屏_节点', at: 330, ms: 110, x: [7, -6], y: [-6, 5] },
          { of: '组件_震屏_节点', at: 440, ms: 110, x: [-6, 4], y: [5, -4] },
          { of: '组件_震屏_节点', at: 550, ms: 110, x: [4, -3], y: [-4, 2] },
          { of: '组件_震屏_节点', at: 660, ms: 110, x: [-3, 0], y: [2, 0] },
        ],
      },
    },
    column({ width: 640, height: 1136 }, [part('组件_震屏_节点', column([]), { pin: { left: 0, top: 0 } })]),
  ),
};
