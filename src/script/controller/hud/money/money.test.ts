/*
 * Plays the panels for gold and diamonds against a local server, and checks what they show as well
 * as which requests arrive. The game is entered before each test, and the client that results
 * gives access to the player's data, the tips he saw and the messages the server received. Ads are
 * replaced by spies that end with a code chosen by the test. Panels and answers come later than
 * the taps that cause them, so the tests wait for a text, a panel or a settled game before they
 * check.
 */
import { beforeEach, expect, it, vi } from 'vitest';
import { addBuilding } from '../../../../../localserver/game/city/buildings';
import { freeCell } from '../../../../../localserver/game/city/ground';
import { advance, tap, until } from '../../../../../tests/kit';
import { enterGame, panel, settled } from '../../../../../tests/kit/game';
import type { Player } from '../../../../../tests/kit/game';
import { FW } from '../../../../framework/FW';
import { Game } from '../../../Game';
import { PanelTaxCenter } from '../../taxCenter/PanelTaxCenter';
import { PanelFreediamond } from './PanelFreediamond';
import { PanelGetDiamond } from './PanelGetDiamond';
import { PanelGetGolds } from './PanelGetGolds';

const HARVESTER = 110_003;
/**
 * Codes with which an ad ends here. The first earns no gold; the other two both earn diamonds, but
 * with different pauses after them.
 */
const CLOSED_EARLY = 405;
const NO_VIDEO = 404;
const WATCHED = 100;

let client: Player;
beforeEach(async () => {
  client = await enterGame();
});

/**
 * Tells whether a request was sent at all, which the screen alone doesn't show.
 */
const asked = (name: string): number => client.server.received.filter((each) => each === name).length;

/** Ads that end with one code after the other. */
function showAds(...codes: number[]): void {
  vi.spyOn(Game.AppSdk, 'isHaveAd').mockReturnValue(true);
  // Each ad takes the next code from the list, so the codes follow the order of the taps. Once the
  // list is empty, an ad ends with undefined.
  vi.spyOn(Game.AppSdk, 'showAd').mockImplementation(async (_type, _caller, ended) => void ended(codes.shift() as never));
}

async function openGolds(needCount?: number): Promise<PanelGetGolds> {
  await Game.CtrlMgr.CtrlUI.showPanelGetGolds(true, needCount);
  const opened = await panel(PanelGetGolds);
  // This text is filled when the first answer is drawn, so a tap after it finds the figures of the
  // day.
  await until(() => opened.com.tm('文本_每分钟获取').text !== '');
  return opened;
}

it('gives gold for videos watched to the end, until the day has no more', async () => {
  // Six ads for seven taps: the first ends early and leaves 0/5, five bring the count to 5/5, and
  // the last tap meets the limit before any ad is shown.
  showAds(CLOSED_EARLY, ...Array<number>(5).fill(WATCHED));
  const { com } = await openGolds();
  const row = com.tm('btn_mf');
  await tap(row, '按钮_前往');
  expect([asked('CmdPlayerGoldWatchAdReqMsg'), row.tm('文本_次数').text]).toEqual([0, '今日 0/5']);
  for (let count = 1; count <= 5; count++) {
    await tap(row, '按钮_前往');
    await until(() => row.tm('文本_次数').text === `今日 ${count}/5`);
  }
  await tap(row, '按钮_前往');
  expect([asked('CmdPlayerGoldWatchAdReqMsg'), client.tips]).toEqual([
    5,
    ['您未成功观看视频，无法获得奖励', '今日免费次数已用完'],
  ]);
  // The last gain flies to its counter
  await advance(3000);
});

// Both cases start with 1000 gold and buy twice. That reaches 2000, so the panel closes, but not
// 1e9, so it stays.
it.each([
  { need: 2000, isOpen: false },
  { need: 1e9, isOpen: true },
])('sells gold, and is open after it to who needs $need: $isOpen', async ({ need, isOpen }) => {
  client.player.put('CmdPlayer', { diamond: 1000, gold: '1000', level: 1 });
  // The purchase panel is replaced, so the test itself calls succeed in place of a player who
  // confirms.
  const buy = vi.spyOn((await Game.CtrlMgr.getCtrlShopl())!, 'showPanelBuyItem').mockResolvedValue(undefined);
  const opened = await openGolds(need);
  await tap(opened.com.tm('btn_gm'), '按钮_前往');
  await settled();
  const [offer] = buy.mock.lastCall!;
  // Nothing has been bought today, so all 10 purchases are left.
  expect(offer).toMatchObject({ isGold: true, refId: 12, price: 60, maxTimes: 10 });
  await offer.succeed(2);
  await settled();
  expect(opened.isDestroyed()).toBe(!isOpen);
  if (isOpen) expect(opened.com.tm('btn_gm', '文本_次数').text).toBe('今日 2/10');
});

it('asks again for the prices of the day that it was refused', async () => {
  const { misbehaviour } = client.server;
  // Without the first answer the panel has no figures, so the tap on buying asks for them and
  // doesn't open the purchase panel.
  misbehaviour.refuse = { name: 'CmdPlayerGoldInfoReqMsg', content: '' };
  await Game.CtrlMgr.CtrlUI.showPanelGetGolds(true);
  const { com } = await panel(PanelGetGolds);
  await until(() => asked('CmdPlayerGoldInfoReqMsg') > 0);
  await settled();
  // Lifted only after the first request has been refused. Any earlier, that request could succeed
  // and there would be nothing to ask again.
  misbehaviour.refuse = undefined;
  await tap(com.tm('btn_gm'), '按钮_前往');
  await until(() => com.tm('btn_gm', '文本_次数').text === '今日 0/10');
});

