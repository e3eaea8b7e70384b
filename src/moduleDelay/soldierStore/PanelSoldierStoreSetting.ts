/*
 * Shows one switch for each soldier type and flips it on a click. The state isn't kept here but
 * read from the store building, so the view is drawn again only after the server has answered.
 */
import { AppGamePanelUsePool } from '../../script/base/AppGamePanelUsePool';
import { Game } from '../../script/Game';
import { notBuilt } from './notBuilt';

const TYPES = [1, 2, 3] as const;

/** Which new soldiers go into the store at once. */
export class PanelSoldierStoreSetting extends AppGamePanelUsePool {
  static override readonly __cname: string = 'PanelSoldierStoreSetting';

  getPoolUrl() {
    return 'ui://soldierStore/组件_士兵仓库_设置' as const;
  }

  init(): void {
    for (const type of TYPES) this.com.tm(`组件_选择${type}`).setClick(this, this.onClickBtn, [type]);
    this.updateView();
  }

  private updateView(): void {
    for (const type of TYPES) this.com.tm(`组件_选择${type}`).tmc('状态').selectedPage = this.isAuto(type) ? '开' : '关';
  }

  private isAuto(type: number): boolean {
    const { ModelBaseBuilding } = Game.ModelMgr;
    const store = ModelBaseBuilding.getCmdBaseBuildingSoldierStore();
    // Soldier types count from 1 and this index from 0: type 2 asks for index 1. Without a store
    // building each switch is off.
    return !!store && ModelBaseBuilding.isCmdBuildSoldierStoreAuto(store, type - 1);
  }

  private async onClickBtn(soldierType: number): Promise<void> {
    if (!Game.ModelMgr.ModelBaseBuilding.getCmdBaseBuildingSoldierStore()) {
      Game.showTip(notBuilt(soldierType));
      return;
    }
    // Sends the opposite of the present state, not a mere wish to toggle.
    const request = { soldierType, autoJoinIn: !this.isAuto(soldierType) };
    if (await Game.AppNetwork.send('CmdBaseSoldierStoreAutoJoinReqMsg', request, this)) this.updateView();
  }
}
