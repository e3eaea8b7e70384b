import { column, picture } from '../blocks';

export default {
  // Lies below the painted ground, and is seen until that is there
  组件_地图_草地: column({ width: 640, height: 1136 }, [picture('mainCity/meadow', undefined, { pin: 0 })]),
};
