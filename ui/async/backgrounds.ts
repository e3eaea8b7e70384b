import { column, loader, view } from '../blocks';

export default {
  // The first picture fills it; before it, beside the words, stands a thing, or a figure that is higher and cut below
  组件_活动_宣传背景: view(
    { cut: true },
    column({ width: 640, height: 300 }, [
      loader('image0', undefined, { pin: 0, fit: 'cover' }),
      loader('image1', undefined, { width: 260, pin: { right: 0, top: 8, bottom: 8 } }),
    ]),
  ),
};
