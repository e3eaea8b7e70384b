/*
 * Shows one fitted part with its level and text, and leads on to replacing or merging it.
 * Everything is drawn once in `init`, because both buttons close the panel on their way to the
 * next screen.
 */
import { AppGamePanelUsePool } from '../../../script/base/AppGamePanelUsePool';
import { Game } from '../../../script/Game';
import type { Choice } from './PanelTechBuJianList';
import { partOf } from './parts';

/** A part that soldiers carry, and how it becomes better. */
export class PanelTechBuJianQiangHua extends AppGamePanelUsePool {
  static override readonly __cname: string = 'PanelTechBuJianQiangHua';

  getPoolUrl() {
    return 'ui://tech/组件_科技_部件强化' as const;
  }

  init({ refId, site, type }: Pick<Choice, 'site' | 'type'> & { readonly refId: number }): void {
    const { com } = this;
    const { ModelTech } = Game.ModelMgr;
    // An id without a row gives empty texts and level 0.
    const { desc = '', level = 0, name = '' } = partOf(refId) ?? {};
    com.tm('组件_通用_物品').updateByRefId(refId);
    com.tm('文本_名字').text = `${name}  Lv. ${level}`;
    com.tm('文本_描述').text = desc;
    // Having no next level is what marks the part as finished.
    com.tmc('等级上限').isOn = !ModelTech.getNextLevelRefSoldierCompoment(refId);
    com.tm('红点_合成').visible = ModelTech.checkCanLvup(refId);
    com.tm('红点_替换').visible = ModelTech.checkCanChange(refId);
    com
      .tm('按钮_替换')
      .setClick(this, () => this.leaveFor(() => Game.CtrlMgr.CtrlTech!.showPanelTechBuJianList(site, refId, type)));
    com.tm('按钮_合成').setClick(this, () => this.leaveFor(() => Game.CtrlMgr.CtrlTech!.showPanelTechBuJianHeCheng(site)));
  }

  /**
   * Starts the next screen without waiting for it, then closes this one.
   */
  private async leaveFor(open: () => unknown): Promise<void> {
    void open();
    await this.closePanel();
  }
}
