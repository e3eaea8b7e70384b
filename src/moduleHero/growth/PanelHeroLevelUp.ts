/*
 * Asks before a hero reads a batch of experience books, then sends them in one request. `init` has
 * `planBooks` work out the books and the level they lead to, and `confirm` sends that same plan,
 * so what is sent is what the player has seen.
 */
import { FW } from '../../framework/FW';
import { AppGamePanelUsePool } from '../../script/base/AppGamePanelUsePool';
import { Game } from '../../script/Game';
import type { Goods } from '../../script/ref/rows/goods';
import type { ViewAt } from '../../uikit';
import { planBooks } from './books';
import type { BookPlan } from './books';

/** Asks whether a hero shall read all books that he can. */
export class PanelHeroLevelUp extends AppGamePanelUsePool {
  static override readonly __cname: string = 'PanelHeroLevelUp';

  /**
   * Turns true after the server has agreed and before the panel closes, so whoever waits for the
   * closing can read it.
   */
  isLevelUp = false;
  private heroId = 0;
  private plan!: BookPlan;

  getPoolUrl() {
    return 'ui://hero/组件_英雄_升级' as const;
  }

  init({ heroId }: { readonly heroId: number }): void {
    const { com } = this;
    // The hero has to be one that the model knows, since his level is read below without a check.
    const hero = Game.ModelMgr.ModelHero.getCmdHero(heroId)!;
    this.heroId = heroId;
    this.plan = planBooks(hero);
    const { books, level } = this.plan;
    const { name = '' } = Game.RefMgr.RefHero.getData(heroId) ?? {};
    com.tm('title').text = FW.G_W('您确定使用以下经验书将{0}升级到{1}级吗？', name, level);
    com.tm('文本_等级1').text = hero.level;
    com.tm('文本_等级2').text = level;
    com.tm('list').initVirtualList(this, this.renderBook)(books);
    com.tm('按钮_确定').setClick(this, this.confirm);
    com.tm('按钮_取消').setClick(this, this.closePanel);
  }

  private renderBook(_index: number, item: ViewAt<'ui://hero/组件_英雄_升级_行'>, { number, refId }: Goods): void {
    item.tm('组件_通用_物品').updateByRefId(refId);
    item.tm('name').text = Game.RefMgr.RefGoods.getRef(refId)?.name ?? '';
    item.tm('num').text = `x${number}`;
  }

  private async confirm(): Promise<void> {
    if (this.isDestroyed()) return;
    const cmdHeroLevelUp = this.plan.books.map(({ number, refId }) => ({ itemRefId: refId, itemNumber: number }));
    // An empty plan asks nothing of the server and just closes the panel. A failed request returns
    // early and leaves it open.
    if (cmdHeroLevelUp.length) {
      const answer = await Game.AppNetwork.send('CmdHeroLevelUpReqMsg', { heroRefId: this.heroId, cmdHeroLevelUp }, this);
      if (!answer) return;
      Game.AppSdk.sendAdjustEvent('Hero_LvUp');
      Game.CtrlMgr.CtrlMusic.playSound('yingxiongshengji');
      this.isLevelUp = true;
    }
    await this.closePanel();
  }
}
