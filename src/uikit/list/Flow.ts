import type { Align, Edges, ListChild } from '../format';
import type { UIObject } from '../UIObject';

const NO_EDGES: Edges = [0, 0, 0, 0];
const SHARE: Record<Align | 'stretch', number> = { start: 0, stretch: 0, center: 0.5, end: 1 };

/**
 * Where the items of a list lie. They form lines: rows that follow each other downwards, or columns that follow each
 * other to the right. A page counts as one line.
 */
export class Flow {
  readonly kind: ListChild['flow'];
  /** Lines follow each other downwards. */
  readonly down: boolean;
  /** Items a line, 0 for as many as fit. */
  readonly columns: number;
  readonly pad: Edges;
  /** Between neighbours side by side, and between those one below the other. */
  columnGap: number;
  lineGap: number;
  /** Room inside the edges. */
  width = 0;
  height = 0;

  private readonly lines: number;
  private readonly cell: ListChild['cell'];
  private readonly along: number;
  private readonly stretches: boolean;
  /** As many as fit share each line. */
  private readonly spreads: boolean;

  constructor({ flow, columns, lines, gap = 0, lineGap = gap, pad, cell, along }: Omit<ListChild, 'kind'>) {
    this.kind = flow === 'column' && columns ? 'flowRow' : flow;
    this.down = this.kind === 'column' || this.kind === 'flowRow';
    const single = this.kind === 'column' || this.kind === 'row';
    this.columns = single ? 1 : (columns ?? (this.kind === 'pages' ? 1 : 0));
    this.lines = lines ?? 1;
    this.columnGap = this.kind === 'flowColumn' ? lineGap : gap;
    this.lineGap = this.kind === 'flowRow' || this.kind === 'pages' ? lineGap : gap;
    this.pad = pad ?? NO_EDGES;
    this.cell = cell;
    this.along = SHARE[along ?? 'start'];
    this.stretches = along === 'stretch' && this.kind === 'row';
    this.spreads = along === 'stretch' && this.kind === 'flowRow' && !this.columns;
  }

  /** Between two lines. */
  get gap(): number {
    if (this.kind === 'pages') return 0;
    return this.down ? this.lineGap : this.columnGap;
  }

  /** Before the first line and after the last one. */
  get before(): number {
    if (this.kind === 'pages') return 0;
    return this.down ? this.pad[1] : this.pad[0];
  }
  get after(): number {
    if (this.kind === 'pages') return 0;
    return this.down ? this.pad[3] : this.pad[2];
  }

  setRoom(width: number, height: number): void {
    this.width = Math.max(0, width - this.pad[0] - this.pad[2]);
    this.height = Math.max(0, height - this.pad[1] - this.pad[3]);
  }

  /** How many items from this one on stand in its line. */
  countFrom(items: readonly UIObject[], first: number): number {
    const left = items.length - first;
    if (this.columns) return Math.min(left, this.perLine(items[first]!));
    const room = this.down ? this.width : this.height;
    let used = 0;
    for (let count = 0; count < left; count++) {
      used += this.sideOf(items[first + count]!);
      if (count && used > room) return count;
      used += this.down ? this.columnGap : this.lineGap;
    }
    return left;
  }

  /** The same where only one item is known and all are like it. */
  perLine(item: UIObject): number {
    if (this.kind === 'pages') return this.columns * this.lines;
    if (this.columns) return this.columns;
    const gap = this.down ? this.columnGap : this.lineGap;
    const room = this.down ? this.width : this.height;
    return Math.max(1, Math.floor((room + gap) / Math.max(1, this.sideOf(item) + gap)));
  }

  /** Height of a row, or width of a column: that of its largest item. */
  sizeOf(items: readonly UIObject[], first: number, count: number): number {
    if (this.kind === 'pages') return this.width + this.pad[0] + this.pad[2];
    let size = 0;
    for (let i = first; i < first + count; i++)
      size = Math.max(size, this.down ? this.heightOf(items[i]!) : this.widthOf(items[i]!));
    return size;
  }

  /** Least width of the items of a row that they fill together, 0 when there is no room left to share. */
  shareOf(items: readonly UIObject[]): number {
    if (!this.stretches || !items.length) return 0;
    let share = Infinity;
    for (;;) {
      // What is wider than the share leaves less to the others
      let room = this.width - (items.length - 1) * this.columnGap;
      let sharing = 0;
      for (const item of items) {
        const width = this.widthOf(item);
        if (width > share) room -= width;
        else sharing++;
      }
      const next = sharing ? room / sharing : 0;
      if (next <= 0) return 0;
      if (next >= share) return share;
      share = next;
    }
  }

  /** Places the items of a line that begins at `start`. */
  place(items: readonly UIObject[], first: number, count: number, start: number, size: number): void {
    if (this.kind === 'pages') this.placePage(items, first, count, start);
    else if (this.down) {
      const columns = this.spreads ? this.perLine(items[first]!) : this.columns;
      this.placeRow(items, first, count, start, size, this.slot(this.width, this.columnGap, columns));
    } else this.placeColumn(items, first, count, start, size);
  }

