/*
 * Runs the New Year exchange against the local server, once while monsters still drop firecrackers
 * and once after they have stopped. Each run checks the page's state, lets the activity begin
 * anew, and then exchanges one ticket, so both cases end with the same numbers.
 */
import { expect, it } from 'vitest';
import { dropsFor } from '../../../localserver/game/activities';
import { activity } from '../../../localserver/game/festivals/newYear/firecrackers/activity';
import { grant } from '../../../localserver/game/goods';
import { now } from '../../../localserver/protocol';
import { tap, until } from '../../../tests/kit';
import { enterGame, panel, settled } from '../../../tests/kit/game';
import { PanelExchageMore } from '../../script/controller/ActivityCommon/PanelExchageMore';
import { Game } from '../../script/Game';
import type { ViewAt } from '../../uikit';
import { PanelActivity } from '../activity/PanelActivity';
import type { TabNewYerLimit } from './TabNewYerLimit';

const [CRACKER, TICKET] = [504_081, 500_406];
const DAY = 86_400;

it.each([
  { when: 'while monsters drop firecrackers', partEnds: DAY, page: '否', told: [] },
  { when: 'on the last day, when they no longer do', partEnds: -1, page: '是', told: ['活动已结束'] },
])('exchanges firecrackers $when', async ({ page, partEnds, told }) => {
  const { player, server, tips } = await enterGame();
  // What is exchanged comes with what the player has had
  server.misbehaviour.refuse = { name: 'CmdActivityJsonReqMsg', content: '' };
  const { id, type: cmdActivityTypeEnum } = activity;
  const cmdActivityTime = { startTime: now() - DAY, endTime: now() + 2 * DAY };
  // The part ends apart from the whole: a day from now, or a second ago, while the activity itself
  // lasts two more days.
  const tlCmdActivityTime = [{ ...cmdActivityTime, endTime: now() + partEnds }];
  player.put('CmdActivitySimple', { id, cmdActivityTypeEnum, cmdActivityTime, tlCmdActivityTime }, id);
  player.change(() => grant(player.store, [{ refId: CRACKER, number: 11 }]));
  // Makes sure the server agrees with the case: drops stop with the part, not with the activity.
  expect(dropsFor(player.store)).toHaveLength(partEnds > 0 ? 1 : 0);
  await settled();

  await (await Game.CtrlMgr.getCtrlActivity())!.showActivityPanel('TabNewYerLimit');
  const hub = await panel(PanelActivity);
  await until(() => hub.getRunningGameTab()?.className === 'TabNewYerLimit');
  const { com } = hub.getRunningGameTab() as TabNewYerLimit;
  await until(() => com.tm('list').numItems > 0);
  expect(com.tmc('倒计时').selectedPage).toBe(page);
  // Tapped only when the button answers with a tip; otherwise it would lead away to the world map.
  if (partEnds < 0) await tap(com, '按钮_前往');
  expect(tips).toEqual(told);
  // At midnight it begins anew
  const next = { startTime: now(), endTime: now() + DAY };
  // Part and whole now both end tomorrow, so even the last-day case must return to 否.
  player.put('CmdActivitySimple', { cmdActivityTime: next, tlCmdActivityTime: [next] }, id);
  await until(() => com.tmc('倒计时').selectedPage === '否');

  const held = (refId: number): number => player.store.get('CmdItem', String(refId))?.number ?? 0;
  // Counted beforehand, because the player may own tickets already.
  const before = held(TICKET);
  // A ticket costs five
  await tap(com.tm('list').itemAt(0) as ViewAt<'ui://common/组件_通用_兑换卡'>, '按钮_兑换');
  const more = await panel(PanelExchageMore);
  // Eleven firecrackers pay for two tickets at five each, with one left over.
  expect(more.com.tm('组件_数量选择').tm('滑动条').max).toBe(2);
  await tap(more.com, '按钮_兑换');
  await until(() => held(CRACKER) < 11);
  // The panel starts at a single exchange: 11 - 5 leaves 6 firecrackers, and one ticket is gained.
  expect([held(CRACKER), held(TICKET) - before]).toEqual([6, 1]);
});
