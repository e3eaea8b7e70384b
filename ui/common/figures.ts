import { column, icon, loader, pages, rich, row, skin, soldier, text, view } from '../blocks';

const 显示 = pages('显示', 'no', 'yes');

/** Code puts a building or an object of the map into its middle. */
const building = () => column({ width: 128, height: 128 }, [loader('icon', undefined, { pin: 0 })]);

export default {
  组件_通用_士兵: soldier(),
  组件_通用_行军: column({ width: 0, height: 0 }, []),
  组件_通用_建筑: building(),
  组件_通用_建筑_世界: building(),
  // Tells about goods that something else shows
  组件_通用_透明物品: column({ width: 96, height: 96 }, []),

  组件_富文本_自动宽_界面滚动: view(
    { scroll: 'vertical' },
    column({ width: 468, height: 320 }, [rich('title', 'body', '', { wrap: true })]),
  ),

  // Its custom data are the words that it shows while it is held
  组件_通用_点击_气泡tip: row({ width: 64, height: 64, along: 'center' }, [
    icon('info', 40),
    row({ skin: 'tooltip', pin: { bottom: 72 }, shown: 显示('yes') }, [
      text('title', 'note', '', { wrap: true, maxWidth: 300 }),
      skin('', 'tooltip.pointer', { pin: { bottom: -15 } }),
    ]),
  ]),
};
