/*
 * Tests the gift box page against a game whose server answers can be replaced. Before each test a
 * player enters, the page of activity 130 opens and pending work settles; `game` and `page` are
 * set anew there. The tests then change rows of the player's store or answers of the server, tap
 * buttons, and compare texts, tips and open panels. `settled` has to follow a change before the
 * page is read.
 */
import { beforeEach, expect, it } from 'vitest';
import { tap, until } from '../../../../tests/kit';
import { enterGame, panel, settled } from '../../../../tests/kit/game';
import type { Player } from '../../../../tests/kit/game';
import { PanelActivity2 } from '../../../moduleActivity/activity/PanelActivity2';
import { FW } from '../../../framework/FW';
import { TimeUtil } from '../../../framework/utils/TimeUtil';
import type { ViewAt } from '../../../uikit';
import { Game } from '../../Game';
import { DAY } from '../../utils/serverCalendar';
import { PanelShowReward } from '../tip/rewards/PanelShowReward';
import { PanelGiftBoxTask } from './PanelGiftBoxTask';
import type { TabGiftBox } from './TabGiftBox';

const ACTIVITY = 130;
/**
 * The ticket that a step of the box costs. The test of taking the box expects its reward under the
 * next id, 504061.
 */
const WISH = 504_060;

let game: Player;
let page: TabGiftBox;

beforeEach(async () => {
  game = await enterGame();
  await (await Game.CtrlMgr.getCtrlActivity())!.showActivityPanel('TabGiftBox', ACTIVITY);
  page = (await panel(PanelActivity2)).getRunningGameTab() as TabGiftBox;
  await settled();
});

/**
 * Sets the count of tickets to a total and waits until the game has taken it in.
 */
async function own(number: number): Promise<void> {
  game.player.put('CmdItem', { refId: WISH, number }, WISH);
  await settled();
}

const isOpen = (name: string): boolean => !!FW.GamePanelMgr.getGamePanelByClassName(name);

it('grows with each wish up to the highest level, and sells those that are missing', async () => {
  const { com } = page;
  // The original answers are kept, since the replacements call them and change only `boxNum`.
  const { answers, misbehaviour } = game.server;
  // A server may count the box once it can be taken
  const { CmdActivityWelfareInfoReqMsg: tell, CmdActivityWelfareLevelUpReqMsg: raise } = answers;
  answers.CmdActivityWelfareInfoReqMsg = (...question) => ({ ...(tell!(...question) as object), boxNum: 0 });
  answers.CmdActivityWelfareLevelUpReqMsg = (...question) => ({ ...(raise!(...question) as object), boxNum: 0 });
  await page.updateView();
  misbehaviour.late = true;
  await own(7);
  const steps = [];
  for (let i = 0; i < 3; i++) {
    await tap(com, '按钮_升级礼盒');
    await settled();
    steps.push([com.tmc('宝箱等级').selectedPage, com.tm('文本_升级').text]);
  }
  // Level 2 takes three steps: after the first tap two are missing, after the second one. The
  // third reaches it, and the text starts over with the four steps to level 3.
  expect(steps).toEqual([
    ['1级', '再装扮2次升到2级'],
    ['1级', '再装扮1次升到2级'],
    ['2级', '再装扮4次升到3级'],
  ]);
  // Three steps took 6 of the 7 tickets. The one left doesn't pay for another step, so the next
  // tap offers tickets for sale.
  expect(com.tm('文本_祝福券').text).toBe('拥有1张祝福券');
  await tap(com, '按钮_升级礼盒');
  await until(() => isOpen('PanelBuyItem'));
  await FW.GamePanelMgr.removeGamePanelByName('PanelBuyItem');
  await own(100);
  // Fifteen steps lead from level 2 to level 5: four to level 3 and eleven beyond. The sixteenth
  // tap finds nothing to raise, so the tip comes exactly once.
  for (let i = 0; i < 16; i++) {
    await tap(com, '按钮_升级礼盒');
    await settled();
  }
  expect([com.tmc('宝箱等级').selectedPage, game.tips]).toEqual(['5级', ['礼盒已经满级']]);
});

