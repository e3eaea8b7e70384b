import { PanelFullBase } from '../../script/controller/common/PanelFullBase';
import { Game } from '../../script/Game';
import { RefGame } from '../../script/ref/RefGame';
import type { StoreBuilding } from '../../script/ref/rows/town';
import { sortBy } from '../../script/utils/sortBy';
import type { ShowRows, ViewAt } from '../../uikit';
import { allRelics, collectionOf, EMPTY, isCollected, progressOf } from './collection';

/** All relics of all eras. */
export class PanelBaozangBook extends PanelFullBase {
  static override readonly __cname: string = 'PanelBaozangBook';

  private collection = EMPTY;

  getPoolUrl() {
    return 'ui://baozang/组件_宝藏_图鉴' as const;
  }

  init(): void {
    const { com } = this;
    com.tm('文本_进度').text = '';
    com.tm('按钮_增益').setClick(this, this.openBonuses);
    const show = com.tm('list').initVirtualList(this, this.renderRelic, this.onClickRelic);
    show();
    void this.ask(show);
  }

  private async ask(show: ShowRows<StoreBuilding>): Promise<void> {
    const answer = await Game.AppNetwork.send('CmdStoreInfoReqMsg', {}, this);
    if (!answer) return;
    this.collection = collectionOf(answer.cmdStore);
    show(sortBy(allRelics(), (relic) => [isCollected(this.collection, relic) ? 0 : 1]));
    this.com.tm('文本_进度').text = progressOf(this.collection);
  }

  private renderRelic(_index: number, item: ViewAt<'ui://baozang/组件_宝藏_图鉴行'>, relic: StoreBuilding): void {
    const isOwned = isCollected(this.collection, relic);
    item.tmc('是否获取').isOn = isOwned;
    item.tm('icon').url = RefGame.urlOf(isOwned ? relic.iconSmall : relic.icon2);
    item.tm('文本_名字').text = Game.RefMgr.RefBaseBuildingType.getData(relic.id)?.name ?? '';
  }

  private onClickRelic(_item: object, _index: number, relic: StoreBuilding): void {
    void Game.CtrlMgr.getCtrlBaozang().then((relics) => relics?.showPanelBaozangInfo(relic));
  }

  private async openBonuses(): Promise<void> {
    await (await Game.CtrlMgr.getCtrlBaozang())?.showPanelBaozangBuffAll(this.collection);
  }
}
