import { burst, column, skin, view } from './blocks';
import type { Colour, Move, Piece, View } from './blocks';

/** Top of the towers above the middle of their ground, and how far their shots can be seen to go. Pixels. */
const TOP = 140;
const [FAR, DOWN] = [330, 150];
const SIZE = 64;
/** Milliseconds. */
const FLIGHT = 700;
const CHARGE = 120;

/** What follows a shot: how large, and by how many milliseconds later. */
const TRAIL = [
  [1, 0],
  [0.7, 45],
  [0.5, 90],
  [0.35, 135],
] as const;

/** A ball of light that leaves the top of a tower for the capital, which lies to the right or left, further down or up. */
function shot(right: 1 | -1, down: 1 | -1, color: Colour): View {
  const light = (name: string, size: number): Piece =>
    skin(name, 'light.glow', {
      width: size,
      height: size,
      color,
      pivot: [0.5, 0.5],
      pin: { left: -size / 2, top: -TOP - size / 2 },
    });
  const pieces: Piece[] = [light('光', 2 * SIZE)];
  const moves: Move[] = [{ of: '光', ms: 300, scale: [0.3, 1.4], alpha: [1, 0], ease: 'quadOut' }];
  for (const [scale, late] of TRAIL) {
    const of = `弹${late}`;
    const at = CHARGE + late;
    pieces.push(light(of, SIZE * scale));
    moves.push(
      { of, ms: at, alpha: [0, 0] },
      { of, at, ms: FLIGHT, x: [0, right * FAR], ease: 'sineIn' },
      { of, at, ms: FLIGHT, y: [0, down * DOWN], ease: 'quadIn' },
      { of, at, ms: FLIGHT, alpha: [1, 0], ease: 'cubicIn' },
    );
  }
  return view({ pivot: [0.5, 0.5], anchor: true, moves: { t0: moves } }, column({ width: 2, height: 2 }, pieces));
}

export default {
  // From the towns around the capital, each in its colour
  com_effect_fasheta_1001: shot(1, 1, 'link'),
  com_effect_fasheta_1002: shot(-1, 1, 'bad'),
  com_effect_fasheta_1003: shot(1, -1, 'good'),
  com_effect_fasheta_1004: shot(-1, -1, 'gold'),
  /** The capital is hit. */
  com_effect_huangcheng_shouji: burst({ reach: 230, ms: 900, stars: 14, rays: true, color: 'bad' }),
};
