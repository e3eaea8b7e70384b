import { column, picture } from '../blocks';

export default {
  /** Until the real ground is there. It reaches over the edges, as the field may shake. */
  组件_地图背景_temp: column({ width: 640, height: 1136 }, [picture('battle/turf', undefined, { pin: -20 })]),
};
