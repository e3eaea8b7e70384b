import type { CmdBattleSiteEffect, CmdBattleWrap } from '../../../netProto/messages';

/** The sites of defenders are numbered from 1001 on. */
export const DEFENCE = 1000;

/** All that has hit a site, one after the other. */
export const hitsIn = ({ tlCmdBattleBatch }: CmdBattleWrap): CmdBattleSiteEffect[] =>
  tlCmdBattleBatch
    .flatMap(({ tlCmdBattleRound }) => tlCmdBattleRound)
    .flatMap(({ tlCmdBattleCombat }) => tlCmdBattleCombat)
    .flatMap(({ tlCmdBattleAction }) => tlCmdBattleAction)
    .flatMap(({ tlCmdBattleSiteEffect }) => tlCmdBattleSiteEffect);

/** All that those who attack have taken from the lives of the others. */
export const damageIn = (report: CmdBattleWrap): bigint =>
  hitsIn(report).reduce((sum, { actualNumber, site }) => sum + (site > DEFENCE ? actualNumber : 0n), 0n);
