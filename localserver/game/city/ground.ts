import type { BaseMass } from '../../../src/script/ref/rows/town';
import { rowsOf } from '../../tables';
import type { Store } from '../Store';
import { kinds, soldiers } from './buildings';
import type { Cell } from './buildings';

export const masses = rowsOf<BaseMass>('baseMass');

/** Cells of a plot in each direction. */
const SIZE = 4;
const SOLDIER_LAYER = [...kinds.values()].find(({ key }) => key === 'shibing')!.capacity;

const layerOf = (refId: number): number => kinds.get(refId)?.capacity ?? SOLDIER_LAYER;
const block = ({ x, y }: Cell, width: number, height = width): Cell[] =>
  Array.from({ length: width * height }, (_, i) => ({ x: x + (i % width), y: y + Math.floor(i / width) }));
const nameOf = ({ x, y }: Cell): string => `${x}_${y}`;

/** All cells that something covers there. */
const covered = (refId: number, cell: Cell): string[] =>
  block(cell, ...(kinds.get(refId) ?? soldiers.get(refId)!).range).map(nameOf);

/**
 * Tells where something can stand: on open land of its kind, with nothing of its layer in the way. What is moving away leaves
 * its place free.
 */
export function roomFor(store: Store, refId: number, moving: readonly number[] = []): (cell: Cell) => boolean {
  const kind = kinds.get(refId) ?? soldiers.get(refId);
  // Clients may ask for anything
  if (!kind) return () => false;
  const { massType } = kind;
  const open = new Set(store.get('CmdBase')?.tlOpenMassId);
  const land = masses.filter((mass) => open.has(mass.id) && (!massType || mass.massType === massType));
  const free = new Set(land.flatMap(({ massX, massY }) => block({ x: massX, y: massY }, SIZE)).map(nameOf));
  for (const row of [...store.rows('CmdBaseBuilding'), ...store.rows('CmdDecorateBuilding')])
    if (layerOf(row.refId) === layerOf(refId) && !moving.includes(Number(row.id)))
      for (const cell of covered(row.refId, row.cmdBaseBuildingLocation)) free.delete(cell);
  return (cell) => covered(refId, cell).every((each) => free.has(each));
}

/** The first place for something, on a certain plot if that has one, else by the order of the plots. */
export function freeCell(store: Store, refId: number, massId?: number): Cell {
  const land = [...masses.filter(({ id }) => id === massId), ...masses];
  const cell = land.flatMap(({ massX, massY }) => block({ x: massX, y: massY }, SIZE)).find(roomFor(store, refId));
  if (!cell) throw new Error(`The city has no place for ${refId}`);
  return cell;
}
