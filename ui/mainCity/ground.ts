import { column, image, loader } from '../blocks';

export default {
  // Lies below the painted ground, and is seen until that is there
  草: image('mainCity/lawn'),
  组件_地图_草地: column({ width: 640, height: 1136 }, [
    loader('', undefined, { fit: 'stretch', pin: 0, shows: 'ui://mainCity/草' }),
  ]),
};
