import { column, notch, part, row } from '../blocks';

export default {
  组件_主UI_主城左UI: column({ width: 640, height: 1136 }, [
    notch(),
    row({ height: 142 }, []),
    row({ height: 0 }, [part('组件_容器', row({ width: 0, height: 0 }, []), { pin: { left: -10, top: 0 } })]),
  ]),
};
