import { column, POINTER, skin } from './blocks';

export default {
  // Light and weather over the city
  组件_顶部环境效果: column({ width: 640, height: 1136 }, []),
  // What players say stands in bubbles that they choose. They are drawn for others' words: their pointer leads to the left
  img_icon_liaotianqipao01: column({ width: 100, height: 58 }, [
    skin('', 'bubble', { pin: { left: POINTER, top: 0, right: 0, bottom: 0 } }),
    skin('', 'bubble.pointer', { rotation: 90, pin: { left: -2, top: 17 } }),
  ]),
  img_icon_liaotianqipao02: column({ width: 100, height: 58 }, [
    skin('', 'card.selected', { pin: { left: POINTER, top: 0, right: 0, bottom: 0 } }),
    skin('', 'bubble.pointer', { rotation: 90, pin: { left: -2, top: 17 } }),
  ]),
  // And their names on the map on signs
  plate_gold: column({ width: 160, height: 52 }, [skin('', 'ribbon.gold', { pin: 0 })]),
  plate_sky: column({ width: 160, height: 52 }, [skin('', 'ribbon.sky', { pin: 0 })]),
};
