import { button, column, goods, icon, loader, pages, part, row, skin, tabPage, text, use, view } from './blocks';
import type { ChildOptions, Piece, Pieces } from './blocks';

const 兵种 = pages('兵种', '陆军', '器械', '空军');
const KINDS = ['陆军', '器械', '空军'] as const;

type Kind = (typeof KINDS)[number];
type Place = 1 | 2 | 3 | 4 | 5 | 6 | 7 | 8 | 9 | 10;

/** More than four places, which lie closer together. */
const 拥挤 = pages('拥挤', '否', '是');

const CELL = 104;
/** From one place to the next one below it, where there are more than four. */
const STEP = 153;

interface Pin {
  readonly left?: number;
  readonly right?: number;
  readonly top?: number;
  readonly bottom?: number;
}

/** The first four lie in the corners, all others between them. */
const SPOTS: Readonly<Record<Place, Pin>> = {
  1: { left: 12, top: 0 },
  2: { right: 12, top: 0 },
  3: { left: 12, bottom: 0 },
  4: { right: 12, bottom: 0 },
  5: { left: 12, top: STEP },
  6: { right: 12, top: STEP },
  7: { left: 12, bottom: STEP },
  8: { right: 12, bottom: STEP },
  9: { top: 0 },
  10: { bottom: 0 },
};

/** A place for a part: closed, to be opened, free, or with what it carries. */
const site = <N extends `${Kind}装备${Place}`>(name: N): Piece<N> => {
  const 类型 = pages('类型', '未解锁', '可解锁', '已解锁', '已安装', '钱不够');
  const 红点 = pages('红点', 'no', 'yes');
  return part(
    name,
    view(
      { as: { kind: 'button', shrinks: true } },
      column({ width: 170, height: 182, gap: 4, across: 'center' }, [
        row({ width: CELL, height: CELL, along: 'center' }, [
          goods('组件_通用_物品', CELL, { touchable: false, shown: 类型('已安装') }),
          row({ skin: 'cell.empty', width: CELL, pin: 0, along: 'center', shown: 类型('已解锁') }, [icon('plus', 56)]),
          row({ skin: 'cell.5', width: CELL, pin: 0, along: 'center', shown: 类型('可解锁') }, [icon('unlock', 60)]),
          row({ skin: 'cell.1', width: CELL, pin: 0, along: 'center', shown: 类型('未解锁', '钱不够') }, [icon('lock', 60)]),
          skin('', 'badge.dot', { pin: { right: -6, top: -6 }, shown: 红点('yes') }),
        ]),
        row({ skin: 'pill', pad: [14, 4] }, [
          text('title', 'number', '', {
            maxWidth: 146,
            when: [
              [类型('已解锁'), { words: '安装部件' }],
              [类型('可解锁', '钱不够'), { words: '可开启' }],
            ],
          }),
        ]),
      ]),
    ),
  );
};

const places = <P extends Place>(place: P): Piece<`${Kind}装备${P}`> =>
  column(
    { width: 170, height: 182, pin: SPOTS[place] },
    KINDS.map((kind) =>
      row({ shown: 兵种(kind), pin: { left: 0, top: 0 } }, [site(`${kind}装备${place}`)]),
    ) as Pieces<`${Kind}装备${P}`>,
  );

/** From a place to the soldier in the middle; code lights it once the place is open. It may lie otherwise between many. */
const line = <P extends Place>(
  place: P,
  rotation: number,
  pin: Pin,
  crowded?: readonly [number, Pin],
): Piece<`line${P}` | `way${P}`> => {
  const look: ChildOptions = {
    width: 130,
    rotation,
    pivot: [0.5, 0.5],
    when: crowded ? [[拥挤('是'), { rotation: crowded[0] }]] : [],
  };
  return row({ width: 130, height: 14, pin, when: crowded ? [[拥挤('是'), { pin: crowded[1] }]] : [] }, [
    skin(`way${place}`, 'link.off', look),
    skin(`line${place}`, 'link.on', { ...look, pin: { left: 0, top: 0 } }),
  ]);
};

const kind = <N extends string>(name: N, words: Kind): Piece<N> =>
  part(
    name,
    (() => {
      const 红点 = pages('红点', '否', '是');
      return view(
        { as: { kind: 'button' } },
        row({ skin: 'toggle.off', height: 58, along: 'center', when: [[兵种(words), { skin: 'toggle.on' }]] }, [
          text('title', 'label', words),
          skin('', 'badge.dot', { pin: { right: 2, top: -6 }, shown: 红点('是') }),
        ]),
      );
    })(),
    { grow: 1 },
  );

export default {
  组件_科技_装备分页: tabPage([
    row({ gap: 8 }, [kind('按钮_陆军装备', '陆军'), kind('按钮_器械装备', '器械'), kind('按钮_空军装备', '空军')]),
    column({ grow: 1, on: 'panel.dark', pad: 12 }, [
      loader('bgLoader', undefined, { pin: 0, fit: 'cover' }),
      column({ grow: 1, along: 'center', self: 'stretch' }, [
        row({ width: 570, height: 470, self: 'center', when: [[拥挤('是'), { height: 182 + 3 * STEP }]] }, [
          line(1, 32, { left: 140, top: 120 }, [55, { left: 130, top: 185 }]),
          line(2, -32, { right: 140, top: 120 }, [-55, { right: 130, top: 185 }]),
          line(3, -32, { left: 140, top: 280 }, [-45, { left: 125, top: 409 }]),
          line(4, 32, { right: 140, top: 280 }, [45, { right: 125, top: 409 }]),
          line(5, 32, { left: 140, top: 261 }),
          line(6, -32, { right: 140, top: 261 }),
          line(7, -11, { left: 140, top: 329 }),
          line(8, 11, { right: 140, top: 329 }),
          line(9, 90, { top: 198 }),
          line(10, 90, { top: 418 }),
          row({ pin: {}, width: 120, height: 120 }, [
            skin('', 'rays', { width: 320, height: 320, pin: {}, pivot: [0.5, 0.5], alpha: 0.7 }),
            use('组件_通用_建筑', 'ui://common/组件_通用_建筑', { width: 120, height: 120, pin: {} }),
          ]),
          places(1),
          places(2),
          places(3),
          places(4),
          places(5),
          places(6),
          places(7),
          places(8),
          places(9),
          places(10),
        ]),
      ]),
      row({ skin: 'panel.dark', minHeight: 60, along: 'center' }, [
        text('文本_加成', 'label', '', { wrap: true, align: 'center' }),
      ]),
    ]),
    row({ gap: 12 }, [
      button('按钮_礼包', 'secondary', '部件礼包', { sign: 'gift', grow: 1 }),
      button('按钮_来源', 'secondary', '获取部件', { sign: 'search', grow: 1 }),
    ]),
  ]),
};
