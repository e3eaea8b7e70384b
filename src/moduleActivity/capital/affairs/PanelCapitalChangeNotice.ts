import { FW } from '../../../framework/FW';
import { PanelInputingCheckLen } from '../../../script/controller/common/PanelInputingCheckLen';
import { Game } from '../../../script/Game';

/** Writes what the king has to say to all. */
export class PanelCapitalChangeNotice extends PanelInputingCheckLen {
  static override readonly __cname: string = 'PanelCapitalChangeNotice';

  readonly maxLen = 99;
  readonly maxLenTip = FW.G_W('已达到字数上限');
  override readonly isShowInputLen = true;

  getPoolUrl() {
    return 'ui://activityCapital/组件_活动_皇城争夺战_修改宣言' as const;
  }

  protected override async doInputOk(notice: string): Promise<void> {
    if (Game.RefMgr.RefForbidWord.isHaveIllegalName(notice)) return Game.showTip(FW.G_W('内容不能包含违规字!'));
    if (!(await Game.AppNetwork.send('CmdCapitalNoticeChangeReqMsg', { notice }, this))) return;
    Game.showTip(FW.G_W('修改成功!'));
    await this.closePanel();
  }
}
