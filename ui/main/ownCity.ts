import { column } from '../blocks';

export default {
  组件_主UI_主城距离UI: column({ width: 640, height: 1136 }, []),
};
