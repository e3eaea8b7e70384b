import { complain } from '../../engine';
import { settle } from '../settle';
import type { UIObject } from '../UIObject';
import type { Flow } from './Flow';
import { LineSizes } from './LineSizes';
import type { ScrollPane } from './ScrollPane';

/** A looped list repeats its items this often; near an end it is put back to the middle, unseen. */
const ROUNDS = 101;
const MARGIN_ROUNDS = 10;
/** More can't be on show: items without any height would be built for ever. */
const MOST_LINES = 300;

/** The list that the items belong to. */
export interface ItemOwner {
  /** Gives it one item more, for an index. */
  takeItem(index: number): UIObject;
  /** Whether an item is of the kind that an index wants. */
  fits(item: UIObject, index: number): boolean;
  /** Whether an item shows what an index stands for now. */
  shows(item: UIObject, index: number): boolean;
  /** Index of what an item shows, which may have moved from another one; -1 when that has gone. */
  indexOfShown(item: UIObject, former: number): number;
  /** Puts items back to what they show, as far as that is on show from an index on. */
  keepShown(items: UIObject[], first: number): void;
  /** Removes an item from it and keeps that for later. */
  returnItem(item: UIObject): void;
  /** Has the game fill it. */
  renderItem(index: number, item: UIObject): void;
  setChildIndex(item: UIObject, index: number): void;
  relayout(): void;
}

/** Builds only the lines of a list that are on show, whatever their sizes, and fills those that leave it anew. */
export class VirtualItems {
  /** In their order, from the line `from` to the one before `to`. */
  readonly built: UIObject[] = [];

  private count = 0;
  private perLine = 1;
  private from = 0;
  private to = 0;
  private readonly sizes = new LineSizes();
  /** Items of the list that stand for nothing right now. */
  private readonly free: UIObject[] = [];
  /** This line stays where it is on show when those before it turn out to be larger or smaller. */
  private anchor = 0;
  private filling = false;
  /** The last items come first, when the list is filled anew. */
  beginsAtEnd = false;

  constructor(
    private readonly owner: ItemOwner,
    private readonly flow: Flow,
    private readonly pane: ScrollPane,
    private readonly looped: boolean,
  ) {}

  /** Of all lines; those that nobody has seen yet count as large as the first one. */
  get length(): number {
    return this.sizes.total;
  }

  /** Index of the first item of which more than a pixel is in view. */
  get firstInView(): number {
    const { sizes, count, perLine } = this;
    if (!count) return -1;
    const top = this.top + 1;
    const line = sizes.at(top);
    const hidden = this.endOf(line) <= top && line < sizes.count - 1;
    return this.indexAt((hidden ? line + 1 : line) * perLine);
  }

  /** Index that an item stands for, -1 for any other object. */
  indexOf(item: UIObject): number {
    const place = this.built.indexOf(item);
    return place < 0 ? -1 : this.indexAt(this.from * this.perLine + place);
  }

  /** The item of an index, while it is built. */
  itemAt(index: number): UIObject | undefined {
    const first = this.from * this.perLine;
    return this.built.find((_, place) => this.indexAt(first + place) === index);
  }

  /** Start and size of an item's line. */
  areaOf(index: number): { start: number; size: number } {
    let line = Math.floor(index / this.perLine);
    // The nearest of its repetitions
    if (this.looped) line += this.count * Math.round((this.sizes.at(this.top) - line) / this.count);
    return { start: this.sizes.startOf(line), size: this.sizes.sizeOf(line) };
  }

  /** Starts of the line at a place and of the one after it. */
  linesAt(place: number): [start: number, next: number] {
    const line = this.sizes.at(place);
    return [this.sizes.startOf(line), this.sizes.startOf(Math.min(line + 1, this.sizes.count - 1))];
  }

  /** The list has another size: items a line may have changed with it. */
  resized(): void {
    if (this.filling) return;
    const sample = this.built[0];
    if (sample && !this.looped && this.flow.perLine(sample) !== this.perLine) this.reset(this.count);
    else this.fill();
  }

