import { AppGamePanelUsePool } from '../../script/base/AppGamePanelUsePool';
import { Game } from '../../script/Game';
import { RefGame } from '../../script/ref/RefGame';
import type { ShowRows, ViewAt } from '../../uikit';

/** Where a league gets the colour of its land. */
export class PanelLeagueColor extends AppGamePanelUsePool {
  static override readonly __cname: string = 'PanelLeagueColor';

  private readonly colors = Game.RefMgr.RefLeagueColor.getTlRef().map(({ data }) => data.icon);
  private chosen = '';
  private showColors!: ShowRows<string>;

  getPoolUrl() {
    return 'ui://league/组件_联盟_颜色选择' as const;
  }

  init({ selectColor }: { readonly selectColor: string }): void {
    const { com } = this;
    this.showColors = com.tm('list').initVirtualList(this, this.renderColor, (_, _index, color) => this.choose(color));
    com.tm('按钮_确定').setClick(this, () => {
      Game.ModelMgr.ModelLeague.selectLeagueColor = this.chosen;
      return this.closePanel();
    });
    this.choose(selectColor);
  }

  private choose(color: string): void {
    this.chosen = color;
    this.showColors(this.colors);
  }

  private renderColor(_index: number, cell: ViewAt<'ui://league/组件_联盟_颜色'>, color: string): void {
    cell.tm('icon').url = RefGame.urlOf(color);
    cell.tmc('是否选中').selectedPage = color === this.chosen ? 'yes' : 'no';
  }
}
