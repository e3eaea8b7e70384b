/*
 * Shows the beast and the player's stamina, and leads to the two ways of fighting: the league's
 * battle panel, or a search on the map. The buttons are bound once in `init`, and `updateView`
 * only renews the stamina.
 */
import { FW } from '../../framework/FW';
import { TabActivityBase } from '../../script/controller/ActivityCommon/TabActivityBase';
import type { HubButton } from '../../script/controller/ActivityCommon/hubButtons';
import { Game } from '../../script/Game';
import { ExporerMonsterId } from '../../script/model/ModelWorldExporer';
import type { ViewAt } from '../../uikit';
import { searchOnMap } from '../../script/controller/explorer/searchOnMap';

const BEAST = ExporerMonsterId.RUISHOULINMEN;

/** Lucky beasts come to the map for a time. Leagues fight them together. */
export class TabActivityBeast extends TabActivityBase {
  static override readonly __cname: string = 'TabActivityBeast';
  override _explainKey = 'ruishoulinmen';

  getPoolUrl() {
    return 'ui://activityJushou/组件_活动_瑞兽临门' as const;
  }

  private get page(): ViewAt<'ui://activityJushou/组件_活动_瑞兽临门'> {
    return this.com;
  }

  override init(button: HubButton): void {
    super.init(button);
    const { page } = this;
    page.tm('组件_通用_建筑_世界').updateByRefId(BEAST);
    page.tm('按钮_参与集结').setClick(this, async () => (await Game.CtrlMgr.getCtrlLeague())?.showPanelLeagueBattleEnter());
    page.tm('按钮_驱逐年兽').setClick(this, this.fight);
  }

  updateView(): void {
    // Shows x0 as long as there is no player data.
    this.page.tm('文本_数量').text = `x${Game.ModelMgr.ModelPlayer.getCmdPlayer()?.stamina ?? 0}`;
  }

  private fight(): void {
    // Asked at each tap, because the activity may end while the page is open. Then a tip appears
    // and the map isn't searched.
    if (this.checkIsOpen()) void searchOnMap(BEAST);
    else Game.showTip(FW.G_W('活动已结束'));
  }
}
