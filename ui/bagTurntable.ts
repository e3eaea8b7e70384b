import { button, column, goods, pages, part, picture, popup, rectangle, text, use } from './blocks';

const 选中 = pages('选中', '否', '是');

const WHEEL = 560;
const CELL = 92;
/** From the middle of the wheel to that of a prize. */
const RADIUS = 186;

const PLACES = [1, 2, 3, 4, 5, 6, 7, 8, 9, 10] as const;

/** The first one stands at the top. */
const placeOf = (place: number): { left: number; top: number } => {
  const angle = ((place - 1) * Math.PI) / 5;
  const at = (offset: number): number => Math.round((WHEEL - CELL) / 2 + RADIUS * offset);
  return { left: at(Math.sin(angle)), top: at(-Math.cos(angle)) };
};

export default {
  组件_转盘_主: popup('欢乐转盘', { width: 600 }, [
    column({ across: 'center' }, [
      part(
        '组件_转盘',
        column({ width: WHEEL, height: WHEEL, along: 'center', across: 'center', gap: 8 }, [
          picture('bagTurntable/wheel', [WHEEL, WHEEL], { pin: 0 }),
          ...PLACES.map((place) => use(`组件_物品${place}`, 'ui://bagTurntable/组件_转盘_物品', { pin: placeOf(place) })),
          button('按钮_1次', 'smallPrimary', '转1次', { width: 150 }),
          button('按钮_10次', 'small', '转10次', { width: 150 }),
        ]),
      ),
    ]),
    column({ across: 'center' }, [text('文本_剩余宝箱', 'label', '还剩{count}个宝箱')]),
  ]),
  组件_转盘_物品: column({ width: CELL, height: CELL }, [
    goods('组件_通用_物品', CELL),
    rectangle('', { line: 6, lineColor: 'brass', corner: 20, pin: -6, shown: 选中('是') }),
  ]),
};
