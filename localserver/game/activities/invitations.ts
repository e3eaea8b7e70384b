import { CmdActivityTypeEnum } from '../../../src/netProto/CmdInterface';
import type { CmdPlayerActivityInviteNewPlayer } from '../../../src/netProto/messages';
import type { GoodsList } from '../../../src/script/ref/rows/goods';
import type { Activity } from '../activities';
import { duringActivity, today } from '../daily';
import { dayOf } from '../calendar';
import { noteUnclaimed } from '../leftovers';
import { canInvite, guestsSince } from '../people/guests';
import { keyed, Refusal } from '../requests';
import { activityOf, whileRunning } from '../running';
import type { Store } from '../Store';
import { GOLD_CHEST, GOLDEN_TICKET, TAVERN_TICKET } from '../goods';

const ID = 123;

const targets = [
  { id: 1, number: 1, level: 5, rewards: [{ refId: TAVERN_TICKET, number: 2 }] },
  { id: 2, number: 3, level: 5, rewards: [{ refId: GOLD_CHEST, number: 2 }] },
  { id: 3, number: 1, level: 10, rewards: [{ refId: GOLDEN_TICKET, number: 1 }] },
  { id: 4, number: 3, level: 10, rewards: [{ refId: GOLDEN_TICKET, number: 3 }] },
  { id: 5, number: 5, level: 15, rewards: [{ refId: 1_200_003, number: 1 }] },
].map((target) => ({ ...target, desc: `邀请${target.number}名玩家达到${target.level}级` }));

/** Faces of made-up friends who join beside real ones, a new one each day: browsers can't invite anybody. */
const FACES = ['03', '07', '10', '12', '15'];
const LEVELS_A_DAY = 4;

const run = duringActivity(ID, () => ({ taken: [] as number[] }));

const ownOf = (store: Store): CmdPlayerActivityInviteNewPlayer => {
  const { startTime = 0 } = activityOf(store, ID)?.cmdActivityTime ?? {};
  const days = today() - dayOf(startTime) + 1;
  const invited = FACES.slice(0, days).map((face, i) => ({
    id: BigInt(i + 1),
    img: `heads/avatar${face}.png`,
    level: 1 + (days - i) * LEVELS_A_DAY,
  }));
  const guests = guestsSince(store, startTime).map((guest) => {
    const { id, img, level } = guest.store.get('CmdPlayer')!;
    return { id, img, level };
  });
  return { tlCmdPlayerActivityInviteNewPlayerItem: [...guests, ...invited], tlId: run(store).taken };
};

const isReached = (store: Store, { level, number }: (typeof targets)[number]): boolean =>
  ownOf(store).tlCmdPlayerActivityInviteNewPlayerItem.filter((player) => player.level >= level).length >= number;

const reached = (store: Store): typeof targets =>
  canInvite(store) ? targets.filter((target) => !run(store).taken.includes(target.id) && isReached(store, target)) : [];

noteUnclaimed(ID, (store) => reached(store).flatMap(({ rewards }) => rewards));

export function takeInvitationReward(store: Store, id: number): { goods: GoodsList; own: CmdPlayerActivityInviteNewPlayer } {
  whileRunning(store, ID);
  const target = targets.find((each) => each.id === id);
  const { taken } = run(store);
  if (!target || taken.includes(id) || !isReached(store, target)) throw new Refusal(keyed('no_such'));
  taken.push(id);
  return { goods: target.rewards, own: ownOf(store) };
}

export const activity: Activity = {
  id: ID,
  type: CmdActivityTypeEnum.invite_new_player,
  name: '邀请好礼',
  tables: { inviteNewPlayer: targets },
  texts: Object.fromEntries(
    targets.map(({ desc, level, number }) => [desc, `${number} invited ${number > 1 ? 'friends' : 'friend'} at level ${level}`]),
  ),
  own: (store) => store.pack('CmdPlayerActivityInviteNewPlayer', ownOf(store)),
  remind: (store) => reached(store).length,
};
