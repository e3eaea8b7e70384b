import { FW } from '../../../framework/FW';
import type { CmdGoods } from '../../../netProto/messages';
import type { ViewAt } from '../../../uikit';
import { AppGamePanel } from '../../base/AppGamePanel';
import { Game } from '../../Game';
import { watchDeparture } from '../../stay/leaving';

/** Kind of the video, and what its host answers when the player has closed it too early. */
const VIDEO = 4;
const CLOSED_EARLY = 405;
const TRIES = 3;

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
    cell.updateByRefId(refId, numberStr || number);
  }

  private async watch(loginDay: number): Promise<void> {
    const { AppSdk } = Game;
    if (AppSdk.isHaveAd()) await AppSdk.showAd(VIDEO, null, (code: number) => this.claim(code, loginDay));
    else await this.claim(undefined, loginDay);
  }

  /** The app was away for the video, and may have to connect anew. */
  private async claim(code: number | undefined, loginDay: number): Promise<void> {
    if (code === CLOSED_EARLY) {
      Game.showTip(FW.G_W('您未成功观看视频，无法获得奖励'));
      return;
    }
    const { AppNetwork } = Game;
    const isLeft = watchDeparture();
    AppNetwork.checkReconnect(false);
    for (let tries = 0; tries < TRIES; tries++) {
      await FW.Task.waitUntil(() => isLeft() || AppNetwork.isCanSendAndNotReconnecting(true));
      if (isLeft()) return;
      const answer = await AppNetwork.send('CmdActivitySigninTakeAdvertRewardReqMsg', { loginDay });
      if (!answer) continue;
      void Game.CtrlMgr.CtrlTip.showPanelShowReward(answer.cmdGoodsList.tlCmdGoods);
      Game.showTip(FW.G_W('恭喜您额外获得一份奖励'));
      if (!this.isDestroyed()) await this.closePanel();
      return;
    }
  }
}
