import { CmdRankType } from '../../src/netProto/CmdInterface';
import type { Handlers } from '../accountServer';
import { rankingOver, weekAt } from '../game/contests/contest';
import { charm } from '../game/contests/races/charm';
import type { Accounts } from '../accounts';
import { now } from '../protocol';
import { serverOf } from './servers';

export const answersFor = (accounts: Accounts): Handlers => ({
  CmdActivityCharmRankInfoCenterReqMsg({ cmdRankType, endIndex, startIndex }) {
    const kind = cmdRankType === CmdRankType.charm_fans ? 'fans' : 'moods';
    const ranks = rankingOver(accounts, charm.all[kind], weekAt(now()));
    const rows = ranks.map(({ player, score }, i) => ({
      cmdBasePlayer: player,
      index: i + 1,
      value: score,
      ...serverOf(player.id),
    }));
    return { tlCmdCharmRankItem: rows.slice(Math.max(0, startIndex), endIndex + 1), totalIndex: rows.length };
  },
});
