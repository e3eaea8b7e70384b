/*
 * Tests the controls above buildings, and the actions behind them, in a client that plays against
 * the local server. Every test starts in an empty city; change alters the server's store and lets
 * time pass, so that the client has caught up before anything is checked. Buildings are placed
 * with put and found again with subOf, while controlOf turns what is shown above them into a short
 * text. The later tests go through training, collecting, removing, opening and repairing, mostly
 * by counting the requests that reached the server.
 */
import { beforeEach, describe, expect, it } from 'vitest';
import { addBuilding, addSoldier, setInfo } from '../../../../../../../localserver/game/city/buildings';
import { employBest } from '../../../../../../../localserver/game/city/work';
import type { Store } from '../../../../../../../localserver/game/Store';
import { advance, tap, texts, until } from '../../../../../../../tests/kit';
import { enterEmptyCity } from '../../../../../../../tests/kit/city';
import { panel, settled } from '../../../../../../../tests/kit/game';
import type { Player } from '../../../../../../../tests/kit/game';
import { FW } from '../../../../../../framework/FW';
import { CmdBaseBuildingStatus, CmdSoldierStatus } from '../../../../../../netProto/CmdInterface';
import type { Component, UIObject } from '../../../../../../uikit';
import { Game } from '../../../../../Game';
import { ComMainCityNpc, MainCityNpcType } from '../../../com/ComMainCityNpc';
import { EntityMainCityBuilding } from '../../../entity/EntityMainCityBuilding';
import { PanelTip } from '../../../../tip/boxes/PanelTip';
import { MainCity } from '../../../MainCity';
import { MainCitySelectData } from '../../../MainCitySelectData';
import { SceneMainCity } from '../../../SceneMainCity';
import type { SubMainCityBuildBase } from './SubMainCityBuildBase';

const {
  CmdBaseBuildingStatus_Damage: DAMAGED,
  CmdBaseBuildingStatus_Perfect: WHOLE,
  CmdBaseBuildingStatus_Present: PRESENT,
} = CmdBaseBuildingStatus;

const BARRACKS = 100_001;
const DWELLING = 110_002;
const HARVESTER = 110_003;
const BANK = 110_004;
const FORGE = 110_006;
const ACADEMY = 110_001;
const RELIC = 150_001;
const BOXES = 140_002;
const PLAN = 504_003;
const BOX = 504_012;
const LAD = 200_001;

let client: Player;
let store: Store;

// Client and store are made anew for each test, so nothing that one test places or breaks reaches
// the next.
beforeEach(async () => {
  client = await enterEmptyCity();
  ({ store } = client.player);
  await advance(200);
});

/**
 * Time passes after the work because controls are refreshed only every third frame; checking right
 * after a change would still find the old state.
 */
async function change<R>(work: () => R): Promise<R> {
  const result = client.player.change(work);
  await advance(200);
  return result;
}

const put = (refId: number, { status = WHOLE, queue = 0, level = 1, x = 57, y = 35 } = {}): Promise<number> =>
  change(() => {
    // Ids above 200,000 are taken for soldiers, for whom status, queue and level are ignored.
    if (refId > 200_000) return addSoldier(store, refId, { x, y });
    const id = addBuilding(store, refId, level, { x, y }, status);
    // Those in training stand nowhere on the map, hence -1, and are tied to the building only by
    // the list stored below.
    const tlSoldierId = Array.from({ length: queue }, () =>
      addSoldier(store, LAD, { x: -1, y: -1 }, { status: CmdSoldierStatus.building }),
    );
    const startTime = Game.ModelMgr.ModelTime.serverTime!;
    if (queue) setInfo(store, store.get('CmdBaseBuilding', String(id))!, 'bingying', { tlSoldierId, startTime });
    return id;
  });

/**
 * Works only once the client knows the building, which is why put waits before it returns the id.
 */
function subOf(id: number): SubMainCityBuildBase {
  const { refId } = Game.ModelMgr.ModelBaseBuilding.getCmdBaseBuilding(id)!;
  return MainCity.instance!.building!.getSub(EntityMainCityBuilding.getBuildEntityId(refId, id))!;
}

function shownAbove(id: number): Component | undefined {
  const { com, system } = subOf(id);
  const layer = system.getGCompont('buildingTopHandleFlag')!;
  // The coins of dwellings lie on their roofs
  const isAbove = ({ visible, x, y }: UIObject): boolean => visible && x === com.x && (y === com.y || y === com.y + 64);
  return layer.children.find(isAbove) as Component | undefined;
}

