/*
 * Runs the supplies box: wait, claim, wait again. `ask` fetches the first state, `show` stores its
 * time and starts the countdown, and `claim` sends the request and passes the answer to `show`,
 * which begins the next round. The shared `time` links them: the countdown reads it through a
 * function, and `claim` clears it while a request is under way.
 */
import { FW } from '../../framework/FW';
import type { GamePanel } from '../../framework/gsm/GamePanel';
import { TimeUtil } from '../../framework/utils/TimeUtil';
import { Game } from '../../script/Game';
import { countdown } from '../../script/utils/countdown';
import { serverNow } from '../../script/utils/serverCalendar';
import type { ShapeAt } from '../../uikit';

type SupplyView = ShapeAt<'ui://specialGift/组件_特惠礼包'>['children']['组件_物资补给'];

/** Milliseconds in which the player sees that he has tapped. */
const PRESSED = 200;

interface Next {
  readonly id: number;
  /** When it can be claimed, in seconds; 0 is at once. */
  readonly time: number;
}

/** Supplies that come by themselves, some times a day. */
export class Supply {
  /** Nothing while the player claims them. */
  private time: number | undefined;

  constructor(
    private readonly panel: GamePanel,
    private readonly view: SupplyView,
  ) {
    view.tm('按钮_领取').setClick(panel, () => void this.claim());
  }

  async ask(): Promise<void> {
    const answer = await Game.AppNetwork.sendQuiet('CmdFinancialRewardInfoReqMsg', {}, this.panel);
    if (answer) this.show(answer);
  }

  private show({ id, time }: Next): void {
    const { view } = this;
    this.time = time;
    // Only the first goods of the reward are pictured; without a row the picture stays as it was.
    const [goods] = Game.RefMgr.RefFinancialCentreReward.getData(id, false)?.reward ?? [];
    if (goods) view.tm('组件_通用_物品').updateByRefId(goods.refId, goods.number);
    countdown(view, {
      // A `time` of 0 becomes 1, a second long past, so the countdown has an end that is already
      // reached. Undefined, during a claim, gives it none.
      until: () => (this.time === undefined ? undefined : Math.max(1, this.time)),
      tick(seconds) {
        // 0 seconds left turns the box to claimable and the time into the call to tap.
        view.tmc('可领取').isOn = !seconds;
        view.tm('按钮_领取').text = seconds ? TimeUtil.timeSec2HMSStr2(seconds) : FW.G_W('点击领取');
      },
    });
  }

  private async claim(): Promise<void> {
    // At second 99 a `time` of 100 still brings the tip; at 100 the claim goes on.
    if (this.time !== undefined && this.time > serverNow()) {
      Game.showTip(FW.G_W('补给还未准备好，请耐心等待'));
      return;
    }
    // Cleared before the wait and the request, so that the countdown has no end to show and cannot
    // mark the supplies as claimable in the meantime.
    this.time = undefined;
    this.view.tmc('可领取').isOn = false;
    await FW.Task.delay(PRESSED);
    const id = Number(Game.ModelMgr.ModelBaseBuilding.getFinancialCmdBaseBuilding()?.id ?? 0);
    const answer = await Game.AppNetwork.send('CmdFinancialRewardReqMsg', { id });
    if (!answer) return;
    void Game.CtrlMgr.CtrlTip.showPanelShowReward(answer.cmdGoodsList?.tlCmdGoods);
    // The reward is shown even if the panel has closed meanwhile; only its view must then be left
    // alone.
    if (!this.panel.destroying) this.show(answer);
  }
}
