import type { Component } from '../Component';
import type { Condition } from '../conditions';
import type { BoxData, Edges } from '../format';
import { look } from '../look';
import { ACROSS, Cell, DOWN } from './Cell';
import type { Axis, SizeChanges } from './Cell';

const NO_EDGES: Edges = [0, 0, 0, 0];
/** Size of a cell that waits for its share. */
const OPEN = -1;

/** Places what it holds side by side, one below the other, or in the lines of a grid. */
export class Box extends Cell {
  declare readonly design: BoxData;
  private edges = NO_EDGES;
  /** Cells that take room, in their order. */
  private readonly row: Cell[] = [];
  private readonly pinned: Cell[] = [];

  constructor(
    design: BoxData,
    changes: SizeChanges,
    private readonly shown: Condition | undefined,
    private readonly items: readonly Cell[],
  ) {
    super(design, changes);
  }

  override prepare(view: Component): void {
    super.prepare(view);
    const { skin, keep } = this.design;
    this.row.length = this.pinned.length = 0;
    this.absent = !keep && !!this.shown && !this.shown(view.controllers);
    if (this.absent) return;
    for (const item of this.items) {
      item.prepare(view);
      if (!item.absent) (item.sizes.pin ? this.pinned : this.row).push(item);
    }
    const { width, height, grow, pad } = this.sizes;
    // A box whose content is hidden closes up with it, unless it has something to show or to hold open
    const nothing = this.items.length > 0 && !this.row.length && !this.pinned.length;
    this.absent = nothing && !keep && skin === undefined && width === undefined && height === undefined && !grow;
    this.edges = pad ?? (skin === undefined ? NO_EDGES : look.inset(view.madePiece(skin)!.skin));
  }

  override measure(axis: Axis, view: Component): void {
    for (const item of this.row) item.measure(axis, view);
    for (const item of this.pinned) item.measure(axis, view);
    const edges = this.edges[axis] + this.edges[axis + 2]!;
    if (this.design.flow === 'grid') this.measureGrid(axis, edges);
    else if (this.isMain(axis)) this.measureRow(axis, edges);
    else this.want(axis, edges + most(this.row, axis, 'wanted'), edges + most(this.row, axis, 'least'));
  }

  override give(axis: Axis, start: number, size: number): void {
    super.give(axis, start, size);
    const from = start + this.edges[axis];
    const room = Math.max(0, size - this.edges[axis] - this.edges[axis + 2]!);
    if (this.design.flow === 'grid') this.giveGrid(axis, from, room);
    else if (this.isMain(axis)) this.giveRow(axis, from, room);
    else for (const item of this.row) this.align(item, axis, from, room);
    for (const item of this.pinned) pinTo(item, axis, start, size);
  }

  override place(view: Component): void {
    const [across, down] = this.spans;
    if (this.design.skin !== undefined) view.madePiece(this.design.skin)!.lay(across.start, down.start, across.size, down.size);
    for (const item of this.row) item.place(view);
    for (const item of this.pinned) item.place(view);
  }

  private isMain(axis: Axis): boolean {
    return axis === (this.design.flow === 'row' ? ACROSS : DOWN);
  }

  private gaps(count: number, gap = this.sizes.gap ?? 0): number {
    return count > 1 ? (count - 1) * gap : 0;
  }

  /** Places an item in the room that it has for itself. */
  private align(item: Cell, axis: Axis, from: number, room: number): void {
    const { flow, across = flow === 'row' ? 'center' : 'stretch' } = this.design;
    const align = item.design.self ?? across;
    const { wanted, least, stretches } = item.spans[axis];
    const size = align === 'stretch' && stretches ? item.limit(axis, room) : Math.max(least, Math.min(wanted, room));
    const centred = align === 'center' || (align === 'stretch' && flow === 'grid');
    item.give(axis, from + (room - size) * (centred ? 0.5 : align === 'end' ? 1 : 0), size);
  }

  // ---- Along a row or column ----

  private measureRow(axis: Axis, edges: number): void {
    let wanted = edges + this.gaps(this.row.length);
    let least = wanted;
    // Those that grow share by weight, so all get as much as the neediest of them
    let weight = 0;
    let perWeight = 0;
    for (const item of this.row) {
      const span = item.spans[axis];
      least += span.least;
      if (span.grow) {
        weight += span.grow;
        perWeight = Math.max(perWeight, span.wanted / span.grow);
      } else wanted += span.wanted;
    }
    this.want(axis, wanted + weight * perWeight, least);
  }

