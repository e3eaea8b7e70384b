import { TimeUtil } from '../../../../../framework/utils/TimeUtil';
import { countdown } from '../../../../../script/utils/countdown';
import { contestOf } from './contest';
import { kindName, label } from './Label';

/** Of what everybody knows: the capital, its towns, and the boss, whom nobody can hold. */
export const greatLabel = label('ui://world/组件_世界_皇城信息', kindName, (view, name, item) => {
  const contest = contestOf(item);
  view.tm('文本_名称').text = name;
  view.tmc('状态').selectedPage = contest?.page ?? '无';
  view.tmc('时间').selectedPage = '否';
  if (!contest) return;
  countdown(view, {
    // It reaches zero a second early, so that players are there in time
    until: () => contest.until - 1,
    tick(seconds) {
      view.tmc('时间').isOn = contest.isTimed();
      view.tm('文本_时间').text = TimeUtil.timeSec2HMSStr(seconds);
    },
  });
});
