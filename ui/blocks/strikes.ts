import { column, picture, row, skin, view } from '../language';
import type { Colour, Data, Move, Picture, Piece, View } from '../language';

/** The middle of an army's body above its feet, where it is hit. Battles show effects at 0.7 of their size. */
export const CHEST = -92;

/** Light of any size, or a picture. */
type Sight = Picture | readonly [light: 'glow' | 'ring' | 'star', width: number, height: number, color?: Colour];

/** Something that is seen in an effect, and how it moves. */
interface Actor {
  readonly piece: (name: string) => Piece;
  readonly moves: readonly Move<never>[];
}

interface Options {
  /** Its middle, from the feet of the army. */
  readonly x?: number;
  readonly y?: number;
  readonly size?: number;
  /** Degrees from and to which it turns. */
  readonly turn?: readonly [from: number, to: number];
  /** Milliseconds until it comes, and for which it is there. */
  readonly after?: number;
  readonly ms?: number;
  /** For which it stays where it has fallen. */
  readonly stay?: number;
}

/** What happens to an army, once: code places it at the feet. */
export const strike = (...actors: readonly (Actor | readonly Actor[])[]): View => strikeWith({}, ...actors);

/** The same where code reads more of it, such as its time. */
const strikeWith = (data: Data, ...actors: readonly (Actor | readonly Actor[])[]): View => {
  const all = actors.flat();
  return view(
    { data, moves: { t0: all.flatMap(({ moves }, i): Move[] => moves.map((move) => ({ ...move, of: `${i}` }))) } },
    column(
      { width: 0, height: 0 },
      all.map(({ piece }, i) => piece(`${i}`)),
    ),
  );
};

function seen(sight: Sight, { after = 0, ms = 300, size = 1, turn, x = 0, y = 0 }: Options, ...moves: Move<never>[]): Actor {
  const around = { pin: {}, pivot: [0.5, 0.5], scale: size } as const satisfies object;
  const make = (name: string): Piece => {
    if (typeof sight === 'string') return picture(sight, undefined, { ...around, pivot: [0.5, 0.5], name });
    const [light, width, height, color] = sight;
    return skin(name, `light.${light}`, { ...around, pivot: [0.5, 0.5], width, height, color });
  };
  const piece = (name: string): Piece =>
    row({ width: 0, height: 0, along: 'center', across: 'center', pin: { left: x, top: y } }, [make(name)]);
  const turning: Move<never>[] = turn ? [{ at: after, ms, rotation: [...turn], ease: 'cubicOut' }] : [];
  return { piece, moves: [{ at: after, ms: 30, alpha: [0, 1] }, ...turning, ...moves] };
}

/** Grows from nothing much, and fades. */
export const flash = (sight: Sight, grow: readonly [from: number, to: number], options: Options = {}): Actor => {
  const { after = 0, ms = 300, size = 1 } = options;
  return seen(
    sight,
    options,
    { at: after, ms, scale: [grow[0] * size, grow[1] * size], ease: 'cubicOut' },
    { at: after + ms * 0.55, ms: ms * 0.45, alpha: [1, 0], ease: 'quadIn' },
  );
};

/** Comes down from so high above. */
export const fall = (sight: Sight, height: number, options: Options = {}): Actor => {
  const { after = 0, ms = 180, stay = 0 } = options;
  const end = after + ms + stay;
  return seen(sight, options, { at: after, ms, y: [-height, 0], ease: 'quadIn' }, { at: end, ms: 50, alpha: [1, 0] });
};

/** Rises from the ground, stands, and sinks. */
export const rise = (sight: Sight, height: number, options: Options = {}): Actor => {
  const { after = 0, ms = 500 } = options;
  return seen(
    sight,
    options,
    { at: after, ms: ms * 0.3, y: [height, 0], scaleY: [0.1, 1], ease: 'backOut' },
    { at: after + ms * 0.7, ms: ms * 0.3, alpha: [1, 0] },
  );
};

/** Flies off in a bow, and turns. */
export const hurl = (sight: Sight, dx: number, dy: number, options: Options = {}): Actor => {
  const { after = 0, ms = 450 } = options;
  return seen(
    sight,
    { turn: [0, dx * 3], ...options },
    { at: after, ms, x: [0, dx], ease: 'quadOut' },
    { at: after, ms: ms * 0.45, y: [0, dy], ease: 'quadOut' },
    { at: after + ms * 0.45, ms: ms * 0.55, y: [dy, dy * 0.2 + 30], ease: 'quadIn' },
    { at: after + ms * 0.7, ms: ms * 0.3, alpha: [1, 0] },
  );
};

/** Thrown from one army to another: code moves the whole, in which it flies in a bow. */
export const throwing = (sight: Sight, height: number, ms: number, options: Options = {}): Actor =>
  seen(
    sight,
    { ms, ...options },
    { ms: ms / 2, y: [0, -height], ease: 'quadOut' },
    { at: ms / 2, ms: ms / 2, y: [-height, 0], ease: 'quadIn' },
  );

/** So many of them fly off in all directions. */
export const scatter = (sight: Sight, count: number, far: number, options: Options = {}): Actor[] =>
  Array.from({ length: count }, (_, i) => {
    const angle = ((i + 0.5) / count) * 2 * Math.PI;
    const reach = far * (i % 2 ? 1 : 0.75);
    return hurl(sight, Math.cos(angle) * reach, Math.sin(angle) * reach * 0.6 - far * 0.3, options);
  });

/** Light from the ground in a colour. */
export const glow = (color: Colour, size: number, options: Options = {}): Actor[] => [
  flash(['glow', size, size * 0.8, color], [0.3, 1.1], options),
  flash(['ring', size, size * 0.7, color], [0.2, 1.15], options),
];
