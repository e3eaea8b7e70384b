import { activity, recast } from '../../activities/recasting';
import { keyed, Refusal } from '../../requests';
import type { Handlers } from '../../requests';

export const answers: Handlers = {
  CmdActivitySoldierCompomentRecastReqMsg({ activityId, recastType, tlCmdSoldierCompomentItem: items }, { store }) {
    const isOn = activityId === activity.id && store.get('CmdActivitySimple', String(activityId));
    if (!isOn) throw new Refusal(keyed('closed'));
    return recast(store, items, recastType);
  },
};
