import type { CmdExpeditionHero, CmdHero } from '../../netProto/messages';
import { AppGamePanelUsePool } from '../../script/base/AppGamePanelUsePool';
import { Game } from '../../script/Game';
import { rateText } from '../../script/ref/effects';
import { sortBy } from '../../script/utils/sortBy';
import type { ShowRows, ViewAt } from '../../uikit';
import { renewsWithDay } from './renewsWithDay';

interface Choice {
  readonly hero: CmdHero;
  readonly value: number;
}

export interface ExpeditionPick {
  /** The place to fill, from 1. */
  readonly index: number;
  readonly tlHero: readonly CmdExpeditionHero[];
  readonly callbackCaller?: object;
  callback(heroes: readonly CmdExpeditionHero[]): unknown;
}

/** Has the player choose who goes in one of the places of an expedition. */
export class PanelExpeditionHeroSel extends AppGamePanelUsePool {
  static override readonly __cname: string = 'PanelExpeditionHeroSel';

  private pick!: ExpeditionPick;
  /** As it will be; the caller's list stays as it is until the player confirms. */
  private heroes: readonly CmdExpeditionHero[] = [];
  private showRows!: ShowRows<Choice>;

  getPoolUrl() {
    return 'ui://expedition/组件_远征行动_选择英雄' as const;
  }

  init(pick: ExpeditionPick): void {
    this.pick = pick;
    this.heroes = pick.tlHero;
    this.showRows = this.com
      .tm('list')
      .initVirtualList(this, this.renderRow, this.choose)
      .keyedBy(({ hero }) => hero.refId);
    this.com.tm('按钮_确定').tmc('变灰').isOn = true;
    this.com.tm('按钮_确定').setClick(this, this.confirm);
    this.updateView();
    renewsWithDay(this, this.updateView);
  }

  private updateView(): void {
    const { ModelExpedition, ModelHero } = Game.ModelMgr;
    this.com.tm('文本_数值').text = ModelExpedition.calcValueSelHero(this.heroes);
    const choices = ModelHero.getTlCmdHero().map((hero) => ({ hero, value: ModelExpedition.calcValueHero(hero.refId) }));
    this.showRows(sortBy(choices, ({ value }) => [-value]));
  }

  private renderRow(_index: number, item: ViewAt<'ui://expedition/组件_远征行动_选择英雄_项'>, { hero, value }: Choice): void {
    const place = this.heroes.find(({ heroRefId }) => heroRefId === hero.refId)?.index;
    item.tm('组件_英雄_头像').updateByCmdX(hero);
    item.tm('组件_英雄_头像').notShowTips = true;
    item.tm('文本_数值').text = value;
    item.tmc('已选').isOn = place !== undefined;
    item.tmc('选中').isOn = place === this.pick.index;
    item.tmc('推荐').isOn = Game.ModelMgr.ModelExpedition.isWeekHero(hero.refId);
    item.tm('文本_加成').text = `+${rateText(Game.RefMgr.RefExpeditionConfig.setting('selectedHeroFpRate') ?? 0)}`;
  }

  /** Nobody can be in two places. */
  private choose(_item: object, _index: number, { hero: { refId: heroRefId } }: Choice): void {
    const { index } = this.pick;
    if (this.heroes.some((each) => each.heroRefId === heroRefId && each.index !== index)) return;
    const isFilled = this.heroes.some((each) => each.index === index);
    const chosen = { heroRefId, index };
    this.heroes = isFilled ? this.heroes.map((each) => (each.index === index ? chosen : each)) : [...this.heroes, chosen];
    this.com.tm('按钮_确定').tmc('变灰').isOn = false;
    this.updateView();
  }

  private async confirm(): Promise<void> {
    const { heroes, pick } = this;
    await this.closePanel();
    pick.callback.call(pick.callbackCaller, heroes);
  }
}
