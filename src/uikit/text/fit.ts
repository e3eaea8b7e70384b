import { SLACK } from './lines';

interface Size {
  readonly width: number;
  readonly height: number;
}

/**
 * The font size, in whole pixels, at which words fit: one line into a width, several into a height. `at` sets the words
 * in a size and answers how large they get.
 */
export function fitSize(size: number, room: number, wraps: boolean, at: (size: number) => Size): number {
  const extent = (each: number): number => (wraps ? at(each).height : at(each).width);
  const shrink = (from: number): number => {
    let fitted = from;
    let taken = extent(fitted);
    while (taken > room + SLACK && fitted > 1) {
      fitted = Math.max(1, Math.min(fitted - 1, Math.floor((fitted * room) / taken + 1e-6)));
      taken = extent(fitted);
    }
    return fitted;
  };
  const fitted = shrink(size);
  if (!wraps || fitted === size || room - extent(fitted) <= 1.6 * fitted) return fitted;
  // Smaller words also need fewer lines, so there may be room for larger ones
  const larger = Math.floor((size + fitted) / 2);
  return larger > fitted && larger !== size ? Math.max(fitted, shrink(larger)) : fitted;
}
