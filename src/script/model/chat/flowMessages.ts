/*
 * Walks the table of message kinds in its sort order, looks up in the cache what has arrived for
 * each, and stops at the first that passes the check of the player's level and league.
 */
import { GameCacheMgr } from '../../../framework/cache/GameCacheMgr';
import type { CmdFlowMessage } from '../../../netProto/messages';
import { Game } from '../../Game';
import type { FlowMessage } from '../../ref/rows/chat';
import { sortBy } from '../../utils/sortBy';
import { ModelLeague } from '../ModelLeague';

/** Something that waits for the player above the messages, such as an invitation. */
export interface PendingMessage {
  readonly cmd: CmdFlowMessage;
  readonly ref: FlowMessage;
}

/** The first one that concerns the player; only those of a tab, if it is given. */
export function firstFlowMessage(bigType?: number): PendingMessage | undefined {
  const { RefFlowMessage, RefFlowMessageType } = Game.RefMgr;
  // `sortBy` reorders the array it gets; `map` has made a new one, so the table keeps its order.
  const rows = RefFlowMessage.getTlRef().map(({ data }) => data);
  for (const ref of sortBy(rows, ({ sort }) => [sort])) {
    const tab = RefFlowMessageType.getData(ref.type, false)?.bigType;
    // A kind without a known tab passes for whichever is asked: with `bigType` 2, tab 1 is
    // skipped, undefined isn't.
    if (bigType !== undefined && tab !== undefined && tab !== bigType) continue;
    const cmd = GameCacheMgr.instance.get('CmdFlowMessage', ref.type);
    if (cmd && concernsPlayer(ref, cmd)) return { cmd, ref };
  }
  return undefined;
}

function concernsPlayer({ key }: FlowMessage, { cmdBasePlayer, system }: CmdFlowMessage): boolean {
  const { ModelPlayer } = Game.ModelMgr;
  const player = ModelPlayer.getCmdPlayer();
  switch (key) {
    case 'league_move_invite_1':
      // The player's own invitation doesn't count unless `system` is set. Without player data the
      // level is 0.
      return (system || cmdBasePlayer.id !== player?.id) && (player?.level ?? 0) >= ModelLeague.LeagueMoveLevel;
    case 'league_invite':
      return !Game.ModelMgr.ModelLeague.isHaveLeague();
    default:
      return true;
  }
}
