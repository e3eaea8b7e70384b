/*
 * Sends the claims for trained soldiers and for the bank's supplies as plain functions without
 * state of their own. The last start claimed singly is kept on the city model and the lock on the
 * soldier model, so both carry over from one pass to the next. A pass sorts finished camps into
 * single claims and one batch, and an answered batch clears the remembered start.
 */
import { FW } from '../../../framework/FW';
import type { CmdCampInfo, CmdFinancialInfo } from '../../../netProto/messages';
import { Game } from '../../Game';
import { serverNow } from '../../utils/serverCalendar';
import type { ModelBaseBuilding } from '../ModelBaseBuilding';
import { getCmdBaseBuildingInfo } from './infos';
import {
  getBuildingProgressInfo,
  getSoldiercheckParam,
  getSoldierProductItemTime,
  getSoldierProductTime,
  trained,
} from './progress';
import { getFinancialCmdBaseBuilding, getTlCmdSodlierBuilding } from './rows';
import type { Id } from './rows';

// What buildings have ready is claimed from the server once its time has passed.

const city = (): ModelBaseBuilding => Game.ModelMgr.ModelBaseBuilding;

/** Soldiers who started in the same second come with one request, but for the first of them. */
export function updateBuildSoldier(): void {
  const { AppNetwork } = Game;
  // productLock is true when no claim is pending, so false ends the pass here.
  if (!AppNetwork.isCanSendUnimportance() || !Game.ModelMgr.ModelSoldier.productLock) return;
  const together: number[] = [];
  for (const row of getTlCmdSodlierBuilding()) {
    const camp = getCmdBaseBuildingInfo<CmdCampInfo>(row);
    if (!camp?.tlSoldierId.length) continue;
    const time = getSoldierProductTime(camp);
    if (time === undefined || trained(camp) < time) continue;
    const baseBuildingId = Number(row.id);
    // Three finished camps that all started at 40 make one single claim and a batch of two.
    if (camp.startTime === city().claimedStart) together.push(baseBuildingId);
    else {
      city().claimedStart = camp.startTime;
      Game.CtrlMgr.CtrlPlayer.setListenPropertyKey('fightPower');
      const request = { baseBuildingId, ...(FW.isGM && { checkParam: checkParam(row.id, camp) }) };
      // The lock falls before the loop goes on, but is tested only at the top, so this pass
      // finishes.
      void claim(() => AppNetwork.sendNow('CmdBaseBuildingProductGetReqMsg', request));
    }
  }
  if (together.length) void claimTogether(together);
}

async function claimTogether(baseBuildingId: readonly number[]): Promise<void> {
  const answer = await claim(() => Game.AppNetwork.sendNow('CmdBaseBuildingProductBatchGetReqMsg', { baseBuildingId }));
  if (!answer) return;
  Game.CtrlMgr.CtrlMainCity.mainCity?.building?.harvests.onCmdBaseBuildingProductGetRspMsg(answer);
  // Reached only with an answer; the next finished camp is then claimed singly, whatever its
  // start.
  city().claimedStart = undefined;
}

function checkParam(id: Id, camp: CmdCampInfo): string {
  // Read out immediately, because the progress object is shared between calls.
  const { maxProgress, progress } = getBuildingProgressInfo(id)!;
  city().log(`claim: ${[getSoldierProductItemTime(camp), maxProgress, camp.startTime].join(' ')}`);
  const times = `======maxProgress:${maxProgress}====progress:${progress}=====serverTime:${serverNow()}`;
  return getSoldiercheckParam(camp) + times;
}

/** What the bank has ready. */
export async function getFinancialReward(): Promise<void> {
  const row = getFinancialCmdBaseBuilding();
  const info = row && getCmdBaseBuildingInfo<CmdFinancialInfo>(row);
  if (!info) return;
  if (info.endTime > serverNow()) {
    Game.showTip(FW.G_W('补给还未准备好，请耐心等待'));
    return;
  }
  const answer = await Game.AppNetwork.send('CmdFinancialRewardReqMsg', { id: Number(row.id) });
  if (answer?.cmdGoodsList) void Game.CtrlMgr.CtrlTip.showPanelShowReward(answer.cmdGoodsList.tlCmdGoods);
}

/** Until it is answered, nobody claims or recruits soldiers. */
async function claim<A>(send: () => Promise<A>): Promise<A> {
  const { ModelSoldier } = Game.ModelMgr;
  ModelSoldier.productLock = false;
  try {
    // Waiting here keeps the lock down until the answer; returning the bare promise would lift it
    // at once.
    return await send();
  } finally {
    // Lifts the lock after a failure as well.
    ModelSoldier.productLock = true;
  }
}
