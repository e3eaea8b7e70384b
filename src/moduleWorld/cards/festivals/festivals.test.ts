/*
 * Opens the festival cards through the world controller and checks what they show, send and say.
 * Each test starts with a player who has just entered the world, held in client, and sets the
 * server's answers before a card opens, because opening already asks for them. The helpers build
 * the tapped world items and the common answers. After that a test taps buttons or moves the
 * clock, and compares texts, tips and requests.
 */
import { beforeEach, expect, it, vi } from 'vitest';
import { battleAt } from '../../../../localserver/game/capital/votes';
import { shareTreasure } from '../../../../localserver/game/world/treasureShares';
import { worldOf } from '../../../../localserver/game/world/World';
import { advance, tap, texts, until } from '../../../../tests/kit';
import { panel, settled } from '../../../../tests/kit/game';
import type { Player } from '../../../../tests/kit/game';
import { enterWorld, worldPoint } from '../../../../tests/kit/world';
import { FW } from '../../../framework/FW';
import { TimeUtil } from '../../../framework/utils/TimeUtil';
import { CmdActivityTypeEnum } from '../../../netProto/CmdInterface';
import { WorldItem } from '../../../script/controller/worldCommon/WorldItem';
import { Game } from '../../../script/Game';
import { HOUR, serverNow } from '../../../script/utils/serverCalendar';
import { ViewBuildWorldItem } from '../../../script/view/faces/ViewBuildWorldItem';
import { PanelChristmasJungleInfo } from './PanelChristmasJungleInfo';
import { PanelChristmasJungleInfo2020 } from './PanelChristmasJungleInfo2020';
import { PanelSpringFestivalFirewordsEff } from './PanelSpringFestivalFirewordsEff';
import { PanelWorldHalloweenGhostInfo } from './PanelWorldHalloweenGhostInfo';
import { PanelWorldLanternInfo } from './PanelWorldLanternInfo';
import { PanelWorldMagicDragon } from './PanelWorldMagicDragon';
import { PanelWorldTreasureInfo } from './PanelWorldTreasureInfo';

/**
 * World types from which tapped builds its items. DOOR is only ever expected, as the type shown
 * when no item is passed.
 */
const [TREASURE, LAIR, GUARDIAN, ENVOY, GUEST, GHOST, DOOR] = [1301, 1701, 1901, 2001, 2201, 2401, 2501];
/**
 * The place of each tapped item, which the march request has to name again as its target.
 */
const [X, Y] = [7, 9];
const WINTER = 5;

let client: Player;
// The void keeps the player from being returned to vitest, which would take a returned function
// for a cleanup.
beforeEach(async () => void (client = await enterWorld()));

/**
 * The extension is either left out or given as a pair of message name and content.
 */
function tapped(worldType: number, ...extension: [] | [string, object]) {
  const worldItem = new WorldItem();
  worldItem.setCmdWorldPoint(worldPoint(worldType, X, Y, { name: 'Lin' }, extension.length ? extension : undefined));
  return { minX: 200, minY: 700, maxX: 300, maxY: 800, worldItem };
}

/**
 * The guest leaves in 90 seconds, and an activityId of 0 stands for no activity.
 */
const guest = (tlPlayerId: readonly bigint[] = [], activityId = 0) =>
  tapped(GUEST, 'CmdWorldSantaClausExtend', { refreshTime: serverNow() + 90, tlPlayerId, activityId });

const isOpen = (): boolean => !FW.GamePanelMgr.isNoPanelNew(true);

/** The player has had so many today. */
function giveGifts(santaClausGiftRewardTimes = 0, christmasGiftRewardTimesLimit = 3): void {
  // The total of 5 here serves the first card. The card of 2020 takes its total from the
  // activity's settings and reads only the count and the limit from this answer.
  client.server.answers.CmdWorldSantaClausInfoReqMsg = () => ({
    santaClausGiftRewardTimes,
    santaClausGiftNum: 5,
    christmasGiftRewardTimesLimit,
    cmdGoodsList: { tlCmdGoods: [{ refId: 11, number: 20 }] },
  });
}

/**
 * The activity began 9 seconds ago, so a negative value for ends makes one that is already over.
 */
function addWinter(type: CmdActivityTypeEnum, ends = 99): void {
  const cmdActivityTime = { startTime: serverNow() - 9, endTime: serverNow() + ends };
  client.player.put('CmdActivitySimple', { id: WINTER, name: 'x', cmdActivityTypeEnum: type, cmdActivityTime }, WINTER);
}

