import { AppGamePanelUsePool } from '../../script/base/AppGamePanelUsePool';
import { bigTypeKey } from '../../script/controller/worldCommon/WorldItem';
import { Game } from '../../script/Game';

/** Tells of the door to the lost meadow, which stands on the map while children have their day. */
export class PanelYiluomijingInfo extends AppGamePanelUsePool {
  static override readonly __cname: string = 'PanelYiluomijingInfo';

  getPoolUrl() {
    return 'ui://activityChildrensDay/组件_遗落秘境_详情' as const;
  }

  /** Takes the type of the one that was tapped. */
  init(worldType = usualDoor()): void {
    if (worldType) this.com.tm('组件_展台', '组件_通用_建筑_世界').updateByRefId(worldType);
  }
}

const usualDoor = (): number | undefined =>
  Game.RefMgr.RefWorldType.getTlRef().find(({ data }) => bigTypeKey(data.id) === 'lost_land')?.data.id;
