import { FW } from '../../../framework/FW';
import type { DecidedFight } from '../../../moduleBattle/decidedFight';
import type { BattleParam } from '../../../moduleBattle/battle/Battle';
import type { MarchOptions, MarchRequest, TroopInfo, WorldMarch } from '../../../moduleBattle/march/worldMarch';
import type { CmdHeroFormation } from '../../../netProto/messages';
import { Game } from '../../../script/Game';
import type { BattleType } from '../../../script/model/ModelBattle';

export interface Exercise {
  /** Of the day. */
  readonly attemptsLeft: number;
  readonly options: MarchOptions;
  readonly battleType: BattleType;
  /** What the lent soldiers are worth behind some heroes. */
  ask(cmdHeroFormation?: CmdHeroFormation): Promise<TroopInfo | undefined>;
  fight(cmdFormation: MarchRequest['cmdFormation']): Promise<(DecidedFight & Pick<BattleParam, 'curDamage'>) | undefined>;
  /** The player is back. */
  end(): unknown;
}

/** Has the player set up lent soldiers, and shows the fight that the server decides then. */
export async function challenge(exercise: Exercise): Promise<void> {
  const { ask, attemptsLeft, battleType, end, fight, options } = exercise;
  if (attemptsLeft <= 0) return Game.showTip(FW.G_W('挑战次数已用完'));
  const marchWith = async (heroes?: CmdHeroFormation): Promise<WorldMarch | undefined> => {
    const cmdMarchInfoRspMsg = await ask(heroes);
    return cmdMarchInfoRspMsg && { cmdMarchInfoRspMsg, paramEx, callback, callbackUpdateChangeHero };
  };
  const paramEx = { ...options, isShowSaveFormation: false, isStaticSoldier: true };
  const callbackUpdateChangeHero: WorldMarch['callbackUpdateChangeHero'] = ({ cmdHeroFormation }) => marchWith(cmdHeroFormation);
  let isFighting = false;
  const callback = async ({ cmdFormation }: MarchRequest): Promise<void> => {
    // Each tap would take an attempt
    if (isFighting) return;
    isFighting = true;
    try {
      const decided = await fight(cmdFormation);
      if (!decided) return;
      const { curDamage } = decided;
      await Game.CtrlMgr.CtrlBattle!.playDecidedFight(decided, { curDamage }, battleType);
      end();
    } finally {
      isFighting = false;
    }
  };
  const [CtrlBattle, march] = [await Game.CtrlMgr.getCtrlBattle(), await marchWith()];
  await CtrlBattle?.showPanelWorldMarchEx(march);
}
