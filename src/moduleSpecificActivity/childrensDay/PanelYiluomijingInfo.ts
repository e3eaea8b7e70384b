import { AppGamePanelUsePool } from '../../script/base/AppGamePanelUsePool';
import { Game } from '../../script/Game';

/** Tells of the door to the lost meadow, which stands on the map while children have their day. */
export class PanelYiluomijingInfo extends AppGamePanelUsePool {
  static override readonly __cname: string = 'PanelYiluomijingInfo';

  getPoolUrl() {
    return 'ui://activityChildrensDay/组件_遗落秘境_详情' as const;
  }

  init(): void {
    const land = Game.RefMgr.RefWorldTypeKey.getData('lost_land');
    if (land) this.com.tm('组件_展台', '组件_通用_建筑_世界').updateByRefId(land.id);
  }
}
