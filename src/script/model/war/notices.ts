import { CmdBattleCrossServerState } from '../../../netProto/CmdInterface';
import { Game } from '../../Game';
import { serverNow } from '../../utils/serverCalendar';
import { getActivityStateStartTime } from './phases';

/** What runs over the screen in each phase of a war. */
const TEXTS: Readonly<Record<number, string>> = {
  [CmdBattleCrossServerState.CmdBattleCrossServerState_contribute]: 'battle_cross_server_contribute_roll',
  [CmdBattleCrossServerState.CmdBattleCrossServerState_ready]: 'battle_cross_server_ready_roll',
  [CmdBattleCrossServerState.CmdBattleCrossServerState_battle]: 'battle_cross_server_battle_roll',
  [CmdBattleCrossServerState.CmdBattleCrossServerState_reward]: 'battle_cross_server_reward_roll',
};

/** In place of that of the former phase, unless this one is no news any more. */
export function showNotice(): void {
  const { ModelCrossService: war, ModelScrollNotice, ModelTime } = Game.ModelMgr;
  delNotice();
  const key = TEXTS[war.battleState];
  const row = key && Game.RefMgr.RefSystemMessageKey.getData(key, false);
  if (!row || !war.checkIsOpen()) return;
  const since = getActivityStateStartTime(war.battleState, war.startTime);
  if (serverNow() <= since + row.alive) ModelScrollNotice.addNoticeByKey(key, ModelTime.startDate);
}

export function delNotice(): void {
  Game.ModelMgr.ModelScrollNotice.delNotice(Game.ModelMgr.ModelTime.startDate);
}
