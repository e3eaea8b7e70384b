import { AppGamePanelUsePool } from '../../script/base/AppGamePanelUsePool';
import type { WorldItem } from '../../script/controller/worldCommon/WorldItem';
import { Game } from '../../script/Game';
import { renderDefender } from './defender';

/** All who defend a fort. */
export class PanelCrossServiceWorldInfoFightList extends AppGamePanelUsePool {
  static override readonly __cname: string = 'PanelCrossServiceWorldInfoFightList';

  getPoolUrl() {
    return 'ui://activityCrossService/组件_跨服战_前线战场_战斗_详情' as const;
  }

  init(fort: WorldItem): void {
    void this.load(fort);
  }

  private async load(fort: WorldItem): Promise<void> {
    const { minX: x, minY: y } = fort.getCmdWorldPoint();
    const told = await Game.AppNetwork.send('CmdWorldDefendInfoReqMsg', { x, y }, this);
    if (told && !this.isDestroyed()) this.com.tm('list').initVirtualList(this, renderDefender)(told.tlCmdWorldDefendInfo);
  }
}
