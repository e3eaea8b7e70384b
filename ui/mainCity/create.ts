import { column, icon, pages, round, use, view } from '../blocks';
import { ground } from './selection';

const 位置可用 = pages('位置可用', '是', '否');

export default {
  // Its place is the middle of the ground. The city is shown smaller, so the buttons are larger than elsewhere
  组件_建筑创建: view(
    { pivot: [0.5, 0.5], anchor: true },
    column({ width: 256, height: 192 }, [
      ground('空闲', 位置可用('是')),
      ground('受阻', 位置可用('否')),
      use('组件_通用_建筑', 'ui://common/组件_通用_建筑', { pin: {} }),
      round('按钮_关闭', 'cross', { size: 84, pin: { left: -6, top: 130 } }),
      round('按钮_创建', 'check', { size: 84, pin: { right: -6, top: 130 } }),
    ]),
  ),
  // Until the server has granted it
  组件_建造中: view(
    {
      pivot: [0.5, 0.5],
      anchor: true,
      moves: { t0: [{ of: '锤子', ms: 220, rotation: [-35, 20], times: 2, yoyo: true, ease: 'quadIn' }] },
      always: 't0',
    },
    column({ width: 256, height: 192 }, [
      use('组件_通用_建筑', 'ui://common/组件_通用_建筑', { pin: {}, alpha: 0.6 }),
      icon('build', 90, { name: '锤子', pin: {}, pivot: [0.3, 0.9] }),
    ]),
  ),
};
