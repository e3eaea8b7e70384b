import { FW } from '../../framework/FW';
import { opens } from '../../framework/gsm/opens';
import type { CmdFormationBatch } from '../../netProto/messages';
import type { TAB_WARHALL } from '../../script/controller/CtrlUtil';
import { MarchQueueTipsType } from '../../script/controller/ui/hud';
import type { ChooseArmy, MarchParams } from '../../script/controller/worldCommon/marching';
import { Game } from '../../script/Game';
import type { Data } from '../../script/net/messages';
import { SkillResources } from '../SkillResources';
import { armyFor } from './contest';
import type { Contest } from './contest';
import { PanelBaseMassMarch } from './PanelBaseMassMarch';
import { PanelMarchHeroList } from './PanelMarchHeroList';
import { PanelSelGoodsItem } from './PanelSelGoodsItem';
import { PanelWarHallDefMarch } from './PanelWarHallDefMarch';
import { PanelWorldMarch } from './PanelWorldMarch';
import type { Order } from './Troops';
import type { WorldMarch } from './worldMarch';

type Question = Data<'CmdMarchInfoReqMsg'>;
/** Asked again, it may carry all that the screen knows. */
type Asked = Partial<Question> & { readonly [more: string]: unknown };

/** The ways to the screens on which the player sets up an army. */
export abstract class Marching extends SkillResources {
  static override readonly __cname: string = 'Marching';

  /** Who stood where in the last fight for land. */
  private lastFight: readonly Order[] = [];

  showPanelBaseMassMarch = opens(PanelBaseMassMarch);

  showPanelMarchHeroList = opens(PanelMarchHeroList);

  showPanelSelGoodsItem = opens(PanelSelGoodsItem);

  // ---- The map ----

  /** Whether one more army may set out. Nothing when the player has been offered what lets one more go. */
  async checkMarch(showTip = false): Promise<boolean | undefined> {
    const { CtrlUI, CtrlUtil } = Game.CtrlMgr;
    const { ModelFunctionLimit, ModelMarch, ModelRecharge } = Game.ModelMgr;
    const offer = (type: MarchQueueTipsType): undefined => void CtrlUI.showPanelOpenMarchQueue(type);
    if ((ModelMarch.getMyCmdMarch()?.length ?? 0) < ModelMarch.marchTotalCnt) return true;
    if (CtrlUtil.checkUseAddMarchTips()) return undefined;
    if (ModelMarch.marchTotalCnt >= ModelMarch.marchTotalCntLimit) {
      if (showTip) Game.showTip(FW.G_W('出征队列已达上限'));
      return false;
    }
    if (Game.AppSdk.isShowPayBtn()) {
      if (!ModelRecharge.getHaveMonthCard()) return offer(MarchQueueTipsType.MONTH_CARD);
      if (ModelFunctionLimit.isFunctionLimitByKey('task_token')) {
        const answer = await Game.AppNetwork.send('CmdTaskTokenRewardInfoReqMsg', {}, this);
        if (!answer?.cmdTaskPlayerToken?.buy) return offer(MarchQueueTipsType.TASK_TOKEN);
      }
    }
    return ModelMarch.getAddMarchCountFromTech() > 0 || offer(MarchQueueTipsType.TECH);
  }

  readonly showPanelWorldMarch: ChooseArmy = async (toX, toY, worldType, isLeagueMass, leagueMassId, params = {}) => {
    if (!(await this.checkMarch(true)) || !Game.ModelMgr.ModelSoldier.isHaveSoldierCanBattle()) return;
    const target = { toX, toY, worldType };
    if (!params.isHelp && !(await Game.AppNetwork.send('CmdMarchCheckReqMsg', target, this))?.canMarck) return;
    const isVirtualJunger = isPrivate(params);
    const march = await this.getPanelWorldMarch_({
      ...target,
      isLeagueMass,
      isVirtualJunger,
      leagueMassId,
      ...params.sendParamsEx,
    });
    if (march) await this.showPanelWorldMarchEx({ ...march, ...params.sendParamsEx, paramEx: params });
  };

  /** What the server tells of a march. Whoever names a rally joins it. */
  async getPanelWorldMarch_(asked: Asked): Promise<WorldMarch | undefined> {
    const {
      cmdHeroFormation,
      cmdMarchType,
      isVirtualJunger,
      leagueMassId,
      targetMarchId,
      toX = 0,
      toY = 0,
      worldType = 0,
    } = asked;
    const isLeagueMass = !!asked.isLeagueMass && !leagueMassId;
    const target = { toX, toY, worldType };
    const question = { ...target, isLeagueMass, leagueMassId, cmdMarchType, cmdHeroFormation, targetMarchId, isVirtualJunger };
    const cmdMarchInfoRspMsg = await Game.AppNetwork.send('CmdMarchInfoReqMsg', question, this);
    if (cmdMarchInfoRspMsg)
      return {
        ...target,
        cmdMarchInfoRspMsg,
        isMultiple: isLeagueMass || !!leagueMassId,
        leagueMassId,
        cmdMarchType,
        isVirtualJunger,
      };
    this.warn('请求战斗数据失败');
    return undefined;
  }

  async showPanelWorldMarchEx(march: WorldMarch | undefined): Promise<void> {
    if (march) await FW.GamePanelMgr.addGamePanel(PanelWorldMarch, march);
  }

  /** The same for a fight that isn't on the map. */
  async showPanelContest(contest: Contest): Promise<void> {
    await this.showPanelWorldMarchEx(await armyFor(contest));
  }

  hidePanelWorldMarch(): Promise<void> {
    return FW.GamePanelMgr.removeGamePanelByClass(PanelWorldMarch);
  }

  // ---- Land in the city ----

  setMassMarchDefaultSelectToFight(orders: readonly Order[]): void {
    this.lastFight = orders;
  }

  getMassMarchDefaultSelectToFight(): readonly Order[] {
    return this.lastFight;
  }

  // ---- The war hall ----

  /** Has the player set up an army that stays: `formationId` is the place where it is saved. */
  async showPanelWarHallDefMarch(
    cmdFormationBatch: CmdFormationBatch | undefined,
    tabWarhall: TAB_WARHALL,
    formationId = 0,
    isHeroLimitExersice = false,
  ): Promise<void> {
    const plan = { cmdFormationBatch, tabWarhall, formationId, isHeroLimitExersice };
    await FW.GamePanelMgr.addGamePanel(PanelWarHallDefMarch, plan);
  }

  // ---- What they choose from ----
}

/** Some monsters are there for one player alone. */
const isPrivate = ({ worldItem }: MarchParams): boolean => (worldItem?.getCmdWorldJungleNpcExtend()?.playerId ?? 0n) > 0n;
