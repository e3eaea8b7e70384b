import { column, corner, pages, skin } from '../blocks';

const 显示操作 = pages('显示操作', '是', '否');
const 解锁新建筑 = pages('解锁新建筑', '否', '是');

export default {
  组件_下UI_主城: column({ width: 640, height: 1136 }, [
    column({ pin: { left: 6, bottom: 6 }, shown: 显示操作('是') }, [
      corner('按钮_建造', 'button.secondary', ['图片_建造', 'build'], '建造'),
      skin('', 'badge.count', { width: 26, height: 26, pin: { right: -4, top: -4 }, shown: 解锁新建筑('是') }),
    ]),
    corner('按钮_世界', 'button.primary', ['图片_世界', 'world'], '世界', {
      pin: { right: 6, bottom: 6 },
      shown: 显示操作('是'),
    }),
  ]),
};
