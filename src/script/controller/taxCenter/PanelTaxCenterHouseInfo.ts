import type { ViewAt } from '../../../uikit';
import { AppGamePanel } from '../../base/AppGamePanel';
import { Game } from '../../Game';
import { addTo } from '../../utils/addTo';

/** How many dwellings the player has of each level. */
export class PanelTaxCenterHouseInfo extends AppGamePanel {
  static override readonly __cname: string = 'PanelTaxCenterHouseInfo';

  getComUrl() {
    return 'ui://taxCenter/组件_金矿详情' as const;
  }

  init(): void {
    this.com.tm('文本_工作').fill({ max: Game.ModelMgr.ModelTaxCenter.validHouseBuild });
    const counts = new Map<number, number>();
    for (const { level } of Game.ModelMgr.ModelBaseBuilding.getTlCmdBaseBuildingByKey('minju')) addTo(counts, level);
    const rows = [...counts].sort(([a], [b]) => b - a);
    this.com.tm('list').initVirtualList(this, this.renderItem)(rows);
  }

  private renderItem(_index: number, row: ViewAt<'ui://taxCenter/组件_金矿详情_行'>, [level, number]: [number, number]): void {
    row.tm('民居').fill({ level, number });
  }
}
