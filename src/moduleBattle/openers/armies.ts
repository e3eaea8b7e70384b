import { FW } from '../../framework/FW';
import { opens } from '../../framework/gsm/opens';
import type { CmdFormationBatch } from '../../netProto/messages';
import type { TAB_WARHALL } from '../../script/controller/CtrlUtil';
import { MarchQueueTipsType } from '../../script/controller/hud/hud';
import type { ChooseArmy, MarchParams } from '../../script/controller/worldCommon/marching';
import { Game } from '../../script/Game';
import type { Data } from '../../script/net/messages';
import { armyFor } from '../deployment/contest';
import type { Contest } from '../deployment/contest';
import { PanelBaseMassMarch } from '../deployment/PanelBaseMassMarch';
import { PanelMarchHeroList } from '../deployment/PanelMarchHeroList';
import { PanelSelGoodsItem } from '../deployment/PanelSelGoodsItem';
import { PanelWarHallDefMarch } from '../deployment/PanelWarHallDefMarch';
import { PanelWorldMarch } from '../deployment/PanelWorldMarch';
import type { WorldMarch } from '../deployment/worldMarch';

type Question = Data<'CmdMarchInfoReqMsg'>;
/** Asked again, it may carry all that the screen knows. */
type Asked = Partial<Question> & { readonly [more: string]: unknown };

/** The ways to the screens on which the player sets up an army. */
export const openers = {
  /** For land in the city. */
  showPanelBaseMassMarch: opens(PanelBaseMassMarch),

  /** Has the player set up an army that stays: `formationId` is the place where the war hall saves it. */
  showPanelWarHallDefMarch: opens(
    PanelWarHallDefMarch,
    (
      cmdFormationBatch: CmdFormationBatch | undefined,
      tabWarhall: TAB_WARHALL,
      formationId: number = 0,
      isHeroLimitExersice: boolean = false,
    ) => ({ cmdFormationBatch, tabWarhall, formationId, isHeroLimitExersice }),
  ),

  showPanelMarchHeroList: opens(PanelMarchHeroList),

  showPanelSelGoodsItem: opens(PanelSelGoodsItem),

  // ---- The map ----

  /** Whether one more army may set out. Nothing when the player has been offered what lets one more go. */
  async checkMarch(showTip = false): Promise<boolean | undefined> {
    const { CtrlUI, CtrlUtil } = Game.CtrlMgr;
    const { ModelFunctionLimit, ModelMarch, ModelRecharge } = Game.ModelMgr;
    const offer = (type: MarchQueueTipsType): undefined => void CtrlUI.showPanelOpenMarchQueue(type);
    await ModelMarch.learn();
    if ((ModelMarch.getMyCmdMarch()?.length ?? 0) < ModelMarch.marchTotalCnt) return true;
    if (CtrlUtil.checkUseAddMarchTips()) return undefined;
    if (ModelMarch.marchTotalCnt >= ModelMarch.marchTotalCntLimit) {
      if (showTip) Game.showTip(FW.G_W('出征队列已达上限'));
      return false;
    }
    if (Game.AppSdk.isShowPayBtn()) {
      if (!ModelRecharge.getHaveMonthCard()) return offer(MarchQueueTipsType.MONTH_CARD);
      if (ModelFunctionLimit.isFunctionLimitByKey('task_token')) {
        const answer = await Game.AppNetwork.send('CmdTaskTokenRewardInfoReqMsg');
        if (!answer?.cmdTaskPlayerToken?.buy) return offer(MarchQueueTipsType.TASK_TOKEN);
      }
    }
    return ModelMarch.getAddMarchCountFromTech() > 0 || offer(MarchQueueTipsType.TECH);
  },

  showPanelWorldMarch: (async (toX, toY, worldType, isLeagueMass, leagueMassId, params = {}) => {
    if (!(await openers.checkMarch(true)) || !Game.CtrlMgr.CtrlCondition.checkArmy()) return;
    const target = { toX, toY, worldType };
    if (!params.isHelp && !(await Game.AppNetwork.send('CmdMarchCheckReqMsg', target))?.canMarck) return;
    const march = await openers.getPanelWorldMarch_({
      ...target,
      isLeagueMass,
      isVirtualJunger: isPrivate(params),
      leagueMassId,
      ...params.sendParamsEx,
    });
    if (march) await openers.showPanelWorldMarchEx({ ...march, ...params.sendParamsEx, paramEx: params });
  }) as ChooseArmy,

  /** What the server tells of a march. Whoever names a rally joins it. */
  async getPanelWorldMarch_(asked: Asked): Promise<WorldMarch | undefined> {
    const { cmdHeroFormation, cmdMarchType, isVirtualJunger, leagueMassId, targetMarchId } = asked;
    const { toX = 0, toY = 0, worldType = 0 } = asked;
    const isLeagueMass = !!asked.isLeagueMass && !leagueMassId;
    const target = { toX, toY, worldType };
    const question = { ...target, isLeagueMass, leagueMassId, cmdMarchType, cmdHeroFormation, targetMarchId, isVirtualJunger };
    const cmdMarchInfoRspMsg = await Game.AppNetwork.send('CmdMarchInfoReqMsg', question);
    if (!cmdMarchInfoRspMsg) return undefined;
    const isMultiple = isLeagueMass || !!leagueMassId;
    return { ...target, cmdMarchInfoRspMsg, isMultiple, leagueMassId, cmdMarchType, isVirtualJunger };
  },

  /** There is one at a time: whoever comes to another march has given up the former. */
  async showPanelWorldMarchEx(march: WorldMarch): Promise<void> {
    await openers.hidePanelWorldMarch();
    await FW.GamePanelMgr.addGamePanel(PanelWorldMarch, march);
  },

  /** The same for a fight that isn't on the map. */
  async showPanelContest(contest: Contest): Promise<void> {
    const army = await armyFor(contest);
    if (army) await openers.showPanelWorldMarchEx(army);
  },

  hidePanelWorldMarch: (): Promise<void> => FW.GamePanelMgr.removeGamePanelByClass(PanelWorldMarch),
};

/** Some monsters are there for one player alone. */
const isPrivate = ({ worldItem }: MarchParams): boolean => (worldItem?.getCmdWorldJungleNpcExtend()?.playerId ?? 0n) > 0n;

type Armies = typeof openers;

declare module '../CtrlBattle' {
  interface CtrlBattle extends Armies {}
}