  /** Length of all lines together. */
  lengthOf(items: readonly UIObject[]): number {
    let length = 0;
    for (let first = 0; first < items.length;) {
      const count = this.countFrom(items, first);
      length += this.sizeOf(items, first, count) + this.gap;
      first += count;
    }
    return Math.max(0, length - this.gap);
  }

  /** Width that the list needs to show all items; those of lines that wrap stand in one. */
  naturalWidth(items: readonly UIObject[]): number {
    const edges = this.pad[0] + this.pad[2];
    if (!this.down) return edges + this.lengthOf(items);
    let widest = 0;
    for (const item of items) widest = Math.max(widest, this.cell?.[0] ?? item.naturalWidth());
    const count = this.columns || items.length;
    return edges + count * widest + Math.max(0, count - 1) * this.columnGap;
  }

  /** Height that it needs at a width. */
  naturalHeight(items: readonly UIObject[], width: number): number {
    const edges = this.pad[1] + this.pad[3];
    const room = this.width;
    this.width = Math.max(0, width - this.pad[0] - this.pad[2]);
    let height = 0;
    if (this.down) height = this.lengthOf(items);
    else for (const item of items) height = Math.max(height, this.heightOf(item));
    this.width = room;
    const count = this.down ? 1 : this.kind === 'pages' ? this.lines : this.columns || 1;
    return edges + count * height + (count - 1) * this.lineGap;
  }

  /** How far the whole content moves in a view that it doesn't fill. */
  lead(total: number): number {
    const room = this.down ? this.height : this.width;
    return this.kind === 'row' || this.kind === 'column' ? Math.max(0, room - total) * this.along : 0;
  }

  private placeRow(items: readonly UIObject[], first: number, count: number, top: number, height: number, slot: number): void {
    let x = this.pad[0];
    if (this.along && this.kind !== 'column') x += this.along * (this.width - this.rowWidth(items, first, count, slot));
    for (let i = first; i < first + count; i++) {
      const width = slot || this.widthOf(items[i]!);
      this.fit(items[i]!, x, top, width, height);
      x += width + this.columnGap;
    }
  }

  private placeColumn(items: readonly UIObject[], first: number, count: number, left: number, width: number): void {
    const slot = this.slot(this.height, this.lineGap, this.columns);
    let y = this.pad[1];
    for (let i = first; i < first + count; i++) {
      const height = slot || this.heightOf(items[i]!);
      this.fit(items[i]!, left, y, width, height);
      y += height + this.lineGap;
    }
  }

  private placePage(items: readonly UIObject[], first: number, count: number, left: number): void {
    const width = this.slot(this.width, this.columnGap, this.columns);
    const height = this.slot(this.height, this.lineGap, this.lines);
    for (let i = 0; i < count; i++) {
      const x = left + this.pad[0] + (i % this.columns) * (width + this.columnGap);
      const y = this.pad[1] + Math.floor(i / this.columns) * (height + this.lineGap);
      this.fit(items[first + i]!, x, y, width, height);
    }
  }

  private rowWidth(items: readonly UIObject[], first: number, count: number, slot: number): number {
    let width = (count - 1) * this.columnGap;
    for (let i = first; i < first + count; i++) width += slot || this.widthOf(items[i]!);
    return width;
  }

  /** Room of each item where a line holds a fixed number of them, else 0. */
  private slot(room: number, gap: number, count: number): number {
    return count ? Math.max(0, (room - (count - 1) * gap) / count) : 0;
  }

  private sideOf(item: UIObject): number {
    return this.down ? this.widthOf(item) : this.heightOf(item);
  }

  private widthOf(item: UIObject): number {
    if (this.cell) return this.cell[0];
    if (!this.down || !this.columns || this.keepsSize(item) || item.fixedWidth) return item.naturalWidth();
    return this.slot(this.width, this.columnGap, this.columns);
  }

  private heightOf(item: UIObject): number {
    return this.cell ? this.cell[1] : item.naturalHeight(this.widthOf(item));
  }

  /** Cells of one size, such as goods, stay as they are; the rows of a single column are always as wide as the list. */
  private keepsSize(item: UIObject): boolean {
    return this.kind !== 'column' && item.firmWidth && item.firmHeight;
  }

  /** What doesn't fill its place lies in the middle of it. */
  private fit(item: UIObject, x: number, y: number, width: number, height: number): void {
    const keeps = this.keepsSize(item);
    const ownWidth = keeps || item.fixedWidth ? item.naturalWidth() : width;
    const ownHeight = keeps || item.fixedHeight ? item.naturalHeight(ownWidth) : height;
    const scale = this.cell && keeps ? Math.min(this.cell[0] / ownWidth, this.cell[1] / ownHeight) : 1;
    item.lay(x + (width - ownWidth * scale) / 2, y + (height - ownHeight * scale) / 2, ownWidth, ownHeight, scale);
  }
}
