import { AppGamePanelUsePool } from '../../../script/base/AppGamePanelUsePool';
import { Game } from '../../../script/Game';
import type { ViewAt } from '../../../uikit';
import { askForGifts, showGift } from './gifts';
import type { Gift } from './gifts';

/** What is in the king's gifts, and who has had them. */
export class PanelCapitalGift extends AppGamePanelUsePool {
  static override readonly __cname: string = 'PanelCapitalGift';

  getPoolUrl() {
    return 'ui://activityCapital/组件_活动_皇城争夺战_国王礼包' as const;
  }

  init(): void {
    this.com.tm('按钮_通用_问号').setClick(this, () => Game.CtrlMgr.CtrlTip.showPanelShowHelpByKey('zengyulibao'));
    void this.request();
  }

  private async request(): Promise<void> {
    const gifts = await askForGifts(this);
    if (gifts && !this.isDestroyed()) this.com.tm('list').initVirtualList(this, this.renderGift)(gifts);
  }

  private renderGift(_index: number, row: ViewAt<'ui://activityCapital/组件_活动_皇城争夺战_国王礼包_项'>, gift: Gift): void {
    const { id, reward } = gift.bag;
    showGift(row, gift);
    Game.CtrlMgr.CtrlCommon.loadListItemReward(row, reward);
    row.tm('按钮_赠送记录').setClick(this, () => Game.CtrlMgr.CtrlActivityCapital!.showPanelCapitalGiftRecord(id));
  }
}
