/*
 * Plays the stronghold page and the page for calling friends against the test server, by tapping
 * buttons and reading which page each controller has selected. The first test follows the
 * stronghold page from countdown to map. The others take the convene page through its rewards,
 * through single states set by the server's answer, and through a host that can't share. Waiting
 * is done with until, since replies and redraws come later than the tap.
 */
import { expect, it, vi } from 'vitest';
import { advance, tap, until } from '../../../tests/kit';
import { enterGame, settled } from '../../../tests/kit/game';
import { visit } from '../../../tests/kit/pages';
import { FW } from '../../framework/FW';
import type { CmdActivityShare } from '../../netProto/messages';
import { Game } from '../../script/Game';
import { HOUR, serverNow } from '../../script/utils/serverCalendar';
import type { TabActivityConvene } from './TabActivityConvene';
import type { TabMajorCity } from './TabMajorCity';

it('counts down to the strongholds, tells what they have brought, and leads to the map of all', async () => {
  const { player } = await enterGame('veteran');
  const { ModelFunctionLimit: limits } = Game.ModelMgr;
  // Locks major_city alone; other functions count as open, so the rest of the game behaves as
  // usual.
  const locked = vi.spyOn(limits, 'isFunctionLimitByKey').mockImplementation((key) => key !== 'major_city');
  // A wait of three seconds, short enough for the test to see the countdown end.
  vi.spyOn(limits, 'getServerStartDateTimeByKey').mockReturnValue(3);
  const { com } = await visit<TabMajorCity>('TabMajorCity');
  expect(com.tmc('状态').selectedPage).toBe('未开启');
  await until(() => com.tmc('状态').selectedPage === '进行中');
  locked.mockRestore();
  player.put('CmdMajorCityPlayer', { shareTimes: 2, aidRewardTimes: 4 });
  await settled();
  // The last three characters are the count and its limit, such as 2/3, which leaves the words
  // before them out of the comparison.
  expect([com.tm('文本_奖励次数').text, com.tm('文本_协防次数').text].map((text) => text.slice(-3))).toEqual(['2/3', '4/5']);
  await tap(com, '按钮_前往');
  await until(() => Game.onWorld && !!FW.GamePanelMgr.getGamePanelByClassName('PanelRadarUILeft'));
  // The exact list also proves that the activity page has closed on the way.
  const open = FW.GamePanelMgr.getAllRunningGamePanel().map(({ className }) => className);
  expect(open).toEqual(['PanelRadarMap', 'PanelRadarUILeft']);
});

it('rewards calls to friends one at a time, and those who come', async () => {
  const { player, tips } = await enterGame();
  vi.spyOn(FW.SdkConfig, 'isTestQuDao').mockReturnValue(true);
  const rewards = vi.spyOn(Game.CtrlMgr.CtrlTip, 'showPanelShowReward').mockResolvedValue(undefined);
  const { com } = await visit<TabActivityConvene>('TabActivityConvene');
  // Three controllers in one string: the state of the call, whether its reward can be taken, and
  // whether the one for guests can.
  const state = () =>
    [com.tmc('状态').selectedPage, com.tmc('召集可领取').selectedPage, com.tmc('勇者可领取').selectedPage].join(' ');
  // Starting from nothing lets the sum at the end be checked as a plain total.
  player.put('CmdPlayer', { diamond: 0 });
  // Two rounds: no guest's reward is waiting in the first, one is in the second. In each, a second
  // invitation is refused until the reward is taken, and then a cooldown begins.
  for (const guests of ['否', '是']) {
    await tap(com, '按钮_邀请');
    await until(() => state() === `其他 是 ${guests}`);
    await tap(com, '按钮_邀请');
    await until(() => tips.at(-1) === '请先领取召集奖励');
    await tap(com, '按钮_领取1');
    await until(() => state() === `冷却中 否 ${guests}`);
    await tap(com, '按钮_领取1');
    expect(tips.at(-1)).toBe('召集奖励冷却中，请稍后重新邀请再领取');
    // During the cooldown the server turns down a report of another share, so the quiet request
    // gives undefined.
    expect(await Game.AppNetwork.sendQuiet('CmdActivityShareSuccessReqMsg', {})).toBeUndefined();
    // The second round stops in the cooldown, as only the reward for guests is left to take.
    if (guests === '是') break;
    await advance(HOUR * 1000);
    await until(() => state() === '其他 否 否');
  }
  await tap(com, '按钮_领取2');
  await until(() => state().endsWith('否'));
  // Two calls brought 10 each and the guests 50, and each of the three showed its reward panel
  // once.
  expect([player.store.get('CmdPlayer')!.diamond, rewards.mock.calls.length]).toEqual([10 + 10 + 50, 3]);
});

it.each<{ what: string; own: Partial<CmdActivityShare>; shown: string }>([
  { what: 'more shares than rewards', own: { shareTimes: 8, shareRewardTimes: 4 }, shown: '其他 是 否' },
  { what: 'the last reward taken', own: { shareTimes: 5, shareRewardTimes: 5 }, shown: '没有 否 否' },
  { what: 'guests who are paid for', own: { inviteNumber: 4, inviteRewardNumber: 4 }, shown: '其他 否 否' },
])('shows $what', async ({ own, shown }) => {
  const { server } = await enterGame();
  vi.spyOn(FW.SdkConfig, 'isTestQuDao').mockReturnValue(true);
  // Spreads the case's numbers over a share made just now, so each case states only what matters
  // to it.
  server.answers.CmdActivityShareInfoReqMsg = () => ({ cmdActivityShare: { shareLastTime: serverNow(), ...own } });
  const { com } = await visit<TabActivityConvene>('TabActivityConvene');
  expect([com.tmc('状态').selectedPage, com.tmc('召集可领取').selectedPage, com.tmc('勇者可领取').selectedPage].join(' ')).toBe(
    shown,
  );
});

it('reports nothing where the host can’t share', async () => {
  const { server } = await enterGame();
  vi.spyOn(Game.AppSdk, 'isOpenActivityConvene').mockReturnValue(true);
  const { com } = await visit<TabActivityConvene>('TabActivityConvene');
  await tap(com, '按钮_邀请');
  // Leaves three seconds in which a report could still go out, before checking that none did and
  // that no loading screen stays.
  await advance(3000);
  expect([server.lastRequest('CmdActivityShareSuccessReqMsg'), Game.CtrlMgr.CtrlLoading.isShowLoading()]).toEqual([
    undefined,
    false,
  ]);
});
