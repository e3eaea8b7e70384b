export type Direction = 'right' | 'down' | 'left' | 'up';

interface Leg {
  readonly dir: Direction;
  /** Its first point. Pixels of the map. */
  readonly x: number;
  readonly y: number;
  /** What a pixel of the way adds to both. */
  readonly dx: number;
  readonly dy: number;
  /** Length of the course up to its last point. */
  readonly end: number;
}

/** Pixels between the course and the cells at the edge of the map. */
const MARGIN = 50;

/** Where a boat is and goes. */
export interface CoursePlace {
  x: number;
  y: number;
  leg: number;
  dir: Direction;
  /** Since the start of the lap. */
  distance: number;
}

/** The way around the map, clockwise from its upper left corner. Distances are pixels. */
export class Course {
  readonly legs: readonly Leg[];
  readonly length: number;
  /** Distance of the course from the edges of the map. */
  readonly left: number;
  readonly top: number;
  /** The one result of `placeAt`. */
  private readonly place: CoursePlace = { x: 0, y: 0, leg: 0, dir: 'right', distance: 0 };

  constructor(mapWidth: number, mapHeight: number, cellWidth: number, cellHeight: number) {
    const left = (this.left = cellWidth / 2 + MARGIN);
    const top = (this.top = cellHeight / 2 + MARGIN);
    const [right, bottom] = [mapWidth - left, mapHeight - top];
    const [width, height] = [right - left, bottom - top];
    this.length = 2 * (width + height);
    this.legs = [
      { dir: 'right', x: left, y: top, dx: 1, dy: 0, end: width },
      { dir: 'down', x: right, y: top, dx: 0, dy: 1, end: width + height },
      { dir: 'left', x: right, y: bottom, dx: -1, dy: 0, end: 2 * width + height },
      { dir: 'up', x: left, y: bottom, dx: 0, dy: -1, end: this.length },
    ];
  }

  /** After a lap it begins anew. */
  placeAt(way: number): Readonly<CoursePlace> {
    const { legs, place } = this;
    place.distance = way % this.length;
    place.leg = 0;
    while (place.distance >= legs[place.leg]!.end) place.leg++;
    const { dir, dx, dy, x, y } = legs[place.leg]!;
    const since = place.distance - this.beginOf(place.leg);
    place.x = x + dx * since;
    place.y = y + dy * since;
    place.dir = dir;
    return place;
  }

  beginOf(leg: number): number {
    return leg ? this.legs[leg - 1]!.end : 0;
  }

  /** Pixels a second, cut to three decimals, of a boat that needs so many seconds for a lap. */
  speedFor(seconds: number): number {
    return Math.floor((this.length / seconds) * 1000) / 1000;
  }
}
