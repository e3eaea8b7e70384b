import { column } from '../blocks';

export default {
  组件_下UI_主城: column({ width: 640, height: 1136 }, []),
};
