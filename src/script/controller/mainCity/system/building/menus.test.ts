import { beforeEach, expect, it, vi } from 'vitest';
import { addBuilding, addSoldier, findBuilding, setInfo, STORED } from '../../../../../../localserver/game/city/buildings';
import { grant } from '../../../../../../localserver/game/goods';
import type { Store } from '../../../../../../localserver/game/Store';
import { enterOpenCity } from '../../../../../../tests/kit/city';
import type { Player } from '../../../../../../tests/kit/game';
import { advance, tap, until } from '../../../../../../tests/kit/player';
import { foundCity } from '../../../../../../tests/kit/world';
import { FW } from '../../../../../framework/FW';
import { CmdSoldierStatus } from '../../../../../netProto/CmdInterface';
import type { Component } from '../../../../../uikit';
import type { ViewAt } from '../../../../../uikit';
import { Game } from '../../../../Game';
import { UIMainRight } from '../../../hud/right/UIMainRight';
import { EntityMainCityBuilding } from '../../entity/EntityMainCityBuilding';
import type { MainCity } from '../../MainCity';
import type { SystemMainCityBuilding } from './SystemMainCityBuilding';

const LAD = 200_001;
const FLOWERS = 120_001;
const SWORDHAND = 200_003;

let client: Player;
let store: Store;
let city: MainCity;
let building: SystemMainCityBuilding;

beforeEach(async () => {
  client = await enterOpenCity();
  ({ store } = client.player);
  city = Game.CtrlMgr.CtrlMainCity.mainCity!;
  building = city.building!;
  city.cameraAtGridPos(55, 41);
});

const change = <R>(work: () => R): R => client.player.change(work);
const layer = (name: string): Component => building.getGCompont(name)!;
const requests = (name: string): number => client.server.received.filter((each) => each === name).length;

it('offers what can be done with a decoration', async () => {
  const id = change(() => addBuilding(store, FLOWERS, 1, { x: 55, y: 41 }));
  await advance(200);
  const select = async () => {
    const { x, y } = building.getEntity(EntityMainCityBuilding.getBuildEntityId(FLOWERS, id))!.com;
    await tap(city.getStageXYByMapXY(x, y));
    return layer('buildingTopHandleFlag').children.at(-1) as ViewAt<'ui://mainCity/组件_装饰操作菜单'>;
  };
  await tap(await select(), '按钮_合成');
  expect([client.tips, requests('CmdDecorateBuildingLevelUpReqMsg')]).toEqual([['背包数量不足'], 0]);
  // Any item that places it will do
  const { RefItem } = Game.RefMgr;
  const items = RefItem.getTlBuildRefItem(FLOWERS);
  const first = items.find(({ effect }) => effect?.[0]?.number === 1)!;
  vi.spyOn(RefItem, 'getTlBuildRefItem').mockReturnValue([{ ...first, id: 999 }, ...items]);
  vi.spyOn(Game.RefMgr.RefItemCompose, 'getData').mockReturnValue(Game.RefMgr.RefItemCompose.getData(first.id));
  change(() => grant(store, [{ refId: 520_011, number: 1 }]));
  await tap(await select(), '按钮_合成');
  await until(() => store.get('CmdDecorateBuilding', String(id))?.level === 2);
  await advance(100);
  expect(city.isDefaultTouch()).toBe(true);
  await tap(await select(), '按钮_回收');
  await until(() => store.get('CmdItem', '520012')?.number === 1);
  await advance(100);
  expect([city.isDefaultTouch(), store.rows('CmdDecorateBuilding')]).toEqual([true, []]);
});

it('has the buttons at the edge of the screen make room for those of a decoration', async () => {
  const id = change(() => addBuilding(store, FLOWERS, 1, { x: 55, y: 41 }));
  await advance(200);
  const sides = FW.GameUIMgr.getGameUI(UIMainRight)!.com.tm('组件_容器');
  const isFree = (): boolean => !sides.alpha && !sides.touchable;
  const { x, y } = building.getEntity(EntityMainCityBuilding.getBuildEntityId(FLOWERS, id))!.com;
  await tap(city.getStageXYByMapXY(x, y));
  await until(isFree);
  city.switchToDefault();
  await until(() => sides.alpha === 1 && sides.touchable);

  // Other scenes begin with them
  await tap(city.getStageXYByMapXY(x, y));
  await until(isFree);
  foundCity(client);
  await Game.CtrlMgr.CtrlUI.goToWorld();
  await until(() => Game.onWorld && sides.alpha === 1 && sides.touchable);
});

