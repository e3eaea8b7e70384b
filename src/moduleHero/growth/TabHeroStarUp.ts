import { FW } from '../../framework/FW';
import { AppGameTabUsePool } from '../../script/base/AppGameTabUsePool';
import { Game } from '../../script/Game';
import { FRAGMENT } from '../../script/ref/showGoods';
import type { PanelHero } from '../info/PanelHero';
import { fragmentsOf, showStars } from './heroView';
import { TabHeroTalent } from './TabHeroTalent';

/** Heroes rise in stars by their own fragments. */
export class TabHeroStarUp extends AppGameTabUsePool {
  static override readonly __cname: string = 'TabHeroStarUp';

  getPoolUrl() {
    return 'ui://hero/组件_英雄_升星分页' as const;
  }

  init(): void {
    const { com, heroId } = this;
    const { CtrlHero } = Game.CtrlMgr;
    com.tm('按钮_升星').setClick(this, this.starUp, [false]);
    com.tm('按钮_一键升星').setClick(this, this.starUp, [true]);
    com.tm('按钮_来源').setClick(this, () => CtrlHero!.showPanelHeroFragmentSource(heroId));
    com.tm('按钮_兑换').setClick(this, () => CtrlHero!.showPanelHeroFragmentConvert(heroId, fragmentsOf(heroId)));
  }

  override enter(): void {
    this.updateView();
  }

  override becomeTop(): void {
    this.updateView();
  }

  private get page(): PanelHero {
    return this.parent as PanelHero;
  }

  private get heroId(): number {
    return this.page.heroId;
  }

  private updateView(): void {
    const { com, heroId } = this;
    const { ModelHero } = Game.ModelMgr;
    const step = ModelHero.getRefHeroStarConsumeByHeroId(heroId);
    if (!step) return;
    const { consumeFragment: max } = ModelHero.getRefHeroStarConsumeNextByHeroId(heroId) ?? step;
    showStars(com, step);
    com.tm('文本_星级').text = FW.G_W('{0}星', step.starNumber);
    com.tm('文本_星阶').text = FW.G_W('{0}阶', step.starLevel);
    com.tm('进度条_星等级').value = step.starLevel;
    com.tm('组件_通用_物品1').updateByRefId(heroId + FRAGMENT);
    com.tm('文本_碎片消耗').fill({ value: fragmentsOf(heroId), max });
    const isGreyed = !this.canStarUp();
    com.tm('按钮_升星').tmc('变灰').isOn = isGreyed;
    com.tm('按钮_一键升星').tmc('变灰').isOn = isGreyed;
  }

  /** Asked for a tip, it tells what is missing. */
  private canStarUp(showTip = false): boolean {
    const { heroId } = this;
    const next = Game.ModelMgr.ModelHero.getRefHeroStarConsumeNextByHeroId(heroId);
    if (next && fragmentsOf(heroId) >= next.consumeFragment) return true;
    if (showTip) Game.showTip(FW.G_W(next ? '碎片不足' : '已达最高星级'));
    if (showTip && next) void Game.CtrlMgr.CtrlHero!.showPanelHeroFragmentSource(heroId);
    return false;
  }

  /** By one step, or by as many as there are fragments for. */
  private async starUp(quick: boolean): Promise<void> {
    const { heroId, page } = this;
    const { CtrlHero, CtrlMusic } = Game.CtrlMgr;
    const { ModelHero } = Game.ModelMgr;
    if (this.isDestroyed() || !this.canStarUp(true)) return;
    const hero = ModelHero.getCmdHero(heroId)!;
    const former = hero.tlCmdHeroAttribute;
    const refStar = ModelHero.getRefHeroStarConsumeByHeroId(heroId)!;
    if (!(await Game.AppNetwork.send('CmdHeroStarUpReqMsg', { heroRefId: heroId, quick }, this))) return;
    const nextRefStar = ModelHero.getRefHeroStarConsumeByHeroId(heroId)!;
    void CtrlHero!.showPanelHeroStarUpAttributeCompare(heroId, former, hero.tlCmdHeroAttribute, refStar, nextRefStar);
    CtrlMusic.playSound('yingxiongshengji');
    this.updateView();
    if (ModelHero.checkShowTalent(hero)) void page.updateViewTab(TabHeroTalent.__cname);
    else page.updateView();
  }
}
