import { column, loader, view } from '../blocks';

export default {
  // The first picture fills it; before it, beside the words, stands a figure or thing, which may be higher and be cut below
  组件_活动_宣传背景: view(
    { cut: true },
    column({ width: 640, height: 300 }, [
      loader('image0', undefined, { pin: 0, fit: 'cover' }),
      loader('image1', [260, 204], { pin: { right: 0, top: 0 } }),
    ]),
  ),
};
