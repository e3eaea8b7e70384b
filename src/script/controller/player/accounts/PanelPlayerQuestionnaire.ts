import { FW } from '../../../../framework/FW';
import type { ViewAt } from '../../../../uikit';
import { AppGamePanelUsePool } from '../../../base/AppGamePanelUsePool';
import { Game } from '../../../Game';
import type { Goods } from '../../../ref/rows/goods';

/** Asks the player what he thinks of the game, on a page of the operator's. */
export class PanelPlayerQuestionnaire extends AppGamePanelUsePool {
  static override readonly __cname: string = 'PanelPlayerQuestionnaire';

  getPoolUrl() {
    return 'ui://activityQuestionnaire/组件_活动_问卷调查' as const;
  }

  init(): void {
    const { com } = this;
    com.tm('list').initVirtualList(this, this.renderGoods)(Game.RefMgr.RefGameConfig.setting('questionnaireReward') ?? []);
    com.tm('按钮_关闭').setClick(this, this.closePanel);
    com.tm('按钮_前往').setClick(this, () => {
      Game.AppSdk.openUrl(FW.SdkConfig.getQuestionnaireUrl());
      return this.closePanel();
    });
  }

  private renderGoods(_index: number, cell: ViewAt<'ui://common/组件_通用_物品'>, { number, refId }: Goods): void {
    cell.updateByRefId(refId, number);
  }
}
