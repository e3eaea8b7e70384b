import { expeditionOf, FAST_TIME, giftsOf, lootOf, passCheckpoint, PRICES, todayOf } from '../../contests/expedition';
import { fightFor, troopsFor } from '../../contests/expeditionFights';
import { payDiamonds, reward } from '../../goods';
import { keyed, Refusal } from '../../requests';
import type { Handlers } from '../../requests';

/** Fights for the next checkpoint, in which nobody is hurt, and the loot of some hours at once. */
export const answers: Handlers = {
  CmdExpeditionBattleInfoReqMsg: ({ cmdHeroFormation }, { store }) => troopsFor(store, cmdHeroFormation),

  CmdExpeditionBattleReqMsg({ cmdFormation }, session) {
    const { store } = session;
    const { isWon, place, report } = fightFor(session, cmdFormation);
    if (!isWon) return { cmdBattleWrap: report };
    const { id } = passCheckpoint(store);
    return {
      cmdBattleWrap: report,
      checkpointId: id,
      ...reward(store, [...place.passReward, ...(place.extraReward ?? [])]),
      tlCmdExpeditionGiftbag: giftsOf(store).filter(({ checkPointId }) => checkPointId === id),
    };
  },

  CmdExpeditionCelebrityFastBattleReqMsg({ useDiamond }, { store }) {
    const today = todayOf(store);
    const price = PRICES[today.fastBattles];
    if (!expeditionOf(store).passed) throw new Refusal(keyed('closed'));
    if (price === undefined) throw new Refusal(keyed('limit_today'));
    if (price && !useDiamond) throw new Refusal(keyed('no_such'));
    if (price) payDiamonds(store, price);
    today.fastBattles++;
    return { fastBattleTimes: today.fastBattles, ...reward(store, lootOf(store, FAST_TIME)) };
  },
};