  /** Shows a number of items, which may be the same as before: all on show are rendered. */
  reset(count: number): void {
    if (this.isFilling()) return;
    this.follow();
    this.count = count;
    if (!this.looped) this.owner.keepShown(this.built, this.from * this.perLine);
    if (count && !this.built.length && !this.free.length) this.free.push(this.owner.takeItem(0));
    const perLine = count && !this.looped ? this.flow.perLine(this.built[0] ?? this.free[0]!) : 1;
    this.sizes.reset(Math.ceil(count / perLine) * (this.looped ? ROUNDS : 1), this.flow.gap);
    if (perLine !== this.perLine || this.looped) this.unbuildAll();
    this.perLine = perLine;
    this.anchor = Math.min(this.anchor, Math.max(0, this.sizes.count - 1));
    // Lines that are no longer full, or that can be filled up now, are built anew
    while (this.to > this.from && this.built.length !== this.wantedIn(this.from, this.to)) this.unbuild(this.to - 1);
    if (this.to === this.from) this.from = this.to = 0;
    this.refresh();
  }

  /** Lines that have come or gone above the view don't move what is read there. At its very start a list shows what comes. */
  private follow(): void {
    const by = this.pane.place > 1 && !this.looped ? this.linesMoved() : 0;
    if (!by) return;
    const former = this.sizes.startOf(this.from);
    this.sizes.shift(by);
    this.from += by;
    this.to += by;
    this.anchor = this.from;
    this.pane.shift(this.sizes.startOf(this.from) - former);
  }

  /** By how many lines all in view have moved on together, 0 when they haven't. */
  private linesMoved(): number {
    const { built, from, owner, perLine, sizes, top, bottom } = this;
    let by: number | undefined;
    for (let place = 0; place < built.length; place++) {
      const line = from + Math.floor(place / perLine);
      if (this.endOf(line) <= top + 1 || sizes.startOf(line) >= bottom) continue;
      const index = from * perLine + place;
      if (by === undefined) {
        const now = owner.indexOfShown(built[place]!, index);
        if (now < 0 || now === index || (now - index) % perLine) return 0;
        by = now - index;
      } else if (!owner.shows(built[place]!, index + by)) return 0;
    }
    // Those built above the view have to be there, too
    const lines = (by ?? 0) / perLine;
    return from + lines < 0 ? 0 : lines;
  }

  /** Renders all on show again. */
  refresh(): void {
    if (this.isFilling()) return;
    const first = this.from * this.perLine;
    this.filling = true;
    if (!this.built.every((item, place) => this.owner.fits(item, this.indexAt(first + place)))) this.unbuildAll();
    for (let place = 0; place < this.built.length; place++)
      this.owner.renderItem(this.indexAt(first + place), this.built[place]!);
    this.filling = false;
    this.owner.relayout();
    settle();
    this.fill();
  }

  /** Builds what has come into view. */
  fill(): void {
    if (this.filling) return;
    this.filling = true;
    while (this.count && this.addMissing()) if (this.to - this.from > MOST_LINES) break;
    if (this.to - this.from > MOST_LINES) complain('A virtual list has items without any size');
    this.useRest();
    if (this.looped && this.count) this.recentre();
    this.anchor = this.sizes.at(this.top);
    this.filling = false;
  }

  /** Gives all built items their places and answers the length of all lines. No code of the game may run here. */
  arrange(): number {
    const { sizes, flow, built, perLine, anchor } = this;
    const share = built.length === this.count ? flow.shareOf(built) : 0;
    const former = sizes.startOf(anchor);
    for (let line = this.from; line < this.to; line++)
      sizes.measure(line, Math.max(share, flow.sizeOf(built, (line - this.from) * perLine, this.wantedIn(line, line + 1))));
    const moved = sizes.startOf(anchor) - former;
    for (let line = this.from; line < this.to; line++) this.place(line, sizes.sizeOf(line));
    if (moved) this.pane.shift(moved);
    return sizes.total;
  }

  private place(line: number, size: number): void {
    const { flow, sizes } = this;
    const start = flow.before + flow.lead(sizes.total) + sizes.startOf(line);
    flow.place(this.built, (line - this.from) * this.perLine, this.wantedIn(line, line + 1), start, size);
  }

  private isFilling(): boolean {
    if (this.filling) complain('A virtual list is filled anew by its own renderer');
    return this.filling;
  }

  /** Beginning and end of the view, counted from the first line. */
  private get top(): number {
    return this.pane.place - this.flow.before;
  }
  private get bottom(): number {
    return Math.max(1, this.top + this.pane.extent);
  }

  private endOf(line: number): number {
    return this.sizes.startOf(line) + this.sizes.sizeOf(line);
  }

  private indexAt(place: number): number {
    return this.looped ? place % this.count : place;
  }

  /** How many items the lines from one to another hold. */
  private wantedIn(from: number, to: number): number {
    const { perLine } = this;
    return (this.looped ? to : Math.min(this.count, to * perLine)) - from * perLine;
  }

