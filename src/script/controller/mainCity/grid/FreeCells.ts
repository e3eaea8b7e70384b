import type { MainCity } from '../MainCity';
import type { MainCityHelp } from './MainCityHelp';

interface Point {
  readonly x: number;
  readonly y: number;
}

const BOTH = [-1, 1] as const;
/** A ring of cells around another one, clockwise: where each side begins, in radii, and where it leads. */
export const SIDES = [
  { x: -1, y: -1, dx: 1, dy: 0 },
  { x: 1, y: -1, dx: 0, dy: 1 },
  { x: 1, y: 1, dx: -1, dy: 0 },
  { x: -1, y: 1, dx: 0, dy: -1 },
] as const;
/** Places beside a building, in sizes of it. */
const BESIDE = [
  [-1, 0],
  [0, 1],
  [0, -1],
  [1, 0],
  [-1, -1],
  [1, 1],
  [-1, 1],
  [1, -1],
] as const;

const steps = (a: Point, b: Point): number => Math.abs(a.x - b.x) + Math.abs(a.y - b.y);

/** How far it is to the cells that lie `far` away in one direction, and `near` or one more in the other. */
function* cellsAt(far: number, near: number): Generator<readonly [dx: number, dy: number]> {
  const places = BOTH.flatMap((a) => BOTH.flatMap((b) => [near, near + 1].map((step) => [a * far, b * step] as const)));
  yield* places;
  for (const [across, along] of places) yield [along, across];
}

/** Looks for room. Points are shared: the next search writes over them. */
export class FreeCells {
  /** Where the player has built last, until he closes the menu. */
  private last: Point | undefined;
  private readonly found = { x: 0, y: 0 };

  constructor(protected readonly city: MainCity) {}

  private get help(): MainCityHelp {
    return this.city.mainCityHelp;
  }

  private at(x: number, y: number): Point {
    this.found.x = x;
    this.found.y = y;
    return this.found;
  }

  // ---- For new things ----

  /** In growing rings, as long as these touch land of the right kind. */
  getCanCreateBuildingGridPos(gx: number, gy: number, refId: number): Point | undefined {
    if (this.help.isGridCanCreateBuilding(refId, gx, gy)) return this.at(gx, gy);
    let isLand = true;
    for (let radius = 1; isLand; radius++) {
      isLand = false;
      for (const side of SIDES)
        for (let i = 0; i < 2 * radius; i++) {
          const x = gx + side.x * radius + side.dx * i;
          const y = gy + side.y * radius + side.dy * i;
          if (!this.help.isGridSameProperty(x, y, refId)) continue;
          isLand = true;
          if (this.help.isGridCanCreateBuilding(refId, x, y)) return this.at(x, y);
        }
    }
    return undefined;
  }

  /** Buildings go where the last one went, as long as the player looks there. */
  getCanCreateBuildingGridPosByMin(refId: number): Point | undefined {
    const { last } = this;
    if (last && this.help.isGridSameProperty(last.x, last.y, refId) && this.city.isGridInScreen(last.x, last.y))
      return this.getCanCreateBuildingGridPos(last.x, last.y, refId);
    return this.getStageCenterCanCreateBuildingGridPos(refId);
  }

  getStageCenterCanCreateBuildingGridPos(refId: number): Point | undefined {
    const middle = this.city.getStageCenterMassOrGridPos();
    const start = this.getNearUsefulGridPosByPos(middle.x, middle.y, refId) ?? middle;
    return this.getCanCreateBuildingGridPos(start.x, start.y, refId);
  }

  /** The nearest land of the right kind. */
  private getNearUsefulGridPosByPos(gx: number, gy: number, refId: number): Point | undefined {
    const { gridHeightCount: height, gridWidthCount: width } = this.city.tileMapInfo;
    const farthest = Math.max(gx, gy, width - gx, height - gy);
    for (let far = 0; far <= farthest; far++)
      for (let near = 0; near <= far; near++) {
        const found = this.onRing(gx, gy, refId, far, near);
        if (found) return found;
      }
    return undefined;
  }

  private onRing(gx: number, gy: number, refId: number, far: number, near: number): Point | undefined {
    for (const [dx, dy] of cellsAt(far, near))
      if (this.help.isGridSameProperty(gx + dx, gy + dy, refId)) return this.at(gx + dx, gy + dy);
    return undefined;
  }

  updateLastBuildingCreate(x: number, y: number): void {
    this.last = { x, y };
  }

  forgetLast(): void {
    this.last = undefined;
  }

  // ---- For moved things ----

  /** Room beside the anchor for a building that was dropped there; nothing if it had better go back to where it came from. */
  getCanPutBuildingGridPos(anchor: Point, refId: number, drop: Point, origin: Point, id: number): Point | undefined {
    const size = this.help.getBuildingXYCount(refId);
    const [width, height] = [size.x, size.y];
    let best = Infinity;
    let bestOfOrigin = Infinity;
    for (const [across, down] of BESIDE) {
      const place = { x: anchor.x + across * width, y: anchor.y + down * height };
      const far = steps(place, drop);
      const ofOrigin = steps(place, origin);
      if (far > best || (far === best && ofOrigin > bestOfOrigin)) continue;
      if (!this.help.isGridSameProperty(place.x, place.y, refId)) continue;
      if (!this.help.isGridCanMoveBuilding1(place.x, place.y, refId, id)) continue;
      best = far;
      bestOfOrigin = ofOrigin;
      this.at(place.x, place.y);
    }
    return best === Infinity || steps(origin, drop) < best ? undefined : this.found;
  }
}
