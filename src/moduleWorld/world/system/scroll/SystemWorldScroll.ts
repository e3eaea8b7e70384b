import type { StageEvent } from '../../../../engine';
import { FW } from '../../../../framework/FW';
import { SystemMapScroll } from '../../../../script/base/ecs/SystemMapScroll';
import { UIMainBottomWorld } from '../../../../script/controller/hud/bottom/UIMainBottomWorld';
import { UIMainWorldDistance } from '../../../../script/controller/hud/UIMainWorldDistance';
import { Game } from '../../../../script/Game';
import type { World } from '../../World';
import { WorldRunningType } from '../../WorldRunningType';
import { Surroundings } from './Surroundings';

const SCALE = 1.6;
const LIMITS = { minCanScale: 0.9, maxCanScale: 1.7, minScale: 1, maxScale: SCALE };
/** Stage pixels that a finger may go in a tap, the last one included. */
const TAP_REACH = 20.01;

/** The camera, and what a tap on the map means. */
export class SystemWorldScroll extends SystemMapScroll<World> {
  static override readonly __cname: string = 'SystemWorldScroll';

  private readonly surroundings = new Surroundings(this.ecs);
  /** Waits for the next frame. */
  private release: { readonly x: number; readonly y: number; readonly isTap: boolean } | undefined;

  override async init(): Promise<void> {
    const { camera, ecs } = this;
    const { mapCom, mapHight, mapWidth, stageCom, tileMap } = ecs;
    // Half a cell along each edge of the map has gaps
    const [useWidth, useHeight] = [mapWidth - tileMap.gridWidth, mapHight - tileMap.gridHeight];
    const { width, height } = stageCom!;
    camera.init(true, true, width, height, useWidth, useHeight, mapWidth, mapHight, 0, 0, undefined, LIMITS);
    camera.isClickMaxDistance = TAP_REACH;
    camera.setComNode(mapCom);
    camera.watchAround(ecs.stageCom!, () => this.catchMap());
    camera.setMouseDownCallback(this.catchMap, this);
    camera.setMouseMoveCallback(this.onTouchMove, this);
    camera.setMouseClickCallback(this.onTouchClick, this);
    camera.setNodeScale(SCALE);
    this.checkMapPositon();
  }

  // ---- Touches ----

  private onTouchMove(_event: StageEvent, _touches: number, dx?: number, dy?: number): void {
    // After a pinch nothing glides
    if (dx === undefined || dy === undefined) this.glide.stop();
    else this.glide.follow(dx, dy);
  }

  private onTouchClick({ x, y }: StageEvent, _touches: number, isTap: boolean): void {
    this.release = { x, y, isTap: isTap && !this.hasCaught };
  }

  override touchUpdate(): void {
    const { ecs, release } = this;
    this.release = undefined;
    if (release) {
      const { x, y, isTap } = release;
      ecs.selectEntityId = isTap ? this.findEntity(x, y) : undefined;
      ecs.runningType = isTap ? WorldRunningType.selectClick : WorldRunningType.default;
      this.glide.start();
      ecs.march?.setFollowMarchId();
    }
    this.glideOn();
  }

  /** Armies go above things, which stand above the ground. Those in the world of another server can only be looked at, and from a boat none is seen. */
  private findEntity(x: number, y: number): string | undefined {
    const { building, dragonBoat, grid, march } = this.ecs;
    if (Game.ModelMgr.ModelCrossService.isloginModeSee || dragonBoat?.isRiding) return undefined;
    return march?.checkSelectEntity(x, y) ?? building?.checkSelectEntity(x, y) ?? grid?.checkSelectEntity(x, y);
  }

  // ---- Camera ----

  override beforeUpdate(): void {
    this.checkMapPositon();
  }

  /** Brings the map to where the camera wants it. */
  checkMapPositon(): void {
    if (this.camera.update()) {
      this.camera.updateToNode();
      this.showCamera();
    } else this.camera.reset();
  }

  override cameraAtMapPos(x: number, y: number, animate = false): void {
    this.glide.stop();
    super.cameraAtMapPos(x, y, animate);
  }

  override update(): void {
    // The boat's own view tells where it is
    if (this.ecs.dragonBoat?.isRiding) return;
    this.showPlace();
    this.surroundings.update();
  }

  private showPlace(): void {
    const { width, height } = this.ecs.stageCom!;
    const cell = this.ecs.getStageCenterGridPos();
    FW.GameUIMgr.getGameUI(UIMainBottomWorld)?.updateWorldPoint(cell.x, cell.y);
    const [x, y] = [this.ecs.getMapXByStageX(width / 2), this.ecs.getMapYByStageY(height / 2)];
    FW.GameUIMgr.getGameUI(UIMainWorldDistance)?.updateWorldPoint(x, y);
  }
}