it('is taken once it is ready, and only once', async () => {
  await tap(page.com, '按钮_领取礼盒');
  expect(game.tips).toEqual(['领取时间未到']);
  const { endTime, startTime } = game.player.store.get('CmdActivitySimple', String(ACTIVITY))!.cmdActivityTime;
  // The box becomes ready by time since the start, so the start moves back three days while the
  // end stays.
  game.player.put('CmdActivitySimple', { cmdActivityTime: { startTime: startTime - 3 * DAY, endTime } }, ACTIVITY);
  await settled();
  await page.updateView();
  await tap(page.com, '按钮_领取礼盒');
  const { com } = await panel(PanelShowReward);
  expect(game.player.store.get('CmdItem', String(WISH + 1))?.number).toBe(1);
  await tap(com, '按钮_确定');
  await settled();
  await tap(page.com, '按钮_领取礼盒');
  // Nor are wishes sold for a box that is gone
  await tap(page.com, '按钮_升级礼盒');
  // The player gets diamonds for exactly one ticket, so that a purchase can't fail for lack of
  // money.
  const { id, priceValue } = Game.ModelMgr.ModelShop.getShopRefDataByRefId(WISH)!;
  game.player.put('CmdPlayer', { diamond: priceValue });
  expect([isOpen('PanelBuyItem'), await Game.ModelMgr.ModelShop.sendBuyShopItem(id, 1)]).toEqual([false, undefined]);
  // Cuts off the tips of the two refused sales and leaves the first two, which the last check
  // compares along with a new one.
  expect(game.tips.splice(2)).toHaveLength(2);
  // What was sold has ended, and the rest goes on
  const sale = { startTime, endTime: startTime + 1 };
  game.player.put('CmdActivitySimple', { cmdActivityTime: { startTime, endTime }, tlCmdActivityTime: [sale] }, ACTIVITY);
  await until(() => page.com.tm('文本_结束时间').text === TimeUtil.time2String2(sale.endTime * 1000, true));
  // The main time still runs, but that of the sale ended one second after its start, so the button
  // gives a tip instead of the tasks.
  await tap(page.com, '按钮_获取礼盒');
  expect([game.tips, isOpen('PanelGiftBoxTask')]).toEqual([['领取时间未到', '没有可领取的礼盒', '活动已结束'], false]);
});

it('has wishes for tasks, which then come last', async () => {
  // Task 999 isn't shown, so three answers make two rows. Task 2 can be claimed and stands before
  // task 1, which is still to be done.
  game.server.answers.CmdActivityWelfareTaskInfoReqMsg = () => ({
    tlCmdActivityTask: [
      { refId: 1, tlCmdTaskCondition: [], cmdTaskStatusEnum: 0 },
      { refId: 2, tlCmdTaskCondition: [{ type: 3, number: '20' }], cmdTaskStatusEnum: 1 },
      { refId: 999, tlCmdTaskCondition: [], cmdTaskStatusEnum: 1 },
    ],
  });
  // The answer carries the task in its new state. Status 2 moves it from the first row to the
  // last.
  game.server.answers.CmdActivityWelfareTaskRewardReqMsg = ({ refId }) => ({
    cmdActivityTask: { refId, tlCmdTaskCondition: [], cmdTaskStatusEnum: 2 },
    cmdGoodsList: { tlCmdGoods: [{ refId: WISH, number: 4 }] },
    boxNum: 1,
    level: 1,
    curProgress: 0,
  });
  await tap(page.com, '按钮_获取礼盒');
  const tasks = await panel(PanelGiftBoxTask);
  await settled();
  const list = tasks.com.tm('list');
  const rowAt = (index: number) => list.itemAt(index) as ViewAt<'ui://activityGiftBox/组件_福利礼盒_任务'>;
  // Reads the rows anew at each call, because they change places after a claim.
  const states = () => [0, 1].map((index) => rowAt(index).tmc('状态').selectedPage);
  expect([list.numItems, states()]).toEqual([2, ['领取', '前往']]);
  await tap(rowAt(0), '按钮_领取');
  await tap((await panel(PanelShowReward)).com, '按钮_确定');
  expect(states()).toEqual(['前往', '已领取']);
});
