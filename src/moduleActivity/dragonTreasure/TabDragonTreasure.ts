/*
 * Shows how the battle for the treasure stands and leads to its times, rules and exchange.
 * updateView() asks the server, has battleOf() turn the answer into a state with the time of its
 * next change, and sets the view's pages by it. The countdown runs towards that time and can call
 * updateView() again. A change of the red dot does the same while the page is entered.
 */
import { TimeUtil } from '../../framework/utils/TimeUtil';
import type { HubButton } from '../../script/controller/ActivityCommon/hubButtons';
import { TabActivityBase } from '../../script/controller/ActivityCommon/TabActivityBase';
import { RedDotType } from '../../script/controller/redDot/RedDotType';
import { Game } from '../../script/Game';
import { RefGame } from '../../script/ref/RefGame';
import { countdown } from '../../script/utils/countdown';
import { battleOf } from './battle';
import type { Battle } from './battle';

/** When players fight for what dragons carry, and what their scales are good for. */
export class TabDragonTreasure extends TabActivityBase {
  static override readonly __cname: string = 'TabDragonTreasure';

  /**
   * Kept in a field, so that the countdown reads the latest end whenever it asks for it.
   */
  private battle: Battle | undefined;

  getPoolUrl() {
    return 'ui://activityTreasureFghit/组件_活动_补给争夺战' as const;
  }

  override init(button: HubButton): void {
    super.init(button);
    const { com } = this;
    const { CtrlActivity, CtrlRedDot, CtrlTip } = Game.CtrlMgr;
    com.tm('组件_巨龙', '巨龙').url = `${RefGame.resPath}world/dragon_0_0.png`;
    com.tm('组件_巨龙', '宝箱').url = `${RefGame.resPath}world/treasure.png`;
    com.tm('按钮_开战时间').setClick(this, () => CtrlActivity!.showPanelActivityOpenTime({ key: 'treasure' }));
    com.tm('按钮_规则介绍').setClick(this, () => CtrlTip.showPanelShowHelpByKey('julongbaozang'));
    com.tm('按钮_宝藏兑换').setClick(this, () => CtrlActivity!.showPanelTreasureExchage());
    CtrlRedDot.eventProxy.addListener(RedDotType.RDActivityWicketTreasure, this, this.onBadge);
  }

  /** Hidden pages ask again when they are entered. */
  private onBadge(): void {
    if (this.isEnter) void this.updateView();
  }

  async updateView(): Promise<void> {
    const { com } = this;
    // Known from the model, so the badge is right even if the server doesn't answer.
    com.tm('按钮_开战时间').tmc('红点').isOn = Game.ModelMgr.ModelActivity.checkOpenTimeCanSel('treasure');
    const told = await Game.AppNetwork.sendQuiet('CmdActivityTreasureInfoReqMsg', {}, this);
    if (!told || this.isDestroyed()) return;
    // Told to the model before battleOf() runs, which reads the hours of the battle from that same
    // model.
    Game.ModelMgr.ModelActivityOpenTime.checkOpenTimeNew_treasure(told);
    this.battle = battleOf(told);
    com.tmc('开战时间').selectedPage = told.vote ? 'yes' : 'no';
    com.tmc('国王').selectedPage = told.voteType ? 'no' : 'yes';
    com.tmc('开启').selectedPage = this.battle.open;
    // A state without an end, such as '否', has nothing to count; the text of an earlier countdown
    // must not stay.
    if (!this.battle.until) com.tm('文本_倒计时').text = '';
    countdown<TabDragonTreasure>(this, {
      until: () => this.battle?.until,
      tick: (seconds) => (com.tm('文本_倒计时').text = TimeUtil.timeSec2HMSStr(seconds)),
      // A page that isn't entered yields false here and sends no request.
      ask: () => this.isEnter && this.updateView(),
    });
  }
}
