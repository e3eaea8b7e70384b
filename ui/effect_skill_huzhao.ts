import { clip, column, frames, row, skin, view } from './blocks';
import type { Colour, Piece, View } from './blocks';

/** Stays around an army as long as its buff. It comes with a breath, and goes on breathing. */
const aura = (height: number, piece: Piece<'罩'>): View =>
  view(
    {
      moves: { loop: [{ of: '罩', ms: 900, scale: [0.97, 1.03], ease: 'sineInOut', times: -1, yoyo: true }] },
      always: 'loop',
    },
    column({ width: 0, height: 0 }, [
      row({ width: 0, height: 0, along: 'center', across: 'center', pin: { left: 0, top: height } }, [piece]),
    ]),
  );

const ring = (color: Colour): Piece<'罩'> =>
  skin('罩', 'light.ring', { width: 230, height: 150, color, pin: {}, pivot: [0.5, 0.5] });

export default {
  罩: frames('effect-shield', 'effect_shield_', 90),
  疗: frames('effect-heal', 'effect_heal_', 90),
  火: frames('effect-fire', 'effect_fire_', 90),

  /** Less damage. */
  com_huzhao: aura(0, clip('罩', 'ui://effect_skill_huzhao/罩', { pin: {}, pivot: [0.5, 0.5], scale: 0.8 })),
  /** More life. */
  com_shengming: aura(0, clip('罩', 'ui://effect_skill_huzhao/疗', { pin: {}, pivot: [0.5, 0.5], scale: 1.4 })),
  /** More dodging. */
  com_shanbi: aura(0, ring('gold')),
  /** It goes on burning. */
  com_ranshao: aura(-8, clip('罩', 'ui://effect_skill_huzhao/火', { pin: {}, pivot: [0.5, 0.5], scale: 0.85 })),
};
