import { FW } from '../../framework/FW';
import { BigNumberUtil } from '../../framework/utils/BigNumberUtil';
import { TimeUtil } from '../../framework/utils/TimeUtil';
import { AppGamePanelUsePool } from '../../script/base/AppGamePanelUsePool';
import { setExplain } from '../../script/base/panelView';
import type { WorldItem } from '../../script/controller/worldCommon/WorldItem';
import { Game } from '../../script/Game';
import { countdown } from '../../script/utils/countdown';
import { setProgress2Value } from './duel';
import { phaseEnd } from './phaseEnd';

const UPPER_LANE = ['battle_fort1', 'battle_fort3'];

/** A fort before the battle: both servers bring supplies to theirs. */
export class PanelCrossServiceWorldInfo extends AppGamePanelUsePool {
  static override readonly __cname: string = 'PanelCrossServiceWorldInfo';

  private fort!: WorldItem;
  private readonly supplies = Game.RefMgr.RefItemDaoJuKey.getData('item_kuafuwuzi')!.id;

  getPoolUrl() {
    return 'ui://activityCrossService/组件_跨服战_前线战场_捐献' as const;
  }

  init(fort: WorldItem): void {
    const { com } = this;
    const { worldType } = fort.getCmdWorldPoint();
    this.fort = fort;
    setExplain(com, 'kuafujifen');
    this.setTitle(Game.RefMgr.RefWorldType.getData(worldType)!.name);
    com.tm('组件_通用_建筑_世界').updateByRefId(worldType);
    com.tm('按钮_捐献').setClick(this, this.donate);
    com.tm('组件_通用_物品').updateByRefId(this.supplies, this.owned);
    void this.load();
  }

  private get owned(): number {
    return Game.ModelMgr.ModelItem.getItemCountById(this.supplies);
  }

  private async load(): Promise<void> {
    const told = await Game.AppNetwork.send('CmdBattleCrossServerInfoReqMsg', {}, this);
    if (!told || this.isDestroyed()) return;
    const { battleState, blueServerInfo, redServerInfo, startTime } = told.cmdBattleCrossServerGroup;
    const { com } = this;
    const { key } = Game.RefMgr.RefWorldType.getData(this.fort.getCmdWorldPoint().worldType)!;
    const lane = UPPER_LANE.includes(key) ? 'aboveContribution' : 'belowContribution';
    const sides = [blueServerInfo, redServerInfo] as const;
    const [blue, red] = sides.map((side) => side?.[lane] ?? 0) as [number, number];
    setProgress2Value(com.tm('进度条_比例'), blue, red);
    com.tm('文本_数量1').fill({ num: BigNumberUtil.shotNumber(blue) });
    com.tm('文本_数量2').fill({ num: BigNumberUtil.shotNumber(red) });
    (['文本_名字1', '文本_名字2'] as const).forEach((name, i) => {
      com.tm(name).text = Game.ModelMgr.ModelServer.getServerInfoById(sides[i]?.serverId ?? 0)?.name ?? '';
    });
    Object.assign(Game.ModelMgr.ModelCrossService, { battleState, startTime });
    countdown<PanelCrossServiceWorldInfo>(this, {
      until: phaseEnd,
      tick: (seconds) => com.tm('文本_倒计时').fill({ time: TimeUtil.timeSec2HMSStr2(seconds) }),
    });
  }

  private async donate(): Promise<void> {
    const { owned: number, supplies: refId } = this;
    if (number <= 0) return Game.showTip(FW.G_W('没有物资道具，请在“最强指挥官”活动界面领取'));
    const war = await Game.CtrlMgr.getCtrlActivityCrossService();
    const callback = (count: number): unknown => !this.isDestroyed() && this.send(count);
    await war?.showPanelSendItem1({ title: FW.G_W('捐献物资'), btnText: FW.G_W('捐献'), refId, number, callback });
  }

  /** An army takes them there. */
  private async send(contribution: number): Promise<void> {
    const { minX, minY, worldType } = this.fort.getCmdWorldPoint();
    const params = { sendParamsEx: { contribution } };
    await Game.CtrlMgr.CtrlWorld!.testCmdMarch(minX, minY, worldType, undefined, undefined, params);
    await this.closePanel();
  }
}
