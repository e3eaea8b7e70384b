import { Game } from '../../../script/Game';
import type { WorldItem } from '../../../script/controller/worldCommon/WorldItem';
import { ComWorldBuilding } from '../com/ComWorldBuilding';
import { ComWorldCut } from '../com/ComWorldCut';
import { EntityWorldBase } from '../EntityWorldBase';
import type { World } from '../World';

/** Something that stands on the map. */
export class EntityWorldBuilding extends EntityWorldBase {
  static override readonly __cname: string = 'EntityWorldBuilding';

  /** Whether it would be seen on a cell. */
  static isEntityVisible(world: World, gx: number, gy: number, worldType: number): boolean {
    const { x, y } = world.getBuildingCenterPos(gx, gy, worldType);
    return world.isBuildingInScreen(x, y);
  }

  readonly com: ComWorldBuilding;
  readonly cut: ComWorldCut;

  constructor(ecs: World, item: WorldItem) {
    const { gridId, minX: gx, minY: gy, worldType: refId } = item.getCmdWorldPoint();
    super(ecs, ComWorldBuilding.getEntityId(gridId));
    const size = Game.ModelMgr.ModelWorldItem.getWorldItemSkinRange(item) ?? 1;
    const { x, y } = ecs.tileMap.getGridRectCenterMapPos(gx, gy, size, size);
    this.com = this.addCom(ComWorldBuilding, { id: gridId, refId, gx, gy, x, y });
    this.cut = this.addCom(ComWorldCut, undefined);
  }

  override isVisible(): boolean {
    return this.ecs.isBuildingInScreen(this.com.x, this.com.y);
  }
}
