// Outlines of pictures, as the build writes them: cells that are painted or not, line by line, as a text of runs. Each
// character is the length of one; the first run isn't painted, the second is, and so on.

/** Sides of a cell, in pixels of the picture. */
export const CELL = 4;

/** Character of an empty run. The longest one has the last that can be printed. */
const EMPTY = 35;
const LONGEST = 126 - EMPTY;

const character = (length: number): string => String.fromCharCode(EMPTY + length);

export function writeRuns(row: Iterable<boolean>): string {
  let text = '';
  let length = 0;
  let last = false;
  for (const each of row) {
    if (each !== last) {
      text += character(length);
      length = 0;
      last = each;
    } else if (length === LONGEST) {
      text += character(LONGEST) + character(0);
      length = 0;
    }
    length++;
  }
  return last ? text + character(length) : text;
}

export function readRuns(text: string, index: number): boolean {
  let left = index;
  for (let i = 0; i < text.length; i++) {
    left -= text.charCodeAt(i) - EMPTY;
    if (left < 0) return i % 2 === 1;
  }
  return false;
}
