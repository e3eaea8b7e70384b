import { AppGamePanelUsePool } from '../../../script/base/AppGamePanelUsePool';
import { isSelf } from '../../../script/controller/common/rows/players';
import { Game } from '../../../script/Game';
import type { CapitalOfficer } from '../../../script/ref/rows/activities';
import type { ViewAt } from '../../../uikit';
import { showOffice } from './Offices';
import type { Post } from './Offices';

/** What an office does for whoever holds it, and who that is. */
export class PanelCapitalOfficerEff extends AppGamePanelUsePool {
  static override readonly __cname: string = 'PanelCapitalOfficerEff';
  readonly _explainKey = 'renmingguanzhi';

  getPoolUrl() {
    return 'ui://activityCapital/组件_活动_皇城争夺战_官职效果' as const;
  }

  init({ info: { cmd, office } }: { readonly info: Post }): void {
    const { com } = this;
    const { ModelCapital } = Game.ModelMgr;
    const holder = cmd?.cmdBasePlayer ?? undefined;
    showOffice(com, office);
    Game.CtrlMgr.CtrlCommon.loadPlayer(com, holder);
    com.tmc('有人').isOn = !!holder;
    com.tm('文本_tip').text = office.tip ?? '';
    com.tm('list').initVirtualList(this, this.renderLine)(office.desc ?? []);
    const isOther = !!holder && !isSelf(holder.id);
    com.tmc('操作').isOn = isOther;
    com.tmc('删除').isOn = ModelCapital.isOfficerCanDo_officer();
    com.tmc('撤销官职cd').isOn = ModelCapital.getOfficerCdTime(cmd?.lastTime) > 0;
    com.tm('按钮_通用_问号').setClick(this, () => Game.CtrlMgr.CtrlTip.showPanelShowHelpByKey(this._explainKey));
    if (!isOther) return;
    com.tm('按钮_玩家信息').setClick(this, () => Game.CtrlMgr.CtrlPlayerInfo.showPanel(holder.id));
    com
      .tm('按钮_撤销官职')
      .setClick(this, () =>
        Game.CtrlMgr.CtrlActivityCapital!.onCapitalOfficerChange(office.id, 0n, holder, () => this.closePanel()),
      );
  }

  private renderLine(
    _index: number,
    row: ViewAt<'ui://activityCapital/组件_活动_皇城争夺战_官职效果_项'>,
    line: NonNullable<CapitalOfficer['desc']>[number],
  ): void {
    row.tm('文本_描述').text = line.desc;
    row.tm('文本_数值').text = line.value;
  }
}
