import type { AppGamePanelUsePool } from '../../../script/base/AppGamePanelUsePool';
import type { Rival } from '../../../script/controller/worldCommon/marching';
import { Game } from '../../../script/Game';
import { BattleType } from '../../../script/model/ModelBattle';
import { challenge } from './challenge';

/** Whose heroes fight: 1 for the player's own. Another week may begin while a screen is open. */
export interface Theme {
  readonly type: number;
}

interface Duel extends Theme {
  readonly attackTimes: number;
  readonly rival: Rival;
  /** A player, or a robot by its row. */
  readonly targetPlayerId: bigint;
  /** Of the fight that is to be avenged. */
  readonly recordId?: number;
}

/** A fight against the army of somebody else. */
export function duel(panel: AppGamePanelUsePool, { attackTimes, recordId, rival, targetPlayerId, type }: Duel): Promise<void> {
  const { AppNetwork } = Game;
  const most = Game.RefMgr.RefExerciseConfig.setting('exerciseNationalMaxAttackTimes') ?? 0;
  return challenge({
    attemptsLeft: most - attackTimes,
    options: {
      rival,
      warExerciseNational: true,
      warExerciseNationalKey: type === 1 ? 'all' : 'hero',
    },
    battleType: BattleType.world,
    async ask(cmdHeroFormation) {
      // The answer knows of no opponent. Whoever waits there is drawn once, before other heroes are chosen
      const [army, defence] = await Promise.all([
        AppNetwork.send('CmdExerciseNationalSoldierInfoReqMsg', { cmdHeroFormation }, panel),
        cmdHeroFormation
          ? undefined
          : AppNetwork.sendQuiet('CmdExerciseNationalOtherPlayerInfoReqMsg', { targetPlayerId }, panel),
      ]);
      return army && { ...army, targetCmdFormation: army.targetCmdFormation ?? defence?.cmdFormation };
    },
    async fight(cmdFormation) {
      const answer = await AppNetwork.send('CmdExerciseNationalBattleReqMsg', { cmdFormation, targetPlayerId, recordId }, panel);
      // What a second try brings isn't shown
      return answer && recordId ? { ...answer, cmdGoodsList: null } : answer;
    },
  });
}
