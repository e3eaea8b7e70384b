import { beforeEach, expect, it, vi } from 'vitest';
import { PanelBook } from '../../../../boot/framework/PanelBook';
import { advance, tap, texts } from '../../../../tests/kit';
import { open, settled, startGame } from '../../../../tests/kit/game';
import { stage } from '../../../engine';
import { FW } from '../../../framework/FW';
import type { CmdPlayer } from '../../../netProto/messages';
import type { UIObject } from '../../../uikit';
import { Game } from '../../Game';
import type { CtrlLoading } from './CtrlLoading';
import { veiled } from './veiled';

const showNetTip = vi.fn();
let loading: CtrlLoading;

beforeEach(async () => {
  await startGame();
  // The mock outlives a single test, so its earlier calls would otherwise be counted again.
  showNetTip.mockClear();
  for (const front of [Game.AppNetwork, Game.AppNetwork1]) Object.assign(front, { isCanRemoveLoading: () => true, showNetTip });
  loading = Game.CtrlMgr.CtrlLoading;
});

/**
 * The veil is created by the first successful `showLoading`, so this finds it only after such a
 * call.
 */
const veil = (): UIObject => FW.GameSceneMgr.loadingRoot.children[0]!;

it('keeps every touch from the game until its last reason is gone, also when the screen changes', async () => {
  const { com } = await open(PanelBook, '任务');
  const nameAt = (x: number, y: number): string | undefined => (stage.hit(x, y) as UIObject | undefined)?.name;
  loading.showLoading('one');
  loading.showLoading('two');
  // Keys form a set: showing 'two' twice still takes just one removal.
  loading.showLoading('two');
  // At another size, the points one pixel inside two opposite corners must still hit the veil's
  // button, which shows that it follows the stage.
  stage.set({ width: 852, height: 1136 });
  await settled();
  expect([nameAt(1, 1), nameAt(851, 1135)]).toEqual(['按钮_点击', '按钮_点击']);
  stage.set({ width: stage.designWidth, height: stage.designHeight });
  loading.removeLoadingByKey('one');
  // With 'two' left, the tap must fail and name the veil's button as what it hit instead.
  await expect(tap(com.tm('组件_通用_弹窗', '按钮_关闭'))).rejects.toThrow('按钮_点击');
  loading.removeLoadingByKey('two');
  await tap(com.tm('组件_通用_弹窗', '按钮_关闭'));
  await settled();
  expect(FW.GamePanelMgr.isNoPanel()).toBe(true);
});

it('knows no reasons from before its package was there', () => {
  vi.spyOn(FW.PackageMgr, 'createCom2').mockReturnValueOnce(undefined);
  loading.showLoading('early');
  // A key shown without a veil isn't recorded. If 'early' were kept, removing 'module' below would
  // leave the veil up for ever.
  expect(loading.isShowLoading()).toBe(false);
  loading.showLoading('module');
  loading.removeLoadingByKey('module');
  expect(loading.isShowLoading()).toBe(false);
});

it('lies over the game until the last work of a key has ended, also by a failure', async () => {
  let fail!: (reason: Error) => void;
  const failing = veiled('module', () => new Promise((_, reject) => (fail = reject)));
  // Two works share the key, so the count goes from 2 to 1 here and the veil stays. The failure
  // then brings it to 0, lifts the veil and still reaches the caller.
  expect(await veiled('module', () => 'done')).toBe('done');
  expect(loading.isShowLoading()).toBe(true);
  fail(new Error('lost'));
  await expect(failing).rejects.toThrow('lost');
  expect(loading.isShowLoading()).toBe(false);
});

it('shows after a while that something takes longer', async () => {
  const isSpinning = (): boolean => texts(veil()).includes('加载中...');
  const after = async (milliseconds: number): Promise<boolean> => {
    await advance(milliseconds);
    return isSpinning();
  };
  loading.showLoading('module');
  expect(await after(1900)).toBe(false);
  // A further key without a delay leaves the timer alone: the spinner is due 2000 ms after
  // 'module', and 1900 + 200 is past that.
  loading.showLoading('CmdItemUseReqMsg');
  expect(await after(200)).toBe(true);
  // With a delay of its own it begins anew
  loading.showLoading('guide', 5000);
  // Counted from 'guide', 4900 ms is short of its 5000 and 5100 is past it.
  expect(await after(4900)).toBe(false);
  expect(await after(200)).toBe(true);
  loading.removeLoadingAll();
  loading.showLoading('payment', 0);
  expect(isSpinning()).toBe(true);
  loading.removeLoadingAll();
  loading.showLoading('module');
  expect(isSpinning()).toBe(false);
});

