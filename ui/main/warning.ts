import { column } from '../blocks';

export default {
  特效_主UI_受击警告: column({ width: 640, height: 1136 }, []),
};
