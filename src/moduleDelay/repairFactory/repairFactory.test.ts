/*
 * Checks the choice of buttons as a plain function, then plays the repair works through its panels
 * against the local server. Each of these tests enters a game of its own, changes the player's
 * store directly, and lets time pass so that the panels can follow. Results are read partly from
 * the views and partly from the store, which shows whether a request has taken effect. Rows are
 * addressed by index, so the order of soldiers and buttons matters throughout.
 */
import { expect, it } from 'vitest';
import { addBuilding, addSoldier, setInfo, STORED } from '../../../localserver/game/city/buildings';
import { freeCell } from '../../../localserver/game/city/ground';
import { grant } from '../../../localserver/game/goods';
import { now } from '../../../localserver/protocol';
import { advance, tap, until } from '../../../tests/kit';
import { enterGame, open, panel } from '../../../tests/kit/game';
import { CmdSoldierStatus } from '../../netProto/CmdInterface';
import { PanelSpeedUpByDiamondBase } from '../../script/controller/hud/speedUp/PanelSpeedUpByDiamondBase';
import { PanelShowReward } from '../../script/controller/tip/rewards/PanelShowReward';
import { Game } from '../../script/Game';
import type { ViewAt } from '../../uikit';
import { buttonsFor, RepairButtonType, RepairSlotStatus } from './buttons';
import { PanelRepairFactory } from './PanelRepairFactory';
import { PanelRepairFactorySpaceAdd } from './PanelRepairFactorySpaceAdd';

const WORKS = 100_007;
const PLACE = 504_004;
const DIAMOND = 11;

const { IDLE, LOCKED, REPAIRING, WAITTING_REPAIR: WAITING } = RepairSlotStatus;

// One busy soldier who is chosen gets only his own button, while two or more keep the common one
// in front. The common button is all_fix as soon as anyone waits, even next to a running repair. A
// chosen empty place adds nothing.
it.each([
  { places: [WAITING, IDLE, LOCKED], chosen: undefined, buttons: ['all_fix'] },
  { places: [WAITING, IDLE, LOCKED], chosen: 0, buttons: ['one_fix'] },
  { places: [REPAIRING, REPAIRING, LOCKED], chosen: 0, buttons: ['all_speed', 'one_speed'] },
  { places: [REPAIRING, WAITING, LOCKED], chosen: 2, buttons: ['all_fix', 'lock'] },
  { places: [IDLE, IDLE, LOCKED], chosen: 2, buttons: ['lock'] },
  { places: [REPAIRING, WAITING, IDLE, LOCKED], chosen: 2, buttons: ['all_fix'] },
  { places: [IDLE, IDLE, LOCKED], chosen: undefined, buttons: [] },
])('offers $buttons for $places with $chosen chosen', ({ places, chosen, buttons }) => {
  // The reverse mapping of the enum turns numbers into names, so a failure can be read without
  // looking them up.
  expect(buttonsFor(places, chosen).map((type) => RepairButtonType[type])).toEqual(buttons);
});

it('repairs the soldier who was tapped, and gets a place more', async () => {
  const { player, tips } = await enterGame();
  const { store } = player;
  const controller = await Game.CtrlMgr.getCtrlRepairFactory();
  await controller!.showPanelRepairFactory();
  expect(tips).toEqual(['没有修理工厂']);
  // The first id is skipped: the soldier tapped later is the one with refId 200001, so the test
  // doesn't just hit the first in the list.
  const [, soldier] = player.change(() => {
    const works = addBuilding(store, WORKS, 1, freeCell(store, WORKS));
    const ids = [200_002, 200_001].map((refId) => addSoldier(store, refId, STORED, { status: CmdSoldierStatus.waitingFix }));
    setInfo(store, store.get('CmdBaseBuilding', String(works))!, 'xiuligongchang', { tlSoldierId: ids });
    // The one item that pays for the extension further down.
    store.put('CmdItem', { refId: PLACE, number: 1 }, PLACE);
    return ids;
  });
  await advance(50);
  // Not awaited here; the next line waits for the panel itself.
  void controller!.showPanelRepairFactory(soldier);
  const { com } = await panel(PanelRepairFactory);
  // Both one_fix and lock are drawn with 按钮3, so the same helper serves for the repair and for the
  // extension.
  const press = (index: number): Promise<void> =>
    tap(com.tm('list2').itemAt(index) as ViewAt<'ui://repairFactory/组件_修理工厂_按钮'>, '按钮3');
  // Those of a higher level come first
  await press(1);
  await until(() => store.get('CmdSoldier', String(soldier))?.status === CmdSoldierStatus.fixing);
  await advance(2000);
  // The panel takes off the running second as well: a repair of ten seconds shows 10 - 2 - 1 = 7
  // after two, or 8 if the second hasn't turned yet.
  expect(com.tm('文本_倒计时').text).toMatch(/^00:00:0[78]$/);

  // With two places, index 2 is the locked one. One soldier is in repair and the other waits, so
  // all_fix comes first and lock is the button at index 1.
  await tap(com.tm('list').itemAt(2)!);
  await press(1);
  await tap((await panel(PanelRepairFactorySpaceAdd)).com, '按钮_增加工位');
  await until(() => com.tm('文本_总数量').text === '/3');
  // Three places put the locked one at index 3. That it is also selected shows that the choice
  // moved on from 2.
  const locked = com.tm('list').itemAt(3) as ViewAt<'ui://repairFactory/组件_修理工厂_车间'>;
  expect([locked.tmc('状态').selectedPage, locked.tmc('选中').selectedPage]).toEqual(['锁', '是']);
});

