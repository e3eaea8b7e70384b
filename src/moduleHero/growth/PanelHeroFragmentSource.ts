/*
 * Lists the ways to get fragments of a hero and closes once one of them has been followed. `init`
 * keeps the hero's id and starts the loading without waiting for it, so the rows appear later,
 * when the ways arrive. The rows read the id again for their icon.
 */
import { AppGamePanelUsePool } from '../../script/base/AppGamePanelUsePool';
import type { OpenWay } from '../../script/controller/common/ways/getWays';
import { Game } from '../../script/Game';
import { FRAGMENT } from '../../script/ref/showGoods';
import type { ViewAt } from '../../uikit';

/** Names the ways to a hero: his own, or those of the event that offers him now, or those of all others. */
function waysTo(heroId: number): string {
  // The hero's own `getType` wins over a running event. An empty type counts as none, and then an
  // offered hero gives `heroGetType_limit` and another one `heroGetType_normal`.
  const { ModelHeroLimitTimeRecruit } = Game.ModelMgr;
  const isOffered = ModelHeroLimitTimeRecruit.checkIsOpen() && ModelHeroLimitTimeRecruit.getHeroRefId() === heroId;
  return `heroGetType_${Game.RefMgr.RefHero.getData(heroId)?.getType || (isOffered ? 'limit' : 'normal')}`;
}

/** Tells where fragments of a hero come from. */
export class PanelHeroFragmentSource extends AppGamePanelUsePool {
  static override readonly __cname: string = 'PanelHeroFragmentSource';

  private heroId = 0;

  getPoolUrl() {
    return 'ui://heroStar/组件_英雄_碎片来源' as const;
  }

  init({ heroId }: { readonly heroId: number }): void {
    this.heroId = heroId;
    this.com.tm('按钮_确定').setClick(this, this.closePanel);
    void this.showWays();
  }

  private async showWays(): Promise<void> {
    const ways = await Game.CtrlMgr.CtrlCommon.getTlGetWayItems(waysTo(this.heroId), this.heroId + FRAGMENT);
    // The panel can be closed while the ways are loading, and then its list must not be touched.
    if (!this.isDestroyed()) this.com.tm('list').initVirtualList(this, this.renderWay)(ways);
  }

  private renderWay(_index: number, item: ViewAt<'ui://heroStar/组件_英雄_碎片来源_行'>, way: OpenWay): void {
    item.tm('title').text = way.name ?? '';
    item.tm('组件_通用_物品').updateByRefId(this.heroId + FRAGMENT);
    item.tm('组件_通用_物品').notShowTips = true;
    item.setClick(this, this.go, [way]);
  }

  private go(way: OpenWay): void {
    // If the way can't be followed, the list stays open for another choice.
    if (Game.CtrlMgr.CtrlCommon.doClickGetWay(way)) void this.closePanel();
  }
}
