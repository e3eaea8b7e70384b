import { takeInvitationReward } from '../../activities/invitations';
import { reward } from '../../goods';
import type { Handlers } from '../../requests';
import { recruitDay } from '../../tasks/recruitDay';

export const answers: Handlers = {
  CmdActivityDrawcardTaskInfoReqMsg: (_, { store }) => ({ tlCmdActivityTask: recruitDay.rows(store) }),

  CmdActivityDrawcardTaskRewardReqMsg: ({ refId }, { store }) => ({
    ...reward(store, recruitDay.claim(store, refId)),
    cmdActivityTask: recruitDay.row(store, refId),
  }),

  CmdActivityInvityNewRewardReqMsg({ id }, { store }) {
    const { goods, own } = takeInvitationReward(store, id);
    return { ...reward(store, goods), cmdPlayerActivityInviteNewPlayer: own };
  },
};
