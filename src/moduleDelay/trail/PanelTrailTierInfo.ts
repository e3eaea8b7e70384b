import { BigNumberUtil } from '../../framework/utils/BigNumberUtil';
import type { CmdTrailRecord } from '../../netProto/messages';
import { AppGamePanelUsePool } from '../../script/base/AppGamePanelUsePool';
import { Game } from '../../script/Game';
import type { TrailTier } from '../../script/ref/rows/contests';
import type { ShowRows, ViewAt } from '../../uikit';
import { chooseArmy } from './fighting';

export interface ShownTier {
  readonly info: TrailTier;
  readonly strState: '正在击杀' | '已通关' | '等待击杀';
}

/** Who waits on a step, what it brings, and how others have won it. */
export class PanelTrailTierInfo extends AppGamePanelUsePool {
  static override readonly __cname: string = 'PanelTrailTierInfo';

  /** Of whoever waits there, once the server has told it. */
  private fightPower: string | undefined;
  private showRecords!: ShowRows<CmdTrailRecord>;

  getPoolUrl() {
    return 'ui://trail/组件_试炼场_关卡信息' as const;
  }

  init({ info, strState }: ShownTier): void {
    const { com } = this;
    const { CtrlCommon } = Game.CtrlMgr;
    const { level = 0, name = '' } = Game.RefMgr.RefSoldier.getData(info.soldierRefId) ?? {};
    this.setTitle(info.name);
    com.tmc('状态').selectedPage = strState;
    com.tmc('记录').selectedPage = '无';
    com.tm('文本_名字').text = name;
    com.tm('文本_等级').text = `Lv. ${level}`;
    com.tm('文本_战力').text = '';
    com.tm('组件_通用_建筑').updateByRefId(info.soldierRefId);
    com.tm('list_reward').initVirtualList(CtrlCommon, CtrlCommon.renderGoodsItem)(info.reward);
    this.showRecords = com.tm('list_record').initVirtualList(this, this.renderRecord);
    this.showRecords();
    com.tm('按钮_确定').setClick(this, this.fight, [info]);
    void this.ask(info.id);
  }

  private async ask(tierRefId: number): Promise<void> {
    const answer = await Game.AppNetwork.send('CmdTrailTierInfoReqMsg', { tierRefId }, this);
    if (!answer) return;
    const { fightPower, tlCmdTrailRecord: records } = answer;
    this.fightPower = fightPower;
    this.com.tm('文本_战力').text = BigNumberUtil.shotNumber(fightPower);
    this.com.tmc('记录').isOn = !!records.length;
    this.showRecords(records);
  }

  private renderRecord(_index: number, item: ViewAt<'ui://trail/组件_试炼场_记录'>, record: CmdTrailRecord): void {
    const { battleId, playerId, playerName } = record;
    item.tm('文本_名字').text = playerName;
    item.tm('按钮_确定').setClick(null, async () => (await Game.CtrlMgr.getCtrlBattle())?.playReportBattle(battleId, playerId));
  }

  private fight(tier: TrailTier): void {
    const { buyTimes, haveTimes } = Game.ModelMgr.ModelTrail.getDataHaveTimes();
    if (haveTimes <= 0) Game.CtrlMgr.CtrlTrail!.clickBuy(buyTimes, 1);
    else void chooseArmy(tier, this.fightPower, () => this.closePanel());
  }
}
