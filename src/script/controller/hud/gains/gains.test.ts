/*
 * Plays the gain panels against a local server, with a new game for each test. Panels are opened
 * through CtrlUI, tapped by the names of their buttons, and judged by what they show, what the
 * server has received and what its store holds. Where a test needs a certain outcome, it replaces
 * a server answer, the video, the host or a reference row. Panels open and requests end
 * asynchronously, so the tests wait with panel, until or settled before they look.
 */
import { beforeEach, expect, it, vi } from 'vitest';
import { Refusal } from '../../../../../localserver/game/requests';
import { advance, tap, until } from '../../../../../tests/kit';
import { enterGame, panel, settled } from '../../../../../tests/kit/game';
import type { Player } from '../../../../../tests/kit/game';
import { EngineUtil } from '../../../../framework/EngineUtil';
import { FW } from '../../../../framework/FW';
import type { GamePanel } from '../../../../framework/gsm/GamePanel';
import { Component } from '../../../../uikit';
import type { UIObject } from '../../../../uikit';
import { Game } from '../../../Game';
import { PanelUseOrnamentTips } from '../../tip/PanelUseOrnamentTips';
import { PanelShowReward } from '../../tip/rewards/PanelShowReward';
import { PanelGetNewBuilding, PanelOpenNewBuilding } from './PanelGetNewBuilding';
import { PanelGetNewOrmamet } from './PanelGetNewOrmamet';
import { PanelGetNewSoldier } from './PanelGetNewSoldier';
import { MarchQueueTipsType } from '../hud';
import { PanelOpenMarchQueue } from '../march/PanelOpenMarchQueue';

const SHIELDBEARER = 200_004;
const DWELLING = 110_002;
const BARRACKS = 100_001;
const AMBER_HOLD = 1_030_004;
/** Sold as a pack. */
const ROSE_PALACE = 1_030_005;
const WATCHED = 100;

let client: Player;
beforeEach(async () => {
  client = await enterGame();
});

const ui = (): typeof Game.CtrlMgr.CtrlUI => Game.CtrlMgr.CtrlUI;
const asked = (name: string): number => client.server.received.filter((each) => each === name).length;
const onTop = (): GamePanel | undefined => FW.GamePanelMgr.getRunningGamePanel();

it('presents what came together one after the other, and drops what still waits when all is closed', async () => {
  ui().showPanelGetNewSoldier(SHIELDBEARER);
  ui().showPanelNewQuickCompose();
  ui().showPanelNewQuickGather();
  ui().showPanelNewRemove();
  ui().showPanelGetNewOrnamet(AMBER_HOLD);
  const seen: (string | undefined)[] = [];
  // Three of the five are closed by hand. Of the other two, one is then on top and one still
  // waits, so that closing all meets both cases.
  for (const _ of [1, 2, 3]) {
    await until(() => !!onTop());
    await settled();
    seen.push(onTop()?.className);
    await onTop()!.closePanel();
  }
  expect(seen).toEqual(['PanelGetNewSoldier', 'PanelNewQuickCompose', 'PanelNewQuickGather']);
  await until(() => !!onTop());
  await FW.GamePanelMgr.removeAllGamePanel();
  // Gives a panel that was wrongly left in the queue the time to come up.
  await advance(500);
  expect(FW.GamePanelMgr.isNoPanel()).toBe(true);
  // The emptied queue must still accept a new panel.
  ui().showPanelGetNewBuilding(BARRACKS, 6);
  expect((await panel(PanelGetNewBuilding)).com.tm('文本_等级').text).toBe('Lv. 6');
});

it('shows a soldier as the city has him until his large picture has come', async () => {
  const large = `soldier_${SHIELDBEARER}_present`;
  // Bound before the spy is set. Inside the mock a call by the usual name would lead back into the
  // mock.
  const load = FW.PackageMgr.addUIPackage.bind(FW.PackageMgr);
  let arrive = (): void => {};
  // The executor runs at once, so arrive is already the resolver when the spy is set; the empty
  // function above is only a first value.
  const arrival = new Promise<void>((resolve) => (arrive = resolve));
  vi.spyOn(FW.PackageMgr, 'addUIPackage').mockImplementation(async (name) => {
    if (name === large) await arrival;
    return load(name);
  });
  ui().showPanelGetNewSoldier(SHIELDBEARER);
  const { com } = await panel(PanelGetNewSoldier);
  const addressesIn = (view: UIObject): string[] =>
    view.resourceURL?.startsWith('ui://soldier')
      ? [view.resourceURL]
      : view instanceof Component
        ? view.children.flatMap(addressesIn)
        : [];
  const shown = (): string[] => addressesIn(com.tm('组件_士兵'));
  await settled();
  // The large package is held back by arrival, so showSoldier has shown the idle figure and is
  // still waiting.
  expect(shown()).toEqual([`ui://soldier_${SHIELDBEARER}_idle/com_idle_dir2`]);
  arrive();
  await until(() => shown().join() === `ui://${large}/com_present_dir2`);
});