it('sells what a new place takes, and then gets it', async () => {
  const { player, server } = await enterGame();
  const { store } = player;
  const works = player.change(() => addBuilding(store, WORKS, 1, freeCell(store, WORKS)));
  player.put('CmdPlayer', { diamond: 1000 });
  server.misbehaviour.late = true;
  // Opened without the repair panel behind it. The player has none of the item yet, so the first
  // step can't be paid.
  const { com } = await open(PanelRepairFactorySpaceAdd, { id: works, num: 0 });
  expect(com.tmc('足够').isOn).toBe(false);
  await tap(com, '按钮_加');
  await tap((await panel('PanelBuyItem')).com as ViewAt<'ui://common/组件_通用_购买'>, '按钮_确定');
  await (await panel(PanelShowReward)).closePanel();
  // The panel was neither reopened nor told, so the change comes from its listener on the item
  // cache.
  expect(com.tmc('足够').isOn).toBe(true);
});

it('keeps to the soldier who was chosen, and to nobody once he has left', async () => {
  const { player } = await enterGame();
  const { store } = player;
  const { remaining, waitingFix } = CmdSoldierStatus;
  const hurt = (refId: number) => addSoldier(store, refId, STORED, { status: waitingFix });
  // Here the first id is taken, the soldier with refId 200002, who stands at index 0 until the
  // newcomer arrives.
  const [soldier] = player.change(() => {
    const works = addBuilding(store, WORKS, 1, freeCell(store, WORKS));
    const ids = [200_002, 200_001].map(hurt);
    setInfo(store, store.get('CmdBaseBuilding', String(works))!, 'xiuligongchang', { tlSoldierId: ids });
    return ids;
  });
  await advance(50);
  void Game.CtrlMgr.getCtrlRepairFactory().then((controller) => controller!.showPanelRepairFactory(soldier));
  const { com } = await panel(PanelRepairFactory);
  // Collects every selected index, so a second selected row would show up as well.
  const chosen = (): number[] =>
    [0, 1, 2].filter((i) => (com.tm('list').itemAt(i) as ViewAt<'ui://repairFactory/组件_修理工厂_车间'>).tmc('选中').isOn);
  const seen = [chosen()];
  // He stands behind one of a higher level
  player.change(() => hurt(200_003));
  await advance(50);
  seen.push(chosen());
  // With this status he is no longer among the soldiers to repair, so the choice must be dropped
  // instead of passing to whoever takes his index.
  player.change(() => store.put('CmdSoldier', { status: remaining }, soldier));
  await advance(50);
  seen.push(chosen());
  // The newcomer takes index 0 and pushes the chosen one to 1; after he has left, no row is
  // selected.
  expect(seen).toEqual([[0], [1], []]);
});

it('speeds all repairs up, of which one that is over takes nothing off the others', async () => {
  const { player } = await enterGame();
  const { store } = player;
  const { fixing, remaining } = CmdSoldierStatus;
  const soldiers = player.change(() => {
    const works = addBuilding(store, WORKS, 1, freeCell(store, WORKS));
    // One repair has 1800 seconds to go, the other 2, so the second runs out while the speed-up
    // panel is open.
    const ids = [1800, 2].map((left) =>
      addSoldier(store, 200_002, STORED, { status: fixing, startFixTime: now() - 600, fixTime: now() + left }),
    );
    setInfo(store, store.get('CmdBaseBuilding', String(works))!, 'xiuligongchang', { tlSoldierId: ids });
    grant(store, [{ refId: DIAMOND, number: 100 }]);
    return ids;
  });
  await advance(50);
  void Game.CtrlMgr.getCtrlRepairFactory().then((controller) => controller!.showPanelRepairFactory());
  const list = (await panel(PanelRepairFactory)).com.tm('list2');
  // Two repairs run and nobody is chosen, so all_speed is the only button and has index 0.
  await tap(list.itemAt(0) as ViewAt<'ui://repairFactory/组件_修理工厂_按钮'>, '按钮2');
  const { com } = await panel(PanelSpeedUpByDiamondBase);
  await advance(310_000);
  // After 310 seconds 1800 - 310 = 1490 are left, which is 24:50; the 25 matches that rounded up
  // to minutes. If the finished repair counted as -308, the sum would be 1182 seconds and the text
  // would start with 00:19.
  expect([com.tm('文本_剩余时间').text.slice(0, 5), com.tm('按钮_立即完成', '文本_需要数量').text]).toEqual(['00:24', '25']);
  await tap(com, '按钮_立即完成');
  // Both soldiers have to be done, including the one whose time had already run out.
  await until(() => soldiers.every((id) => store.get('CmdSoldier', String(id))?.status === remaining));
});
