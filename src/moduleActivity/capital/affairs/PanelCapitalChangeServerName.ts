import { FW } from '../../../framework/FW';
import { AppGamePanelUsePool } from '../../../script/base/AppGamePanelUsePool';
import { Game } from '../../../script/Game';

const LONGEST = 10;

/** Names the server. Without a name of its own it has its usual one. */
export class PanelCapitalChangeServerName extends AppGamePanelUsePool {
  static override readonly __cname: string = 'PanelCapitalChangeServerName';

  private former = '';

  getPoolUrl() {
    return 'ui://activityCapital/组件_活动_皇城争夺战_修改服务器名字' as const;
  }

  init(serverName: string): void {
    this.former = serverName;
    this.com.tm('文本_输入', 'title').text = serverName;
    this.com.tm('按钮_确定').setClick(this, this.rename);
  }

  private async rename(): Promise<void> {
    const serverName = this.com.tm('文本_输入', 'title').text.trim();
    const fault = this.faultIn(serverName);
    if (fault) return Game.showTip(fault);
    if (!(await Game.AppNetwork.send('CmdCapitalServerNameChangeReqMsg', { serverName }, this))) return;
    Game.showTip(FW.G_W('修改成功!'));
    await this.closePanel();
  }

  private faultIn(name: string): string | undefined {
    const { RefForbidWord } = Game.RefMgr;
    if (name.length > LONGEST) return FW.G_W('名称应为{0}-{1}个字符', 1, LONGEST);
    if (name === this.former) return FW.G_W('没有任何改变!');
    if (RefForbidWord.isHaveForbidWord(name)) return FW.G_W('不能包含敏感字!');
    return RefForbidWord.isHaveIllegalName(name) ? FW.G_W('不能包含违规字!') : undefined;
  }
}
