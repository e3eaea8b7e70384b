import { Sprite } from '../../../../engine';
import { RefGame } from '../../../../script/ref/RefGame';
import { DRY } from '../../tile/Coast';
import type { SystemWorldDragonBoat } from './SystemWorldDragonBoat';

/** What townspeople have put up for the race, in this order and over again. */
const SIGHTS = ['redLanterns', 'cherryTree', 'pavilion', 'redLanterns', 'flowerBed', 'cherryTree', 'bench'];
// Pixels of the map: from one to the next along the course, how far ahead they can be seen, and how far from the water they stand
const STEP = 230;
const SIGHT = 800;
const [NEAR, DEEP] = [50, 170];

/** The decorated shore beside the player's boat, as long as he rides it. */
export class Banks {
  /** By their numbers along the course. */
  private readonly sights = new Map<number, Sprite>();

  constructor(private readonly system: SystemWorldDragonBoat) {}

  show(distance: number): void {
    const [first, last] = [Math.ceil((distance - SIGHT) / STEP), Math.floor((distance + SIGHT) / STEP)];
    for (const [i, sprite] of this.sights)
      if (i < first || i > last) {
        sprite.destroy();
        this.sights.delete(i);
      }
    for (let i = first; i <= last; i++) if (!this.sights.has(i)) this.put(i);
  }

  private put(i: number): void {
    const { course, ecs } = this.system;
    const { leg, x, y } = course!.placeAt(i * STEP + course!.length);
    const { dx, dy } = course!.legs[leg]!;
    const inland = DRY - (dx ? course!.top : course!.left) + (i % 2 ? NEAR : DEEP);
    const [left, top] = [x - dy * inland, y + dx * inland];
    const sprite = this.system.getGCompont()!.displayObject!.addChild(new Sprite());
    this.sights.set(i, sprite);
    // In a corner the water of the next side begins
    sprite.visible = Math.min(left, top, ecs.mapWidth - left, ecs.mapHight - top) >= DRY;
    sprite.position.set(left, top);
    const kind = SIGHTS[((i % SIGHTS.length) + SIGHTS.length) % SIGHTS.length]!;
    sprite.drawPicture(`${RefGame.resPath}world/${kind}.png`, (drawn) => drawn.centerPivot());
  }

  hide(): void {
    for (const sprite of this.sights.values()) sprite.destroy();
    this.sights.clear();
  }
}
