import { column, loader, part, rectangle, view } from '../language';
import type { Move, Piece, Shown } from '../language';

/** A backdrop that fills whatever it lies in. */
export const backdrop = (shows: Shown): Piece<never> => loader('', undefined, { pin: 0, fit: 'cover', shows });

/** Where flakes appear, in pixels, how large they are, and how far and how long they fall. */
const FLAKES = Array.from({ length: 26 }, (_, i) => ({
  name: `雪${i + 1}`,
  left: (i * 241) % 640,
  top: (i * 367) % 1000,
  size: 5 + ((i * 5) % 7),
  falls: 240 + ((i * 53) % 160),
  ms: 5200 + ((i * 701) % 3600),
}));

/** Flakes that come and go all over the screen, so that it snows from the first moment on. */
export const snowfall = (): Piece<never> =>
  part(
    '',
    view(
      {
        moves: {
          t0: FLAKES.flatMap(({ falls, ms, name: of }, i): Move[] => [
            { of, ms, y: [0, falls], x: [0, i % 2 ? 46 : -34], times: -1, ease: 'linear' },
            { of, ms: ms / 2, alpha: [0, 0.85], times: -1, yoyo: true, ease: 'sineOut' },
          ]),
        },
        always: 't0',
        calm: true,
      },
      column(
        FLAKES.map(({ left, name, size, top }) =>
          rectangle(name, { fill: 'light', corner: size / 2, width: size, height: size, alpha: 0, pin: { left, top } }),
        ),
      ),
    ),
    { pin: 0, touchable: false },
  );
