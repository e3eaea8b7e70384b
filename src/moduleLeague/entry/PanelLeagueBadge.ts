import { AppGamePanelUsePool } from '../../script/base/AppGamePanelUsePool';
import { Game } from '../../script/Game';
import { RefGame } from '../../script/ref/RefGame';
import type { ShowRows, ViewAt } from '../../uikit';

/** Where a league gets its badge. */
export class PanelLeagueBadge extends AppGamePanelUsePool {
  static override readonly __cname: string = 'PanelLeagueBadge';

  private readonly badges = Game.RefMgr.RefLeagueBadge.getTlRef().map(({ data }) => data.icon);
  private chosen = '';
  private showBadges!: ShowRows<string>;

  getPoolUrl() {
    return 'ui://league/组件_联盟_徽章选择' as const;
  }

  init(): void {
    const { badges, com } = this;
    const { ModelLeague } = Game.ModelMgr;
    this.showBadges = com.tm('列表_徽章').initVirtualList(this, this.renderBadge, (_, _index, badge) => this.choose(badge));
    com.tm('按钮_随机选择').setClick(this, () => this.choose(badges[Math.floor(Math.random() * badges.length)]!));
    com.tm('按钮_确定').setClick(this, () => {
      ModelLeague.selectLeagueBadge = this.chosen;
      return this.closePanel();
    });
    this.choose(ModelLeague.selectLeagueBadge);
  }

  private choose(badge: string): void {
    this.chosen = badge;
    this.showBadges(this.badges);
  }

  private renderBadge(_index: number, cell: ViewAt<'ui://league/组件_联盟_徽章'>, badge: string): void {
    cell.tm('装载器_徽章').url = RefGame.urlOf(badge);
    cell.tmc('选中状态').selectedPage = badge === this.chosen ? '已选中' : '未选中';
  }
}
