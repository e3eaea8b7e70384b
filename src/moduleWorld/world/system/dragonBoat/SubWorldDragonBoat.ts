import { FW } from '../../../../framework/FW';
import { Game } from '../../../../script/Game';
import type { Component } from '../../../../uikit';
import type { ComWorldDragonBoat } from '../../com/ComWorldDragonBoat';
import type { EntityWorldDrgonBoat } from '../../entity/EntityWorldDrgonBoat';
import { SubWorldBase } from '../../SubWorldBase';
import type { SystemWorldDragonBoat } from './SystemWorldDragonBoat';

const VIEWS = {
  right: 'ui://worldDragonBoat/组件_龙舟_right',
  down: 'ui://worldDragonBoat/组件_龙舟_down',
  left: 'ui://worldDragonBoat/组件_龙舟_left',
  up: 'ui://worldDragonBoat/组件_龙舟_up',
} as const;
const SCALE = 0.7;

/** Pixels by which boats without a player keep to the shore, so that he can pass them. */
const LANE = 80;

/** Pixels of the map that a boat takes around its middle. */
const SIZE = 500;
// The next question writes over it
const room = { x: 0, y: 0, width: SIZE, height: SIZE };

/** Seconds that boats without a player need for a lap. */
const [FASTEST, SLOWEST] = [480, 900];

/** A boat on its way around the map. Where it is follows from the time alone, so no frame can slow it down. */
export class SubWorldDragonBoat extends SubWorldBase<SystemWorldDragonBoat, EntityWorldDrgonBoat> {
  static override readonly __cname: string = 'SubWorldDragonBoat';

  /** Way since the start of the lap, and the place there, in pixels of the map. */
  distance = 0;
  x = 0;
  y = 0;
  /** Of the four sides of the course. */
  leg = 0;
  protected isStopped = false;
  /** Pixels a millisecond, without any help. */
  protected baseSpeed = 0;
  protected startDistance: number;
  protected startTime = this.now;
  private isVisible = false;
  private view: Component | undefined;

  constructor(system: SystemWorldDragonBoat, entity: EntityWorldDrgonBoat, [{ boat }]: [ComWorldDragonBoat]) {
    super(system, entity);
    this.startDistance = boat.startDistance ?? 0;
    this.setLapTime(system.random(FASTEST, SLOWEST));
  }

  override destroy(): void {
    this.removeView();
    super.destroy();
  }

  /** Pixels between its way and the course. */
  protected get lane(): number {
    return LANE;
  }

  protected get now(): number {
    return Game.ModelMgr.ModelTime.millisecondServerTime!;
  }

  protected setLapTime(seconds: number): void {
    this.baseSpeed = this.system.course!.speedFor(seconds) / 1000;
  }

  /** How much faster it is than without help, in thousandths. */
  protected get bonus(): number {
    return 0;
  }

  // ---- Frames ----

  override delayBeforeUpdate(): void {
    room.x = this.x - SIZE / 2;
    room.y = this.y - SIZE / 2;
    this.isVisible = this.ecs.isScreenIntersects(room);
    if (this.isVisible) return;
    this.move();
    this.removeView();
  }

  override update(): void {
    if (!this.isVisible) return;
    this.move();
    this.draw();
  }

  protected move(): void {
    const speed = this.isStopped ? 0 : this.baseSpeed * (1 + this.bonus / 1000);
    const way = this.startDistance + speed * (this.now - this.startTime);
    this.distance = way;
    this.reach();
    const { distance, leg, x, y } = this.system.course!.placeAt(way);
    this.distance = distance;
    this.leg = leg;
    this.x = x;
    this.y = y;
    if (distance === way) return;
    this.startFromHere();
    this.endLap();
  }

  /** It has come so far. */
  protected reach(): void {}

  protected endLap(): void {}

  protected startFromHere(): void {
    this.startDistance = this.distance;
    this.startTime = this.now;
  }

  stop(): void {
    this.startFromHere();
    this.isStopped = true;
  }

  resume(): void {
    this.startFromHere();
    this.isStopped = false;
  }

  // ---- Its picture ----

  private draw(): void {
    const { dir, dx, dy } = this.system.course!.legs[this.leg]!;
    const address = VIEWS[dir];
    if (this.view?.resourceURL2 !== address) {
      this.removeView();
      if (!FW.PackageMgr.isPackageLoaded('worldDragonBoat')) return;
      this.view = FW.PackageMgr.getOrCreateCom2(address);
      if (!this.view) return;
      this.view.setScale(SCALE);
      this.system.getGCompont()!.addChild(this.view);
    }
    this.view.setXY(this.x - dy * this.lane, this.y + dx * this.lane);
  }

  private removeView(): void {
    if (this.view) FW.PackageMgr.returnToPool2(this.view);
    this.view = undefined;
  }
}
