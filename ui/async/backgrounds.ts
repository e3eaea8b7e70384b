import { column, loader, view } from '../blocks';

export default {
  // The first picture fills it, and code may move both
  组件_活动_宣传背景: view(
    { cut: true },
    column({ width: 640, height: 300 }, [
      loader('image0', undefined, { pin: 0, fit: 'cover' }),
      loader('image1', undefined, { pin: { left: 0, top: 0 } }),
    ]),
  ),
};
