import { column, list, loader, tapArea } from './blocks';

export default {
  // Over the whole screen; a tap beside the pictures closes it
  组件_表情_主界面: column({ width: 640, height: 1136, along: 'end', pad: [0, 0, 0, 104] }, [
    tapArea('组件_通用_浮动界面标识', { width: 0, height: 0, pin: {} }),
    column({ skin: 'panel.footer', height: 420 }, [
      tapArea('', { pin: 0 }),
      list('list', 'ui://emoji/组件_表情', { grow: 1, columns: 7, gap: 8, lineGap: 8 }),
    ]),
  ]),
  组件_表情: column({ width: 76, height: 76 }, [loader('装载器_表情', 68, { pin: {} })]),
};
