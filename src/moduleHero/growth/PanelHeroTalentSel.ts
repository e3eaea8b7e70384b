import { FW } from '../../framework/FW';
import { AppGamePanelUsePool } from '../../script/base/AppGamePanelUsePool';
import { Game } from '../../script/Game';
import { raisedBy } from '../../script/ref/heroBonus';
import type { HeroTalent } from '../../script/ref/rows/heroes';
import type { ViewAt } from '../../uikit';
import type { Continued } from './talentGrowth';
import { talentName } from './talentRows';

export interface TalentChoice {
  readonly index: number;
  /** Those that can't be chosen: he has them. */
  readonly ids: readonly number[];
}

/** Lets the player choose the next talent of a hero. */
export class PanelHeroTalentSel extends AppGamePanelUsePool {
  static override readonly __cname: string = 'PanelHeroTalentSel';

  private chosen = 0;
  private talents: readonly HeroTalent[] = [];

  getPoolUrl() {
    return 'ui://heroTalent/组件_英雄_更换天赋' as const;
  }

  init(choice: Continued<TalentChoice, [talent: number]>): void {
    this.talents = Game.RefMgr.RefHeroTalent.getTlRef()
      .map(({ data }) => data)
      .filter(({ id }) => !choice.param.ids.includes(id));
    this.com.tm('按钮_确定').setClick(this, this.confirm, [choice]);
    this.updateView();
  }

  private updateView(): void {
    this.com.tm('按钮_确定').tmc('变灰').isOn = !this.chosen;
    this.com.tm('list').initVirtualList(this, this.renderTalent)(this.talents);
  }

  private renderTalent(_index: number, item: ViewAt<'ui://heroTalent/组件_英雄_更换天赋_行'>, { id }: HeroTalent): void {
    item.tm('组件_通用_物品').updateHeroTalentByRefId(id);
    item.tm('组件_通用_物品').notShowTips = true;
    item.tm('文本_名字').text = talentName(id);
    item.tm('文本_效果').text = raisedBy(id);
    item.tmc('选中').isOn = id === this.chosen;
    item.setClick(this, this.choose, [id]);
  }

  private choose(id: number): void {
    this.chosen = id;
    this.updateView();
  }

  private async confirm({ callback, callbackCaller, param }: Continued<TalentChoice, [talent: number]>): Promise<void> {
    const { chosen } = this;
    if (!chosen) return Game.showTip(FW.G_W('请先选择'));
    if (this.isDestroyed()) return;
    await this.closePanel();
    callback.call(callbackCaller, param, chosen);
  }
}
