import type { Component, ShowRows } from '../../../../uikit';
import { Game } from '../../../Game';
import { PanelTab } from '../PanelTab';

/** An entry of a ranking, with the player whose it is. */
export interface Ranked {
  readonly cmdRankPlayerInfo?: { readonly id: bigint } | null;
}

const PLAYER = 'info';

/** Base of rankings in a window, whose tabs change what the one list shows. A tap on a row opens the card of its player. */
export abstract class PaneRank2<D extends Ranked = Ranked> extends PanelTab {
  static override readonly __cname: string = 'PaneRank2';

  override _isTabCreateClass = false;

  override getPoolUrl() {
    return 'ui://async/组件_排行榜2' as const;
  }

  protected showRows!: ShowRows<D>;

  override init(): void {
    this.showRows = this.com
      .tm('list')
      .initVirtualList(this, this.renderItem, this.onClickItem)
      .keyedBy(({ cmdRankPlayerInfo }) => cmdRankPlayerInfo?.id);
    this.initView(this.com.tm('组件_通用_弹窗'));
  }

  /** Subclasses draw the rest. */
  protected renderItem(_index: number, row: Component, data: D): void {
    row.setUserData(PLAYER, data.cmdRankPlayerInfo);
  }

  private onClickItem(row: Component): void {
    const player = row.getUserData<Ranked['cmdRankPlayerInfo']>(PLAYER);
    if (player && player.id !== Game.ModelMgr.ModelPlayer.getCmdPlayer()?.id)
      void Game.CtrlMgr.CtrlPlayerInfo.showPanel(player.id);
  }
}
