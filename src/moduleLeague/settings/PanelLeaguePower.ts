import { AppGamePanelUsePool } from '../../script/base/AppGamePanelUsePool';
import { Game } from '../../script/Game';
import type { LeagueRight } from '../../script/ref/rows/league';
import type { ViewAt } from '../../uikit';

const RANKS = [1, 2, 3, 4, 5] as const;

/** What members of each rank may do. */
export class PanelLeaguePower extends AppGamePanelUsePool {
  static override readonly __cname: string = 'PanelLeaguePower';

  getPoolUrl() {
    return 'ui://league/组件_联盟_权限' as const;
  }

  init(): void {
    const rights = Game.RefMgr.RefLeagueRight.getTlRef().map(({ data }) => data);
    this.com.tm('列表').initVirtualList(this, this.renderItem)(rights);
  }

  private renderItem(index: number, row: ViewAt<'ui://league/组件_联盟_权限_行'>, { name, needLevel }: LeagueRight): void {
    row.tm('文本_名字').text = name;
    row.tmc('单双').selectedPage = index % 2 ? '双' : '单';
    for (const rank of RANKS) row.tmc(`R${rank}`).isOn = needLevel.includes(rank);
  }
}
