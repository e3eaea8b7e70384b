import { stopTweens, tween } from '../../../../../engine';
import { PackageMgr } from '../../../../../framework/packages/PackageMgr';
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

  override async init(): Promise<void> {
    this.createGComponent(zorderGuideFinger);
  }

  override destroy(): void {
    this.removeGuideFinger();
    super.destroy();
  }

  /** Makes room for what the player does himself. */
  override update(): void {
    this.getGCompont()!.visible = !MainCitySelectData.instance.selectEntityId;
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
    const finger = (this.finger ??= this.getGCompont()!.addChild(PackageMgr.instance.createCom2(FINGER)!));
    finger.visible = true;
    const drag = (): void => {
      const { x, y } = this.gripAt(startGx, startGy, start);
      finger.setXY(start.x + x, start.y + y);
      tween(finger, { x: end.x + x, y: end.y + y }, DRAG, { ease: 'linear', replace: true, done: drag });
    };
    drag();
  }

  /** Leads from there to where a finger takes hold of what stands on the cell. */
  private gripAt(gx: number, gy: number, from: Point): Point {
    const { building } = this.ecs;
    const held = building?.getEntityList().find(({ com, kind }) => kind !== 'decorate' && com.gx === gx && com.gy === gy);
    const grip = GRIPS.find((by) => {
      const { x, y } = this.ecs.getStageXYByMapXY(from.x + by.x, from.y + by.y);
      return held && [x, x - ROOM, x + ROOM].every((each) => building!.touches.find(each, y) === held);
    });
    return grip ?? GRIPS[0]!;
  }

  removeGuideFinger(): void {
    if (this.finger) {
      stopTweens(this.finger);
      this.finger.visible = false;
    }
    this.shown = '';
  }
}
