/** Heights of a list's lines (widths, where they go to the right), guessed until a line has been on show. */
export class LineSizes {
  private sizes: number[] = [];
  private seen: boolean[] = [];
  private sum = 0;
  /** The first line ever seen tells what the others may be like. */
  private guess = 0;
  /** Where the search begins: a line and its start. Scrolling mostly goes to a neighbour. */
  private line = 0;
  private start = 0;
  /** Between two lines. */
  private gap = 0;

  get count(): number {
    return this.sizes.length;
  }

  /** From the first line's start to the last one's end. */
  get total(): number {
    return Math.max(0, this.sum + this.gap * (this.count - 1));
  }

  sizeOf(line: number): number {
    return this.sizes[line] ?? 0;
  }

  reset(count: number, gap = this.gap): void {
    this.gap = gap;
    for (let line = this.count; line < count; line++) {
      this.sizes.push(this.guess);
      this.seen.push(false);
    }
    this.sizes.length = this.seen.length = count;
    this.sum = 0;
    for (const size of this.sizes) this.sum += size;
    this.line = this.start = 0;
  }

  /** Lines have come before all others or, below 0, gone from there. */
  shift(by: number): void {
    this.sizes = by < 0 ? this.sizes.slice(-by) : [...Array<number>(by).fill(this.guess), ...this.sizes];
    this.seen = by < 0 ? this.seen.slice(-by) : [...Array<boolean>(by).fill(false), ...this.seen];
    this.reset(this.count);
  }

  measure(line: number, size: number): void {
    if (!this.guess && size) {
      this.guess = size;
      for (let other = 0; other < this.count; other++) if (!this.seen[other]) this.sizes[other] = size;
      this.reset(this.count);
    }
    const grown = size - this.sizes[line]!;
    this.sizes[line] = size;
    this.seen[line] = true;
    this.sum += grown;
    if (line < this.line) this.start += grown;
  }

  startOf(line: number): number {
    while (this.line < line) this.start += this.sizes[this.line++]! + this.gap;
    while (this.line > line) this.start -= this.sizes[--this.line]! + this.gap;
    return this.start;
  }

  /** The line at a place; the gap after a line is its own. */
  at(place: number): number {
    // Without any size known yet all lines begin at once
    if (!this.guess) return 0;
    const last = Math.max(0, this.count - 1);
    let line = Math.min(this.line, last);
    while (line > 0 && this.startOf(line) > place) line--;
    while (line < last && this.startOf(line + 1) <= place) line++;
    return line;
  }
}
