/*
 * Moves a player's home to the birth zone for a scroll or for diamonds. Declining succeeds at once
 * and is free; otherwise league, scroll and marches are checked before anything is paid.
 */
import { pay } from '../goods';
import { keyed, Refusal } from '../requests';
import type { Handlers } from '../requests';
import { BIRTH_ZONE, worldSetting } from '../world/land';
import { worldOf } from '../world/World';

const DIAMONDS = 11;
/** Scrolls that lead to the league, and those that lead anywhere. */
const SCROLLS = [504_007, 504_006];

export const answers: Handlers = {
  /** The league lives where all have begun. */
  CmdLeagueMoveInviteOperateReqMsg({ isAgree, itemId }, { game, role, store }) {
    if (!isAgree) return { isSuccess: true };
    if (!store.get('CmdPlayerLeagueInfo')?.leagueId) throw new Refusal(keyed('no_league'));
    if (itemId && !SCROLLS.includes(itemId)) throw new Refusal(keyed('no_such'));
    if (worldOf(game).marches.ownOf(role!).length) throw new Refusal(keyed('busy'));
    // An itemId of 0 stands for no scroll, and the price is then the number of diamonds in the
    // world settings.
    pay(store, [itemId ? { refId: itemId, number: 1 } : { refId: DIAMONDS, number: worldSetting<number>('moveConsumeDiamond') }]);
    worldOf(game).settle(role!, BIRTH_ZONE);
    return { isSuccess: true };
  },
};
