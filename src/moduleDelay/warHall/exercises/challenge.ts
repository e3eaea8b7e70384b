/*
 * Takes an exercise from the check of attempts through the choice of the army to the playback of
 * the fight. Callers supply the requests `ask` and `fight`, and this function decides when the
 * battle screen appears and what happens with the result.
 */
import { FW } from '../../../framework/FW';
import type { BattleParam } from '../../../moduleBattle/battle/Battle';
import type { DecidedFight } from '../../../moduleBattle/decidedFight';
import type { Contest } from '../../../moduleBattle/deployment/contest';
import { Game } from '../../../script/Game';
import type { BattleType } from '../../../script/model/ModelBattle';

export interface Exercise extends Contest {
  /** Of the day. */
  readonly attemptsLeft: number;
  readonly battleType: BattleType;
  fight(...army: Parameters<Contest['fight']>): Promise<(DecidedFight & Pick<BattleParam, 'curDamage'>) | undefined>;
}

/** Has the player set up lent soldiers, and shows the fight that the server decides then. */
export async function challenge({ ask, attemptsLeft, battleType, fight, options }: Exercise): Promise<void> {
  // Checked first, so that no battle controller is fetched in vain. Negative counts are refused
  // like 0.
  if (attemptsLeft <= 0) return Game.showTip(FW.G_W('挑战次数已用完'));
  const CtrlBattle = await Game.CtrlMgr.getCtrlBattle();
  // The three fixed options stand after the spread and therefore win over the caller's.
  await CtrlBattle?.showPanelContest({
    options: { ...options, isShowSaveFormation: false, isStaticSoldier: true, isNoShowPanelLife: true },
    ask,
    async fight(army) {
      // Calls the caller's `fight`, not this method: a method in an object literal creates no
      // variable of its name.
      const decided = await fight(army);
      if (decided) await CtrlBattle.playDecidedFight(decided, { curDamage: decided.curDamage }, battleType);
    },
  });
}
