import { payDiamonds, takeItem } from '../../goods';
import { leagueOf } from '../../people/leagues';
import { keyed, Refusal } from '../../requests';
import type { Handlers } from '../../requests';
import { BIRTH_ZONE, worldSetting } from '../../world/land';
import { worldOf } from '../../world/World';

/** Scrolls that lead to the league, and those that lead anywhere. */
const SCROLLS = [504_007, 504_006];

export const answers: Handlers = {
  /** The league lives where all have begun. */
  CmdLeagueMoveInviteOperateReqMsg({ isAgree, itemId }, { game, role, store }) {
    if (!isAgree) return { isSuccess: true };
    if (!leagueOf(store)) throw new Refusal(keyed('no_league'));
    if (itemId && !SCROLLS.includes(itemId)) throw new Refusal(keyed('no_such'));
    if (worldOf(game).marches.ownOf(role!).length) throw new Refusal(keyed('busy'));
    if (itemId) takeItem(store, itemId, 1);
    else payDiamonds(store, worldSetting<number>('moveConsumeDiamond'));
    worldOf(game).settle(role!, BIRTH_ZONE);
    return { isSuccess: true };
  },
};
