import { FW } from '../../framework/FW';
import type { CmdHero } from '../../netProto/messages';
import { AppGameTabUsePool } from '../../script/base/AppGameTabUsePool';
import { Game } from '../../script/Game';
import { FRAGMENT } from '../../script/ref/showGoods';
import type { ViewAt } from '../../uikit';
import { fragmentsOf } from './heroView';
import { loadTalentItem } from './talentRows';

/** Talents of a hero who has all his stars. */
export class TabHeroTalent extends AppGameTabUsePool {
  static override readonly __cname: string = 'TabHeroTalent';

  private heroId = 0;

  getPoolUrl() {
    return 'ui://heroTalent/组件_英雄_天赋分页' as const;
  }

  init(): void {
    const { com } = this;
    const CtrlHero = Game.CtrlMgr.CtrlHero!;
    this.heroId = CtrlHero.getPanelHeroId();
    com.tm('按钮_兑换').setClick(this, () => CtrlHero.showPanelHeroFragmentConvert(this.heroId, -1));
    com.tm('按钮_领悟').setClick(this, () => CtrlHero.showPanelHeroTalent(this.heroId));
    com.tm('按钮_交换').setClick(this, this.chooseOther);
  }

  override enter(): void {
    this.updateView();
  }

  override becomeTop(): void {
    this.updateView();
  }

  private get hero(): CmdHero | undefined {
    return Game.ModelMgr.ModelHero.getCmdHero(this.heroId);
  }

  private updateView(): void {
    const { com, hero, heroId } = this;
    const exchange = com.tm('按钮_兑换');
    Game.CtrlMgr.CtrlCommon.loadBtnFragmentIcon(exchange, heroId + FRAGMENT);
    exchange.tm('文本_数量').text = fragmentsOf(heroId);
    if (hero) com.tm('list').initVirtualList(this, this.renderTalent)(Game.RefMgr.RefHeroConfig.setting('telentOpen') ?? []);
  }

  private renderTalent(index: number, item: ViewAt<'ui://heroTalent/组件_英雄_天赋'>, _price: number): void {
    loadTalentItem(item, this.hero?.tlCmdHeroTalent[index], this.heroId);
    item.setClick(this, () => Game.CtrlMgr.CtrlHero!.showPanelHeroTalent(this.heroId));
  }

  // ---- Exchange with another hero ----

  private chooseOther(): void {
    const { hero } = this;
    const { ModelHero } = Game.ModelMgr;
    if (!hero) return;
    if (ModelHero.checkHaveTalentRefreshIng(hero.tlCmdHeroTalent)) {
      return Game.showTip(FW.G_W('有天赋未保存成功，请先前往处理。'));
    }
    const tlData = ModelHero.getTlCmdHero(true).filter(
      (other) => other !== hero && other.quality === hero.quality && ModelHero.checkShowTalent(other),
    );
    if (!tlData.length) return Game.showTip(FW.G_W('没有其他相同品质已经开启天赋的英雄可以交换'));
    void Game.CtrlMgr.CtrlHero!.showPanelHeroSel({ tlData, callbackCaller: this, callback: this.exchange, isNoClose: true });
  }

  private exchange(cmdHero: CmdHero): void {
    const CtrlHero = Game.CtrlMgr.CtrlHero!;
    if (Game.ModelMgr.ModelHero.checkHaveTalentRefreshIng(cmdHero.tlCmdHeroTalent)) {
      const { name = '' } = Game.RefMgr.RefHero.getData(cmdHero.refId) ?? {};
      return Game.showTip(FW.G_W('{0}有天赋未保存成功，请先前往处理。', name));
    }
    void CtrlHero.closePanelHeroSel();
    void CtrlHero.showPanelHeroTalentReplace({ cmdHero1: this.hero!, cmdHero });
  }
}
