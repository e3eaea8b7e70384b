import type { CmdActivityShare } from '../../../src/netProto/messages';
import type { GoodsList } from '../../../src/script/ref/rows/goods';
import { now } from '../../protocol';
import { settingsIn } from '../../tables';
import { daily } from '../daily';
import { keyed, Refusal } from '../requests';
import type { Store } from '../Store';
import { countGuests } from './guests';

const { shareIntervalTime, shareInviteReward, shareReward, shareRewardLimit } = settingsIn<{
  shareRewardLimit: number;
  shareIntervalTime: number;
  shareReward: GoodsList;
  shareInviteReward: GoodsList;
}>('shareConfig');

/** Of `type` in a claim: for a share, and for a friend who has come. */
export const [SHARED, INVITED] = [1, 2];
/** Shares after which somebody made-up follows the call, beside all real guests. */
const PERSUASIVE = 2;

const today = daily(() => ({ shares: 0, rewards: 0, last: 0 }));
const ever = (store: Store) => store.note('shares', () => ({ shares: 0, rewards: 0 }));

export const sharesOf = (store: Store): CmdActivityShare => ({
  inviteNumber: countGuests(store) + Math.floor(ever(store).shares / PERSUASIVE),
  inviteRewardNumber: ever(store).rewards,
  shareTimes: today(store).shares,
  shareRewardTimes: today(store).rewards,
  shareLastTime: today(store).last,
});

export const waitsForShare = (store: Store): boolean => today(store).rewards < today(store).shares;
export const waitingGuests = (store: Store): number => sharesOf(store).inviteNumber - ever(store).rewards;

/** Only what can be rewarded counts. */
export function noteShare(store: Store): void {
  const day = today(store);
  if (day.shares >= shareRewardLimit) throw new Refusal(keyed('limit_today'));
  if (waitsForShare(store) || now() < day.last + shareIntervalTime) throw new Refusal(keyed('too_early'));
  day.shares++;
  ever(store).shares++;
}

export function claimForShare(store: Store, type: number): GoodsList {
  if (type === SHARED && waitsForShare(store)) {
    today(store).rewards++;
    today(store).last = now();
    return shareReward;
  }
  if (type !== INVITED || waitingGuests(store) < 1) throw new Refusal(keyed('no_such'));
  ever(store).rewards++;
  return shareInviteReward;
}