/** What is shown above something: its kind, its pages, and that of its sign. */
function controlOf(id: number): string {
  const shown = shownAbove(id);
  if (!shown) return '';
  const sign = shown.tm('按钮_建筑顶部操作') as Component | undefined;
  // The sign's own page is read only while the sign is shown, since otherwise it says nothing
  // about what the player sees.
  const pages = [...shown.controllers, ...(shown.tmc('显示操作')?.selectedPage === '是' ? [sign!.tmc('类型')!] : [])];
  // The plain control has no suffix, so trim removes the leading blank: a barracks that trains
  // gives '是 否 兵营', a damaged one '维修 修理'.
  return [shown.resourceURL2!.replace(/.*顶部操作_?/, ''), ...pages.map(({ selectedPage }) => selectedPage)].join(' ').trim();
}

it.each([
  { what: 'research can begin', refId: ACADEMY, part: '组件_顶部信息_科技', item: PLAN },
  { what: 'boxes wait', refId: BOXES, part: '组件_顶部信息_动态', item: BOX },
])('has the sign of a building move while $what', async ({ item, part, refId }) => {
  const id = await put(refId);
  // Looks the control up at each call instead of keeping it, because it may have been replaced
  // after a change.
  const isMoving = (): boolean =>
    ((shownAbove(id)!.tm('按钮_建筑顶部操作') as Component).tm(part) as Component).getTransition('t0')!.playing;
  // Gold and level alone must not start the motion; the first state is taken before any item is
  // there.
  await change(() => void store.put('CmdPlayer', { gold: '1000000', level: 9 }));
  const states = [isMoving()];
  // Plenty of the item starts the motion, and none stops it again, which also proves that pulse
  // reacts in both directions.
  for (const number of [99, 0]) {
    await change(() => void store.put('CmdItem', { refId: item, number }, item));
    states.push(isMoving());
  }
  expect(states).toEqual([false, true, false]);
});

describe('above', () => {
  // Each row gives the state to build and the text expected from controlOf, where an empty text
  // means that nothing is shown. What a row doesn't name falls back to the defaults of put: whole,
  // level 1, nobody in training.
  it.each([
    { what: 'a barracks', refId: BARRACKS, control: '' },
    { what: 'one that trains', refId: BARRACKS, queue: 2, control: '是 否 兵营' },
    { what: 'a selected one', refId: BARRACKS, selected: true, control: '是 否 兵营' },
    { what: 'a selected one that trains', refId: BARRACKS, queue: 1, selected: true, control: '是 加速 兵营' },
    { what: 'one that was pressed for long', refId: BARRACKS, pressed: true, control: '否 删除' },
    { what: 'one that trains and was pressed', refId: BARRACKS, queue: 1, pressed: true, control: '' },
    { what: 'a damaged one', refId: BARRACKS, status: DAMAGED, control: '维修 修理' },
    { what: 'a damaged one that was pressed', refId: BARRACKS, status: DAMAGED, pressed: true, control: '维修 删除' },
    { what: 'one with a present', refId: BARRACKS, status: PRESENT, control: '礼物 修理' },
    { what: 'a dwelling without work', refId: DWELLING, control: '' },
    { what: 'one that was pressed', refId: DWELLING, pressed: true, control: '否 删除' },
    { what: 'an academy', refId: ACADEMY, control: '是 否 科技' },
    { what: 'one that was pressed', refId: ACADEMY, pressed: true, control: '' },
    { what: 'a bank', refId: BANK, control: '是 否 金融中心' },
    { what: 'a harvester', refId: HARVESTER, control: '是 否 收割机' },
    { what: 'a forge', refId: FORGE, selected: true, control: '英雄装备 no yes no' },
    { what: 'a buried relic', refId: RELIC, status: DAMAGED, control: '宝藏 修理' },
    { what: 'a soldier', refId: LAD, control: '' },
    { what: 'one who was pressed', refId: LAD, pressed: true, control: '否 删除' },
  ])('$what: $control', async ({ control, selected = false, pressed = false, refId, ...state }) => {
    const id = await put(refId, state);
    const { entity } = subOf(id);
    if (selected) MainCity.instance!.switchToSelect(entity.id);
    // Writes the very field that isShowDelete compares with, in place of a real long press.
    if (pressed) MainCitySelectData.instance.longPressOKEntityData.entityId = entity.id;
    // Selection and press don't go through change, so the control needs this time to follow them.
    await advance(100);
    expect(controlOf(id)).toBe(control);
  });
});