// The guest has 5 gifts and the day allows 3. Five others leave 5 - 5 = 0, so the guest is empty,
// while a player who has had 3 meets his own limit though 2 are left. In the last case both hold,
// 4 others and himself making 5, and still the claimed page has to win.
it.each([
  { times: 1, others: 3, state: '可领取', marches: 1 },
  { times: 1, others: 5, state: '不可领', marches: 0, tip: '这里的礼物已经送完了' },
  { times: 3, others: 3, state: '不可领', marches: 0, tip: '今日奖励领取次数不足' },
  { times: 3, others: 4, claimed: true, state: '已领取', marches: 0 },
])('gives a gift to who has had $times today, after $others others', async ({ times, others, claimed, state, marches, tip }) => {
  // Replaced so that no march sets out and the calls can be counted.
  const march = vi.spyOn(Game.CtrlMgr.CtrlWorld!, 'testCmdMarch').mockResolvedValue();
  giveGifts(times);
  const claimers = [1n, 2n, 3n, 4n, 5n].slice(0, others);
  // Put in after the slice, so the claimers become one more than the others.
  if (claimed) claimers.push(client.player.role!.id);
  await Game.CtrlMgr.CtrlWorld!.showPanelChristmasJungleInfo(guest(claimers));
  const body = (await panel(PanelChristmasJungleInfo)).com.tm('组件_弹窗');
  await settled();
  expect([body.tmc('状态').selectedPage, body.tm('文本_礼物数量').text]).toEqual([state, `${5 - claimers.length}/5`]);
  // A second or more may pass before the text is read, so anything from 00:01:20 to 00:01:39 will
  // do.
  expect(body.tm('文本_倒计时').text).toMatch(/^00:01:[23]/);
  // Whoever has claimed isn't sent to the button; for him the test expects neither march nor tip.
  if (!claimed) await tap(body, '按钮_领取');
  await settled();
  expect([march.mock.calls.length, client.tips]).toEqual([marches, tip ? [tip] : []]);
});

const { chrismas_2020: NEW, halloween: OLD } = CmdActivityTypeEnum;
// The guest names the same activity id in each case. What differs is whether the client knows an
// activity under that id, of which type it is, and whether it still runs.
it.each([
  { does: 'the first card without its activity', opens: PanelChristmasJungleInfo },
  { does: 'the first card in another activity', type: OLD, opens: PanelChristmasJungleInfo },
  { does: 'the other card in its own activity', type: NEW, opens: PanelChristmasJungleInfo2020 },
  { does: 'nothing on another server', type: NEW, isAbroad: true, tip: '无法查看，请回本服' },
  { does: 'nothing after its activity', type: NEW, ends: -1, tip: '活动已结束' },
])('opens $does', async ({ ends, isAbroad = false, opens, tip, type }) => {
  giveGifts();
  if (type) addWinter(type, ends);
  await settled();
  // Spied on as a getter, since the code reads it as a property.
  vi.spyOn(Game.ModelMgr.ModelCrossService, 'isCrossServer', 'get').mockReturnValue(isAbroad);
  await Game.CtrlMgr.CtrlWorld!.showPanelChristmasJungleInfo(guest([], WINTER));
  await settled();
  // Both classes are looked up, so a case also fails when the wrong card opens beside the right
  // one.
  const shown = [PanelChristmasJungleInfo, PanelChristmasJungleInfo2020 as never].filter((card) =>
    FW.GamePanelMgr.getGamePanelByClass(card),
  );
  expect(shown).toEqual(opens ? [opens] : []);
  expect(client.tips).toEqual(tip ? [tip] : []);
});

// Without most the value is undefined, so giveGifts falls back to its limit of 3, and 3 gifts of 3
// are refused. A most of 0 is passed on as it is, which the card reads as no limit, so the same 3
// gifts don't matter.
it.each([
  { times: 0 },
  { times: 3, refuses: true },
  // Not every server has a limit
  { times: 3, most: 0 },
])('fetches a gift of the activity without an army after $times of $most', async ({ most, refuses, times }) => {
  addWinter(NEW);
  giveGifts(times, most);
  await settled();
  const chrismas2020Config = [
    { key: 'santaClausGiftNum', value: 5 },
    { key: 'santasReward', value: [{ refId: 11, number: 20 }] },
  ];
  // The content is a string of JSON whose key is the table name that the card asks for.
  client.server.answers.CmdActivityJsonReqMsg = () => ({ content: JSON.stringify({ chrismas2020Config }) });
  client.server.answers.CmdMarchReqMsg = () => ({});
  // One claimer out of 5 leaves the 4/5 expected below.
  await Game.CtrlMgr.CtrlWorld!.showPanelChristmasJungleInfo(guest([1n], WINTER));
  const body = (await panel(PanelChristmasJungleInfo2020)).com.tm('组件_弹窗');
  await settled();
  expect([body.tm('文本_礼物数量').text, body.tm('list').numItems]).toEqual(['4/5', 1]);
  await tap(body, '按钮_领取');
  // A refusal ends the test here, for no march request follows it.
  if (refuses) return expect(client.tips).toEqual(['今日奖励领取次数不足']);
  // The card closes itself after a successful march, so its closing shows that the answer has
  // come.
  await until(() => !isOpen());
  expect(client.server.lastRequest('CmdMarchReqMsg')).toMatchObject({ toX: X, toY: Y, worldType: GUEST });
  expect([client.tips, client.sounds.includes('chenggongchuzheng_yunbing_jihe')]).toEqual([['出征成功'], true]);
});

