import { CmdStatusEnum } from '../../../../src/netProto/CmdInterface';
import { reward } from '../../goods';
import { keyed, Refusal } from '../../requests';
import type { Handlers } from '../../requests';
import { settingOf } from '../../settings';
import type { Store } from '../../Store';

const followerOf = (store: Store): { status: number } => store.note('official account', () => ({ status: 0 }));

/** For whoever follows the game's account, once. */
export const answers: Handlers = {
  CmdActivityGZHInfoReqMsg({ focus }, { store }) {
    const follower = followerOf(store);
    if (follower.status !== CmdStatusEnum.reward) follower.status = focus ? CmdStatusEnum.complete : CmdStatusEnum.uncomplete;
    return { status: follower.status };
  },
  CmdActivityGZHRewardReqMsg(_, { store }) {
    const follower = followerOf(store);
    if (follower.status !== CmdStatusEnum.complete) throw new Refusal(keyed('no_such'));
    follower.status = CmdStatusEnum.reward;
    return { ...reward(store, settingOf('focusOfficialAccountsReward')), status: follower.status };
  },
};
