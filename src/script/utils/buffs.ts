import { GameCacheMgr } from '../../framework/cache/GameCacheMgr';
import type { CmdBuff } from '../../netProto/messages';
import { Game } from '../Game';
import { serverNow } from './serverCalendar';

type BuffKey = 'base_barrier' | 'march_queue';

/** The last one that the player had, which may be over. */
export function buffOf(key: BuffKey): CmdBuff | undefined {
  const row = Game.RefMgr.RefBuffSubType.getData(key);
  return (row && GameCacheMgr.instance.get('CmdBuff', `${row.type}_${row.subType}`)) ?? undefined;
}

/** A buff while it lasts. */
export function runningBuff(key: BuffKey): CmdBuff | undefined {
  const buff = buffOf(key);
  return buff && buff.endTime > serverNow() ? buff : undefined;
}
