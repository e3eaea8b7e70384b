/*
 * Lets testers change the period of online reports and the hours in which minors can't log in.
 * Typed text goes through `Func.toNum`, and where that gives undefined the step ends silently.
 */
import { Func } from '../../../../../framework/Func';
import { FW } from '../../../../../framework/FW';
import { AntiAddictionUtil } from '../../../../AntiAddictionUtil';
import { Game } from '../../../../Game';
import type { GmButton } from './button';

/** Milliseconds. Each report asks the account server. */
const LEAST_PERIOD = 1000;

/** Elsewhere the hours are the law's. */
function moveHour(text: string, words: string, set: (hour: number) => void): void {
  const hour = Func.toNum(text);
  if (hour === undefined) return;
  // Checked after the number, so the refusal is shown only for a valid hour.
  if (!FW.SdkConfig.isTestQuDao()) return Game.showTip('只有测试渠道可以修改');
  set(hour);
  Game.showTip(`${words}: ${hour}`);
}

export const minors: readonly GmButton[] = [
  {
    name: '防沉迷定时',
    run: (text) => {
      const period = Func.toNum(text);
      if (period === undefined) return;
      // 999 only shows the limit and leaves the period as it was; 1000 is taken.
      if (period < LEAST_PERIOD) Game.showTip(`>= ${LEAST_PERIOD}`);
      else AntiAddictionUtil.instance.startUserOnlineUpadate(period);
    },
  },
  {
    name: '防沉迷时间1',
    run: (text) => moveHour(text, '禁止登录开始时间', (hour) => AntiAddictionUtil.instance.setNotCanLoginTime1(hour)),
  },
  {
    name: '防沉迷时间2',
    run: (text) => moveHour(text, '禁止登录结束时间', (hour) => AntiAddictionUtil.instance.setNotCanLoginTime2(hour)),
  },
  { name: '防沉迷时间清除', run: () => AntiAddictionUtil.instance.removeNotCanLoginTime() },
];
