import { stopTweens, tween } from '../../engine';
import type { ShapeAt, UIObject } from '../../uikit';

/** The view of a floor, with the blocks and him. */
type FloorView = ShapeAt<'ui://tower/组件_通天塔'>['children']['组件_层'];

interface Point {
  readonly x: number;
  readonly y: number;
}

/** The climber looks like one of an army with this ornament. */
const CLIMBER = 1_050_002;
/** Where he looks, counted clockwise from 1, down the screen. */
const UP = 5;
const UP_LEFT = 4;
const UP_RIGHT = 6;

const SCALE = 1.3;

// Milliseconds, and pixels above the middle of a platform's row at which he stands
const FLIGHT = 1000;
const FEET = 55;
/** Share of the view above him: what comes next is in sight. */
const AHEAD = 0.62;

/** The player on a floor, which scrolls with him. */
export class Climber {
  constructor(private readonly floor: FloorView) {
    this.face(UP_LEFT);
  }

  private get army() {
    return this.floor.tm('组件_通用_行军');
  }

  private face(direction: number): void {
    void this.army.showOne(CLIMBER, direction);
    this.army.setScale(SCALE);
  }

  standOn(block: UIObject): void {
    const { x, y } = this.placeOn(block);
    this.army.setXY(x, y);
    this.army.visible = true;
    this.showAround(y, false);
  }

  async flyTo(block: UIObject): Promise<void> {
    const to = this.placeOn(block);
    await this.fly(to, to.x > this.army.x ? UP_RIGHT : UP_LEFT);
  }

  /** To the next floor. */
  async leave(): Promise<void> {
    await this.fly({ x: this.floor.width / 2, y: -FEET }, UP);
    this.army.visible = false;
  }

  stop(): void {
    stopTweens(this.army);
  }

  private async fly(to: Point, direction: number): Promise<void> {
    this.army.visible = true;
    this.face(direction);
    this.showAround(to.y, true);
    await new Promise<void>((done) => tween(this.army, { x: to.x, y: to.y }, FLIGHT, { ease: 'sineInOut', done }));
  }

  private showAround(y: number, animated: boolean): void {
    this.floor.scrollPane!.scrollTo(0, y - this.floor.height * AHEAD, animated);
  }

  /** However far the floor has scrolled. */
  private placeOn(block: UIObject): Point {
    let [x, y] = [block.width / 2, block.height - FEET];
    for (let each: UIObject | undefined = block; each && each !== this.floor; each = each.parent) {
      x += each.x;
      y += each.y;
    }
    return { x, y };
  }
}
