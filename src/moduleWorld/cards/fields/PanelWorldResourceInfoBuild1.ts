import { TimeUtil } from '../../../framework/utils/TimeUtil';
import { CmdMarchType } from '../../../netProto/CmdInterface';
import type { CmdResFieldCollect } from '../../../netProto/messages';
import { isSelf } from '../../../script/controller/common/rows/players';
import type { MarchParams } from '../../../script/controller/worldCommon/marching';
import { Game } from '../../../script/Game';
import { countdown } from '../../../script/utils/countdown';
import { serverNow } from '../../../script/utils/serverCalendar';
import type { ActionIndex } from '../PanelWorldItemInfoBase';
import type { Tapped } from '../tapped';
import { hasGatherersIn } from '../../../script/controller/worldCommon/garrison/gatherers';
import { WorksCard } from './WorksCard';

/** Armies that come here share the place with those of the league. */
const TO_SHARE = { cmdMarchType: CmdMarchType.march_collect_aid };

/** Tells of finished works that the player or his league has built. */
export class PanelWorldResourceInfoBuild1 extends WorksCard {
  static override readonly __cname: string = 'PanelWorldResourceInfoBuild1';

  getPoolUrl() {
    return 'ui://world/组件_世界_资源田建造信息1' as const;
  }

  override init(tapped: Tapped): void {
    super.init(tapped);
    const { buildPlayerId = 0n, defendEndTime = 0 } = this.cmdWorldExtend ?? {};
    if (!buildPlayerId || defendEndTime <= serverNow()) return void this.reOpenPanelWorldResourceInfo();
    const { body } = this;
    const steps = body.tm('组件_按钮');
    steps.tm('按钮_详情').setClick(this, this.onClickGoHelp);
    steps.tm('按钮_采集').setClick(this, () => this.attack(0));
    steps.tm('按钮_摧毁').setClick(this, () => this.tearDown(false));
    steps.tm('按钮_撤回').setClick(this, this.marchReturn);
    steps.tmc('状态').selectedPage = isSelf(buildPlayerId) ? '自己' : '其他';
    steps.tmc('ing').selectedPage = 'no';
    this.loadWorldItemIcon();
    this.showName();
  }

  protected override recvRsp(collect: CmdResFieldCollect): void {
    const { body } = this;
    const isGathering = Number(collect.totalProduct) > 0;
    this.showName();
    this.loadPlayerInfo(body.tm('组件_玩家'), collect.cmdBasePlayer, collect.worldZoneId, collect.cmdPlayerLeagueInfo);
    this.loadCollectInfo(body);
    body.tm('组件_建造', '文本_耐久').text = collect.durability;
    body.tm('组件_进度').visible = isGathering;
    body.tm('组件_获得').visible = !isGathering;
    body.tm('组件_按钮').tmc('ing').isOn = isGathering;
    if (!isGathering) this.loadCanGet(body.tm('组件_获得'), true);
    countdown(this, {
      until: () => this.cmdWorldExtend?.defendEndTime,
      tick: (seconds) => {
        body.tm('组件_建造', '文本_时间').text = TimeUtil.timeSec2HMSStr(seconds);
        if (isGathering) this.loadCollectPrg(body.tm('组件_进度'), Math.max(0, collect.collectEndTime - serverNow()));
      },
      end: this.reOpenPanelWorldResourceInfo,
    });
  }

  protected override attack(index: ActionIndex = 0): void {
    if (!hasGatherersIn(this._worldType)) super.attack(index);
  }

  protected override doAttack(params?: MarchParams): void {
    super.doAttack({ ...params, sendParamsEx: TO_SHARE });
  }

  protected override onClickGoHelp(): void {
    void Game.CtrlMgr.CtrlWorld!.showPanelDefendInfoResfield(this.worldItem, { name: this._name, sendParamsEx: TO_SHARE });
    void this.closePanel();
  }
}
