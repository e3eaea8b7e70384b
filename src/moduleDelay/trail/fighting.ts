import type { MarchRequest, WorldMarch } from '../../moduleBattle/march/worldMarch';
import type { CmdHeroFormation } from '../../netProto/messages';
import { Game } from '../../script/Game';
import type { TrailTier } from '../../script/ref/rows/contests';

/** Lets the player choose his army for a step, and fight. `onWin` closes what has led there. */
export async function chooseArmy(tier: TrailTier, onWin: () => Promise<void>): Promise<void> {
  const CtrlBattle = await Game.CtrlMgr.getCtrlBattle();
  await CtrlBattle?.showPanelWorldMarchEx(await marchTo(tier, onWin));
}

async function marchTo(
  tier: TrailTier,
  onWin: () => Promise<void>,
  cmdHeroFormation?: CmdHeroFormation,
): Promise<WorldMarch | undefined> {
  const { RefTrailConfig } = Game.RefMgr;
  const cmdMarchInfoRspMsg = await Game.AppNetwork.send('CmdTrailSoldierInfoReqMsg', { tierRefId: tier.id, cmdHeroFormation });
  return (
    cmdMarchInfoRspMsg && {
      cmdMarchInfoRspMsg,
      paramEx: {
        isNoShowPanelLife: true,
        isShowSaveFormation: false,
        limitSoliderType: RefTrailConfig.getData('typeToSoldier')?.value[tier.type],
        limitHeroType: RefTrailConfig.getData('typeToHero')?.value[tier.type],
      },
      callback: (request) => fight(tier, request, onWin),
      callbackUpdateChangeHero: (change) => marchTo(tier, onWin, change.cmdHeroFormation),
    }
  );
}

/** The server says which step it was. */
async function fight({ type }: TrailTier, { cmdFormation }: MarchRequest, onWin: () => Promise<void>): Promise<void> {
  const answer = await Game.AppNetwork.send('CmdTrailBattleReqMsg', { type, cmdFormation });
  if (!answer) return;
  const { ModelTrail } = Game.ModelMgr;
  ModelTrail.updateData(answer);
  if (answer.win) {
    ModelTrail.changeDataTierRefId(answer.cmdTrailType.type, answer.cmdTrailType.tierRefId);
    await onWin();
  }
  await Game.CtrlMgr.CtrlBattle!.playDecidedFight(answer, { battleType: 'tower' });
}
