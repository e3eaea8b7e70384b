import { column } from '../blocks';

export default {
  组件_下UI_世界: column({ width: 640, height: 1136 }, []),
};
