import { shaking } from './blocks';

export default {
  // Holds the whole city, so that the earth can quake
  组件_震屏: shaking(110, [
    [9, -7],
    [-8, 8],
    [7, -6],
    [-6, 5],
    [4, -4],
    [-3, 2],
  ]),
};