it('shares a treasure between the player and his league', async () => {
  client.server.answers.CmdWorldTreasureInfoReqMsg = () => ({ cmdGoodsList: { tlCmdGoods: [{ refId: 11, number: 50 }] } });
  await Game.CtrlMgr.CtrlWorld!.showPanelWorldTreasureInfo(tapped(TREASURE));
  const body = (await panel(PanelWorldTreasureInfo)).com.tm('组件_弹窗');
  await settled();
  // The league sees the whole 50 and the player 10, a share of 200 thousandths.
  expect([texts(body.tm('奖励_物品_联盟')), texts(body.tm('奖励_物品_个人'))]).toEqual([['50'], ['10']]);
  // The countdown runs to two hours after the battle begins.
  const left = battleAt(client.server, 'treasure') + 2 * HOUR - serverNow();
  const shown = (): string => body.tm('文本_时间').text;
  // The clock may move on between working out left and reading the card, so up to two seconds less
  // are accepted.
  await until(() => [left, left - 1, left - 2].some((seconds) => shown() === TimeUtil.timeSec2HMSStr(seconds)));
});

it('tells how many treasures still pay the player today', async () => {
  const { player, server } = client;
  // Opens the card, reads it and closes it again, so that the second call reads a new opening and
  // not the old texts.
  const card = async () => {
    await Game.CtrlMgr.CtrlWorld!.showPanelWorldTreasureInfo(tapped(TREASURE));
    const shown = await panel(PanelWorldTreasureInfo);
    await settled();
    const body = shown.com.tm('组件_弹窗');
    const told = [body.tm('文本_次数').text, body.tmc('个人').selectedPage];
    await shown.closePanel();
    return told;
  };
  const before = await card();
  // Five finds use up the daily five, which turns both the count and the page.
  for (let i = 0; i < 5; i++) shareTreasure(worldOf(server), player.role!.id, []);
  expect([before, await card()]).toEqual([
    ['今天你还能领：5/5', '有'],
    ['今天你还能领：0/5', '领满'],
  ]);
});

// With 60 the festival's own time gives the end, and the button leads to a march. With 0 the card
// falls back on the refreshTime of the tapped envoy, which is long past, so he counts as gone.
it.each([{ left: 60 }, { left: 0 }])('leads to an envoy who stays for $left seconds', async ({ left }) => {
  const march = vi.spyOn(Game.CtrlMgr.CtrlWorld!, 'testCmdMarch').mockResolvedValue();
  // The model tells the time left as a negative number, and the card turns the sign around.
  vi.spyOn(Game.ModelMgr.ModelLantern, 'getTimeActivityPlaying').mockReturnValue(-left);
  // A time of 1 lies far before the server's present, so the fallback can't keep the envoy there.
  client.server.answers.CmdWorldLanternEnvoyInfoReqMsg = () => ({ refreshTime: 1 });
  await Game.CtrlMgr.CtrlWorld!.showPanelWorldLanternInfo(tapped(ENVOY));
  const body = (await panel(PanelWorldLanternInfo)).com.tm('组件_弹窗');
  expect(body.tm('文本_名字').text).toBe('Lin');
  await tap(body, '按钮_前往');
  await until(() => !isOpen());
  // The sixth argument holds the options of the march, among them the tip for when the envoy
  // leaves on the way.
  expect(march.mock.calls.map((call) => call[5]?.endTip)).toEqual(left ? ['答题使节已经消失'] : []);
  expect(client.tips).toEqual(left ? [] : ['答题使节已经消失']);
});

