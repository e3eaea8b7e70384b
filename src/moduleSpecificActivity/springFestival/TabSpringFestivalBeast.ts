import type { HubButton } from '../../script/controller/ActivityCommon/hubButtons';
import { searchOnMap } from '../../script/controller/explorer/searchOnMap';
import { Game } from '../../script/Game';
import { ExporerMonsterId } from '../../script/model/ModelWorldExporer';
import { RefGame } from '../../script/ref/RefGame';
import { TabSpringPart } from './TabSpringPart';

/** The beast that comes with the new year: crackers drive it away. */
export class TabSpringFestivalBeast extends TabSpringPart {
  static override readonly __cname: string = 'TabSpringFestivalBeast';

  override _explainKey = 'quzhunianshou';

  getPoolUrl() {
    return 'ui://activitySpringFestival/组件_春节_驱逐年兽' as const;
  }

  override init(button: HubButton): void {
    super.init(button);
    const { com } = this;
    const [price] = Game.RefMgr.RefMythBenevolentConfig.setting('attackConsume') ?? [];
    const item = price && Game.RefMgr.RefItemDaoJu.getData(price.refId);
    if (item) com.tm('组件_通用_资源', 'icon').url = RefGame.urlOf(item.icon);
    com.tm('按钮_购买爆竹').visible = Game.AppSdk.isShowPayBtn();
    com.tm('按钮_购买爆竹').setClick(this, this.buyCrackers);
    com.tm('按钮_驱逐年兽').setClick(this, this.driveOut);
  }

  updateView(): void {
    const { id = 0 } = Game.RefMgr.RefItemDaoJuKey.getData('item_xinnianbaozhu') ?? {};
    this.com.tm('文本_数量').text = `x${Game.ModelMgr.ModelItem.getItemCountById(id)}`;
  }

  private async buyCrackers(): Promise<void> {
    if (!this.isStillOpen()) return;
    const festival = await Game.CtrlMgr.getCtrlActivitySpringFestival();
    await festival?.showActivityPanel('TabSpringFestivalFirecracker', this.activityId);
  }

  private driveOut(): void {
    if (this.isStillOpen()) void searchOnMap(ExporerMonsterId.XINNIANRUISHOU);
  }
}
