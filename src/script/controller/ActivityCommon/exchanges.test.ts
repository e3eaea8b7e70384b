/*
 * Plays exchanges from the tap on a row to the trade. The first test goes through the activity hub
 * twice in a row, so its second round starts from counts that the first has changed. The second
 * test fills a lone row with a mock trade and tries the reasons to refuse and the caps on the
 * amount.
 */
import { expect, it, vi } from 'vitest';
import { tap, until } from '../../../../tests/kit';
import { enterGame, overCity, panel, settled } from '../../../../tests/kit/game';
import { Game } from '../../Game';
import type { ViewAt } from '../../../uikit';
import { PanelShowReward } from '../tip/rewards/PanelShowReward';
import { showExchange } from './exchanges';
import type { PanelActivityBase } from './PanelActivityBase';
import { PanelExchageMore } from './PanelExchageMore';

const [DIAMONDS, COMPASS] = [11, 504_050];
const ACTIVITY = 110;

type Row = ViewAt<'ui://common/组件_通用_兑换'>;

const stateOf = (row: Row): string =>
  [row.tmc('状态').selectedPage, row.tm('文本_条件').text, row.tm('文本_拥有数量').text + row.tm('文本_兑换数量').text].join(' ');

it('exchanges as much as the player can pay for, and knows what is left once all has closed', async () => {
  const { player } = await enterGame();
  player.put('CmdItem', { refId: COMPASS, number: 10 }, COMPASS);
  await (await Game.CtrlMgr.getCtrlActivity())!.showActivityPanel('TabExploreGiftLimit', ACTIVITY);
  const hub = await panel<PanelActivityBase>('PanelActivity2');
  await until(() => !!hub.getRunningGameTab());
  await settled();
  const page = hub.getRunningGameTab()!.com as ViewAt<'ui://activityTypeExchange/组件_活动类型_兑换'>;
  // Fetched anew at each use, in case the list has replaced the row in an update.
  const row = (): Row => page.tm('list').children[0] as Row;
  const diamonds = (): number => player.store.get('CmdPlayer')?.diamond ?? 0;
  const before = diamonds();

  // The slider must end at most. Closing the reward panel comes last, since the next round needs
  // the row behind it.
  const exchange = async (count: number, most: number): Promise<void> => {
    await tap(row(), '按钮_兑换');
    const { com } = await panel(PanelExchageMore);
    expect(com.tm('组件_数量选择').tm('滑动条').max).toBe(most);
    com.tm('组件_数量选择').setCount(count);
    await tap(com, '按钮_兑换');
    await (await panel(PanelShowReward)).closePanel();
    await settled();
  };
  await exchange(1, 3);
  // One exchange costs 3 of the 10 compasses, so 7 remain. These pay for 2 more, which is why the
  // next round expects 2 although 4 are left.
  expect(stateOf(row())).toBe('兑换 剩余：4/5 7/3');
  await exchange(2, 2);
  expect([stateOf(row()), diamonds() - before]).toEqual(['兑换 剩余：2/5 1/3', 150]);
});

// A case has either told, the tip of a refusal, or most, the highest count offered. 30 compasses
// at 3 each pay for 10: with 5 - 1 times left the cap is 4, without a limit it is 10.
it.each([
  { name: 'sold out', times: 5, bought: 5, owned: 30, told: '兑换数量已达到上限' },
  { name: 'closed', times: 0, bought: 0, owned: 30, told: '兑换数量已达到上限' },
  { name: 'too dear', times: 5, bought: 1, owned: 2, told: 'Star Compass不足，无法兑换' },
  { name: 'limited', times: 5, bought: 1, owned: 30, most: 4 },
  { name: 'without a limit', times: -1, bought: 9, owned: 30, most: 10 },
])('lets the player exchange what is $name accordingly', async ({ bought, most, owned, times, told }) => {
  const { player, tips } = await enterGame();
  player.put('CmdItem', { refId: COMPASS, number: owned }, COMPASS);
  await settled();
  const row = overCity('ui://common/组件_通用_兑换');
  const consume = [{ refId: COMPASS, number: 3 }];
  const trade = vi.fn<(id: number, count: number) => void>();
  showExchange(row, { id: 7, times, consume, reward: [{ refId: DIAMONDS, number: 50 }] }, bought, trade);
  expect(row.tm('按钮_兑换').tmc('变灰').isOn).toBe(!!told);
  await tap(row, '按钮_兑换');
  await settled();
  if (told) return expect(tips).toContain(told);
  const { com } = await panel(PanelExchageMore);
  com.tm('组件_数量选择').setCount(most!);
  expect(com.tm('组件_数量选择').tm('滑动条').max).toBe(most);
  await tap(com, '按钮_兑换');
  expect(trade.mock.calls).toEqual([[7, most]]);
});
