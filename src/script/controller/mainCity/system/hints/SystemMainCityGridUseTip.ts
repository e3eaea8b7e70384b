import { FW } from '../../../../../framework/FW';
import type { ViewAt } from '../../../../../uikit';
import { ComMainCityBuilding } from '../../com/ComMainCityBuilding';
import { zorderGridCanUseTip } from '../../layers';
import { MainCitySelectData } from '../../MainCitySelectData';
import { SystemMainCityBase } from '../../SystemMainCityBase';

const TIP = 'ui://mainCity/组件_格子可移动提示';
/** Cells along a side of the area that is marked. */
const SIDE = 10;

/** Marks the free cells around what is dragged. */
export class SystemMainCityGridUseTip extends SystemMainCityBase {
  static override readonly __cname: string = 'SystemMainCityGridUseTip';

  /** By cell. */
  private readonly tips = new Map<number, ViewAt<typeof TIP>>();
  private readonly free = new Set<number>();

  override async init(): Promise<void> {
    this.createGComponent(zorderGridCanUseTip);
  }

  override destroy(): void {
    this.free.clear();
    this.showTips();
    super.destroy();
  }

  override delayUpdate(): void {
    const { selectEntityId, isMove } = MainCitySelectData.instance;
    const dragged = isMove && selectEntityId ? this.ecs.getEntity(selectEntityId)?.getCom(ComMainCityBuilding) : undefined;
    if (!dragged && !this.tips.size) return;
    this.free.clear();
    if (dragged) this.findFree(dragged);
    this.showTips();
  }

  private findFree({ x, y, gx, gy, refId }: ComMainCityBuilding): void {
    const { tileMapInfo, mainCityHelp } = this.ecs;
    const middle = tileMapInfo.getGridPosByMapPos(x, y);
    const left = Math.max(middle.x - SIDE / 2, 0);
    const top = Math.max(middle.y - SIDE / 2, 0);
    const right = Math.min(left + SIDE, tileMapInfo.gridWidthCount);
    const bottom = Math.min(top + SIDE, tileMapInfo.gridHeightCount);
    const own = { ...mainCityHelp.getBuildingXYCount(refId) };
    const isOwn = (cx: number, cy: number): boolean => cx >= gx && cx < gx + own.x && cy >= gy && cy < gy + own.y;
    for (let cx = left; cx < right; cx++)
      for (let cy = top; cy < bottom; cy++)
        if (
          mainCityHelp.isGridUsefulAndOpenByGridPos(cx, cy, refId) &&
          (isOwn(cx, cy) || !mainCityHelp.isGridHadBuilding(cx, cy))
        )
          this.free.add(tileMapInfo.getGridIdByGridPos(cx, cy));
  }

  private showTips(): void {
    for (const [cell, tip] of this.tips) {
      if (this.free.has(cell)) continue;
      this.tips.delete(cell);
      FW.PackageMgr.returnToPool2(tip);
    }
    for (const cell of this.free) {
      if (this.tips.has(cell)) continue;
      const tip = this.getGCompont()!.addChild(FW.PackageMgr.getOrCreateCom2(TIP)!);
      const { x, y } = this.ecs.tileMapInfo.getMapPosByGridId(cell);
      tip.setXY(x, y);
      this.tips.set(cell, tip);
    }
  }
}
