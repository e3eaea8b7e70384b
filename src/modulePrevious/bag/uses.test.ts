import { expect, it, vi } from 'vitest';
import { GUESTS } from '../../../localserver/game/world/guests';
import { worldOf } from '../../../localserver/game/world/World';
import { advance, tap, texts, until } from '../../../tests/kit';
import { enterGame, panel, settled } from '../../../tests/kit/game';
import type { Player } from '../../../tests/kit/game';
import { scout } from '../../../tests/kit/ways';
import { enterWorld } from '../../../tests/kit/world';
import { FW } from '../../framework/FW';
import { ITEM_TYPE } from '../../script/controller/CtrlUtil';
import type { RequestName } from '../../script/net/messages';
import { Game } from '../../script/Game';
import type { Component, ViewAt } from '../../uikit';
import { PanelShowReward } from '../../script/controller/tip/rewards/PanelShowReward';
import { PanelBagSelectItem } from './PanelBagSelectItem';
import { PanelTurntable } from './PanelTurntable';
import { Spin } from './Spin';
import { useGoods } from './uses';

const WHEEL = 504_016;
const TREASURE_MAP = 504_010;

const held = (refId: number): number => Game.ModelMgr.ModelItem.getItemCountById(refId);
const topPanel = (): string | undefined => FW.GamePanelMgr.getRunningGamePanel()?.className;

async function start(refId: number, number = 12): Promise<Player> {
  const game = await enterGame();
  await Game.CtrlMgr.getCtrlBag();
  game.player.put('CmdItem', { refId, number }, refId);
  await settled();
  return game;
}

async function use(refId: number, count = 1): Promise<void> {
  const type = ITEM_TYPE.SPECIAL_ITEM;
  await useGoods({ type, updateView() {}, closePanel: async () => {} }, { refId, number: held(refId) }, count);
  await settled();
}

it.each<{ what: string; refId: number; request?: RequestName; opens?: string; tip?: string }>([
  { what: 'food', refId: 504_040, request: 'CmdItemUseReqMsg', opens: 'PanelShowReward' },
  { what: 'a gold chest', refId: 500_106, request: 'CmdItemGoldBoxCalReqMsg', opens: 'PanelTip' },
  { what: 'a shield', refId: 501_005, request: 'CmdItemUseBaseBarrierReqMsg' },
  { what: 'a mask', refId: 504_044, request: 'CmdItemUseChangeAppearanceReqMsg', tip: '使用变身卡成功' },
  { what: 'one more march', refId: 500_101, request: 'CmdItemUseReqMsg', tip: '额外行军队列+1使用成功' },
  { what: 'fireworks in the city', refId: 504_009, tip: '天干物燥，小心火烛！请在空旷的世界场景燃放烟花哦~！' },
  { what: 'a whistle', refId: 500_201, tip: '该道具无法在背包使用' },
  { what: 'a relic key', refId: 504_011, tip: '当前没有可以开启的宝藏' },
  { what: 'a chest of choice', refId: 504_001, request: 'CmdItemOptionalBoxInfoReqMsg', opens: 'PanelBagSelectItem' },
  { what: 'a chest with soldiers', refId: 504_046, request: 'CmdItemUseSoldierBoxInfoReqMsg', opens: 'PanelBagSelectItem' },
  { what: 'a chest of parts', refId: 504_047, opens: 'PanelBagSelectItem' },
  { what: 'a wheel', refId: WHEEL, opens: 'PanelTurntable' },
])('knows what to do with $what', async ({ refId, request, opens, tip }) => {
  const game = await start(refId);
  await use(refId);
  if (opens) await panel(opens);
  expect([topPanel(), game.tips]).toEqual([opens, tip ? [tip] : []]);
  if (request) expect(game.server.lastRequest(request)).toBeDefined();
  else expect(held(refId)).toBe(12);
});

it('leads on from everything in the bag that is used elsewhere', async () => {
  const client = await enterGame('veteran');
  const follow = scout(client);
  await Game.CtrlMgr.getCtrlBag();
  const items = Game.RefMgr.RefItemDaoJuKey.getTlRef().filter(({ data }) => data.gotoKey);
  for (const { data } of items) client.player.put('CmdItem', { refId: data.id, number: 12 }, data.id);
  await settled();
  const lost: number[] = [];
  for (const { data } of items) if (!(await follow(() => use(data.id)))) lost.push(data.id);
  expect([items.length > 20, lost]).toEqual([true, []]);
}, 120_000);

it.each<{ view: string; tabName?: string; name?: string; opens?: string; tip?: string }>([
  { view: 'PanelTechLevelUp', tip: '尚未开启科研中心' },
  { view: 'PanelTechBuduiCenter', tip: '尚未开启部队中心' },
  { view: 'PanelTechBuduiCenter', tabName: 'TabTechKeZhi', tip: 'Counter research opens at level 22' },
  // Nothing there takes it
  { view: 'PanelTechCenter', name: 'veteran', opens: 'PanelTechCenter' },
  { view: 'PanelTechLevelUp', name: 'veteran', opens: 'PanelTechCenter' },
  { view: 'PanelTechBuduiCenter', name: 'veteran', tabName: 'TabTechKeZhi', opens: 'PanelTechBuduiCenter' },
])('leads from an item to $view for $name, or tells why not: $tip', async ({ view, tabName, name, opens, tip }) => {
  const game = await enterGame(name);
  await Game.CtrlMgr.getCtrlBag();
  await FW.GamePanelMgr.removeAllGamePanel();
  vi.spyOn(Game.RefMgr.RefGoto, 'getData').mockReturnValue({ key: 'own', param: [{ view, ...(tabName && { tabName }) }] });
  game.tips.length = 0;
  await use(504_172);
  if (opens) await panel(opens);
  expect([topPanel(), game.tips]).toEqual([opens, tip ? [tip] : []]);
});

