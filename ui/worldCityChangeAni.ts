import { column, image, loader, part, picture, row, view } from './blocks';
import type { Move, Piece } from './blocks';

/** Pixels by which the heaps reach over the middle, in lines from the top down. */
const EDGES = [80, 130, 70, 140, 90, 125, 85];
/** Pixels over which the haze fades out. */
const MIST = 90;
/** From one heap to the next of its line. */
const STEP = 230;
/** From beyond the edge of the widest screen. */
const WAY = 660;

const SIDES = {
  left: { far: '左', near: '左前', inner: 'right', sign: -1 },
  right: { far: '右', near: '右前', inner: 'left', sign: 1 },
} as const;
type Names = '左' | '左前' | '右' | '右前';

/** Half of the sky. Each line hides the lower end of the one above. */
function half(side: keyof typeof SIDES): Piece<Names> {
  const { far, near, inner } = SIDES[side];
  const heap = (reach: number) => picture('worldCityChangeAni/heap', undefined, { pin: { [inner]: -reach, top: -70 } });
  const lines = EDGES.map((reach) => row({ grow: 1 }, [heap(reach - 2 * STEP), heap(reach - STEP), heap(reach)]));
  const puff = (reach: number, top: number) => picture('worldCityChangeAni/puff', undefined, { pin: { [inner]: reach, top } });
  const haze = loader('', undefined, { fit: 'stretch', pin: 0, shows: 'ui://worldCityChangeAni/haze' });
  // Softens its edge, which gaps between the heaps show as they part
  const mist = loader('', undefined, {
    fit: 'stretch',
    width: 2 * MIST,
    pin: { [inner]: -MIST, top: 0, bottom: 0 },
    shows: 'ui://worldCityChangeAni/mist',
  });
  return column({ grow: 1 }, [
    part(far, column([haze, mist, ...lines]), { pin: 0 }),
    part(near, column([puff(90, 150), puff(-60, 480), puff(120, 820)]), { pin: 0 }),
  ]);
}

/** The nearer clouds are faster. They part in a `share` of the time in which they close: the player has waited already. */
const moves = (ends: (way: number) => [number, number], ease: Move['ease'], share = 1): Move<Names>[] =>
  Object.values(SIDES).flatMap(({ far, near, sign }) => [
    { of: far, ms: 620 * share, x: ends(sign * WAY), ease },
    { of: near, ms: 700 * share, x: ends(sign * WAY * 1.5), ease },
  ]);

export default {
  haze: image('worldCityChangeAni/haze'),
  mist: image('worldCityChangeAni/mist'),
  组件_主城世界_切换动画: view(
    {
      opaque: true,
      moves: { t0: moves((way) => [way, 0], 'quadOut'), t1: moves((way) => [0, way], 'quadIn', 0.7) },
    },
    row({ width: 640, height: 1136, across: 'stretch' }, [half('left'), half('right')]),
  ),
};
