import { Game } from '../../../Game';
import { ComMainCityBuilding } from '../com/ComMainCityBuilding';
import type { BuildingKind } from '../com/ComMainCityBuilding';
import { ComMainCityCut } from '../com/ComMainCityCut';
import { EntityMainCityBase, MainCityEntityType } from '../EntityMainCityBase';
import type { MainCity } from '../MainCity';

/** What the server tells of something in the city. */
export interface BuildingRow {
  readonly id: number | bigint;
  readonly refId: number;
  readonly level: number;
  readonly cmdBaseBuildingLocation: { readonly x: number; readonly y: number };
}

/** A building, a unit of soldiers or a decoration. */
export class EntityMainCityBuilding extends EntityMainCityBase {
  static override readonly __cname: string = 'EntityMainCityBuilding';

  static getBuildEntityFlag(refId: number): BuildingKind {
    const { RefGoods } = Game.RefMgr;
    if (RefGoods.isBuildDecorate(refId)) return 'decorate';
    return RefGoods.isBuildSoldier(refId) ? 'soldier' : 'build';
  }

  static getBuildEntityId(refId: number, id: number | bigint): string {
    return ComMainCityBuilding.getEntityId(id, EntityMainCityBuilding.getBuildEntityFlag(refId));
  }

  /** Whether it would be seen on a cell. */
  static isEntityVisible(city: MainCity, cell: { readonly x: number; readonly y: number }, refId: number): boolean {
    const { x, y } = city.mainCityHelp.getBuildingCenterPos(cell.x, cell.y, refId);
    return city.isBuildingInScreen(x, y);
  }

  readonly com: ComMainCityBuilding;
  readonly cut: ComMainCityCut;
  readonly kind: BuildingKind;
  /** Stands at a place of its own beside the grid. */
  readonly isFixed: boolean;
  /** Its cell and the middle of its ground there: where it is touched while the server hasn't answered. */
  private readonly rest = { gx: 0, gy: 0, x: 0, y: 0 };

  constructor(ecs: MainCity, { id, refId, level, cmdBaseBuildingLocation: { x: gx, y: gy } }: BuildingRow) {
    const kind = EntityMainCityBuilding.getBuildEntityFlag(refId);
    super(ecs, ComMainCityBuilding.getEntityId(id, kind));
    this.kind = kind;
    const fixed = ecs.building?.getFixBuildPos(refId);
    this.isFixed = !!fixed;
    const { x, y } = fixed ?? ecs.mainCityHelp.getBuildingCenterPos(gx, gy, refId);
    const place = { gx, gy, x, y };
    const cell = ecs.tileMapInfo.getMapPosByGridPos(gx, gy);
    // A fixed one has its first cell straight above its middle, wherever that is
    const offsetX = fixed ? 0 : cell.x - x;
    const offsetY = fixed ? -ecs.mainCityHelp.getBuildingXYCount(refId).y * ecs.tileMapInfo.gridHeightHalf : cell.y - y;
    this.com = this.addCom(ComMainCityBuilding, { id: Number(id), refId, level, ...place, offsetX, offsetY });
    Object.assign(this.rest, place);
    this.cut = this.addCom(ComMainCityCut, undefined);
    this.cut.isVisible = this.isVisible();
  }

  /** Follows its row to another cell. */
  moveTo(row: BuildingRow): void {
    const { com, ecs } = this;
    com.updateByCmdBaseBuilding(row);
    this.placeAt(ecs.mainCityHelp.getBuildingCenterPos(com.gx, com.gy, com.refId));
  }

  placeAt({ x, y }: { readonly x: number; readonly y: number }): void {
    this.com.x = x;
    this.com.y = y;
    // The camera may stand still for long
    this.cut.isVisible = this.isVisible();
  }

  override getEntityType(): MainCityEntityType {
    return this.kind === 'soldier' ? MainCityEntityType.soldier : MainCityEntityType.building;
  }

  override isVisible(): boolean {
    return this.ecs.isBuildingInScreen(this.com.x, this.com.y);
  }

  override isCanClick(): boolean {
    const { ModelBaseBuilding } = Game.ModelMgr;
    const { id } = this.com;
    return this.kind === 'decorate' || (!ModelBaseBuilding.isBuildingDamageIng(id) && !ModelBaseBuilding.isAwaitBuidle(id));
  }

  override isClickEntity(stageX: number, stageY: number): boolean {
    const { ecs } = this;
    const isHit = this.isClickPoint(ecs.getMapXByStageX(stageX), ecs.getMapYByStageY(stageY));
    if (isHit) this.endMerge();
    return isHit;
  }

  /** The same for a point of the map, and nothing else comes of it. */
  isClickPoint(mapX: number, mapY: number): boolean {
    if (this.isFixed) return !!this.ecs.building?.fixed.isHit(this.com.refId, mapX, mapY);
    return this.isClickEntity2(mapX, mapY);
  }

  /** A tap on what is being merged ends the animation. */
  endMerge(): void {
    if (!this.isFixed && this.isAwaited) this.ecs.building?.merges.checkComposeBreak(this.id);
  }

  /** Whether a point of the map lies on its ground. */
  isClickEntity2(mapX: number, mapY: number): boolean {
    const { ecs, com } = this;
    const { x, y } = this.isAwaited ? this.resting() : com;
    const count = ecs.mainCityHelp.getBuildingXYCount(com.refId);
    return Math.hypot(mapX - x, mapY - y) < ecs.tileMapInfo.getBuildingRadius(count.x, count.y);
  }

  private get isAwaited(): boolean {
    return this.kind !== 'decorate' && Game.ModelMgr.ModelBaseBuilding.isAwaitBuidle(this.com.id);
  }

  private resting(): { readonly x: number; readonly y: number } {
    const { com, rest } = this;
    if (com.gx !== rest.gx || com.gy !== rest.gy) {
      const { x, y } = this.ecs.mainCityHelp.getBuildingCenterPos(com.gx, com.gy, com.refId);
      Object.assign(rest, { gx: com.gx, gy: com.gy, x, y });
    }
    return rest;
  }
}
