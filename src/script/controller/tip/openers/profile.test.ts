/*
 * Runs the windows about the player himself in an entered game against the local server: the
 * sign-in reward with its video, the question for his profile, and the putting on of an ornament.
 * Each test opens a panel, taps its buttons by name and waits with `until` or `settled` before it
 * compares tips, logs and open panels. Ads, the SDK and single server answers are replaced per
 * test, so that refusals and odd codes can be played through.
 */
import { beforeEach, expect, it, onTestFinished, vi } from 'vitest';
import { tap, until } from '../../../../../tests/kit';
import { enterGame, open, panel, settled } from '../../../../../tests/kit/game';
import type { Player } from '../../../../../tests/kit/game';
import { Manners } from '../../../../../localserver/hosts/Manners';
import { Phone } from '../../../../../localserver/hosts/miniGame';
import { qqHost } from '../../../../../localserver/hosts/qq';
import { Refusal } from '../../../../../localserver/game/requests';
import { host, platform } from '../../../../engine';
import { boot } from '../../../../framework/boot';
import { FW } from '../../../../framework/FW';
import type { CmdGoods } from '../../../../netProto/messages';
import { Game } from '../../../Game';
import { ResMgr } from '../../../utils/ResMgr';
import { PanelTip } from '../boxes/PanelTip';
import { PanelPrivilegeAsk } from '../PanelPrivilegeAsk';
import { PanelSignTip } from '../PanelSignTip';
import { PanelUseOrnamentTips } from '../PanelUseOrnamentTips';

let game: Player;
beforeEach(async () => {
  game = await enterGame();
});

const isOpen = (): boolean => !FW.GamePanelMgr.isNoPanelNew(true);

// ---- Signed in ----

const goods = [{ refId: 11, number: 100 } as CmdGoods];

// Without a code there is no ad, and one request brings the reward. After 404 two refusals are
// borne and the third request succeeds; after 100 the third refusal is the last, and nothing is
// shown. 405 leads to no request at all.
it.each([
  { code: undefined, refusals: 0, requests: 1, rewards: 1 },
  { code: 404, refusals: 2, requests: 3, rewards: 1 },
  { code: 100, refusals: 3, requests: 3, rewards: 0 },
  { code: 405, refusals: 0, requests: 0, rewards: 0 },
])('gives it all once more for a video that ends with $code, after $refusals refusals', async (each) => {
  const { AppSdk } = Game;
  vi.spyOn(AppSdk, 'isHaveAd').mockReturnValue(each.code !== undefined);
  // The ad ends at once, and hands the code of the case to the panel's own handler.
  vi.spyOn(AppSdk, 'showAd').mockImplementation(async (_type, _caller, ended) => void ended(each.code as never));
  const reward = vi.spyOn(Game.CtrlMgr.CtrlTip, 'showPanelShowReward');
  let requests = 0;
  game.server.answers.CmdActivitySigninTakeAdvertRewardReqMsg = ({ loginDay }) => {
    expect(loginDay).toBe(3);
    // Counted before it is compared: with 2 refusals, requests 1 and 2 throw and request 3 is
    // answered.
    if (++requests <= each.refusals) throw new Refusal('');
    return { cmdGoodsList: { tlCmdGoods: goods, tlRewardCmdGoods: [] } };
  };
  // An empty list must open nothing, since there would be no goods to repeat.
  await Game.CtrlMgr.CtrlTip.showPanelSignTip([], 3);
  expect(isOpen()).toBe(false);
  await Game.CtrlMgr.CtrlTip.showPanelSignTip(goods, 3);
  await tap((await panel(PanelSignTip)).com, '按钮_观看视频');
  // Reaching the count isn't enough. `settled` then gives a surplus request time to arrive, and
  // the count is compared once more below.
  await until(() => requests === each.requests);
  await settled();
  const isAsked = !!FW.GamePanelMgr.getGamePanelByClass(PanelSignTip);
  // The panel is expected to stay open in just those cases in which no reward was shown.
  expect([reward.mock.calls.length, requests, isAsked]).toEqual([each.rewards, each.requests, !each.rewards]);
});

