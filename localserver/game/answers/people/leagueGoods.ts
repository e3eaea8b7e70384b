import { CmdLeaguePresentType } from '../../../../src/netProto/CmdInterface';
import type { GoodsList } from '../../../../src/script/ref/rows/goods';
import { settingsIn } from '../../../tables';
import { reward, takeItem } from '../../goods';
import { beastInfo, callBeast, fedToday, feedBeast } from '../../leagueGoods/beast';
import { thank } from '../../leagueGoods/giving';
import { holdingsOf } from '../../leagueGoods/holdings';
import type { Holdings } from '../../leagueGoods/holdings';
import {
  CALLED,
  chestsOf,
  collectionOf,
  commonToday,
  openChest,
  presentsFor,
  unwrap,
  welcomeGifts,
} from '../../leagueGoods/presents';
import { giveToAll, showToOthers } from '../../leagueGoods/sharing';
import { buy, look } from '../../leagueGoods/shop';
import { leaguesOf } from '../../people/LeagueBook';
import { mayRank } from '../../people/leagueReminders';
import { leagueOf } from '../../people/leagues';
import { keyed, Refusal } from '../../requests';
import type { Handlers } from '../../requests';
import type { Session } from '../../Session';
import type { Store } from '../../Store';
import { worldOf } from '../../world/World';

const { CmdLeaguePresentType_collection: CHEST, CmdLeaguePresentType_rare: RARE } = CmdLeaguePresentType;

const { leagueRobotContributeBonus: thanks } = settingsIn<{ leagueRobotContributeBonus: GoodsList }>('leagueConfig');
const { oneKeyGetPresentNum: together } = settingsIn<{ oneKeyGetPresentNum: number }>('leagueConfig');
/** Goes to the beast where a gift isn't free. */
const SUPPLIES = 503_101;

// ---- The beast ----

const holdingsFor = ({ game, store }: Session): Holdings => holdingsOf(game, leaguesOf(game).of(store).id);

/** It lives in a fort. */
function checkFort({ game, store }: Session, refId: number): void {
  const forts = worldOf(game).forts.of(leaguesOf(game).of(store).id);
  if (!forts.some((fort) => fort.refId === refId)) throw new Refusal(keyed('no_such'));
}

/** What the members of a league have of each other. */
export const answers: Handlers = {
  CmdLeagueShopInfoReqMsg(_, { game, store }) {
    leaguesOf(game).of(store);
    return look(store);
  },

  CmdLeagueShopBuyReqMsg({ number, refId }, { game, store }) {
    leaguesOf(game).of(store);
    return buy(store, refId, number);
  },

  CmdLeagueRobotInfoReqMsg({ leagueZoneIndex }, session) {
    checkFort(session, leagueZoneIndex);
    return beastInfo(holdingsFor(session), session.store);
  },
  CmdLeagueRobotCheckReqMsg: (_, session) => beastInfo(holdingsFor(session), session.store),

  CmdLeagueRobotContributeReqMsg({ isFree, leagueZoneIndex }, session) {
    checkFort(session, leagueZoneIndex);
    const { store } = session;
    const holdings = holdingsFor(session);
    const { isOver24Hour, isTodayFree } = beastInfo(holdings, store);
    if (isFree && (!isTodayFree || !isOver24Hour)) throw new Refusal(keyed('too_early'));
    if (isFree) fedToday(store).isDone = true;
    else takeItem(store, SUPPLIES, 1);
    feedBeast(holdings);
    showToOthers(session.game, leagueOf(session.store), session.store);
    thank(session);
    return { ...reward(store, thanks), ...beastInfo(holdings, store) };
  },

  CmdLeagueRobotCallReqMsg({ leagueZoneIndex }, session) {
    checkFort(session, leagueZoneIndex);
    const { game, store } = session;
    const { leagueId, leagueLevel } = store.get('CmdPlayerLeagueInfo')!;
    if (!mayRank(leagueLevel, 'callBeast')) throw new Refusal(keyed('no_right'));
    const holdings = holdingsFor(session);
    callBeast(holdings);
    showToOthers(session.game, leagueOf(session.store), session.store);
    giveToAll(game, leagueId, CALLED, store.get('CmdPlayer')!.name);
    return beastInfo(holdings, store);
  },

  CmdLeaguePresentInfoReqMsg({ cmdLeaguePresentType: type, lastPresentId, pageNum }, { game, store }) {
    leaguesOf(game).of(store);
    welcomeGifts(game, store);
    const left = presentsFor(store, type).filter(({ id }) => !lastPresentId || id > lastPresentId);
    return { ...collectionOf(store), ...countsOf(store), tlCollectionPresent: left.slice(0, Math.max(0, pageNum)) };
  },

  CmdLeaguePresentGetReqMsg({ cmdLeaguePresentType: type, isOneKey, presentId }, { game, store }) {
    leaguesOf(game).of(store);
    if (type === CHEST) {
      if (!chestsOf(store)) throw new Refusal(keyed('no_such'));
      const given = reward(store, openChest(store));
      return { ...given, ...collectionOf(store), ...countsOf(store) };
    }
    const all = presentsFor(store, type);
    const taken = isOneKey ? all : all.filter(({ id }) => id === presentId);
    if (!taken.length || (isOneKey && type === RARE && all.length < together)) throw new Refusal(keyed('no_such'));
    const given = reward(store, unwrap(store, taken));
    const range = { minPresentId: taken[0]!.id, maxPresentId: taken.at(-1)!.id };
    return { ...given, ...range, ...collectionOf(store), ...countsOf(store) };
  },
};

const countsOf = (store: Store) => ({
  dailyPresentNum: commonToday(store),
  rarePresentNum: presentsFor(store, RARE).length,
});
