import type { Patch } from './Patch';

/** Lines that cut a picture in one direction: where they lie in the node, and at which share of the picture. */
export interface Lines {
  count: number;
  readonly places: Float32Array;
  readonly shares: Float32Array;
}

const newLines = (): Lines => ({ count: 0, places: new Float32Array(4), shares: new Float32Array(4) });

/** The lines of the patch that was looked at last. */
export const across = newLines();
export const down = newLines();

/** Works out where the parts of a patch lie: four lines each way where it has borders, else its edges. */
export function layGrid(patch: Patch): void {
  const { left, top, right, bottom, bordered, texture } = patch;
  if (bordered) {
    const { width, height, borders: ends } = bordered;
    // What is too small for its borders has smaller ones
    const scale = Math.min(1, (right - left) / (ends.left + ends.right || 1), (bottom - top) / (ends.top + ends.bottom || 1));
    lay4(across, left, right, ends.left * scale, ends.right * scale, ends.left / width, 1 - ends.right / width);
    lay4(down, top, bottom, ends.top * scale, ends.bottom * scale, ends.top / height, 1 - ends.bottom / height);
  } else {
    lay2(across, left, right);
    lay2(down, top, bottom);
  }
  const { window } = patch;
  if (window) {
    limit(across, across.places, across.shares, window.left, window.right);
    limit(down, down.places, down.shares, window.top, window.bottom);
  }
  const trim = texture?.trim;
  if (!trim) return;
  // The atlas lacks the empty edges of the picture
  const { width, height } = texture.orig;
  crop(across, trim.x / width, (trim.x + trim.width) / width);
  crop(down, trim.y / height, (trim.y + trim.height) / height);
}

function lay2(lines: Lines, start: number, end: number): void {
  lines.count = 2;
  lines.places[0] = start;
  lines.places[1] = end;
  lines.shares[0] = 0;
  lines.shares[1] = 1;
}

function lay4(lines: Lines, start: number, end: number, before: number, after: number, from: number, to: number): void {
  const { places, shares } = lines;
  lines.count = 4;
  places[0] = start;
  places[1] = start + before;
  places[2] = end - after;
  places[3] = end;
  shares[0] = 0;
  shares[1] = from;
  shares[2] = to;
  shares[3] = 1;
}

function crop(lines: Lines, from: number, to: number): void {
  limit(lines, lines.shares, lines.places, from, to);
  for (let i = 0; i < lines.count; i++) lines.shares[i] = (lines.shares[i]! - from) / (to - from);
}

/** Moves lines that lie beyond the limits onto them, and with them what belongs to a line. */
function limit({ count }: Lines, at: Float32Array, belonging: Float32Array, from: number, to: number): void {
  const last = at[count - 1]!;
  const start = Math.min(Math.max(at[0]!, from), last);
  const end = Math.max(Math.min(last, to), start);
  const atStart = valueAt(count, at, belonging, start);
  const atEnd = valueAt(count, at, belonging, end);
  for (let i = 0; i < count; i++)
    if (at[i]! < start) {
      at[i] = start;
      belonging[i] = atStart;
    } else if (at[i]! > end) {
      at[i] = end;
      belonging[i] = atEnd;
    }
}

function valueAt(count: number, at: Float32Array, values: Float32Array, place: number): number {
  let i = 1;
  while (i < count - 1 && at[i]! < place) i++;
  const from = at[i - 1]!;
  const size = at[i]! - from;
  return size > 0 ? values[i - 1]! + ((values[i]! - values[i - 1]!) * (place - from)) / size : values[i]!;
}
