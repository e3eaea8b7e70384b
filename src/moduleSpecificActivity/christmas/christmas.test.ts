import { beforeEach, expect, it, vi } from 'vitest';
import { tap, until } from '../../../tests/kit';
import { daysLater } from '../../../tests/kit/days';
import { enterGame, open, panel, settled } from '../../../tests/kit/game';
import type { Player } from '../../../tests/kit/game';
import { count } from '../../../localserver/game/tasks/deeds';
import { PanelShow } from '../../script/controller/tip/rewards/PanelShow';
import { Game } from '../../script/Game';
import { DAY, serverNow } from '../../script/utils/serverCalendar';
import type { ViewAt } from '../../uikit';
import { PanelActivityChristMas } from './PanelActivityChristMas';
import type { TabChristmasLimit } from './TabChristmasLimit';
import type { TabChristmasTask } from './TabChristmasTask';
import type { TabChristmasWelfare } from './TabChristmasWelfare';

const [CHRISTMAS, CANE] = [12, 504_159];

let game: Player;
const rewards = () => vi.spyOn(Game.CtrlMgr.CtrlTip, 'showPanelShowReward');
beforeEach(async () => {
  game = await enterGame('veteran');
  rewards().mockResolvedValue(undefined);
});

async function visit<T>(name: string): Promise<T> {
  const hub = await open(PanelActivityChristMas, name);
  await until(() => hub.getRunningGameTab()?.className === name);
  await settled();
  return hub.getRunningGameTab() as T;
}

const chestsOf = ({ com }: TabChristmasWelfare): string =>
  ([1, 2, 3, 4, 5, 6, 7] as const)
    .map((day) => com.tm(`宝箱${day}`))
    .map((chest) => (chest.visible ? chest.tmc('礼包状态').selectedPage[0] : '-'))
    .join('');

it('gives the gift of today, and chests to whoever has come often enough', async () => {
  const page = await visit<TabChristmasWelfare>('TabChristmasWelfare');
  const { com } = page;
  expect([com.tm('文本_福利标题').text, com.tmc('状态').selectedPage, chestsOf(page)]).toEqual([
    '第3天福利',
    '可领取',
    '-可--未-未',
  ]);
  await tap(com, '宝箱2');
  await tap(com, '按钮_领取');
  await until(() => com.tmc('状态').selectedPage === '已领取' && chestsOf(page) === '-已--未-未');
  await tap(com, '宝箱5');
  expect([(await panel(PanelShow)).com.tm('列表_奖励列表').children.length, game.tips]).toEqual([
    2,
    ['需要连续登陆5天才能获得该宝箱奖励'],
  ]);
  // Yesterday's gift is gone
  daysLater(2);
  Game.ModelMgr.ModelTime.serverTime = serverNow() + 2 * DAY;
  await page.updateView();
  expect([com.tm('文本_福利标题').text, chestsOf(page)]).toEqual(['第5天福利', '-已--未-未']);
});

it('pays for what is done around the house, and says so first', async () => {
  const { com } = await visit<TabChristmasTask>('TabChristmasTask');
  const rows = () => com.tm('list').children as ViewAt<'ui://common/组件_通用_节日任务'>[];
  const before = Game.ModelMgr.ModelItem.getItemCountById(CANE);
  expect(new Set(rows().map((row) => row.tmc('领取状态').selectedPage))).toEqual(new Set(['未完成']));
  count(game.player.store, 'league_help', 10);
  await (await visit<TabChristmasTask>('TabChristmasTask')).updateView();
  expect([rows()[0]!.tm('文本_登入').text, rows()[0]!.tm('文本_条件').text]).toEqual(['帮盟友包10次礼物', '10/10']);
  await tap(rows()[0]!, '按钮_领取');
  await until(() => rows()[0]!.tmc('领取状态').selectedPage === '未完成');
  expect(Game.ModelMgr.ModelItem.getItemCountById(CANE)).toBe(before + 4);
});

it('lists what candy canes are good for', async () => {
  const { com } = await visit<TabChristmasLimit>('TabChristmasLimit');
  const rows = com.tm('list').children as ViewAt<'ui://common/组件_通用_兑换'>[];
  expect(rows.slice(0, 2).map((row) => [row.tm('文本_兑换数量').text, row.tmc('消耗').selectedPage])).toEqual([
    ['/15', '足够'],
    ['/12', '足够'],
  ]);
  const shop = (await Game.CtrlMgr.getCtrlShopl())!;
  const shown = vi.spyOn(shop, 'showPanelShop').mockResolvedValue(undefined);
  await tap(com, '按钮_获取兑换券');
  await until(() => shown.mock.calls.length === 1);
  expect(shown.mock.calls[0]).toEqual([`TabChristmasGift_${CHRISTMAS}`]);
});
