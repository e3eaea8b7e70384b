/*
 * Lets the player set how many of one stack are chosen for recasting. init fills the view from the
 * stack and from the count already in ModelActivityEquipRecast. Both buttons end in choose, which
 * writes the new count to that model and closes the panel.
 */
import { AppGamePanelUsePool } from '../../script/base/AppGamePanelUsePool';
import { Game } from '../../script/Game';
import type { Stack } from '../../script/model/ModelActivityEquipRecast';

export interface StackToChoose {
  readonly cmdSoldierCompoment: Stack;
  /** Some of them are chosen already. */
  readonly isSelect: boolean;
}

/** Asks how many of some equal components are to be recast. */
export class PanelEquipRecastSelectNum extends AppGamePanelUsePool {
  static override readonly __cname: string = 'PanelEquipRecastSelectNum';

  getPoolUrl() {
    return 'ui://activityEquipRecast/组件_装备重铸_选择数量' as const;
  }

  init({ cmdSoldierCompoment: { number, refId }, isSelect }: StackToChoose): void {
    const { com } = this;
    const chooser = com.tm('组件_数量选择');
    com.tm('组件_通用_物品').updateByRefId(refId);
    com.tm('文本_名字').text = Game.RefMgr.RefGoods.getRef(refId)?.name ?? '';
    com.tm('文本_总数量').fill({ num: number });
    com.tmc('显示撤销').isOn = isSelect;
    // The last argument is 1 if some are chosen already; taking the choice back to 0 then has a
    // button of its own.
    chooser.initData(Game.ModelMgr.ModelActivityEquipRecast.countOf(refId), number, isSelect ? 1 : 0);
    com.tm('按钮_撤销勾选').setClick(this, () => this.choose(refId, 0));
    com.tm('按钮_确定').setClick(this, () => this.choose(refId, chooser.getSelectCount()));
  }

  private async choose(refId: number, count: number): Promise<void> {
    // Stored before closing, so that the panel below finds the new count when it redraws.
    Game.ModelMgr.ModelActivityEquipRecast.choose(refId, count);
    await this.closePanel();
  }
}
