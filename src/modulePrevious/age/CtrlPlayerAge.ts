import { only } from '../../framework/base/only';
import { FW } from '../../framework/FW';
import { opens } from '../../framework/gsm/opens';
import type { CmdGoods } from '../../netProto/messages';
import { CtrlImpl } from '../../script/controller/CtrlImpl';
import { UIMainTask } from '../../script/controller/hud/task/UIMainTask';
import { Game } from '../../script/Game';
import { PanelPlayerAgeEffect } from './PanelPlayerAgeEffect';
import { PanelPlayerAgePage } from './PanelPlayerAgePage';

declare module '../../script/controller/bundles' {
  interface Built {
    CtrlPlayerAge: CtrlPlayerAge;
  }
}

/** Leads from one era to the next, to the end: whatever closes on the way, the city takes on its new look. */
export class CtrlPlayerAge extends CtrlImpl {
  static override readonly __cname: string = 'CtrlPlayerAge';

  static get instance(): CtrlPlayerAge {
    return only(CtrlPlayerAge);
  }

  /** As soon as no other panel is open. */
  showPanelPlayerAgePage(): void {
    FW.GamePanelMgr.addGamePanelAwaitList(PanelPlayerAgePage);
  }

  /** Celebrates the era that has begun, and goes on once the player has seen it. */
  readonly showPanelPlayerAgeEffect = opens(PanelPlayerAgeEffect);

  /** The answer to a promotion may have been lost with the connection, and all panels have closed. */
  async onReconnectEnd(ok: boolean): Promise<void> {
    if (ok) await this.renewCity();
  }

  /** False if the server refuses. The reward comes first here. */
  async promoteFromTasks(): Promise<boolean> {
    const goods = await this.promote();
    if (!goods) return false;
    FW.GameUIMgr.getGameUI(UIMainTask)?.resetShowFinger();
    let goesOn = false;
    const goOn = async (): Promise<void> => {
      goesOn = true;
      await FW.GamePanelMgr.removeGamePanelByName('PanelTask');
      await this.celebrate(() => Game.CtrlMgr.CtrlGuide.showPanelTaskTimeChangeAni());
    };
    const reward = await Game.CtrlMgr.CtrlTip.showPanelShowRewardOnlyRead(goods, () => void goOn());
    if (reward) reward.setCloseCallback(() => goesOn || this.renewCity());
    else await goOn();
    return true;
  }

  async promoteFromPage(): Promise<void> {
    const goods = await this.promote();
    if (!goods) return;
    await FW.GamePanelMgr.removeGamePanelByClass(PanelPlayerAgePage);
    await this.celebrate(() => Game.CtrlMgr.CtrlTip.showPanelShowReward(goods));
  }

  private async celebrate(then: () => unknown): Promise<void> {
    if (!(await this.showPanelPlayerAgeEffect(then))) await this.renewCity();
  }

  private async promote(): Promise<readonly CmdGoods[] | undefined> {
    const answer = await Game.AppNetwork.send('CmdPlayerSocialTimesUpReqMsg', {});
    if (answer) Game.showTip(FW.G_W('晋升成功!'));
    return answer?.cmdGoodsList.tlCmdGoods;
  }

  /** Does nothing for a city that shows the player's era already. */
  renewCity(): Promise<void> {
    return Game.CtrlMgr.CtrlMainCity.renewEra();
  }
}
