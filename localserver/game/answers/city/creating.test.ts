import { beforeEach, expect, it } from 'vitest';
import { enterOpenCity } from '../../../../tests/kit/city';
import type { Player } from '../../../../tests/kit/game';
import { CmdSoldierStatus } from '../../../../src/netProto/CmdInterface';
import { Game } from '../../../../src/script/Game';
import type { Data, RequestName } from '../../../../src/script/net/messages';
import { addBuilding, findBuilding, infoOf, setInfo, STORED } from '../../city/buildings';
import type { Cell } from '../../city/buildings';
import { freeCell } from '../../city/ground';
import type { Store } from '../../Store';
import { FLOWER_ITEM, SOLDIER_ITEM } from '../../goods';

const BARRACKS = 100_001;
const DWELLING = 110_002;
const FLOWERS = 120_001;
const RELIC = 150_001;
const AIR_BASE = 100_003;
const [RECRUIT, FLYER] = [200_001, 202_001];

let client: Player;
let store: Store;

beforeEach(async () => {
  client = await enterOpenCity();
  ({ store } = client.player);
  client.player.put('CmdPlayer', { gold: '1000' });
  for (const id of [FLOWER_ITEM, SOLDIER_ITEM]) client.player.put('CmdItem', { refId: id, number: 2 }, id);
});

const ask = async <N extends RequestName>(name: N, data: Data<N>): Promise<boolean> => !!(await Game.AppNetwork.send(name, data));
const build = (refId: number, level = 1, cell: Cell = freeCell(store, refId)) =>
  ask('CmdBaseBuildingBuildReqMsg', { refId, level, cmdBaseBuildingLocation: cell });
const decorate = (refId: number, isConsumeGold: boolean, level = 1) =>
  ask('CmdDecorateBuildingBuildReqMsg', { refId, level, isConsumeGold, cmdBaseBuildingLocation: freeCell(store, refId) });
const gold = () => Number(store.get('CmdPlayer')!.gold);
const camp = () => findBuilding(store, 'bingying')!;

it('builds for gold and from items what the player may have', async () => {
  expect([await build(DWELLING), gold()]).toEqual([true, 900]);
  // The new one works, too
  expect(store.get('CmdBase')!.tlCmdBaseDwellings).toHaveLength(3);
  expect([await decorate(FLOWERS, false), store.get('CmdItem', String(FLOWER_ITEM))!.number, gold()]).toEqual([true, 1, 900]);
  const taken = camp().cmdBaseBuildingLocation;
  const refused = [
    await build(DWELLING, 1, taken),
    await build(DWELLING, 1, { x: 0, y: 0 }),
    // For players of level 15, at a level that needs research, out of the blue, and without its item
    await build(100_002),
    await build(BARRACKS, 2),
    await build(100_004),
    await build(RELIC),
    await decorate(FLOWERS, true),
    await decorate(FLOWERS, false, 2),
    await decorate(DWELLING, true),
  ];
  expect([refused, gold()]).toEqual([refused.map(() => false), 900]);
});

it('calls soldiers of items to free cells', async () => {
  const call = (num: number, ...cells: Cell[]) =>
    ask('CmdItemProduceSoldierReqMsg', { refId: SOLDIER_ITEM, num, tlCmdBaseBuildingLocation: cells });
  const { x, y } = freeCell(store, RECRUIT);
  const count = store.rows('CmdSoldier').length;
  expect([await call(2, { x, y }, { x, y }), await call(2, { x, y }), await call(1, { x, y })]).toEqual([false, false, true]);
  expect([store.rows('CmdSoldier').length, store.get('CmdItem', String(SOLDIER_ITEM))!.number]).toEqual([count + 1, 1]);
});

it('trains all who are ordered, or nobody', async () => {
  const baseBuildingId = Number(camp().id);
  const train = (...cells: Cell[]) =>
    ask('CmdBaseSoldierBatchProductReqMsg', { tlCmdBaseSoldierCreate: [{ baseBuildingId, cmdBaseBuildingLocation: cells }] });
  const queue = () => infoOf(store, camp(), 'bingying').tlSoldierId;
  const { x, y } = freeCell(store, RECRUIT);
  // Nothing stores soldiers yet, and two may not share a cell
  expect([await train({ x, y }, STORED), await train({ x, y }, { x, y }), queue(), gold()]).toEqual([false, false, [], 1000]);

  client.player.change(() => {
    addBuilding(store, 100_004, 1, freeCell(store, 100_004));
    const home = findBuilding(store, 'junying')!;
    const pages = infoOf(store, home, 'junying').tlCmdBaseSoldierStorePage;
    setInfo(store, home, 'junying', { tlCmdBaseSoldierStorePage: pages.map((page) => ({ ...page, autoJoinIn: true })) });
  });
  expect([await train(freeCell(store, RECRUIT), STORED), queue().length, gold()]).toEqual([true, 2, 900]);
  const [first, second] = queue();
  expect(store.get('CmdSoldier', String(first))!.status).toBe(CmdSoldierStatus.building);
  expect(infoOf(store, findBuilding(store, 'junying')!, 'junying').tlCmdBaseSoldierStorePage[0]!.tlSoldierId).toEqual([second]);
  expect([await train(STORED), gold()]).toEqual([false, 900]);
});

it('trains soldiers of several buildings at once, each where his kind can stand', async () => {
  const base = addBuilding(store, AIR_BASE, 1, freeCell(store, AIR_BASE));
  client.player.put('CmdPlayer', { gold: '100000', level: 30 });
  const [soldier, flyer] = [RECRUIT, FLYER].map((refId) => freeCell(store, refId)) as [Cell, Cell];
  const train = (own: Cell, others: Cell) =>
    ask('CmdBaseSoldierBatchProductReqMsg', {
      tlCmdBaseSoldierCreate: [
        { baseBuildingId: base, cmdBaseBuildingLocation: [others] },
        { baseBuildingId: Number(camp().id), cmdBaseBuildingLocation: [own] },
      ],
    });
  expect([await train(flyer, flyer), await train(flyer, soldier), await train(soldier, flyer)]).toEqual([false, false, true]);
});