// ---- Who he is ----

it.each([
  { button: '按钮_确定', told: ['succeed'] },
  { button: '按钮_取消', told: ['fail'] },
] as const)('asks for his profile; $button: $told', async ({ button, told }) => {
  const log: string[] = [];
  const caller = { destroyed: false };
  const question = { tips: 'Who?', caller, succeed: () => log.push('succeed'), fail: () => log.push('fail') };
  await tap((await open(PanelPrivilegeAsk, question)).com, button);
  await settled();
  expect(log).toEqual(told);
  const { com } = await open(PanelPrivilegeAsk, question);
  // The same question again, but whoever asked is gone before the answer. Neither callback may
  // run, so the log keeps its single entry.
  caller.destroyed = true;
  await tap(com, button);
  await settled();
  expect(log).toEqual(told);
});

it('lets a mini-game host ask by its own button', async () => {
  const log: unknown[] = [];
  let answer!: (agrees: boolean) => void;
  // Takes the part of the host's button: it notes whether it was given a real place, keeps the tap
  // handler in `answer`, and logs what the panel does with the button.
  const phone = new Phone(undefined, (place, tap) => {
    log.push(place.width > 0 && place.top > 0);
    answer = tap;
    return { show: () => log.push('show'), hide: () => log.push('hide'), destroy: () => log.push('destroy') };
  });
  platform.qqGame = true;
  boot.qq = qqHost(phone, new Manners()).api;
  // `platform` and `boot` are shared by the tests here; left as they are, they would have later
  // ones run as in this host.
  onTestFinished(() => {
    platform.qqGame = false;
    delete boot.qq;
  });
  vi.spyOn(Game.AppSdk, 'sdkGetUserInfo').mockImplementation((data) => void log.push(data));
  await open(PanelPrivilegeAsk, { tips: 'Who?', succeed: (profile) => log.push(profile), fail: () => log.push('fail') });
  // Keeps the check of the place, which was logged first, and drops what else the opening has
  // logged.
  log.length = 1;
  // The host draws it with a picture that lets ours be seen
  expect((await host.fetch(ResMgr.getImgLucencyPath())).ok).toBe(true);
  await open(PanelTip, { tip: 'Above' });
  // A refusal leaves no trace in the log, not even 'fail', and the button can still be agreed to
  // afterwards.
  answer(false);
  await settled();
  answer(true);
  await settled();
  // The order matters: the button is gone before the SDK gets the raw data, and `succeed` gets the
  // bare user last.
  expect(log).toEqual([true, 'hide', 'destroy', expect.objectContaining({ userInfo: phone.user }), phone.user]);
});

// ---- What he wears ----

it.each([1, 0])(
  'puts a look on that needs more room once the player agrees, whatever its server calls that: %d',
  async (isSuccess) => {
    const { CmdOrnamentFirstUseReqMsg: use } = game.server.answers;
    // The usual answer is still worked out by the original handler; only `isSuccess` is
    // overwritten, to show that the outcome doesn't hang on it.
    game.server.answers.CmdOrnamentFirstUseReqMsg = (...request) => ({ ...use!(...request), isSuccess });
    const ornament = Game.RefMgr.RefOrnament.getData(1_030_004)!;
    const { com } = await open(PanelUseOrnamentTips, ornament);
    await tap(com, '按钮_确定');
    await settled();
    // He doesn't own the ornament yet, so the first tap brings a tip and leaves the panel open.
    expect([game.tips, isOpen()]).toEqual([["This isn't yours"], true]);
    // Now he owns it without wearing it, and the same button in the same panel goes through.
    game.player.put('CmdOrnament', { refId: ornament.id, type: ornament.type, isUsed: false }, ornament.id);
    await tap(com, '按钮_确定');
    await until(() => !isOpen());
    expect(game.tips.at(-1)).toBe('修改成功!');
    expect(Game.ModelMgr.ModelPlayer.getCmdOrnament(ornament.id)?.isUsed).toBe(true);
  },
);
