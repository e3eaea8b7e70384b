import { column, loader } from './blocks';

export default {
  // Code places both pictures
  组件_活动_宣传背景: column({ width: 640, height: 300 }, [
    loader('image0', undefined, { pin: { left: 0, top: 0 } }),
    loader('image1', undefined, { pin: { left: 0, top: 0 } }),
  ]),
};
