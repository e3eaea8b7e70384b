import type { Component, ViewAt } from '../../../../uikit';
import { AppGameTabUsePool } from '../../../base/AppGameTabUsePool';
import { Game } from '../../../Game';

/** Base of pages with a ranking. A tap on a row opens the card of the player who is its "cmdBasePlayer". */
export abstract class TabRankList<D = unknown> extends AppGameTabUsePool {
  static override readonly __cname: string = 'TabRankList';

  getPoolUrl(): string {
    return 'ui://async/组件_排行榜_分页';
  }

  init(_param?: unknown): void {
    (this.com as ViewAt<'ui://async/组件_排行榜_分页'>).tm('list').initVirtualList(this, this.renderItem, this.onClickItem);
  }

  protected renderItem(_index: number, _row: Component, _data: D): void {}

  protected onClickItem(row: Component): void {
    const player = row.getUserData<{ readonly id: bigint }>('cmdBasePlayer');
    if (player) void Game.CtrlMgr.CtrlPlayerInfo.showPanel(player.id);
  }
}