  /** Builds one more line at an end of those that are there. False when nothing is missing. */
  private addMissing(): boolean {
    const { sizes, top, bottom } = this;
    const first = sizes.at(top);
    if (first > this.to || (this.to > this.from && sizes.startOf(this.from) >= bottom)) this.unbuildAll();
    if (this.from === this.to) {
      const line = this.beginsAtEnd ? sizes.count - 1 : first;
      // Ends that don't fit yet do so once it is laid out
      if (this.beginsAtEnd) this.pane.shift(sizes.startOf(line) - top);
      this.beginsAtEnd = false;
      this.from = this.to = this.anchor = line;
      this.build(line);
    } else if (this.to < sizes.count && sizes.startOf(this.to) < bottom) {
      while (this.free.length < this.perLine && this.to - this.from > 1 && this.endOf(this.from) <= top) this.unbuild(this.from);
      this.build(this.to);
    } else if (this.from > 0 && this.endOf(this.from - 1) > top) {
      this.anchor = this.from;
      while (this.free.length < this.perLine && this.to - this.from > 1 && sizes.startOf(this.to - 1) >= bottom)
        this.unbuild(this.to - 1);
      this.build(this.from - 1);
    } else return false;
    return true;
  }

  /** Items that are left over wait in lines beside the view: leaving the list would reset them. */
  private useRest(): void {
    while (this.free.length >= this.perLine) {
      const line = this.to < this.sizes.count ? this.to : this.from - 1;
      if (line < 0 || this.freeFor(this.indexAt(line * this.perLine)) < 0) break;
      if (line < this.from) this.anchor = this.from;
      this.build(line);
    }
    for (const item of this.free.splice(0)) this.owner.returnItem(item);
  }

  /** Place of a free item that an index can have, -1 without any. */
  private freeFor(index: number): number {
    const { free, owner } = this;
    const own = free.findIndex((item) => owner.shows(item, index));
    return own < 0 ? free.findLastIndex((item) => owner.fits(item, index)) : own;
  }

  private take(index: number): UIObject {
    const place = this.freeFor(index);
    return place < 0 ? this.owner.takeItem(index) : this.free.splice(place, 1)[0]!;
  }

  /** Builds the line after the last one or before the first one. */
  private build(line: number): void {
    const place = line < this.from ? 0 : this.built.length;
    const count = this.wantedIn(line, line + 1);
    // Then its size changes nothing for those that are there
    const isLast = !line || (this.to > this.from && line >= this.to);
    for (let i = place; i < place + count; i++) {
      const item = this.take(this.indexAt(line * this.perLine + i - place));
      this.built.splice(i, 0, item);
      this.owner.setChildIndex(item, i);
    }
    if (line < this.from) this.from = line;
    else this.to = line + 1;
    // Its items have their widths before they are rendered, since texts are as high as these make them
    this.place(line, this.flow.sizeOf(this.built, place, count));
    for (let i = 0; i < count; i++) this.owner.renderItem(this.indexAt(line * this.perLine + i), this.built[place + i]!);
    this.owner.relayout();
    // Cells of one size need not be laid out before the next ones come
    const cells = this.built.slice(place, place + count);
    if (isLast && cells.every(({ firmWidth, firmHeight }) => firmWidth && firmHeight))
      this.sizes.measure(line, this.flow.sizeOf(cells, 0, count));
    else settle();
  }

  /** Frees the items of the first or the last line. */
  private unbuild(line: number): void {
    const count = Math.min(this.perLine, this.built.length);
    if (line === this.from) {
      this.free.push(...this.built.splice(0, count));
      this.from++;
    } else {
      const first = (line - this.from) * this.perLine;
      this.free.push(...this.built.splice(first));
      this.to--;
    }
  }

  private unbuildAll(): void {
    this.free.push(...this.built.splice(0));
    this.from = this.to = 0;
  }

  /** Takes a looped list that comes near an end back to the middle, by whole rounds. */
  private recentre(): void {
    const { sizes, count } = this;
    if (this.from === this.to || (this.from > MARGIN_ROUNDS * count && this.to < (ROUNDS - MARGIN_ROUNDS) * count)) return;
    const by = count * (Math.floor(ROUNDS / 2) - Math.floor(this.from / count));
    const former = sizes.startOf(this.from);
    for (let line = this.from; line < this.to; line++) sizes.measure(line + by, sizes.sizeOf(line));
    this.from += by;
    this.to += by;
    this.anchor = this.from;
    this.pane.shift(sizes.startOf(this.from) - former);
    this.arrange();
  }
}
