import { choose, collect, expeditionOf, giftsOf, todayOf, weekHeroes } from '../../contests/expedition';
import { reward } from '../../goods';
import type { Handlers } from '../../requests';

/** Where an expedition is, who goes, and what it has gathered. */
export const answers: Handlers = {
  CmdExpeditionInfoReqMsg: (_request, { store }) => ({
    checkpointId: expeditionOf(store).passed,
    tlCmdExpeditionHero: [...expeditionOf(store).heroes],
    tlWeekHeroId: weekHeroes(),
    fastBattleTimes: todayOf(store).fastBattles,
    tlCmdExpeditionGiftbag: giftsOf(store),
  }),

  CmdExpeditionHeroSetReqMsg: ({ cmdExpeditionHero }, { store }) => ({
    tlCmdExpeditionHero: [...choose(store, cmdExpeditionHero)],
  }),

  CmdExpeditionRewardReqMsg(_request, { store }) {
    const { countTime, goods } = collect(store);
    return { countTime, ...reward(store, goods) };
  },
};
