import { FW } from '../../../../framework/FW';
import { Game } from '../../../Game';
import { watchDeparture } from '../../../stay/leaving';
import { MarchQueueTipsType } from '../hud';

/** From this level of the player on, research comes before what is sold. */
const RESEARCH_FIRST = 30;

/** Tells the player how he can have one more march: by an item of his, by research, or by what is sold. */
export async function offerMarchQueue(): Promise<void> {
  const { CtrlUI, CtrlUtil } = Game.CtrlMgr;
  const { ModelFunctionLimit, ModelMarch, ModelPlayer, ModelRecharge } = Game.ModelMgr;
  if (CtrlUtil.checkUseAddMarchTips()) return;
  if (ModelMarch.marchTotalCnt === ModelMarch.maxQueueNumLimit) {
    Game.showTip(FW.G_W('队列已满，无法开启'));
    return;
  }
  const hasLeft = watchDeparture();
  const isSold = Game.AppSdk.isShowPayBtn();
  const lacksCard = isSold && !ModelRecharge.getHaveMonthCard();
  const isPassOpen = isSold && ModelFunctionLimit.isFunctionLimitByKey('task_token');
  const lacksPass = isPassOpen && (lacksCard || !(await isPassBought()));
  if (hasLeft()) return;
  const sold = lacksCard ? MarchQueueTipsType.MONTH_CARD : lacksPass ? MarchQueueTipsType.TASK_TOKEN : undefined;
  const others = ModelMarch.maxQueueNumLimit - Number(lacksCard) - Number(lacksPass);
  const isResearched =
    (ModelPlayer.getCmdPlayer()?.level ?? 0) < RESEARCH_FIRST ? sold !== undefined : ModelMarch.marchTotalCnt === others;
  const offer = isResearched ? sold : MarchQueueTipsType.TECH;
  if (offer !== undefined) await CtrlUI.showPanelOpenMarchQueue(offer);
}

async function isPassBought(): Promise<boolean> {
  const answer = await Game.AppNetwork.send('CmdTaskTokenRewardInfoReqMsg', {});
  return !!answer?.cmdTaskPlayerToken.buy;
}
