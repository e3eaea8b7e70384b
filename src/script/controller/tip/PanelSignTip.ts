/*
 * Lists the goods of a sign-in and offers a video for an extra reward. Confirming just goes back,
 * while watching sends the day with the reward request and shows the goods from the answer in a
 * panel of their own.
 */
import { FW } from '../../../framework/FW';
import type { CmdGoods } from '../../../netProto/messages';
import type { ViewAt } from '../../../uikit';
import { AppGamePanel } from '../../base/AppGamePanel';
import { Game } from '../../Game';
import { earnByVideo, VideoAdType } from '../../sdk/videos';

export interface SignIn {
  readonly tlCmdGoods: readonly CmdGoods[];
  readonly loginDay: number;
}

/** Shows what a day's sign-in has brought. Whoever watches a video gets it once more. */
export class PanelSignTip extends AppGamePanel {
  static override readonly __cname: string = 'PanelSignTip';

  getComUrl() {
    return 'ui://reward/组件_获得签到' as const;
  }

  init({ tlCmdGoods, loginDay }: SignIn): void {
    const { com } = this;
    com.tm('list').initVirtualList(this, this.renderItem)(tlCmdGoods);
    com.tm('按钮_确定').setClick(this, this.clickBack);
    com.tm('按钮_观看视频').setClick(this, this.watch, [loginDay]);
  }

  private renderItem(_index: number, cell: ViewAt<'ui://common/组件_通用_物品'>, { refId, number, numberStr }: CmdGoods): void {
    // An empty `numberStr` falls back too: '' with a number of 5 shows 5.
    cell.updateByRefId(refId, numberStr || number);
  }

  private async watch(loginDay: number): Promise<void> {
    const request = 'CmdActivitySigninTakeAdvertRewardReqMsg';
    await earnByVideo(VideoAdType.videoAdType_qd, request, { loginDay }, async ({ answer }) => {
      void Game.CtrlMgr.CtrlTip.showPanelShowReward(answer.cmdGoodsList.tlCmdGoods);
      Game.showTip(FW.G_W('恭喜您额外获得一份奖励'));
      // The player may have closed this panel during the video; the reward is shown regardless,
      // and only the closing is skipped.
      if (!this.isDestroyed()) await this.closePanel();
    });
  }
}