it('has one more soldier come for a video, and tries again when that fails', async () => {
  const { player, server } = client;
  player.put('CmdBase', { tlCmdSoldierTypeLevel: [{ type: 1, maxLevel: 4 }] });
  vi.spyOn(Game.AppSdk, 'isHaveAd').mockReturnValue(true);
  // No video is played: the callback gets its result at once.
  vi.spyOn(Game.AppSdk, 'showAd').mockImplementation(async (_type, _caller, ended) => void ended(WATCHED as never));
  // Kept aside before it is replaced, for the third request and for the direct call at the end.
  const claim = server.answers.CmdAdvertComposeSoilderReqMsg!;
  let failures = 2;
  server.answers.CmdAdvertComposeSoilderReqMsg = (...request) => {
    // failures-- gives 2, 1 and then 0, so two requests are refused and the third is answered. A
    // fourth would find -1 and be refused again.
    if (failures--) throw new Refusal('Busy');
    return claim(...request);
  };
  const soldiers = (): number => player.store.rows('CmdSoldier').length;
  const before = soldiers();
  const closed = vi.fn();
  ui().showPanelGetNewSoldier(SHIELDBEARER, closed);
  const { com } = await panel(PanelGetNewSoldier);
  await tap(com, '按钮_赠送好友');
  await panel(PanelShowReward);
  // Three requests bring just one soldier, and the callback, which release calls, has run once.
  expect([asked('CmdAdvertComposeSoilderReqMsg'), soldiers() - before, closed.mock.calls.length]).toEqual([3, 1, 1]);
  // Calls the server's own answer past the counter: a second soldier is refused. The async wrapper
  // turns a thrown error into a rejection that expect can catch.
  await expect(async () => claim({ refId: SHIELDBEARER }, player)).rejects.toThrow(Refusal);
});

// The pages stand for level and yield, in this order. A dwelling of level 12 shows both, barracks
// have no yield to show, and without a level init switches both off.
it.each([
  { refId: DWELLING, level: 12, pages: ['是', '是'] },
  { refId: BARRACKS, level: 12, pages: ['是', '否'] },
  { refId: DWELLING, level: undefined, pages: ['否', '否'] },
])('shows the level and the yield of $refId where it has some: $level', async ({ refId, level, pages }) => {
  if (level) ui().showPanelGetNewBuilding(refId, level);
  else ui().showPanelOpenNewBuilding(refId);
  const { com } = await panel(level ? PanelGetNewBuilding : PanelOpenNewBuilding);
  expect([com.tmc('等级').selectedPage, com.tmc('属性').selectedPage]).toEqual(pages);
});

it('lets the player show a building off where his friends can see it', async () => {
  const share = vi.spyOn(Game.AppSdk, 'shareAppMessage').mockReturnValue(true);
  for (const isHost of [true, false]) {
    const host = vi.spyOn(EngineUtil, 'onQQOrWxGame', 'get').mockReturnValue(isHost);
    ui().showPanelGetNewBuilding(BARRACKS, 6);
    const opened = await panel(PanelGetNewBuilding);
    await tap(opened.com, '按钮_赠送好友');
    // The spy counts across both rounds. The first tap shares and leaves the panel open; the
    // second must close it and leave the count at 1.
    expect([share.mock.calls.length, opened.isDestroyed()]).toEqual([1, !isHost]);
    host.mockRestore();
    // The panel of the first round is still open and has to go before the next one is presented.
    if (isHost) await tap(opened.com, '按钮_关闭1');
  }
});

// With enough room the look is put on and a tip says so. Without it the player is asked in a panel
// of its own, except where firstUseOrnament is 1: then neither tip nor question comes.
it.each([
  { answer: { areaNoEnough: 0, firstUseOrnament: 0 }, tips: ['修改成功!'], asks: false },
  { answer: { areaNoEnough: 1, firstUseOrnament: 0 }, tips: [], asks: true },
  { answer: { areaNoEnough: 1, firstUseOrnament: 1 }, tips: [], asks: false },
])('puts a new look on, or asks first: $answer', async ({ answer, asks, tips }) => {
  const { player, server } = client;
  player.put('CmdPlayer', { worldZoneId: 1 });
  // Owned but not worn, so the button offers its use and nothing has to be made first.
  player.put('CmdOrnament', { refId: AMBER_HOLD, type: 1, isUsed: false }, AMBER_HOLD);
  server.answers.CmdOrnamentUseReqMsg = () => answer;
  ui().showPanelGetNewOrnamet(AMBER_HOLD);
  const opened = await panel(PanelGetNewOrmamet);
  await tap(opened.com, '按钮_立即使用');
  await until(() => opened.isDestroyed());
  await settled();
  expect([client.tips, onTop() instanceof PanelUseOrnamentTips]).toEqual([tips, asks]);
});