it('shows what was in a parcel, and who comes out of a recruiting chest', async () => {
  const game = await start(504_046);
  const shown = async (): Promise<string[]> => {
    const { com } = await panel(PanelShowReward);
    const goods = texts(com.tm('list'));
    await FW.GamePanelMgr.removeGamePanelByName('PanelShowReward');
    return goods;
  };
  game.player.put('CmdProp', { id: 5, refId: 1_900_001 }, 5);
  await settled();
  await useGoods({ type: ITEM_TYPE.SPECIAL_ITEM, updateView() {}, closePanel: async () => {} }, { refId: 1_900_001, id: 5 }, 1);
  expect(await shown()).toEqual(expect.arrayContaining(['100', '2']));
  await use(504_046);
  const { com } = await panel(PanelBagSelectItem);
  await tap(com.tm('list').itemAt(0) as ViewAt<'ui://bag/组件_选择道具_物品'>);
  const soldiers = game.player.store.rows('CmdSoldier').length;
  await tap(com, '按钮_确定');
  expect(await shown()).not.toEqual([]);
  await until(() => game.player.store.rows('CmdSoldier').length === soldiers + 1);
});

it('asks before a shield takes the place of another one', async () => {
  await start(501_005);
  await use(501_005);
  await use(501_005);
  expect(held(501_005)).toBe(11);
  await tap((await panel('PanelTip')).com as Component, '按钮_确定');
  await until(() => held(501_005) === 10);
});

it('keeps a box open whose choice the server refuses', async () => {
  const game = await start(504_001);
  await use(504_001, 2);
  const { com } = await panel(PanelBagSelectItem);
  await tap(com, '按钮_确定');
  expect(game.tips).toEqual(['请选择您要领取的道具']);
  await tap(com.tm('list').itemAt(1) as ViewAt<'ui://bag/组件_选择道具_物品'>);
  game.player.put('CmdItem', { number: 1 }, 504_001);
  await settled();
  await tap(com, '按钮_确定');
  await settled();
  expect([FW.GamePanelMgr.getGamePanelByClassName('PanelBagSelectItem') !== undefined, held(504_040)]).toEqual([true, 0]);
  game.player.put('CmdItem', { number: 2 }, 504_001);
  await settled();
  await tap(com, '按钮_确定');
  await until(() => held(504_040) === 2);
});

it.each([
  { from: 0, to: 3, steps: 33 },
  { from: 3, to: 3, steps: 30 },
  { from: 10, to: 10, steps: 30 },
  { from: 5, to: 10, steps: 35 },
])('turns from place $from to $to in $steps steps', ({ from, to, steps }) => {
  const spin = new Spin();
  const turnTo = (place: number): number[] => {
    const places: number[] = [];
    spin.start(place);
    for (let step = spin.tick(); step !== 'end'; step = spin.tick()) if (step) places.push(step);
    return places;
  };
  if (from) turnTo(from);
  const places = turnTo(to);
  expect([places.length, places.at(-1), spin.isRunning]).toEqual([steps, to, false]);
});

it('shows what the wheel has brought once it rests, or when the player leaves before', async () => {
  const game = await start(WHEEL, 12);
  await use(WHEEL);
  const { com } = await panel(PanelTurntable);
  const wheel = com.tm('组件_转盘');
  await tap(wheel, '按钮_1次');
  await until(() => held(WHEEL) === 11);
  await tap(wheel, '按钮_1次');
  await advance(200);
  expect([held(WHEEL), topPanel()]).toEqual([11, 'PanelTurntable']);
  await panel('PanelShowReward');
  await FW.GamePanelMgr.removeGamePanelByName('PanelShowReward');
  await tap(wheel, '按钮_10次');
  await until(() => held(WHEEL) === 1);
  await FW.GamePanelMgr.removeGamePanelByName('PanelTurntable');
  await panel('PanelShowReward');
  expect(game.tips).toEqual([]);
});

it('brings the player to the treasure that his map has marked', async () => {
  const game = await enterWorld('veteran');
  await Game.CtrlMgr.getCtrlBag();
  const maps = held(TREASURE_MAP);
  const look = vi.spyOn(Game.CtrlMgr.CtrlWorld!.world!, 'cameraAtGridPos');
  await use(TREASURE_MAP);
  const [x = 0, y = 0] = look.mock.lastCall ?? [];
  const found = worldOf(game.server).at(x, y);
  expect([found?.worldType, held(TREASURE_MAP)]).toEqual([GUESTS.treasure, maps - 1]);
});