it('leads to the taxes of who has a harvester that works', async () => {
  const { player } = client;
  const { com } = await openGolds();
  const row = com.tm('btn_yq');
  await tap(row, '按钮_前往');
  // Without a harvester the tap has no effect, so the gold panel is still the one running.
  expect([row.tm('文本_次数').text, FW.GamePanelMgr.getRunningGamePanel()]).toEqual(['功能未开启', expect.any(PanelGetGolds)]);
  player.change(() => addBuilding(player.store, HARVESTER, 2, freeCell(player.store, HARVESTER)));
  await advance(50);
  // Opened again because the row is drawn from the buildings that stand at that moment.
  const again = await openGolds();
  expect([again.com.tm('btn_yq', '文本_次数').text, again.com.tm('btn_yq').tmc('免费').selectedPage]).toEqual([
    '今日 0/10',
    '是',
  ]);
  await tap(again.com.tm('btn_yq'), '按钮_前往');
  await panel(PanelTaxCenter);
  expect(again.isDestroyed()).toBe(true);
});

// The pause is 300 seconds after a video and 300 * 10 = 3000 without one. The reward is the same
// in both cases.
it.each([
  { code: WATCHED, pause: 300 },
  { code: NO_VIDEO, pause: 3000 },
])('gives diamonds after the code $code, and again after $pause seconds', async ({ code, pause }) => {
  showAds(code);
  client.player.put('CmdPlayer', { diamond: 7 });
  await Game.CtrlMgr.CtrlUI.showPanelFreediamond();
  const opened = await panel(PanelFreediamond);
  expect([opened.com.tm('文本_限制').text, PanelFreediamond.leftTime]).toEqual(['(0/5)', 0]);
  await tap(opened.com, '按钮_确定');
  await until(() => opened.isDestroyed());
  // The reward is 10 diamonds: 7 + 10 = 17.
  expect(client.player.store.get('CmdPlayer')!.diamond).toBe(17);
  // The clock runs on during the test, so the time left may differ from the pause by up to 2
  // seconds.
  expect(Math.abs(PanelFreediamond.leftTime - pause)).toBeLessThan(3);
});

it.each([true, false])('offers diamonds to who is short of them, where they are sold: %s', async (isSold) => {
  vi.spyOn(Game.AppSdk, 'isShowPayBtn').mockReturnValue(isSold);
  vi.spyOn(Game.AppSdk, 'isHaveAd').mockReturnValue(true);
  const shop = vi.spyOn((await Game.CtrlMgr.getCtrlShopl())!, 'showPanelShop').mockResolvedValue(undefined);
  // Videos are offered only when the number watched is known. Without this entry the panel would
  // show neither the ad nor its countdown.
  client.player.put('CmdAdvert', { useRewardDiamond: 0 });
  await settled();
  // Three seconds ahead, so the first tap meets the pause and the 4000 milliseconds advanced below
  // end it.
  Game.CtrlMgr.CtrlUI.nextFreeDiamonds = Math.floor(Date.now() / 1000) + 3;
  await Game.CtrlMgr.CtrlUI.showPanelGetDiamond();
  const { com } = await panel(PanelGetDiamond);
  await tap(com, '按钮_免费钻石');
  expect([com.tmc('广告').selectedPage, com.tmc('倒计时').selectedPage, client.tips]).toEqual([
    '是',
    '是',
    ['视频重新加载中，请稍后'],
  ]);
  await advance(4000);
  expect(com.tmc('倒计时').selectedPage).toBe('否');
  // The layout used where nothing is sold lacks this button, so the lookup may find none.
  const more = com.tmone('按钮_获取更多');
  expect(!!more).toBe(isSold);
  if (!more) return;
  await tap(com, '按钮_获取更多' as never);
  await settled();
  // The panel closes before the shop opens, and the shop is a spy here, so no panel is left
  // running.
  expect([shop.mock.lastCall, FW.GamePanelMgr.getRunningGamePanel()]).toEqual([['TabDiamondShop'], undefined]);
});

it('claims nothing for a player who has left during the video', async () => {
  let end!: (code: number) => void;
  vi.spyOn(Game.AppSdk, 'isHaveAd').mockReturnValue(true);
  // Keeps the callback of the ad without calling it, so the test can end the video after the
  // player has left.
  vi.spyOn(Game.AppSdk, 'showAd').mockImplementation(async (_type, _caller, ended) => void (end = ended as never));
  await Game.CtrlMgr.CtrlUI.showPanelFreediamond();
  await tap((await panel(PanelFreediamond)).com, '按钮_确定');
  await Game.GameUtil.exitGameToLogin();
  end(WATCHED);
  await settled();
  // Neither the request nor the pause may come about, as both would follow only from a claimed
  // reward.
  expect([asked('CmdAdvertAddTimesReqMsg'), PanelFreediamond.leftTime]).toEqual([0, 0]);
});
