import { Caption } from '../../../../engine';
import type { Component } from '../../../../uikit';
import type { TileMap } from '../../tile/TileMap';
import type { VisibleRange } from '../../World';

const LOOK = { size: 13, outline: '#000000', align: 'center', valign: 'middle' } as const;

/** Writes onto each cell where it is and which id it has, for testers. */
export class CellNotes {
  private readonly notes = new Map<number, Caption>();

  constructor(
    private readonly home: Component,
    private readonly map: TileMap,
  ) {}

  show({ bottom, left, right, top }: Readonly<VisibleRange>): void {
    const { home, map, notes } = this;
    const former = new Map(notes);
    for (let gy = top; gy < bottom; gy++)
      for (let gx = left; gx < right; gx++) {
        const id = map.getGridIdByGridPos(gx, gy);
        if (former.delete(id)) continue;
        const note = new Caption(`${gx}_${gy}\n${id}`, LOOK);
        const { x, y } = map.getMapPosByGridPos(gx, gy);
        note.position.set(x, y);
        home.displayObject!.addChild(note);
        notes.set(id, note);
      }
    for (const id of former.keys()) this.drop(id);
  }

  clear(): void {
    for (const id of this.notes.keys()) this.drop(id);
  }

  private drop(id: number): void {
    this.notes.get(id)?.destroy();
    this.notes.delete(id);
  }
}
