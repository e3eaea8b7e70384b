/*
 * Shows the goods that scales can be exchanged for, and the time that is left. The countdown and
 * the list are loaded independently, so neither waits for the other. load() joins the reference
 * rows with what the player has already bought; an exchange runs it again, so that the remaining
 * numbers follow the server.
 */
import { TimeUtil } from '../../framework/utils/TimeUtil';
import { AppGamePanelUsePool } from '../../script/base/AppGamePanelUsePool';
import { showExchange } from '../../script/controller/ActivityCommon/exchanges';
import type { Exchange } from '../../script/controller/ActivityCommon/exchanges';
import { Game } from '../../script/Game';
import { countdown } from '../../script/utils/countdown';
import { renews } from '../../script/utils/renews';
import type { ViewAt } from '../../uikit';

/** Takes dragon scales for other goods. */
export class PanelTreasureExchage extends AppGamePanelUsePool {
  static override readonly __cname: string = 'PanelTreasureExchage';

  /**
   * Times bought, by the id of the row. Rows that the server doesn't mention count as 0.
   */
  private bought: ReadonlyMap<number, number> = new Map();

  getPoolUrl() {
    return 'ui://activityTreasureFghit/组件_活动_宝藏兑换' as const;
  }

  /** `endTime`: in seconds, where it is known. */
  init(endTime = 0): void {
    // Zero stands for an unknown end, which the server is then asked for.
    if (endTime) this.countTo(endTime);
    else void this.askEnd();
    void this.load();
    // Asks for the end here even if init() was given one, as it may have changed since.
    renews(this, () => Promise.all([this.askEnd(), this.load()]));
  }

  private async askEnd(): Promise<void> {
    const told = await Game.AppNetwork.sendQuiet('CmdActivityTreasureInfoReqMsg', {}, this);
    // Without an answer the text stays as it is; after closing there is no view to write to.
    if (!told || this.isDestroyed()) return;
    Game.ModelMgr.ModelActivityOpenTime.checkOpenTimeNew_treasure(told);
    this.countTo(told.cmdActivityTime.endTime);
  }

  private countTo(until: number): void {
    countdown(this, {
      until: () => until,
      tick: (seconds) => (this.com.tm('文本_倒计时').text = TimeUtil.timeSec2HMSStr(seconds)),
    });
  }

  private async load(): Promise<void> {
    const told = await Game.AppNetwork.sendQuiet('CmdTreasureExchageInfoReqMsg', {}, this);
    if (!told || this.isDestroyed()) return;
    this.bought = new Map(told.tlCmdShopGoods.map(({ buyTimes, refId }) => [refId, buyTimes]));
    const rows = Game.RefMgr.RefTreasureExchange.getTlRef().map(({ data }) => data);
    this.com.tm('list').initVirtualList(this, this.renderRow)(rows);
  }

  private renderRow(_index: number, view: ViewAt<'ui://common/组件_通用_兑换'>, row: Exchange): void {
    showExchange(view, row, this.bought.get(row.id) ?? 0, (id, count) => this.exchange(id, count));
  }

  /** Not in the panel's name: what it brings is shown even if the player has left. */
  private async exchange(refId: number, number: number): Promise<void> {
    const told = await Game.AppNetwork.send('CmdTreasureExchageReqMsg', { refId, number });
    if (!told) return;
    void Game.CtrlMgr.CtrlTip.showPanelShowReward(told.cmdGoodsList.tlCmdGoods);
    // Fetches the counts anew instead of adding to them: after 3 of 5 the row tells that 2 are
    // left.
    if (!this.isDestroyed()) await this.load();
  }
}
