import { activity, recast } from '../../activities/recasting';
import type { Handlers } from '../../requests';
import { whileRunning } from '../../running';

export const answers: Handlers = {
  CmdActivitySoldierCompomentRecastReqMsg({ activityId, recastType, tlCmdSoldierCompomentItem: items }, { store }) {
    whileRunning(store, activity.id, activityId);
    return recast(store, items, recastType);
  },
};
