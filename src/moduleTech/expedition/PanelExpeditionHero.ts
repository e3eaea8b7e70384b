import type { CmdExpeditionHero } from '../../netProto/messages';
import { PanelFullBase } from '../../script/controller/common/PanelFullBase';
import { Game } from '../../script/Game';
import type { ViewAt } from '../../uikit';
import { renewsWithDay } from './renewsWithDay';

const PLACES = [1, 2, 3];

/** Chooses who goes, with what they will bring. */
export class PanelExpeditionHero extends PanelFullBase {
  static override readonly __cname: string = 'PanelExpeditionHero';

  /** As they will be once the player confirms. */
  private heroes: readonly CmdExpeditionHero[] = [];

  getPoolUrl() {
    return 'ui://expedition/组件_远征行动_英雄' as const;
  }

  init(): void {
    const { com } = this;
    this.heroes = Game.ModelMgr.ModelExpedition.getSelHero();
    com.tm('按钮_确定').setClick(this, this.confirm);
    this.updateView();
    renewsWithDay(this, this.updateView);
  }

  private updateView(): void {
    const { com } = this;
    const { CtrlCommon } = Game.CtrlMgr;
    const { ModelExpedition } = Game.ModelMgr;
    const { buffReward = [], fightPower = 0, hangingReward = [] } = ModelExpedition.getDataMap() ?? {};
    com.tm('list_推荐').initVirtualList(this, this.renderHero)(ModelExpedition.getWeekHero());
    const value = ModelExpedition.calcValueSelHero(this.heroes);
    com.tm('文本_当前').text = value;
    com.tm('文本_目标').fill({ num: fightPower });
    const rewards = value >= fightPower ? buffReward : hangingReward;
    com.tm('list_奖励').initVirtualList(CtrlCommon, CtrlCommon.renderGoodsItem)(rewards);
    com.tm('list').initVirtualList(this, this.renderPlace, this.choose)(PLACES);
  }

  private renderHero(_index: number, card: ViewAt<'ui://common/组件_英雄列表_头像'>, id: number): void {
    const own = Game.ModelMgr.ModelHero.getCmdHero(id);
    if (own) card.updateByCmdX(own);
    else card.updateByRefId(id);
    card.setGray(!own);
  }

  private renderPlace(_index: number, item: ViewAt<'ui://expedition/组件_远征行动_英雄_位'>, place: number): void {
    const id = this.heroes.find(({ index }) => index === place)?.heroRefId;
    const hero = id && Game.ModelMgr.ModelHero.getCmdHero(id);
    item.tmc('类型').selectedPage = hero ? '英雄' : '选择英雄';
    if (hero) item.tm('组件_英雄').updateByCmdX(hero);
  }

  private choose(_item: object, _index: number, place: number): void {
    const callback = (heroes: readonly CmdExpeditionHero[]): void => {
      this.heroes = heroes;
      if (!this.destroyed) this.updateView();
    };
    void Game.CtrlMgr.CtrlExpedition!.showPanelExpeditionHeroSel({ index: place, tlHero: this.heroes, callback });
  }

  private async confirm(): Promise<void> {
    await Game.CtrlMgr.CtrlExpedition!.doSendChangeHero(this.heroes);
    await this.closePanel();
  }
}
