import { FW } from '../framework/FW';
import { TabActivityBase } from '../script/controller/ActivityCommon/TabActivityBase';
import type { HubButton } from '../script/controller/ActivityCommon/hubButtons';
import { searchOnMap } from '../script/controller/explorer/searchOnMap';
import { RedDotType } from '../script/controller/redDot/RedDotType';
import { Game } from '../script/Game';
import { ExporerMonsterId } from '../script/model/ModelWorldExporer';

const BADGES = [
  RedDotType.RDActivityHalloweenLamp,
  RedDotType.RDActivityHalloweenLampLeague,
  RedDotType.RDActivityHalloweenLampPlayer,
];

/** Pies call ghosts, ghosts leave lanterns, and lanterns light up the fort of the player's league. */
export class TabHalloweenLantern extends TabActivityBase {
  static override readonly __cname: string = 'TabHalloweenLantern';

  override _explainKey = 'fengkuangnanguadeng';

  getPoolUrl() {
    return 'ui://activityHalloween/组件_万圣活动_疯狂南瓜灯' as const;
  }

  override init(button: HubButton): void {
    super.init(button);
    const { com } = this;
    com.tm('按钮_南瓜派礼包').visible = Game.AppSdk.isShowPayBtn();
    com.tm('按钮_南瓜派礼包').setClick(this, this.showPies);
    for (const name of ['按钮_点亮南瓜灯', '按钮_点亮南瓜灯2'] as const) com.tm(name).setClick(this, this.showFort);
    for (const name of ['按钮_驱散幽灵', '按钮_驱散幽灵2'] as const)
      com.tm(name).setClick(null, () => searchOnMap(ExporerMonsterId.HALLOWEEN_GHOST));
    for (const badge of BADGES) Game.CtrlMgr.CtrlRedDot.eventProxy.addListener(badge, this, this.showBadge);
    this.showBadge();
  }

  updateView(): void {
    const pie = Game.RefMgr.RefItemDaoJuKey.getData('item_nanguapai')!.id;
    this.com.tm('组件_通用_物品').updateByRefId(pie);
    this.com.tm('文本_数量').text = Game.ModelMgr.ModelItem.getCountByRefId(pie);
  }

  private showBadge(): void {
    this.com.tmc('红点').isOn = Game.ModelMgr.ModelRedDot.getRD(RedDotType.RDActivityHalloweenLampAll).getNumber() > 0;
  }

  private async showPies(): Promise<void> {
    await (await Game.CtrlMgr.getCtrlActivityHalloween())?.showPanelHalloweenPumpkinGift();
  }

  private async showFort(): Promise<void> {
    if (!Game.ModelMgr.ModelLeague.checkIsEnterLeague()) return;
    const answer = await Game.AppNetwork.send('CmdLeagueZoneInfoReqMsg', {}, this);
    if (answer?.tlCmdLeagueZone.length) await (await Game.CtrlMgr.getCtrlActivityHalloween())?.showPanelHalloweenLantern();
    else if (answer) Game.showTip(FW.G_W('没有联盟领地'));
  }
}
