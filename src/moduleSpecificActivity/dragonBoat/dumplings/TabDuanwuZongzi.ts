/*
 * Links the places where dumplings are made: the search on the map, the stamina packs and the
 * kitchen panel. It holds no state of its own; the mark on the page is read from the red dot model
 * at each refresh.
 */
import { FW } from '../../../framework/FW';
import type { HubButton } from '../../../script/controller/ActivityCommon/hubButtons';
import { TabActivityBase } from '../../../script/controller/ActivityCommon/TabActivityBase';
import { searchOnMap } from '../../../script/controller/explorer/searchOnMap';
import { RedDotType } from '../../../script/controller/redDot/RedDotType';
import { Game } from '../../../script/Game';
import { PanelFabricationZongzi } from './PanelFabricationZongzi';

/** The festival's kitchen: players find rice and leaves on the map, and steam dumplings for the exchange. */
export class TabDuanwuZongzi extends TabActivityBase {
  static override readonly __cname: string = 'TabDuanwuZongzi';

  override _explainKey = 'activity_dragonboat_zongzi';

  getPoolUrl() {
    return 'ui://activityDuanwu/组件_端午节_粽情一夏' as const;
  }

  override init(button: HubButton): void {
    super.init(button);
    const { com } = this;
    // Page switch for builds or players where the SDK says that the pay button is not to be shown.
    com.tmc('屏蔽充值').isOn = !Game.AppSdk.isShowPayBtn();
    com.tm('按钮_搜集材料').setClick(null, () => searchOnMap());
    com.tm('按钮_超值体力').setClick(this, this.toStamina);
    com.tm('按钮_制作粽子').setClick(this, this.cook);
    // A change of this red dot redraws the mark while the tab exists, without waiting for the next
    // refresh.
    Game.CtrlMgr.CtrlRedDot.eventProxy.addListener(RedDotType.RDDuanwuExchage, this, this.updateView);
  }

  override updateView(): void {
    // Any number above 0 lights the mark; the number itself is not shown.
    const waits = Game.ModelMgr.ModelRedDot.getRD(RedDotType.RDDuanwuExchage).getNumber() > 0;
    this.com.tmc('红点').isOn = waits;
  }

  private async toStamina(): Promise<void> {
    await (await Game.CtrlMgr.getCtrlActivityDuanwu())?.showActivityPanel('TabDuanwuStaminaGift', this.activityId);
  }

  private cook(): void {
    void FW.GamePanelMgr.addGamePanel(PanelFabricationZongzi, this.activityId);
  }
}
