/** Gives the way covered, mostly 0 to 1, for the share of the time that has passed. */
export type Ease = (share: number) => number;

export type EaseName =
  | 'linear'
  | `${'quad' | 'cubic' | 'strong' | 'sine' | 'circ' | 'back' | 'bounce' | 'elastic'}${'In' | 'Out' | 'InOut'}`;

/** How far `back` swings beyond its ends: a tenth of the way. */
const OVERSHOOT = 1.70158;
/** Length of one swing of `elastic`, as a share of the time. */
const SWING = 0.3;

const power =
  (exponent: number): Ease =>
  (t) =>
    t ** exponent;

function bounceOut(t: number): number {
  const height = 7.5625;
  if (t < 1 / 2.75) return height * t * t;
  if (t < 2 / 2.75) return height * (t - 1.5 / 2.75) ** 2 + 0.75;
  if (t < 2.5 / 2.75) return height * (t - 2.25 / 2.75) ** 2 + 0.9375;
  return height * (t - 2.625 / 2.75) ** 2 + 0.984375;
}

const curves: Record<string, Ease> = {
  quad: power(2),
  cubic: power(3),
  strong: power(5),
  sine: (t) => 1 - Math.cos((t * Math.PI) / 2),
  circ: (t) => 1 - Math.sqrt(1 - t * t),
  back: (t) => t * t * ((OVERSHOOT + 1) * t - OVERSHOOT),
  bounce: (t) => 1 - bounceOut(1 - t),
  elastic: (t) => (t === 0 || t === 1 ? t : -(2 ** (10 * (t - 1))) * Math.sin(((t - 1 - SWING / 4) * 2 * Math.PI) / SWING)),
};

/** All curves by their names. */
export const eases = new Map<string, Ease>([['linear', (t) => t]]);
for (const [name, curve] of Object.entries(curves)) {
  eases.set(`${name}In`, curve);
  eases.set(`${name}Out`, (t) => 1 - curve(1 - t));
  eases.set(`${name}InOut`, (t) => (t < 0.5 ? curve(2 * t) / 2 : 1 - curve(2 - 2 * t) / 2));
}

export const easing = (name: EaseName): Ease => eases.get(name)!;

const STEPS = 64;
const steepest = new Map<Ease, number>();

/** How many times faster than an even movement a curve gets. */
export function steepness(ease: Ease): number {
  let found = steepest.get(ease);
  if (found === undefined) {
    found = 0;
    for (let i = 0; i < STEPS; i++) found = Math.max(found, Math.abs(ease((i + 1) / STEPS) - ease(i / STEPS)) * STEPS);
    steepest.set(ease, found);
  }
  return found;
}