it('clears a decoration whose time is over, and asks seldom when it may not', async () => {
  const { misbehaviour } = client.server;
  misbehaviour.refuse = { name: 'CmdDecorateBuildingDeleteReqMsg', content: '' };
  const id = change(() => addBuilding(store, FLOWERS, 1, { x: 55, y: 41 }));
  client.player.put('CmdDecorateBuilding', { continueTime: Game.ModelMgr.ModelTime.serverTime! + 3 }, id);
  await advance(2000);
  expect(requests('CmdDecorateBuildingDeleteReqMsg')).toBe(0);
  await advance(8000);
  expect(requests('CmdDecorateBuildingDeleteReqMsg')).toBe(1);
  delete misbehaviour.refuse;
  await advance(8000);
  expect(store.rows('CmdDecorateBuilding')).toEqual([]);
});

it('lets gold fly from a few dwellings to the harvester', async () => {
  const [harvester, ...dwellings] = change(() =>
    [110_003, ...Array.from({ length: 7 }, () => 110_002)].map((refId, i) =>
      addBuilding(store, refId, 1, { x: 53 + 2 * (i % 4), y: 39 + 2 * Math.floor(i / 4) }),
    ),
  );
  await advance(200);
  const rowOf = (id: number) => Game.ModelMgr.ModelBaseBuilding.getCmdBaseBuilding(id)!;
  const fly = (ids: readonly number[]) =>
    building.harvests.showBuildHarvesterHarvest({ cmdBaseBuilding: rowOf(harvester!), tlCmdBaseBuilding: ids.map(rowOf) });
  fly(dwellings);
  expect(layer('zorderHarvestGold').numChildren).toBe(5);
  await advance(2000);
  expect(layer('zorderHarvestGold').numChildren).toBe(0);
});

it('lets a soldier walk from his barracks to his place', async () => {
  const barracks = findBuilding(store, 'bingying')!;
  change(() => {
    const tlSoldierId = [addSoldier(store, LAD, { x: 55, y: 41 }, { status: CmdSoldierStatus.building })];
    setInfo(store, barracks, 'bingying', { tlSoldierId, startTime: Game.ModelMgr.ModelTime.serverTime! - 19 });
  });
  const walking = layer('showProductSoldierFlag');
  await until(() => walking.numChildren > 0);
  const home = city.mainCityHelp.getBuildingCenterPos(55, 41, LAD);
  const [{ x, y }] = walking.children as [Component];
  const way = Math.hypot(home.x - x, home.y - y);
  await advance(way * 3);
  const [walker] = walking.children as [Component];
  expect(Math.hypot(home.x - walker.x, home.y - walker.y) / way).toBeCloseTo(0.5, 1);
  await advance(way * 3 + 100);
  expect(walking.numChildren).toBe(0);
});

it('gathers large soldiers without one standing on another', async () => {
  const { RefGoods } = Game.RefMgr;
  const { getRef } = RefGoods;
  vi.spyOn(RefGoods, 'getRef').mockImplementation((refId) => {
    const goods = getRef.call(RefGoods, refId);
    return goods && refId === SWORDHAND ? { ...goods, rangeX: 2, rangeY: 2 } : goods;
  });
  const places = [
    [55, 41],
    [49, 31],
    [51, 31],
    [49, 33],
  ] as const;
  const [chosen] = change(() => places.map(([x, y]) => addSoldier(store, SWORDHAND, { x, y })));
  await advance(100);
  await building.muster.collectionBuilding(chosen!);
  const { tlCmdBaseBuildingLocation: cells } = client.server.lastRequest('CmdBaseSoldierMusterReqMsg')!;
  const ground = [{ x: 55, y: 41 }, ...cells].flatMap(({ x, y }) => [x, x + 1].flatMap((gx) => [`${gx} ${y}`, `${gx} ${y + 1}`]));
  expect([cells.length, new Set(ground).size]).toEqual([3, 16]);
});

it('gathers equal soldiers, but only those who are away', async () => {
  const muster = async (id: number): Promise<string | undefined> => {
    await building.muster.collectionBuilding(id);
    return client.tips.at(-1);
  };
  const [chosen, near, busy, far, stored, lonely] = change(() => [
    addSoldier(store, SWORDHAND, { x: 55, y: 41 }),
    addSoldier(store, SWORDHAND, { x: 54, y: 40 }),
    addSoldier(store, SWORDHAND, { x: 49, y: 31 }, { status: CmdSoldierStatus.building }),
    addSoldier(store, SWORDHAND, { x: 49, y: 32 }),
    addSoldier(store, SWORDHAND, STORED),
    addSoldier(store, 200_004, { x: 49, y: 33 }),
  ]);
  await advance(100);
  const cells = () =>
    [chosen, near, far, busy, stored].map((id) => {
      const { x, y } = store.get('CmdBaseBuilding', String(id))!.cmdBaseBuildingLocation;
      return [x, y];
    });
  expect(await muster(lonely)).toBe('没有士兵可以集合');
  expect(await muster(chosen)).toBe('成功集合2个士兵');
  expect(cells()).toEqual([
    [55, 41],
    [54, 40],
    [55, 40],
    [56, 40],
    [-1, -1],
  ]);
  expect(await muster(chosen)).toBe('已集合全部士兵');
});
