import { FW } from '../../framework/FW';
import { TimeUtil } from '../../framework/utils/TimeUtil';
import type { CmdBaseGemMine } from '../../netProto/messages';
import { PanelFullBase } from '../../script/controller/common/PanelFullBase';
import { Game } from '../../script/Game';
import { countdown } from '../../script/utils/countdown';
import { serverNow } from '../../script/utils/serverCalendar';
import type { ShowRows, ViewAt } from '../../uikit';

interface Shift {
  /** Seconds of the server; in the past while nobody is below. */
  readonly endTime: number;
  readonly tlCmdBaseGemMine: readonly CmdBaseGemMine[];
}

/** Sends miners down, and takes what they have brought. */
export class PanelGemMineMain extends PanelFullBase {
  static override readonly __cname: string = 'PanelGemMineMain';

  private shift: Shift = { endTime: 0, tlCmdBaseGemMine: [] };
  private showGoods!: ShowRows<CmdBaseGemMine>;

  getPoolUrl() {
    return 'ui://gemMine/组件_宝石矿场_主界面' as const;
  }

  init(): void {
    const { com } = this;
    const { level = 1, refId } = Game.ModelMgr.ModelBaseBuilding.getGemMineCmdBaseBuilding() ?? {};
    if (refId) com.tm('组件_通用_建筑').updateByRefId(refId, level);
    this.showGoods = com
      .tm('list')
      .initVirtualList(this, this.renderGoods)
      .keyedBy(({ refId }) => refId);
    com.tm('按钮_打造').setClick(this, this.openForge);
    const buttons = com.tm('组件_宝石矿场_主界面_按钮');
    buttons.tm('按钮_挖矿').setClick(this, () => this.ask('CmdBaseGemMineStartReqMsg', FW.G_W('挖矿进行中')));
    buttons.tm('按钮_收取').setClick(this, () => this.ask('CmdBaseGemMineGetReqMsg', FW.G_W('收取成功')));
    this.updateView();
    void this.ask('CmdBaseGemMineInfoReqMsg');
  }

  /** All three answer how the shift stands. */
  private async ask(
    name: 'CmdBaseGemMineInfoReqMsg' | 'CmdBaseGemMineStartReqMsg' | 'CmdBaseGemMineGetReqMsg',
    tip?: string,
  ): Promise<void> {
    const baseBuildingId = Number(Game.ModelMgr.ModelBaseBuilding.getGemMineCmdBaseBuilding()?.id ?? 0);
    const shift = await Game.AppNetwork.send(name, { baseBuildingId }, this);
    if (!shift) return;
    if (tip) Game.showTip(tip);
    this.shift = shift;
    this.updateView();
  }

  private updateView(): void {
    const { com, shift } = this;
    const isMining = shift.endTime > serverNow();
    com.tmc('采矿中').isOn = isMining;
    com.tmc('奖励').isOn = !!shift.tlCmdBaseGemMine.length;
    this.showGoods(shift.tlCmdBaseGemMine);
    this.showTime(Game.RefMgr.RefGameConfig.setting('gemMineMaxTime') ?? 0);
    countdown(this, { until: () => (isMining ? shift.endTime : undefined), tick: this.showTime, end: this.updateView });
  }

  private showTime(seconds: number): void {
    this.com.tm('文本_倒计时').text = TimeUtil.timeSec2HMSStr(seconds);
  }

  private renderGoods(_index: number, item: ViewAt<'ui://common/组件_通用_物品'>, { num, refId }: CmdBaseGemMine): void {
    item.updateByRefId(refId, num);
  }

  private async openForge(): Promise<void> {
    const controller = await Game.CtrlMgr.getCtrlGemMine();
    if (!this.isDestroyed()) await controller?.showPanelGemMineCompose();
  }
}
