import { FW } from '../../../../../framework/FW';
import { StringUtil } from '../../../../../framework/utils/StringUtil';
import { Game } from '../../../../Game';
import type { BuildFaceAni } from '../../../BuildFace/BuildFaceAni';
import { EntityMainCityBuilding } from '../../entity/EntityMainCityBuilding';
import type { SystemMainCityBuilding } from './SystemMainCityBuilding';

interface Point {
  readonly x: number;
  readonly y: number;
}

/** Where one stands, and the rectangle that takes its taps. */
interface Site extends Point {
  readonly left: number;
  readonly top: number;
  readonly width: number;
  readonly height: number;
  /** Stands there as long as the player hasn't got the building. */
  ruin?: BuildFaceAni;
}

// Of that rectangle, for each cell of the ground: its size, and how far it is moved up
const CELL_WIDTH = 96;
const CELL_HEIGHT = 106;
const CELL_LIFT = 10;

/** Buildings with places of their own beside the grid. Each era has others. */
export class FixedBuildings {
  private readonly sites = new Map<number, Site>();

  constructor(private readonly system: SystemMainCityBuilding) {}

  init(): void {
    const { ecs } = this.system;
    const layer = this.system.getGCompont()!;
    for (const { data } of Game.RefMgr.RefBaseBuildingFixation.getTlRef()) {
      const { buildId: refId, mapPos, pos } = data;
      const { x, y } = this.placeOf(mapPos, pos);
      const cells = ecs.mainCityHelp.getBuildingXYCount(refId);
      const width = CELL_WIDTH * cells.x;
      const height = CELL_HEIGHT * cells.y;
      const ruin = Game.CtrlMgr.CtrlBuildFace.getFromPool(refId, 1, true);
      this.sites.set(refId, { x, y, left: x - width / 2, top: y - height / 2 - CELL_LIFT * cells.y, width, height, ruin });
      ruin.updateXY(x, y);
      ruin.container.sortingOrder = Math.floor(y);
      layer.addChild(ruin.container);
      ruin.play();
    }
  }

  private placeOf(ofEras: readonly Point[], cell: { readonly gx: number; readonly gy: number }): Point {
    const { era, map, tileMapInfo } = this.system.ecs;
    const point = ofEras[era - 1];
    if (!point) return tileMapInfo.getMapPosByGridPos(cell.gx, cell.gy);
    return { x: point.x + (map?.mapOriginX ?? 0), y: point.y + (map?.mapOriginY ?? 0) };
  }

  getPos(refId: number): Point | undefined {
    return this.sites.get(refId);
  }

  isHit(refId: number, mapX: number, mapY: number): boolean {
    const site = this.sites.get(refId);
    if (!site) return false;
    const { left, top, width, height } = site;
    return mapX >= left && mapX < left + width && mapY >= top && mapY < top + height;
  }

  removeRuin(refId: number): void {
    const site = this.sites.get(refId);
    if (!site?.ruin) return;
    Game.CtrlMgr.CtrlBuildFace.returnToPool(site.ruin);
    site.ruin = undefined;
  }

  /** Tells when a building that the player hasn't got yet can be had, if its ruin is hit. */
  tapRuin(stageX: number, stageY: number): boolean {
    if (Game.ModelMgr.ModelGuideHelp.isHaveWait) return false;
    const { ecs } = this.system;
    const [x, y] = [ecs.getMapXByStageX(stageX), ecs.getMapYByStageY(stageY)];
    const hit = [...this.sites].find(([refId, { ruin }]) => ruin && this.isHit(refId, x, y));
    const type = hit && Game.RefMgr.RefBaseBuildingType.getData(hit[0]);
    if (!type) return false;
    const level = type.condition[0]?.number;
    Game.showTip(level ? StringUtil.format(FW.G_W('{0}级解锁{1}'), level, type.name) : type.name);
    return true;
  }

  /** A new era has begun. */
  reset(): void {
    this.destroy();
    this.init();
    for (const [refId, site] of this.sites) {
      const row = Game.ModelMgr.ModelBaseBuilding.getCmdBaseBuildingByRefId(refId);
      const entity = row && this.system.getEntity(EntityMainCityBuilding.getBuildEntityId(refId, row.id));
      if (!entity) continue;
      this.removeRuin(refId);
      entity.placeAt(site);
    }
  }

  destroy(): void {
    for (const refId of this.sites.keys()) this.removeRuin(refId);
    this.sites.clear();
  }
}
