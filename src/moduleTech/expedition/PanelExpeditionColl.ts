/*
 * Sets the loot of the current place beside that of the next map. `init` closes the panel if
 * either is missing, and otherwise has `show` fill two parts that are built alike.
 */
import { AppGamePanelUsePool } from '../../script/base/AppGamePanelUsePool';
import { Game } from '../../script/Game';
import type { ExpeditionCheckpoint } from '../../script/ref/rows/contests';
import { chapterName, rateOf } from './names';

/** What the expedition gathers here, and what it would on the next map. */
export class PanelExpeditionColl extends AppGamePanelUsePool {
  static override readonly __cname: string = 'PanelExpeditionColl';

  getPoolUrl() {
    return 'ui://expedition/组件_远征行动_挂机奖励' as const;
  }

  init(): void {
    const { ModelExpedition } = Game.ModelMgr;
    const here = ModelExpedition.getDataMap();
    const next = ModelExpedition.getRefNextMap();
    // Runs on the queue of the panels, which would wait for itself
    if (!here || !next) return void this.closePanel();
    this.show('组件_当前', here, 0);
    // With an `honor` of 30 here and 45 there, the increase shown is 15. The 0 passed for the
    // current place hides that text.
    this.show('组件_下一地图', next, next.honor - here.honor);
  }

  private show(name: '组件_当前' | '组件_下一地图', checkpoint: ExpeditionCheckpoint, more: number): void {
    const { CtrlCommon } = Game.CtrlMgr;
    const part = this.com.tm(name);
    part.tm('文本_名字').text = chapterName(checkpoint);
    part.tm('文本_采集').text = rateOf(checkpoint);
    part.tm('文本_增加').fill({ num: more });
    part.tmc('增加').isOn = !!more;
    part.tm('list1').initVirtualList(CtrlCommon, CtrlCommon.renderGoodsItem)(checkpoint.hangingReward);
    part.tm('list2').initVirtualList(CtrlCommon, CtrlCommon.renderGoodsItem)(checkpoint.buffReward);
  }
}
