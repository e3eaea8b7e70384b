import type { ViewAt } from '../../../../uikit';
import { FW } from '../../../../framework/FW';
import { Game } from '../../../Game';
import { RefGame } from '../../../ref/RefGame';
import type { GetWay } from '../../../ref/rows/screens';
import { veiled } from '../../loading/veiled';
import type { OpenWay } from './getWays';
import { WaysPanel } from './WaysPanel';

/** A property of which the player needs more. */
export interface Shortage {
  readonly id: number;
  readonly needCount?: number;
}

/** Tells where to get some of a property, and leads to places on the map that have it. */
export class PanelPropertyGetWay extends WaysPanel {
  static override readonly __cname: string = 'PanelPropertyGetWay';

  private shortage!: Shortage;

  getPoolUrl() {
    return 'ui://common/组件_获得途径_属性材料' as const;
  }

  init(shortage: Shortage): void {
    this.shortage = shortage;
    void this.showWays('property', shortage.id);
  }

  protected override renderListItem(_index: number, item: ViewAt<'ui://common/组件_获得途径_属性材料_行'>, way: OpenWay): void {
    const { btnText = '', btnType, clickType, icon, iconScale, name = '' } = way;
    const { id: refId, needCount } = this.shortage;
    item.tm('title').text = name;
    if (!btnType) return this.warn('btnType配置空的', way);
    item.tmc('状态').selectedPage = clickType === 'buy' || clickType === 'world' ? clickType : 'go';
    if (clickType === 'world') this.showPlace(item.tm('组件_通用_建筑_世界'));
    item.tm('btn').text = btnText;
    item.tm('btn').setClick(this, this.go, [{ ...way, param: way.param && { ...way.param, refId, needCount } }]);
    item.tm('icon').url = RefGame.urlOf(icon);
    item.tm('icon').setScale(iconScale ?? 1);
  }

  private showPlace(cell: ViewAt<'ui://common/组件_通用_建筑_世界'>): void {
    const { RefPlayerProperty, RefWorldTypeKey } = Game.RefMgr;
    const place = RefWorldTypeKey.getData(RefPlayerProperty.getData(this.shortage.id)?.key ?? '', false);
    if (place) cell.updateByRefId(place.id);
  }

  protected override async go(way: GetWay): Promise<void> {
    if (way.clickType === 'world') await this.onToWorldGet();
    else await super.go(way);
  }

  private async onToWorldGet(): Promise<void> {
    const { id } = this.shortage;
    await veiled('ui_onClickWorld', async () => {
      await Game.CtrlMgr.CtrlUI.goToWorld();
      if (!Game.onWorld) return;
      // The clouds part by themselves
      await FW.GamePanelMgr.removeAllGamePanelEx(['PanelMainWorldChange']);
      await Game.CtrlMgr.CtrlExplorer.showPanelExplorer(id);
    });
  }
}
