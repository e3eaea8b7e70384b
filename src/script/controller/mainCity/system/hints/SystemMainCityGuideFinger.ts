import { stopTweens, tween } from '../../../../../engine';
import { PackageMgr } from '../../../../../framework/packages/PackageMgr';
import type { ViewAt } from '../../../../../uikit';
import { zorderGuideFinger } from '../../layers';
import { MainCitySelectData } from '../../MainCitySelectData';
import { SystemMainCityBase } from '../../SystemMainCityBase';

const FINGER = 'ui://mainCity/组件_引导手指';
/** Milliseconds of a way. */
const DRAG = 1000;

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
      finger.setXY(start.x, start.y);
      tween(finger, end, DRAG, { ease: 'linear', replace: true, done: drag });
    };
    drag();
  }

  removeGuideFinger(): void {
    if (this.finger) {
      stopTweens(this.finger);
      this.finger.visible = false;
    }
    this.shown = '';
  }
}