  private giveRow(axis: Axis, from: number, room: number): void {
    let free = room - this.gaps(this.row.length);
    let growing = 0;
    let yielding = 0;
    for (const item of this.row) {
      const { wanted, least, grow } = item.spans[axis];
      if (grow) growing += least;
      else {
        free -= wanted;
        yielding += wanted - least;
      }
    }
    // What has a size of its own gives way only when the rest has become as small as it can
    const cut = free < growing && yielding > 0 ? Math.min(1, (growing - free) / yielding) : 0;
    free += cut * yielding;
    for (const item of this.row) {
      const span = item.spans[axis];
      span.size = span.grow ? OPEN : span.wanted - cut * (span.wanted - span.least);
    }
    const left = Math.max(0, shareOut(this.row, axis, free));
    const { along } = this.design;
    const between = along === 'between' && this.row.length > 1 ? left / (this.row.length - 1) : 0;
    let place = from + (along === 'center' ? left / 2 : along === 'end' ? left : 0);
    for (const item of this.row) {
      const { size } = item.spans[axis];
      item.give(axis, place, size);
      place += size + (this.sizes.gap ?? 0) + between;
    }
  }

  // ---- In the lines of a grid: cells of a column are equally wide, those of a line equally high ----

  private get columns(): number {
    return this.design.columns ?? 1;
  }

  private get lineGap(): number {
    return this.design.lineGap ?? this.sizes.gap ?? 0;
  }

  private measureGrid(axis: Axis, edges: number): void {
    const { columns, row } = this;
    if (axis === ACROSS) {
      const gaps = edges + this.gaps(columns);
      this.want(axis, gaps + columns * most(row, axis, 'wanted'), gaps + columns * most(row, axis, 'least'));
      return;
    }
    let height = edges + this.gaps(Math.ceil(row.length / columns), this.lineGap);
    for (let first = 0; first < row.length; first += columns) height += this.lineHeight(first);
    this.want(axis, height, height);
  }

  private giveGrid(axis: Axis, from: number, room: number): void {
    const { columns, row } = this;
    if (axis === ACROSS) {
      const width = (room - this.gaps(columns)) / columns;
      const step = width + (this.sizes.gap ?? 0);
      for (let i = 0; i < row.length; i++) this.align(row[i]!, axis, from + (i % columns) * step, width);
      return;
    }
    let top = from;
    for (let first = 0; first < row.length; first += columns) {
      const height = this.lineHeight(first);
      for (let i = first; i < first + columns && i < row.length; i++) this.align(row[i]!, axis, top, height);
      top += height + this.lineGap;
    }
  }

  private lineHeight(first: number): number {
    let height = 0;
    for (let i = first; i < first + this.columns && i < this.row.length; i++)
      height = Math.max(height, this.row[i]!.spans[DOWN].wanted);
    return height;
  }
}

/** Gives the room that is left to the cells that grow, by their weights and within their limits. Answers what remains. */
function shareOut(row: readonly Cell[], axis: Axis, free: number): number {
  let weight = 0;
  for (const item of row) weight += item.spans[axis].grow;
  if (!weight) return free;
  // A cell at one of its limits leaves more or less to the others, so they are shared out anew
  for (let again = true; again;) {
    again = false;
    for (const item of row) {
      const span = item.spans[axis];
      const size = (free * span.grow) / weight;
      const allowed = Math.max(span.least, item.limit(axis, size));
      if (span.size !== OPEN || allowed === size) continue;
      span.size = allowed;
      free -= allowed;
      weight -= span.grow;
      again = true;
    }
  }
  let open = false;
  for (const item of row) {
    const span = item.spans[axis];
    if (span.size !== OPEN) continue;
    span.size = (free * span.grow) / weight;
    open = true;
  }
  return open ? 0 : free;
}

/** Places a cell at the edges of the box; an axis without an edge is centred. */
function pinTo(item: Cell, axis: Axis, start: number, size: number): void {
  const pin = item.sizes.pin!;
  const before = axis === ACROSS ? pin.left : pin.top;
  const after = axis === ACROSS ? pin.right : pin.bottom;
  const { wanted, fixed } = item.spans[axis];
  if (before !== undefined && after !== undefined && !fixed) item.give(axis, start + before, Math.max(0, size - before - after));
  else if (before !== undefined) item.give(axis, start + before, wanted);
  else if (after !== undefined) item.give(axis, start + size - after - wanted, wanted);
  else item.give(axis, start + (size - wanted) / 2, wanted);
}

function most(row: readonly Cell[], axis: Axis, what: 'wanted' | 'least'): number {
  let most = 0;
  for (const item of row) most = Math.max(most, item.spans[axis][what]);
  return most;
}
