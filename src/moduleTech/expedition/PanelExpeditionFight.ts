import { FW } from '../../framework/FW';
import { TimeUtil } from '../../framework/utils/TimeUtil';
import { AppGamePanelUsePool } from '../../script/base/AppGamePanelUsePool';
import { Game } from '../../script/Game';
import { countdown } from '../../script/utils/countdown';
import { nextHour } from '../../script/utils/serverCalendar';
import { renewsWithDay } from './renewsWithDay';

/** Seconds of gathering that one brings. */
const lootTime = (): number => Game.RefMgr.RefExpeditionConfig.setting('fastBattleRewardTime') ?? 0;

/** Brings at once what an expedition gathers in some hours: a few times a day, the first time for nothing. */
export class PanelExpeditionFight extends AppGamePanelUsePool {
  static override readonly __cname: string = 'PanelExpeditionFight';

  getPoolUrl() {
    return 'ui://expedition/组件_远征行动_快速战斗' as const;
  }

  init(): void {
    this.com.tm('按钮_确定', '组件_通用_资源').updateByKey('diamond');
    this.com.tm('按钮_免费').setClick(this, this.runFree);
    this.com.tm('文本_收获').fill({ hours: Math.round(lootTime() / 360) / 10 });
    this.updateView();
    // Then they are counted anew
    countdown(this, {
      until: () => nextHour(0),
      tick: (seconds) => (this.com.tm('文本_倒计时').text = TimeUtil.timeSec2HMSStr(seconds)),
    });
    renewsWithDay(this, this.updateView);
  }

  private updateView(): void {
    const { com } = this;
    const prices = Game.RefMgr.RefExpeditionConfig.setting('fastBattleConsume') ?? [];
    const used = Game.ModelMgr.ModelExpedition.getFightIndex();
    const price = prices[used];
    com.tm('文本_次数').fill({ num: Math.max(0, prices.length - used) });
    com.tmc('状态').selectedPage = price === undefined ? '没次数' : price ? '有次数' : '免费';
    com.tm('按钮_确定', '文本_需要数量').text = price ?? '';
    com.tm('按钮_确定').setClick(this, this.pay, [price ?? 0]);
  }

  private runFree(): void {
    if (Game.ModelMgr.ModelExpedition.getRefIdPass()) void this.run(false);
    else Game.showTip(FW.G_W('请先进行挑战'));
  }

  private pay(price: number): void {
    const { CtrlCommon, CtrlTip } = Game.CtrlMgr;
    if (!CtrlCommon.checkPropertyOKByKey(price, 'diamond', true)) return;
    void CtrlTip.showPanelTip({
      tip: FW.G_W('是否花费{0}钻石，快速领取远征行动的奖励？', price),
      rightCallback: () => this.run(true),
    });
  }

  private async run(useDiamond: boolean): Promise<void> {
    const answer = await Game.AppNetwork.send('CmdExpeditionCelebrityFastBattleReqMsg', { useDiamond }, this);
    if (!answer) return;
    const CtrlExpedition = Game.CtrlMgr.CtrlExpedition!;
    Game.ModelMgr.ModelExpedition.setFightIndex(answer.fastBattleTimes);
    await this.closePanel();
    CtrlExpedition.playFastBattle(() => CtrlExpedition.showPanelExpeditionCollReward({ ...answer, countTime: lootTime() }));
  }
}
