import { CmdFriendApplyOperateType } from '../../../../src/netProto/CmdInterface';
import { sortBy } from '../../../../src/script/utils/sortBy';
import { namesOf } from '../../../interpreter';
import { lasting } from '../../daily';
import { reward } from '../../goods';
import { ask, befriend, friendsOf, isFriend, suggest } from '../../people/friends';
import { isTidy } from '../../people/names';
import { checkPause, mayReach } from '../../people/pauses';
import { registerOf } from '../../people/register';
import { keyed, Refusal } from '../../requests';
import type { Handlers } from '../../requests';
import { settingOf } from '../../settings';

const { access, all_access, all_ignore, refuse } = CmdFriendApplyOperateType;

/** Players who are proposed at once, and `operType` for others than those. */
const BATCH = 8;
const OTHERS = 2;
/** Letters of what somebody says of himself. */
const LONGEST = 200;
/** Friends who must help. */
const HELPERS = 5;

/** How many a player has been proposed before. */
const seen = lasting(() => ({ count: 0 }));

/** Nobody has to say anything. */
const isFit = (words: string): boolean => words.length <= LONGEST && isTidy(words);

export const answers: Handlers = {
  CmdFriendListReqMsg: (_, { game, store }) => ({ tlCmdFriendInfo: friendsOf(game, store) }),

  /** Those who are about as far as the player come first. */
  CmdFriendRecommendReqMsg({ operType }, { game, role, store }) {
    const { level } = store.get('CmdPlayer')!;
    const strangers = registerOf(game)
      .all()
      .filter(({ player }) => player.id !== role!.id && !isFriend(store, player.id));
    const progress = seen(store);
    progress.count = operType === OTHERS ? (progress.count + BATCH) % strangers.length : 0;
    const near = sortBy(strangers, ({ lastSeen, player }) => [Math.abs(player.level - level), Number(lastSeen > 0)]);
    return { tlCmdFriendRecommendInfo: near.slice(progress.count, progress.count + BATCH).map((each) => suggest(store, each)) };
  },

  CmdFriendSearchReqMsg({ searchCondition }, { game, role, store }) {
    const wanted = searchCondition.trim().toLowerCase();
    const others = registerOf(game)
      .all()
      .filter(({ player }) => player.id !== role!.id);
    const isNamed = (name: string, test: (name: string) => boolean): boolean =>
      namesOf(name).some((each) => test(each.toLowerCase()));
    const found =
      others.find(({ player }) => String(player.id) === wanted || isNamed(player.name, (name) => name === wanted)) ??
      others.find(({ player }) => wanted && isNamed(player.name, (name) => name.includes(wanted)));
    return { tlCmdFriendRecommendInfo: found && suggest(store, found) };
  },

  CmdFriendApplyReqMsg({ authentication, playerId }, { game, role, store }) {
    const other = registerOf(game).find(playerId);
    if (!other || playerId === role!.id) throw new Refusal(keyed('no_such'));
    if (isFriend(store, playerId)) throw new Refusal(keyed('is_friend', other.player.name));
    if (!isFit(authentication)) throw new Refusal(keyed('text_bad'));
    checkPause(store, 'friendRequest', playerId);
    ask(game, role!, other, authentication);
    return { isSuccess: true };
  },

  /** Those who have just been asked are left alone. */
  CmdFriendAddReqMsg({ addToPlayerId, authentication }, { game, role, store }) {
    if (addToPlayerId.length > BATCH || !authentication.every(isFit)) throw new Refusal(keyed('text_bad'));
    const register = registerOf(game);
    for (const [i, id] of addToPlayerId.entries()) {
      const other = register.find(id);
      if (other && mayReach(store, 'friendRequest', id)) ask(game, role!, other, authentication[i] ?? '');
    }
    return { isSuccess: true };
  },

  CmdFriendApplyOperateReqMsg({ cmdFriendApplyOperateType: answer, playerId }, { game, role, store }) {
    const isForAll = answer === all_access || answer === all_ignore;
    if (!isForAll && answer !== access && answer !== refuse) throw new Refusal('');
    for (const { applyPlayerId } of store.rows('CmdFriendApply')) {
      if (!isForAll && applyPlayerId !== playerId) continue;
      store.remove('CmdFriendApply', { applyPlayerId }, applyPlayerId);
      if (answer === access || answer === all_access) befriend(game, role!, applyPlayerId);
    }
    return { tlCmdFriendInfo: friendsOf(game, store) };
  },

  CmdFriendDeleteReqMsg({ playerId }, { game, role, store }) {
    befriend(game, role!, playerId, false);
    return { tlCmdFriendInfo: friendsOf(game, store) };
  },

  CmdShareFriendHelpTakeRewardReqMsg(_, { store }) {
    const help = store.get('CmdShareFriendHelp');
    if (help?.status !== 1 || help.tlCmdFriendHelp.length < HELPERS) throw new Refusal(keyed('too_early'));
    store.put('CmdShareFriendHelp', { status: 2 });
    return reward(store, settingOf('friendHelpReward'));
  },
};
