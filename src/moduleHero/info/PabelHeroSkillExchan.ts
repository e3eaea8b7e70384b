import { EventType } from '../../framework/cache/GameCache';
import { GameCacheMgr } from '../../framework/cache/GameCacheMgr';
import { FW } from '../../framework/FW';
import { AppGamePanelUsePool } from '../../script/base/AppGamePanelUsePool';
import { Game } from '../../script/Game';
import { RefGame } from '../../script/ref/RefGame';
import { describe } from '../../script/controller/tip/goods/PanelItemInfo';
import type { Goods } from '../../script/ref/rows/goods';
import type { ViewAt } from '../../uikit';
import { pagesHeld } from './pages';
import { PanelSkillExchanTab } from './PanelSkillExchanTab';

type Offer = Goods & { readonly id: number; readonly name: string; readonly desc: string };

/** Books that torn pages buy. */
export class PabelHeroSkillExchan extends AppGamePanelUsePool {
  static override readonly __cname: string = 'PabelHeroSkillExchan';

  getPoolUrl() {
    return 'ui://hero/组件_英雄_技能兑换' as const;
  }

  init(): void {
    const offers = Game.RefMgr.RefBookBox.getAll().values.map(([first]) => first!.data);
    this.com.tm('list').initVirtualList(this, this.renderItem)(offers);
    GameCacheMgr.instance.getCache('CmdItem').eventProxy.addListener(EventType.onChange, this, this.showPages);
    this.showPages();
  }

  private showPages(): void {
    this.com.tm('title').text = FW.G_W('拥有技能残页（通过技能分解获得）：{0}', pagesHeld());
  }

  private renderItem(_index: number, row: ViewAt<'ui://hero/组件_英雄_技能兑换_行'>, offer: Offer): void {
    const { id, number, refId } = offer;
    const reader = Game.RefMgr.RefHero.getData(Game.RefMgr.RefSkillBook.getData(id)?.heroRefId ?? 0, false);
    row.tm('组件_通用_物品').updateByRefId(id);
    row.tm('title').text = Game.RefMgr.RefGoods.getRef(id)?.name ?? offer.name;
    row.tm('content').text = reader ? FW.G_W('只有{0}能读', reader.name) : describe(id);
    row.tm('按钮_确定', 'exNum').text = number;
    row.tm('按钮_确定', 'resIcon').url = RefGame.urlOf(Game.RefMgr.RefItemDaoJu.getData(refId)?.icon);
    row.tm('按钮_确定').setClick(this, this.buy, [offer]);
  }

  private buy({ id, number, refId }: Offer): void {
    if (pagesHeld() < number) Game.showTip(FW.G_W('数量不足,无法兑换'));
    else void FW.GamePanelMgr.addGamePanel(PanelSkillExchanTab, [{ id: refId, number }, { id }]);
  }
}
