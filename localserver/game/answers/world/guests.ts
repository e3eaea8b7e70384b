import { activityTables } from '../../activities';
import { wavesFor } from '../../contests/dragonRaid';
import { told } from '../../goods';
import { keyed, Refusal } from '../../requests';
import type { Handlers } from '../../requests';
import type { Session } from '../../Session';
import { ALLOWED, CARRIED, giftOf, giftsToday, GUESTS, lairOf } from '../../world/guests';
import type { Cell } from '../../world/land';
import type { Thing } from '../../world/things';
import { putButton } from '../../world/treasureFight';
import { findsLeft } from '../../world/treasureShares';
import { worldOf } from '../../world/World';

function guestAt({ game }: Session, { x, y }: Cell, worldType: number): Thing {
  const guest = worldOf(game).at(x, y);
  if (guest?.worldType !== worldType) throw new Refusal(keyed('no_such'));
  return guest;
}

/** Those who come to the map with festivals. */
export const answers: Handlers = {
  CmdWorldSantaClausInfoReqMsg: (cell, session) => ({
    santaClausGiftRewardTimes: giftsToday(session.role!),
    santaClausGiftNum: CARRIED,
    christmasGiftRewardTimesLimit: ALLOWED,
    ...told(giftOf(guestAt(session, cell, GUESTS.winterGuest))!),
  }),

  CmdWorldTreasureInfoReqMsg(_, { game, role }) {
    if (role) putButton(game, role.store, findsLeft(worldOf(game), role));
    return told(giftOf({ worldType: GUESTS.treasure })!);
  },

  CmdWorldLanternEnvoyInfoReqMsg: (cell, session) => ({ refreshTime: guestAt(session, cell, GUESTS.envoy).until ?? 0 }),

  CmdActivityLanternFestivalQuestionInfoReqMsg: ({ activityId }) => ({ data: activityTables(activityId) }),

  CmdWorldMagicDragonInfoReqMsg(cell, session) {
    const { extension } = guestAt(session, cell, GUESTS.lair);
    const owner =
      extension?.[0] === 'CmdWorldMagicDragonExtend' ? worldOf(session.game).roleOf(extension[1].playerId!) : undefined;
    const waves = owner ? wavesFor(owner.store) : [];
    const next = waves.at(-1);
    const point = waves.slice(0, -1).reduce((sum, { addPoint }) => sum + addPoint, 0);
    return { curOrder: waves.length, point, nextAttackTime: next?.time ?? 0, tlCmdWorldMagicDragonOrderInfo: waves };
  },

  CmdActivityMagicDragonWorldPointReqMsg(_, { game, role }) {
    const lair = lairOf(worldOf(game), role!);
    if (!lair) throw new Refusal(keyed('no_such'));
    return { cmdWorldPosition: { x: lair.x, y: lair.y } };
  },
};