it('tells what a repair costs, once there is somebody to do it', async () => {
  const id = await put(BARRACKS, { status: DAMAGED });
  // The price is the only text on the control, so a further label would fail here too.
  expect(texts(shownAbove(id)!)).toEqual(['200']);
  const city = MainCity.instance!;
  city.removeEntity(ComMainCityNpc.getEntityId(MainCityNpcType.witch), true);
  await advance(200);
  expect(shownAbove(id)).toBeUndefined();
  // This witch lies on the ground at first, so she doesn't count as a repairer and the control
  // stays hidden.
  city.npc!.showGuildWitch('Help!');
  await advance(200);
  expect(shownAbove(id)).toBeUndefined();
});

/** Uses a building, and answers how often the server was asked. */
async function use(id: number, request: string): Promise<number> {
  // Counts before and after, so requests from earlier uses in the same test don't matter.
  const before = client.server.received.filter((name) => name === request).length;
  await subOf(id).actions.clickTopHandle();
  return client.server.received.filter((name) => name === request).length - before;
}

describe('training', () => {
  const TRAIN = 'CmdBaseBuildingProductSoldierReqMsg';

  // Each row takes away one thing that training needs and expects its tip and no request; the last
  // row lacks nothing and must send exactly one.
  it.each([
    { lack: 'places', queue: 50, tips: ['训练队列已满'] },
    { lack: 'room', land: [], tips: ['已经没有空闲位置'] },
    { lack: 'gold', gold: '0', tips: [expect.stringContaining('不足')] },
    { lack: 'nothing', tips: [], requests: 1 },
  ])('without $lack: $tips', async ({ queue, land, gold = '1000000', tips, requests = 0 }) => {
    const id = await put(BARRACKS, { queue });
    await change(() => {
      store.put('CmdPlayer', { gold });
      // An empty list leaves no open ground at all. Rows without land keep what the city started
      // with.
      if (land) store.put('CmdBase', { tlOpenMassId: land });
    });
    expect(await use(id, TRAIN)).toBe(requests);
    expect(client.tips).toEqual(tips);
  });
});

describe('a dwelling', () => {
  const COLLECT = 'CmdBaseBuildingProductGetReqMsg';
  const working = (id: number) => Game.ModelMgr.ModelBaseBuilding.getWorkDwellingById(id);

  async function putAtWork(): Promise<number> {
    const id = await put(DWELLING);
    await change(() => employBest(store));
    // The server has handed out the work by now; this makes the client work out again which
    // dwellings are occupied, on which their sign depends.
    Game.ModelMgr.ModelBaseBuilding.updateCmdBaseOfCmdBaseDwellings();
    await advance(100);
    return id;
  }

  it('keeps its gold until the server has given it', async () => {
    const id = await putAtWork();
    expect(controlOf(id)).toBe('是 否 民居');
    // A working harvester collects for the dwellings, so their sign goes away. It stands at 61 to
    // keep clear of the dwelling at 57.
    const harvester = await put(HARVESTER, { x: 61 });
    expect(controlOf(id)).toBe('');
    // Once damaged, the harvester no longer counts as at work, and the sign comes back.
    await change(() => store.put('CmdBaseBuilding', { status: DAMAGED }, String(harvester)));
    expect(controlOf(id)).toBe('是 否 民居');
    // Gives the dwelling time to earn something, without which a tap would have nothing to ask
    // for.
    await advance(63_000);
    client.server.misbehaviour.refuse = { name: COLLECT, content: '' };
    expect(await use(id, COLLECT)).toBe(1);
    delete client.server.misbehaviour.refuse;
    // The refused request has cost no gold, so the next use asks again. After that one succeeds
    // there is nothing left, and the last use sends nothing.
    expect([await use(id, COLLECT), await use(id, COLLECT)]).toEqual([1, 0]);
  });

  it('goes on working when it is not torn down after all', async () => {
    const id = await putAtWork();
    client.server.misbehaviour.refuse = { name: 'CmdBaseBuildingDestroyReqMsg', content: '' };
    const answer = subOf(id).actions.doDelete();
    // Checked before the answer is awaited: the dwelling stops working as soon as the removal is
    // asked for.
    expect(working(id)).toBeUndefined();
    // The order matters, as the elements are evaluated from left to right: the refusal arrives
    // first, and only then is the work looked up.
    expect([await answer, !!working(id)]).toEqual([false, true]);
  });
});

