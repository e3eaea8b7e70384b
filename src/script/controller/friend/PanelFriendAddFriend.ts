import { FW } from '../../../framework/FW';
import { AppGamePanelUsePool } from '../../base/AppGamePanelUsePool';
import { Game } from '../../Game';

/** The player asks somebody to be his friend, and may say a word about himself. */
export class PanelFriendAddFriend extends AppGamePanelUsePool {
  static override readonly __cname: string = 'PanelFriendAddFriend';

  private playerId = 0n;

  getPoolUrl() {
    return 'ui://friend/组件_好友_申请' as const;
  }

  init({ playerId }: { readonly playerId: bigint }): void {
    this.playerId = playerId;
    this.com.tm('文本_输入').text = '';
    this.com.tm('按钮_确定').setClick(this, this.onOk);
  }

  private async onOk(): Promise<void> {
    const { RefForbidWord } = Game.RefMgr;
    const words = this.com.tm('文本_输入').text;
    if (RefForbidWord.isHaveForbidWord(words)) Game.showTip(FW.G_W('不能包含敏感字!'));
    else if (RefForbidWord.isHaveIllegalName(words)) Game.showTip(FW.G_W('不能包含违规字!'));
    else await this.request(words);
  }

  private async request(authentication: string): Promise<void> {
    if (!(await Game.AppNetwork.send('CmdFriendApplyReqMsg', { playerId: this.playerId, authentication }, this))) return;
    Game.showTip(FW.G_W('发送成功'));
    await this.closePanel();
  }
}
