import { boxOf, boxTasks, GIFT_BOX, improveBox, takeBox } from '../../draws/giftBox';
import { reward, told } from '../../goods';
import { keyed, Refusal } from '../../requests';
import type { Handlers } from '../../requests';

/** Festivals have boxes of their own, which nobody has made yet. */
function checkActivity({ activityId }: { readonly activityId: number }): void {
  if (activityId !== GIFT_BOX) throw new Refusal(keyed('closed'));
}

export const answers: Handlers = {
  CmdActivityWelfareInfoReqMsg(request, { store }) {
    checkActivity(request);
    return boxOf(store);
  },

  CmdActivityWelfareTaskInfoReqMsg(request, { store }) {
    checkActivity(request);
    return { tlCmdActivityTask: boxTasks.rows(store) };
  },

  CmdActivityWelfareTaskRewardReqMsg(request, { store }) {
    checkActivity(request);
    const { refId } = request;
    return {
      ...reward(store, boxTasks.claim(store, refId)),
      cmdActivityTask: boxTasks.row(store, refId),
      ...boxOf(store),
    };
  },

  CmdActivityWelfareLevelUpReqMsg(request, { store }) {
    checkActivity(request);
    improveBox(store);
    return boxOf(store);
  },

  CmdActivityWelfareBoxGetReqMsg(request, { store }) {
    checkActivity(request);
    const goods = takeBox(store);
    return { ...told(goods), ...boxOf(store) };
  },
};
