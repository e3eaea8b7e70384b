import { Game } from '../../script/Game';
import type { TrailTier } from '../../script/ref/rows/contests';

/** Lets the player choose his army for a step, and fight. `onWin` closes what has led there. */
export async function chooseArmy(
  { id: tierRefId, soldierRefId, type }: TrailTier,
  fightPower: string | undefined,
  onWin: () => Promise<void>,
): Promise<void> {
  const { AppNetwork } = Game;
  const { RefSoldier, RefTrailConfig } = Game.RefMgr;
  const soldier = RefSoldier.getData(soldierRefId);
  const CtrlBattle = await Game.CtrlMgr.getCtrlBattle();
  await CtrlBattle?.showPanelContest({
    options: {
      rival: soldier && { name: soldier.name, icon: soldier.image, fightPower },
      isNoShowPanelLife: true,
      isShowSaveFormation: false,
      limitSoliderType: RefTrailConfig.setting('typeToSoldier')?.[type],
      limitHeroType: RefTrailConfig.setting('typeToHero')?.[type],
    },
    ask: (cmdHeroFormation) => AppNetwork.send('CmdTrailSoldierInfoReqMsg', { tierRefId, cmdHeroFormation }),
    async fight(cmdFormation) {
      const answer = await AppNetwork.send('CmdTrailBattleReqMsg', { type, cmdFormation });
      if (!answer) return;
      const { ModelTrail } = Game.ModelMgr;
      ModelTrail.updateData(answer);
      if (answer.win) {
        // The server says which step it was
        ModelTrail.changeDataTierRefId(answer.cmdTrailType.type, answer.cmdTrailType.tierRefId);
        await onWin();
      }
      await CtrlBattle.playDecidedFight(answer, { battleType: 'tower' });
    },
  });
}
