/*
 * Answers requests for news articles by id, and takes in a player's likes. Both sides share one
 * set of ids per store, so a like shows up the next time the article is read.
 */
import { CmdActivityTypeEnum } from '../../../src/netProto/CmdInterface';
import type { CmdActivity } from '../../../src/netProto/messages';
import { activityTables, changeOf } from '../activities';
import { lasting } from '../daily';
import type { GameServer } from '../GameServer';
import { keyed, Refusal } from '../requests';
import { activityOf } from '../running';
import type { Store } from '../Store';

/** Ids of the articles that a player likes. */
export const liked = lasting(() => new Set<number>());

const stateOf = (store: Store, id: number) => ({ isLike: liked(store).has(id) });

/** Made-up readers like the older ones more. */
const likesOf = ({ roles }: GameServer, id: number): number =>
  (id % 7) * 211 + 96 + roles.filter(({ store }) => liked(store).has(id)).length;

export function readNews(game: GameServer, store: Store, ids: readonly number[]): CmdActivity[] {
  // For id 10 the count starts at 3 * 211 + 96 = 729, and each role here that likes the article
  // adds 1.
  return ids.map((id) => ({
    id,
    data: activityTables(id),
    cmdPlayerActivity: store.pack('CmdPlayerActivityWorldInfomation', stateOf(store, id)),
    likeNum: likesOf(game, id),
    changeTime: changeOf(id),
  }));
}

export function like(store: Store, id: number) {
  const activity = activityOf(store, id);
  // Checked before the set changes, so a refused request leaves no like behind.
  if (activity?.cmdActivityTypeEnum !== CmdActivityTypeEnum.world_infomation || liked(store).has(id))
    throw new Refusal(keyed('no_such'));
  liked(store).add(id);
  return stateOf(store, id);
}