it('makes a look of the fragments that its pack has brought, and puts it on', async () => {
  const { player } = client;
  // The id of the fragments is that of the look plus 100,000, here 1,130,005.
  const fragments = ROSE_PALACE + 100_000;
  player.put('CmdPlayer', { worldZoneId: 1 });
  player.put('CmdFragment', { refId: fragments, number: 83 }, fragments);
  ui().showPanelGetNewOrnamet(ROSE_PALACE);
  const opened = await panel(PanelGetNewOrmamet);
  await tap(opened.com, '按钮_立即使用');
  await until(() => opened.isDestroyed());
  const { store } = player;
  const left = store.get('CmdFragment', String(fragments))?.number;
  // Of 83 fragments 3 are left, so the making has taken 80.
  expect([left, store.get('CmdOrnament', String(ROSE_PALACE))?.isUsed, client.tips]).toEqual([3, true, ['修改成功!']]);
});

it('puts on a look whose family the player owns, and makes nothing', async () => {
  const { player } = client;
  const [look, family] = [ROSE_PALACE, 1_030_006];
  const { RefOrnament } = Game.RefMgr;
  // A copy of the row that names another look as its family, so the shared reference data stays
  // unchanged. The mock below returns it for this key alone and passes other keys on.
  const row = { ...RefOrnament.getData(look)!, belonesId: family };
  const getData = RefOrnament.getData.bind(RefOrnament);
  vi.spyOn(RefOrnament, 'getData').mockImplementation((key, warn) => (key === look ? row : getData(key, warn)));
  player.put('CmdPlayer', { worldZoneId: 1 });
  player.put('CmdOrnament', { refId: family, type: 1, isUsed: false }, family);
  client.server.answers.CmdOrnamentUseReqMsg = () => ({ areaNoEnough: 0, firstUseOrnament: 0 });
  ui().showPanelGetNewOrnamet(look);
  await tap((await panel(PanelGetNewOrmamet)).com, '按钮_立即使用');
  await settled();
  // Owning the family meets the condition in onUse, so make is never reached.
  expect([asked('CmdItemProduceOrnamentReqMsg'), client.tips]).toEqual([0, ['修改成功!']]);
});

it('tells what a dwelling yields at a time, whatever it holds', async () => {
  const yields = [{ refId: 12, number: 777 }];
  // The row has different numbers for product and totalProduct, so 777 can only come from the
  // product. It is returned for level 8 as well as 9, so both ends of runUp are 777.
  vi.spyOn(Game.RefMgr.RefBaseBuildingLevel, 'getData').mockReturnValue({
    id: DWELLING,
    level: 9,
    product: yields,
    totalProduct: 9400,
  });
  ui().showPanelGetNewBuilding(DWELLING, 9);
  const { com } = await panel(PanelGetNewBuilding);
  // Lets runUp reach its last number before the text is read.
  await advance(3000);
  expect(com.tm('文本_属性').text).toBe('777');
});

it.each([
  { brings: 7, words: '7' },
  { brings: undefined, words: '25' },
])('names the level of research that brings a march: $words', async ({ brings, words }) => {
  const levels = [6, 7, 8].map((level) => ({
    data: { level, effect: [{ type: 2, subType: 1, value: level === brings ? 1 : 0 }] },
  }));
  vi.spyOn(Game.RefMgr.RefTechLevelList, 'get').mockReturnValue(levels as never);
  // Takes the value of the first effect as the result, so only the level equal to brings counts.
  // With undefined each level gives 0, and the text has to name 25 instead.
  vi.spyOn(Game.ModelMgr.ModelSystemEffectSub, 'getEffectNumberByEffect').mockImplementation(
    (_key, effects) => (effects[0] as unknown as { value: number }).value,
  );
  await ui().showPanelOpenMarchQueue(MarchQueueTipsType.TECH);
  expect((await panel(PanelOpenMarchQueue)).com.tm('文本_内容').text).toContain(words);
});

it('puts no look on a city that is on no map', async () => {
  ui().showPanelGetNewOrnamet(AMBER_HOLD);
  await tap((await panel(PanelGetNewOrmamet)).com, '按钮_立即使用');
  await settled();
  // The tip is shown, no request goes out, and the panel has closed itself.
  expect([client.tips, asked('CmdOrnamentUseReqMsg'), onTop()]).toEqual([['请先前往世界，再使用城池外观'], 0, undefined]);
});