// This ghost spans the levels 21 to 30, and the player's own level is held within them: 12 becomes
// 21, 25 stays, and 40 becomes 30.
it.each([
  { does: 'the lowest level', own: 12, level: '21' },
  { does: 'his own level', own: 25, level: '25' },
  { does: 'the highest level', own: 40, level: '30' },
])('shows a ghost with $does to a player of $own', async ({ level, own }) => {
  client.player.put('CmdPlayer', { level: own });
  await settled();
  client.server.answers.CmdWorldNpcInfoReqMsg = () => ({ fightPower: '1200' });
  const march = vi.spyOn(Game.CtrlMgr.CtrlWorld!, 'testCmdMarch').mockResolvedValue();
  const ghost = tapped(GHOST, 'CmdWorldHalloweenGhostExtend', { refId: 3, refreshTime: serverNow() + 90 });
  void Game.CtrlMgr.CtrlWorld!.showPanelWorldHalloweenGhostInfo(ghost);
  const body = (await panel(PanelWorldHalloweenGhostInfo)).com.tm('组件_弹窗');
  await settled();
  expect([body.tm('文本_等级').text, body.tm('list').numItems]).toEqual([level, 4]);
  // He has nothing with which to lure it
  await tap(body, '按钮_集结');
  await settled();
  // The exact tip doesn't matter here, only that there is one and that no march starts.
  expect([march.mock.calls.length, client.tips.length > 0]).toEqual([0, true]);
});

// Each array holds rows, points and waves. Two arrived waves and one on its way make 2 * 2 + 1 = 5
// rows and 10 + 20 = 30 points. In the attack the third arrives after 2 seconds, giving 6 rows and
// 60 points; at rest it needs 60 seconds and stays on its way.
it.each([
  { while: 'the nest rests', starts: -99, ends: 2, last: 60, before: [5, '30', '3/10'], after: [5, '30', '3/10'] },
  { while: 'it attacks', starts: 99, ends: 999, last: 2, before: [5, '30', '3/10'], after: [6, '60', '3/10'] },
])('tells of each wave of the dragon while $while, and asks ever more rarely for more', async (scene) => {
  const wave = (order: number, time: number) => ({
    order,
    time: serverNow() + time,
    level: 5,
    fightPower: '2000',
    addPoint: 10 * order,
    isSuccess: order === 1,
  });
  const waves = [wave(1, -50), wave(2, -20), wave(3, scene.last)];
  // Each call gets the same waves with times fixed at the start, so no answer brings anything new
  // and the card has to ask again.
  const ask = vi.fn(() => ({ curOrder: 3, point: 0, nextAttackTime: 0, tlCmdWorldMagicDragonOrderInfo: waves }));
  client.server.answers.CmdWorldMagicDragonInfoReqMsg = ask;
  const { ends, starts } = scene;
  const times = { playerId: client.player.role!.id, startTime: serverNow() + starts, endTime: serverNow() + ends };
  const { worldItem } = tapped(LAIR, 'CmdWorldMagicDragonExtend', times);
  await Game.CtrlMgr.CtrlWorld!.showPanelWorldMagicDragon({ worldItem });
  const { com } = await panel(PanelWorldMagicDragon);
  await settled();
  const seen = () => [com.tm('list').numItems, com.tm('文本_获得积分').text, com.tm('文本_进攻波次').text];
  expect([seen(), ask.mock.calls.length]).toEqual([scene.before, 1]);
  // The opening asks once and the end of a countdown at 2 seconds asks again. Waits of 2, 4 and 8
  // seconds then lead to 4, 8 and 16 seconds, which makes 5 calls; the next would fall after the
  // 20 seconds.
  await advance(20_000);
  // After 2, 4 and 8 seconds
  expect([seen(), ask.mock.calls.length]).toEqual([scene.after, 5]);
});

it('brings the HUD of the map back when fireworks end early', async () => {
  // One visible part is enough to count as shown, so the false below means that all of them are
  // hidden.
  const isHudShown = (): boolean => Game.CtrlMgr.CtrlUI.tlWorldUI.some((part) => part.isVisible());
  await Game.CtrlMgr.CtrlWorld!.showPanelSpringFestivalFirewordsEff();
  const fireworks = await panel(PanelSpringFestivalFirewordsEff);
  const stop = vi.spyOn(Game.CtrlMgr.CtrlMusic, 'stopSound');
  // Long before the timer at 6000 ms, so only the closing of the panel can bring the HUD back.
  await advance(500);
  expect(isHudShown()).toBe(false);
  await fireworks.closePanel();
  await settled();
  expect([isHudShown(), stop.mock.lastCall]).toEqual([true, ['yanhua']]);
});

it('shows the door that was tapped, or else the usual one', async () => {
  // Spied on the prototype, because the views are created only when the panels open.
  const show = vi.spyOn(ViewBuildWorldItem.prototype, 'updateByRefId');
  await Game.CtrlMgr.CtrlWorld!.showPanelYiluomijingInfo(tapped(GUARDIAN));
  // Removes the first panel, so that the second call has to open one anew.
  await FW.GamePanelMgr.removeAllGamePanel();
  // This way in passes no world item, so the card has to choose the type itself.
  await (await Game.CtrlMgr.getCtrlActivityChildrensDay())!.showPanelYiluomijingInfo();
  expect(show.mock.calls.map(([type]) => type)).toEqual([GUARDIAN, DOOR]);
});
