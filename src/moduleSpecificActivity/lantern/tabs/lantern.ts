/*
 * Lists the three pages of the lantern hub with their button keys; only the garden sets isDot, and
 * only the offers hide the money.
 */
import type { HubEntry } from '../../../script/controller/ActivityCommon/hubButtons';
import { TabLanternAnswer } from '../TabLanternAnswer';
import { TabLanternBuy } from '../TabLanternBuy';
import { TabLanternCharpter } from '../TabLanternCharpter';

export const tabs: readonly HubEntry[] = [
  { _class: TabLanternAnswer, btnKey: 'yuanxiaodati', badge: 'none' },
  { _class: TabLanternCharpter, btnKey: 'yuanxiaoyouyuan', isDot: true },
  { _class: TabLanternBuy, btnKey: 'yuanxiaoxianshigoumai', money: 'hidden', badge: 'none' },
];
