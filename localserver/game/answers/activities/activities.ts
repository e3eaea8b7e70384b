import { activityTables, changeOf, ownOf } from '../../activities';
import { claimPacket } from '../../festivals/newYear/activity';
import { told } from '../../goods';
import type { Handlers } from '../../requests';
import { whileRunning } from '../../running';

/** What activities consist of. Those that nobody has built have no tables, and are refused without a word. */
export const answers: Handlers = {
  CmdActivityJsonReqMsg: ({ activityId, tlJsonName }) => ({
    content: activityTables(activityId, tlJsonName),
    changeTime: changeOf(activityId),
  }),

  CmdActivityInfoReqMsg: ({ activityId: id }, { store }) => ({
    cmdActivity: { id, data: activityTables(id), cmdPlayerActivity: ownOf(id, store) ?? {} },
  }),

  CmdActivityDrawcardLimitInfoReqMsg({ activityId }, { store }) {
    const { cmdActivityTime } = whileRunning(store, activityId);
    return { activityId, cmdActivityTime, content: activityTables(activityId) };
  },

  CmdActivityNewYear2021RedPacketRewardReqMsg: ({ refId }, { store }) => told(claimPacket(store, refId)),
};