it('asks no more before it removes, if the player wants so, but still before it stops a training', async () => {
  // Ticks the box before agreeing, so that the same question isn't put again.
  const asked = async (): Promise<void> => {
    const { com } = await panel(PanelTip);
    await tap(com, '按钮_勾选');
    await tap(com, '按钮_确定');
    await settled();
  };
  const removals = (): number => client.server.received.filter((name) => name === 'CmdBaseBuildingDestroyReqMsg').length;
  // A refused removal leaves the building standing, so it can be asked for twice.
  client.server.misbehaviour.refuse = { name: 'CmdBaseBuildingDestroyReqMsg', content: '' };
  await change(() => store.put('CmdPlayer', { level: 39 }));
  const { actions } = subOf(await put(BARRACKS));
  actions.clickDelete();
  // The first click only puts the question; nothing is sent before the player agrees.
  expect(removals()).toBe(0);
  await asked();
  actions.clickDelete();
  await settled();
  // The second click went straight to the server: two requests in all, and no panel open.
  expect([removals(), FW.GamePanelMgr.isNoPanel()]).toEqual([2, true]);
  actions.onCancel();
  // Waits for a new panel, so the test fails if the answer about removing also silenced the
  // question about the training.
  await asked();
});

it('opens a relic once there is a key, and the present of an era', async () => {
  const statusOf = (id: number) => store.get('CmdBaseBuilding', String(id))!.status;
  const relic = await put(RELIC, { status: DAMAGED });
  const dwelling = await put(DWELLING, { status: PRESENT, x: 61 });
  // The relic itself does what its sign would
  const { x, y } = subOf(relic).com;
  // Without a key, the tap leads to the panel named below instead of opening the relic. The map
  // position has to be converted, as taps are given in stage coordinates.
  await tap(MainCity.instance!.getStageXYByMapXY(x, y));
  await until(() => FW.GamePanelMgr.getRunningGamePanel()?.className === 'PanelBaozangGetWayTips');
  await FW.GamePanelMgr.removeAllGamePanel();
  const { id: key } = Game.RefMgr.RefItemDaoJuKey.getData('item_baozangyaoshi')!;
  await change(() => {
    store.put('CmdItem', { refId: key, number: 1 }, key);
    store.put('CmdPlayer', { socialTimes: 2 });
  });
  // Not awaited; the time that passes below lets both actions finish.
  void subOf(relic).actions.onClickBaozang();
  subOf(dwelling).actions.onGetPresent();
  await advance(1000);
  expect([statusOf(relic), statusOf(dwelling)]).toEqual([WHOLE, WHOLE]);
  // The key is used up, whether its entry has gone or stands at 0.
  expect(store.get('CmdItem', String(key))?.number ?? 0).toBe(0);
});

describe('a repair', () => {
  // Releases the whole city scene, as happens when the player goes elsewhere in the middle of a
  // repair.
  const leave = (): void => FW.GameSceneMgr.getGameSceneByClass(SceneMainCity)!.release();
  // Milliseconds: the witch walks for two seconds at most, and works for one and a half
  const WALK = 500;
  // After the longest walk of 2000 this lies 500 into her work, which then lasts until 3500.
  const WORK = 2500;

  it.each([
    { where: 'on screen' },
    { where: 'off screen', after: WALK, does: () => MainCity.instance!.cameraAtGridPos(20, 90) },
    { where: 'when the player leaves while the witch walks', after: WALK, does: leave },
    { where: 'when he leaves while she works', after: WORK, does: leave },
  ])('is asked for once $where', async ({ after = 0, does }) => {
    const id = await put(BARRACKS, { status: DAMAGED });
    await change(() => store.put('CmdPlayer', { gold: '1000' }));
    subOf(id).actions.onClickFix();
    await advance(after);
    does?.();
    // Longer than the longest walk and the work together, 3500, so a second request would have
    // shown up by then.
    await advance(5000);
    // Exactly one: leaving early must neither lose the request nor send it twice.
    expect(client.server.received.filter((name) => name === 'CmdBaseFixBuilidingReqMsg')).toHaveLength(1);
    expect(store.get('CmdBaseBuilding', String(id))!.status).toBe(WHOLE);
  });

  it('sends a house to work at once', async () => {
    // The server's answers come late here, so the house has to find its work under delay as well.
    client.server.misbehaviour.late = true;
    const id = await put(DWELLING, { status: DAMAGED });
    await change(() => store.put('CmdPlayer', { gold: '1000' }));
    subOf(id).actions.onClickFix();
    await advance(5000);
    // Neither employBest nor the update of the dwellings is called by this test, so the work must
    // come from the repair itself.
    expect(Game.ModelMgr.ModelBaseBuilding.getWorkDwellingById(id)).toBeDefined();
  });
});
