import { showSkinOnSale, USUAL_SKIN } from '../../script/controller/ActivityCommon/skins';
import { TabActivityTypeExchange } from '../../script/controller/ActivityCommon/TabActivityTypeExchange';
import { Game } from '../../script/Game';
import type { ActivitySetting } from '../../script/model/activity/RefActivityData';

const SETTINGS = 'springFestivalConfig';

/** Takes tokens from fireworks and from the beast. */
export class TabSpringFestivalLimit extends TabActivityTypeExchange {
  static override readonly __cname: string = 'TabSpringFestivalLimit';

  protected readonly table = 'springFestivalExchangeLimit';

  getPoolUrl() {
    return 'ui://activitySpringFestival/组件_春节_限时兑换' as const;
  }

  /** That of the whole activity. */
  protected override get endTime(): number | undefined {
    return this.getActivityCmd()?.cmdActivityTime.endTime;
  }

  override async updateView(): Promise<void> {
    await Promise.all([super.updateView(), this.showSkin()]);
  }

  private async showSkin(): Promise<void> {
    const tables = await Game.ModelMgr.ModelActivity.getActivityTables(this.activityId, [SETTINGS]);
    if (!tables || this.isDestroyed()) return;
    const skin = tables.getData<ActivitySetting<number>>(SETTINGS, 'key')?.get('skinId')?.value;
    showSkinOnSale(this.com, skin || USUAL_SKIN);
  }

  protected ask() {
    return Game.AppNetwork.sendQuiet('CmdActivitySpringFestivalExchangeInfoReqMsg', { activityId: this.activityId }, this);
  }

  protected order(refId: number, num: number) {
    return Game.AppNetwork.send('CmdActivitySpringFestivalExchangeReqMsg', { refId, num, activityId: this.activityId });
  }

  protected override async doToShop(): Promise<void> {
    const festival = await Game.CtrlMgr.getCtrlActivitySpringFestival();
    await festival?.showActivityPanel('TabSpringFestivalFireworks', this.activityId);
  }
}
