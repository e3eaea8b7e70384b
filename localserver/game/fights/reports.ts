import type { CmdBattleWrap } from '../../../src/netProto/messages';
import type { GameServer } from '../GameServer';

/** Older ones can't be watched any more. */
const KEPT = 50;

const reports = new WeakMap<GameServer, Map<string, CmdBattleWrap>>();

/** Keeps a fight for those who want to watch it. Answers the id under which it is found. */
export function keepReport(game: GameServer, report: CmdBattleWrap): string {
  const kept = reports.get(game) ?? new Map<string, CmdBattleWrap>();
  reports.set(game, kept);
  const { battleId } = report.cmdBattleField;
  kept.set(battleId, report);
  for (const oldest of [...kept.keys()].slice(0, -KEPT)) kept.delete(oldest);
  return battleId;
}

export const reportOf = (game: GameServer, battleId: string): CmdBattleWrap | undefined => reports.get(game)?.get(battleId);