// Requests are given up after more than 5 seconds, and the tip comes after more than 8, so 4, 6
// and 9 seconds give neither, the first, and both. An unhealthy main network blocks both; the
// second network counts only while the cross-service check says it is open.
it.each([
  { seconds: 4, frees: false, tips: 0 },
  { seconds: 6, frees: true, tips: 0 },
  { seconds: 9, frees: true, tips: 1 },
  { seconds: 9, isLost: true, frees: false, tips: 0 },
  { seconds: 9, isLostAbroad: true, frees: true, tips: 1 },
  { seconds: 9, isLostAbroad: true, isAtWar: true, frees: false, tips: 0 },
])('lets a player who taps late out of a lost request: %o', async ({ seconds, frees, tips, ...state }) => {
  Game.AppNetwork.isCanRemoveLoading = () => !state.isLost;
  Game.AppNetwork1.isCanRemoveLoading = () => !state.isLostAbroad;
  vi.spyOn(Game.ModelMgr.ModelCrossService, 'checkIsOpen').mockReturnValue(!!state.isAtWar);
  loading.showNetLoading('CmdItemUseReqMsg');
  loading.showLoading('net_reconnectSocket');
  await advance(seconds * 1000);
  await tap(veil());
  expect(loading.isShowLoading()).toBe(!frees);
  expect(showNetTip).toHaveBeenCalledTimes(tips);
});

it('never gives up on anything but requests, and asks for the connection once in a while', async () => {
  loading.showLoading('loadModule_World');
  // The tip restarts the wait. The first tap comes at 9 seconds and tips, the second 3 seconds
  // later does not, and the third, 9 seconds after the tip, does again: two in all. The key starts
  // with neither 'Cmd' nor 'net_', so it stays.
  for (const seconds of [9, 3, 6]) {
    await advance(seconds * 1000);
    await tap(veil());
  }
  expect(loading.isShowLoading()).toBe(true);
  expect(showNetTip).toHaveBeenCalledTimes(2);
});

// These names are excluded from the veil. While no player is loaded, such a request starts a 10
// second timer for a tip instead; an answer after 9 seconds clears it, and inside the game it
// isn't started.
it.each([
  { name: 'CmdPlayerLoginReqMsg', isInside: false, answered: 0, tips: 1 },
  { name: 'CmdPlayerLoginReqMsg', isInside: false, answered: 9, tips: 0 },
  { name: 'CmdBaseBuildingComposeReqMsg', isInside: true, answered: 0, tips: 0 },
])('lets some requests pass without a veil: %o', async ({ name, isInside, answered, tips }) => {
  const showTip = vi.spyOn(Game, 'showTip').mockReturnValue();
  vi.spyOn(Game.ModelMgr.ModelPlayer, 'getCmdPlayer').mockReturnValue(isInside ? ({ id: 1n } as CmdPlayer) : undefined);
  loading.showNetLoadingHttp(name);
  expect(loading.isShowLoading()).toBe(false);
  if (answered) {
    await advance(answered * 1000);
    loading.closeNetLoadingHttp(name);
  }
  // Long enough for the timer to have run out in each case, even if it had begun only now.
  await advance(21_000);
  expect(showTip).toHaveBeenCalledTimes(tips);
});

it('is there while a panel opens or changes its page', async () => {
  const held: boolean[] = [];
  const look = (): unknown => held.push(loading.isShowLoading());
  class PanelLooking extends PanelBook {
    static override readonly __cname: string = 'PanelLooking';
    override init(page: string): void {
      // `init` runs between the start and the end of opening, so the veil must be up at this
      // moment.
      look();
      super.init(page);
    }
  }
  loading.onInitGame();
  const book = await open(PanelLooking, '任务');
  look();
  const turning = book.chainSwitchTo([{ tabName: '背包' }]);
  // Looked at before the switch is awaited, since the veil is gone once it has finished.
  look();
  await turning;
  look();
  expect(held).toEqual([true, false, true, false]);
});
