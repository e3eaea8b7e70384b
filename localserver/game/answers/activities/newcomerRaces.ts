import { reward } from '../../goods';
import { heroes, levels, parts } from '../../newcomers/races';
import type { Handlers } from '../../requests';

/** Rankings in which newcomers race for a week; all others see who is the best of all. */
export const answers: Handlers = {
  CmdRankPlayerLevelListReqMsg(question, session) {
    const { myRanking, own, rows, tlCmdRankReward } = levels.list(session, question, (score) => ({ level: Math.floor(score) }));
    return { tlCmdRankingListPlayerLevelInfo: rows, myRanking, tlCmdRankReward, level: own };
  },

  CmdRankHeroFightPowerReqMsg(question, session) {
    const { own, rows, ...told } = heroes.list(session, question, (score) => ({ fightPower: String(score) }));
    return { ...told, tlCmdRankingListHeroFightPowerInfo: rows, fightPower: String(own) };
  },

  CmdRankSoldierCompomentReqMsg(question, session) {
    const { own, rows, ...told } = parts.list(session, question, (total) => ({ total }));
    return { ...told, tlCmdRankingSoldierCompomentInfo: rows, total: own };
  },

  CmdRankPlayerLevelRewardReqMsg({ refId }, { store }) {
    const { cmdRankReward, goods } = levels.claim(store, refId);
    return { ...reward(store, goods), cmdRankReward };
  },

  CmdRankHeroFightPowerRewardReqMsg({ refId }, { store }) {
    const { cmdRankReward, goods } = heroes.claim(store, refId);
    return { ...reward(store, goods), cmdRankReward };
  },

  CmdRankSoldierCompomentRewardReqMsg({ refId }, { store }) {
    const { cmdRankReward, goods } = parts.claim(store, refId);
    return { ...reward(store, goods), cmdRankReward };
  },
};
