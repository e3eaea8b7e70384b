import { column } from '../blocks';

export default {
  组件_下UI_任务: column({ width: 640, height: 1136 }, []),
};
