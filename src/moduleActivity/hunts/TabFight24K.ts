import { TimeUtil } from '../../framework/utils/TimeUtil';
import { TabActivityBase } from '../../script/controller/ActivityCommon/TabActivityBase';
import type { HubButton } from '../../script/controller/ActivityCommon/hubButtons';
import { nextRefresh } from '../../script/controller/explorer/refresh';
import { RedDotType } from '../../script/controller/redDot/RedDotType';
import { Game } from '../../script/Game';
import { ExporerMonsterId } from '../../script/model/ModelWorldExporer';
import { countdown } from '../../script/utils/countdown';
import type { ViewAt } from '../../uikit';
import { searchOnMap } from '../../script/controller/explorer/searchOnMap';

type Page = ViewAt<'ui://activityJushou/组件_活动_洪荒巨兽'>;

/** When behemoths come, and the ways into a rally against them. */
export class TabFight24K extends TabActivityBase {
  static override readonly __cname: string = 'TabFight24K';
  override _explainKey = 'honghuangjushou';

  getPoolUrl(): string {
    return 'ui://activityJushou/组件_活动_洪荒巨兽';
  }

  override init(button: HubButton): void {
    super.init(button);
    const page: Page = this.com;
    page.tm('按钮_发起集结').setClick(this, searchOnMap, [ExporerMonsterId.HONGHUANGJUSHOU]);
    page.tm('按钮_参与集结').setClick(this, async () => (await Game.CtrlMgr.getCtrlLeague())?.showPanelLeagueBattleEnter());
    Game.CtrlMgr.CtrlRedDot.eventProxy.addListener(RedDotType.RDFight24, this, this.showBadge);
    this.showBadge();
    countdown(this, {
      until: nextRefresh,
      tick: (seconds) => (page.tm('文本_倒计时').text = TimeUtil.timeSec2HMSStr(seconds)),
    });
  }

  private showBadge(): void {
    const page: Page = this.com;
    page.tmc('红点').isOn = Game.ModelMgr.ModelRedDot.getRD(RedDotType.RDFight24).getIsActive();
  }

  updateView(): unknown {
    return undefined;
  }
}
