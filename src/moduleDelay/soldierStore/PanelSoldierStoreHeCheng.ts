/*
 * Previews a merge plan in two lists, the soldiers it takes and those it gives, and asks the
 * server to carry it out. The plan is only for show and for the presentation afterwards: the
 * request names just the type. After the answer, soldiers above the former highest level are
 * presented and the panel closes.
 */
import type { MergePlan, Unit } from '../../script/model/city/mergePlan';
import { Game } from '../../script/Game';
import { PanelFullBase } from '../../script/controller/common/PanelFullBase';
import { sortBy } from '../../script/utils/sortBy';
import { FW } from '../../framework/FW';
import { showUnit } from './showUnit';
import type { Row } from './showUnit';

type Plan = MergePlan & { readonly soldType: number };

/** Shows what merging all idle soldiers of a type takes and gives, and does it. */
export class PanelSoldierStoreHeCheng extends PanelFullBase {
  static override readonly __cname: string = 'PanelSoldierStoreHeCheng';

  getPoolUrl() {
    return 'ui://soldierStore/组件_士兵仓库_合成' as const;
  }

  init(plan: Plan): void {
    const { com } = this;
    this.loadTitle(plan.soldType);
    com.tm('list1').initVirtualList(this, this.renderUnit)(plan.tlData1);
    com.tm('list2').initVirtualList(this, this.renderUnit)(plan.tlData2);
    com.tm('按钮_合成').setClick(this, this.onClickHecheng, [plan]);
  }

  private renderUnit(_index: number, row: Row, unit: Unit): void {
    showUnit(row, unit);
  }

  private async onClickHecheng({ soldType, tlData2 }: Plan): Promise<void> {
    // Read before the request, since the merge itself can raise it.
    const highest = Game.ModelMgr.ModelBaseMass.getSoldierMaxLevelByType(soldType);
    if (!(await Game.AppNetwork.send('CmdBaseSoldierTypeComposeReqMsg', { soldType }))) return;
    Game.CtrlMgr.CtrlMusic.playSound('bujianhecheng');
    Game.showTip(FW.G_W('合成成功'));
    // Each opens as soon as the screen is free
    const reached = sortBy(
      tlData2.filter(({ level }) => level > highest),
      ({ level }) => [level],
    );
    // The Set keeps the order of first appearance, so units sorted by level stay in ascending
    // order, and each refId is presented once. That also makes the comparison with the last one
    // true a single time.
    const soldiers = [...new Set(reached.map((unit) => unit.refId))];
    for (const refId of soldiers) Game.CtrlMgr.CtrlUI.showPanelGetNewSoldier(refId, undefined, refId === soldiers.at(-1));
    await this.closePanel();
  }
}
