import type { CmdBattleWrap } from '../../../src/netProto/messages';
import { damageIn } from '../../../src/script/model/battle/report';
import type { GameServer } from '../GameServer';
import { fight } from './fight';
import type { Outcome } from './fight';

/** Older ones can't be watched any more. */
const KEPT = 50;

const reports = new WeakMap<GameServer, Map<string, CmdBattleWrap>>();

function keepReport(game: GameServer, report: CmdBattleWrap): void {
  const kept = reports.get(game) ?? new Map<string, CmdBattleWrap>();
  reports.set(game, kept);
  kept.set(report.cmdBattleField.battleId, report);
  for (const oldest of [...kept.keys()].slice(0, -KEPT)) kept.delete(oldest);
}

/** Has both sides fight where others can watch it later. */
export function fightOut(game: GameServer, ...sides: Parameters<typeof fight>): Outcome {
  const outcome = fight(...sides);
  keepReport(game, outcome.report);
  return outcome;
}

/** All that those who attack have taken from the lives of the others. */
export const damageDone = (report: CmdBattleWrap): number => Number(damageIn(report));

export const reportOf = (game: GameServer, battleId: string): CmdBattleWrap | undefined => reports.get(game)?.get(battleId);
