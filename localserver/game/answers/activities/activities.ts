import { activityTables, changeOf, ownOf } from '../../activities';
import { claimPacket } from '../../festivals/newYear/activity';
import { told } from '../../goods';
import { keyed, Refusal } from '../../requests';
import type { Handlers } from '../../requests';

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
    const activity = store.get('CmdActivitySimple', String(activityId));
    if (!activity) throw new Refusal(keyed('closed'));
    const { cmdActivityTime } = activity;
    return { activityId, cmdActivityTime, content: activityTables(activityId) };
  },

  CmdActivityNewYear2021RedPacketRewardReqMsg: ({ refId }, { store }) => told(claimPacket(store, refId)),
};
