/*
 * Looks ahead through the report's actions, in their order, to pick one player for each side. The
 * sides are searched separately, so the defender may come from a later action than the attacker. A
 * side without any player yields undefined.
 */
import type { CmdBattleAction, CmdBattlePlayer } from '../../../../netProto/messages';
import type { Battle } from '../../Battle';

/** Who is shown at first: the attacker who acts first and the defender who is hit first, else the first ones of each side. */
export function rivalsOf(battle: Battle): (CmdBattlePlayer | undefined)[] {
  const actions = battle.cmdBattleWrap.tlCmdBattleBatch
    .flatMap(({ tlCmdBattleRound }) => tlCmdBattleRound)
    .flatMap(({ tlCmdBattleCombat }) => tlCmdBattleCombat)
    .flatMap(({ tlCmdBattleAction }) => tlCmdBattleAction);
  const players = [...battle.tmCmdBattlePlayer.values()];
  const attacker = actions.find(({ playerId }) => battle.isAttacker(playerId));
  return [
    (attacker && battle.getCmdBattlePlayerById(attacker.playerId)) ?? players.find(({ attack }) => attack),
    firstHit(battle, actions) ?? players.find(({ attack }) => !attack),
  ];
}

function firstHit(battle: Battle, actions: readonly CmdBattleAction[]): CmdBattlePlayer | undefined {
  for (const { tlCmdBattleSiteEffect } of actions)
    for (const { tlCmdBattleEffectEntity } of tlCmdBattleSiteEffect) {
      // Looks at the first entity of each site effect alone, with id 0 where there is none.
      // Effects that hit the attacker's own armies are passed over.
      const army = battle.battleHelp.getCmdBattleArmyById(tlCmdBattleEffectEntity?.[0]?.effecterId ?? 0);
      if (army && battle.isDefker(army.playerId)) return battle.getCmdBattlePlayerById(army.playerId);
    }
  return undefined;
}
