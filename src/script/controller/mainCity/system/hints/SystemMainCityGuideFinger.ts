import { stopTweens, tween } from '../../../../../engine';
import { FW } from '../../../../../framework/FW';
import type { ViewAt } from '../../../../../uikit';
import { zorderGuideFinger } from '../../layers';
import { MainCitySelectData } from '../../MainCitySelectData';
import { SystemMainCityBase } from '../../SystemMainCityBase';

interface Point {
  readonly x: number;
  readonly y: number;
}

const FINGER = 'ui://mainCity/组件_引导手指';
/** Milliseconds of a way. */
const DRAG = 1000;
/** Map pixels beside and above the middle of its ground at which a thing may be seen that others partly hide, the best first. */
const GRIPS = [0, -24, 24, -48, 48].flatMap((x) => [0, -24, -48, -72].map((y) => ({ x, y })));
/** Stage pixels by which a player may miss it on either side. */
const ROOM = 8;

/** A finger that drags one thing to another. */
export class SystemMainCityGuideFinger extends SystemMainCityBase {
  static override readonly __cname: string = 'SystemMainCityGuideFinger';

  private finger: ViewAt<typeof FINGER> | undefined;
  private shown = '';
  /** Where it takes hold, and where the thing stood on the stage when that was found. */
  private grip = GRIPS[0]!;
  private foundAt = '';
  /** The map moves, or the player holds something. */
  private isMoving = false;

  override async init(): Promise<void> {
    this.createGComponent(zorderGuideFinger);
  }

  override destroy(): void {
    this.removeGuideFinger();
    super.destroy();
  }

  /** Makes room for what the player does himself. */
  override update(): void {
    const isSelecting = !!MainCitySelectData.instance.selectEntityId;
    this.getGCompont()!.visible = !isSelecting;
    this.isMoving = isSelecting || this.ecs.isStateChange;
  }

  /** Cells, and the side of the ground at both ends. */
  showGuideFinger(startGx: number, startGy: number, endGx: number, endGy: number, size = 1): void {
    const shown = [startGx, startGy, endGx, endGy].join();
    if (shown === this.shown) return;
    this.removeGuideFinger();
    this.shown = shown;
    const { tileMapInfo } = this.ecs;
    const start = { ...tileMapInfo.getGridRectCenterMapPos(startGx, startGy, size, size) };
    const end = { ...tileMapInfo.getGridRectCenterMapPos(endGx, endGy, size, size) };
    const finger = (this.finger ??= this.getGCompont()!.addChild(FW.PackageMgr.createCom2(FINGER)!));
    finger.visible = true;
    this.foundAt = '';
    const drag = (): void => {
      this.takeHold(startGx, startGy, start);
      const { x, y } = this.grip;
      finger.setXY(start.x + x, start.y + y);
      tween(finger, { x: end.x + x, y: end.y + y }, DRAG, { ease: 'linear', replace: true, done: drag });
    };
    drag();
  }

  /**
   * Finds where a finger takes hold of what stands on the cell. That looks at all pictures of the city, so it is done once where
   * the finger begins, and again when the map or the thing has come to rest elsewhere.
   */
  private takeHold(gx: number, gy: number, from: Point): void {
    const { building } = this.ecs;
    const held = building?.getEntityList().find(({ com, kind }) => kind !== 'decorate' && com.gx === gx && com.gy === gy);
    const { x: stageX, y: stageY } = this.ecs.getStageXYByMapXY(held?.com.x ?? from.x, held?.com.y ?? from.y);
    const place = `${stageX} ${stageY}`;
    if (this.foundAt && (this.isMoving || place === this.foundAt)) return;
    // Without a thing there is nothing to look for yet
    this.foundAt = held ? place : '';
    const grip = GRIPS.find((by) => {
      const { x, y } = this.ecs.getStageXYByMapXY(from.x + by.x, from.y + by.y);
      return held && [x, x - ROOM, x + ROOM].every((each) => building!.touches.find(each, y) === held);
    });
    this.grip = grip ?? GRIPS[0]!;
  }

  removeGuideFinger(): void {
    if (this.finger) {
      stopTweens(this.finger);
      this.finger.visible = false;
    }
    this.shown = '';
  }
}
