import { beforeEach, describe, expect, it, vi } from 'vitest';
import { addBuilding, addSoldier, setInfo } from '../../../localserver/game/city/buildings';
import { freeCell } from '../../../localserver/game/city/ground';
import { employBest, harvest } from '../../../localserver/game/city/work';
import type { Store } from '../../../localserver/game/Store';
import { advance, until } from '../../../tests/kit';
import { enterGame, sleep } from '../../../tests/kit/game';
import type { Player } from '../../../tests/kit/game';
import { CmdBaseBuildingStatus, CmdSoldierStatus } from '../../netProto/CmdInterface';
import { Game } from '../Game';
import type { ModelBaseBuilding } from './ModelBaseBuilding';

const { CmdBaseBuildingStatus_Damage: DAMAGED } = CmdBaseBuildingStatus;

const BARRACKS = 100_001;
const BARRACKS_TECH = 300_004;
const DWELLING = 110_002;
const HARVESTER = 110_003;
const BANK = 110_004;
const ACADEMY = 110_001;
const LAD = 200_001;

let client: Player;
let store: Store;
let city: ModelBaseBuilding;

beforeEach(async () => {
  client = await enterGame();
  ({ store } = client.player);
  city = Game.ModelMgr.ModelBaseBuilding;
});

/** Changes the city on its server. The client hears of it. */
async function change<R>(work: () => R): Promise<R> {
  const result = client.player.change(work);
  await advance(100);
  return result;
}

const build = (refId: number, level = 1, status?: CmdBaseBuildingStatus): number =>
  addBuilding(store, refId, level, freeCell(store, refId), status);
const enlist = (refId: number, status: CmdSoldierStatus): number => addSoldier(store, refId, freeCell(store, refId), { status });

/** A barracks with a soldier who has begun so many seconds ago. */
function train(secondsAgo = 0): number {
  const id = build(BARRACKS);
  const startTime = Game.ModelMgr.ModelTime.serverTime! - secondsAgo;
  const tlSoldierId = [enlist(LAD, CmdSoldierStatus.building)];
  setInfo(store, store.get('CmdBaseBuilding', String(id))!, 'bingying', { tlSoldierId, startTime, endTime: startTime + 20 });
  return id;
}

const requests = (name: string): number => client.server.received.filter((each) => each === name).length;

describe('what may be merged and moved', () => {
  it.each([
    { case: 'a barracks', make: () => build(BARRACKS), refId: BARRACKS, merge: true },
    { case: 'one that trains', make: train, refId: BARRACKS, merge: false, tip: '还在训练中,请完成训练后合成' },
    { case: 'a damaged one', make: () => build(BARRACKS, 1, DAMAGED), refId: BARRACKS, merge: false },
    { case: 'one of the highest level', make: () => build(BARRACKS, 20), refId: BARRACKS, merge: false, tip: '已满级' },
    { case: 'an idle soldier', make: () => enlist(LAD, CmdSoldierStatus.remaining), refId: LAD, merge: true },
    { case: 'one in training', make: () => enlist(LAD, CmdSoldierStatus.building), refId: LAD, merge: false },
    { case: 'one under repair', make: () => enlist(LAD, CmdSoldierStatus.fixing), refId: LAD, merge: false, stays: true },
    {
      case: 'one of the highest level',
      make: () => enlist(200_015, CmdSoldierStatus.remaining),
      refId: 200_015,
      merge: false,
      tip: '已满级',
    },
  ])('$case', async ({ make, refId, merge, stays = false, tip }) => {
    const id = await change(() => make());
    expect([city.isCanComposeBuilding(refId, id, true), city.isCanMoveBuild(refId, id)]).toEqual([merge, !stays]);
    expect(client.tips).toEqual(tip ? [tip] : []);
    city.pushAwaitBuidleId(id);
    expect([city.isCanComposeBuilding(refId, id), city.isHaveAwaitbuildle]).toEqual([false, true]);
    city.removeAwaitBuidleId(BigInt(id));
    expect(city.isHaveAwaitbuildle).toBe(false);
  });
});

it('lets research go ahead of merging higher', async () => {
  const research = vi.spyOn((await Game.CtrlMgr.getCtrlTech())!, 'showPanelTechLevelUp').mockResolvedValue(undefined);
  const goingOn = { tlId: [1, 2] };
  const known = (level: number): Promise<unknown> =>
    change(() => store.put('CmdTech', { refId: BARRACKS_TECH, level }, BARRACKS_TECH));
  await known(4);
  expect([3, 4].map((level) => city.isCanComposeBuildTech(BARRACKS, level))).toEqual([true, false]);
  expect([client.tips, research.mock.calls]).toEqual([[], []]);
  expect(city.isCanComposeBuildTech(BARRACKS, 4, true, goingOn)).toBe(false);
  await change(() => store.put('CmdPlayer', { level: 30 }));
  // The academy is still to be won
  expect(city.isCanComposeBuildTech(BARRACKS, 4, true, goingOn)).toBe(false);
  await change(() => build(ACADEMY));
  expect(city.isCanComposeBuildTech(BARRACKS, 4, true, goingOn)).toBe(false);
  await until(() => research.mock.calls.length > 0);
  expect([client.tips, research.mock.calls]).toEqual([
    Array(2).fill('合成等级已达上限，请先解锁科研中心'),
    [[BARRACKS_TECH, goingOn]],
  ]);
  await known(5);
  expect(city.isCanComposeBuildTech(BARRACKS, 4)).toBe(true);
});

describe('trained soldiers', () => {
  it('are claimed together if they have begun together', async () => {
    const [first, second, third] = await change(() => [train(15), train(15), train(13)]);
    await advance(12_000);
    const claims = client.server.received.filter((name) => name.includes('ProductGet') || name.includes('BatchGet'));
    expect(claims).toEqual([
      'CmdBaseBuildingProductGetReqMsg',
      'CmdBaseBuildingProductBatchGetReqMsg',
      'CmdBaseBuildingProductGetReqMsg',
    ]);
    expect([first, second, third].map((id) => city.getBuildingSoldierCount(id))).toEqual([0, 0, 0]);
    expect(Game.ModelMgr.ModelSoldier.getCanBattleTlCmdSoldier()).toHaveLength(5);
    expect(store.get('CmdPlayer')?.fightPower).toBe('50');
  });

  it('are claimed again after the connection was lost', async () => {
    const { misbehaviour } = client.server;
    misbehaviour.drop = 'CmdBaseBuildingProductGetReqMsg';
    const id = await change(() => train(19));
    await until(() => requests('CmdBaseBuildingProductGetReqMsg') === 1);
    delete misbehaviour.drop;
    await until(() => city.getBuildingSoldierCount(id) === 0);
    expect(Game.ModelMgr.ModelSoldier.productLock).toBe(true);
  });
});

describe('dwellings', () => {
  const working = (): number[] => city.tlCmdBaseDwellings.map(({ baseBuildingId }) => baseBuildingId);

  it('work in three places, the best of them', async () => {
    const [low, high] = city.getTlCmdBaseBuildingByKey('minju').map(({ id }) => Number(id));
    const [fifth, fourth, damaged] = await change(() => [build(DWELLING, 5), build(DWELLING, 4), build(DWELLING, 9, DAMAGED)]);
    city.assembleWorkDwelling();
    expect(working()).toEqual([fifth, fourth, low]);
    // They merge, and the one that stays rises
    city.tryDeleteDwelline([high!], [low!]);
    expect(working()).toEqual([fifth, fourth, high]);
    expect([city.tryDeleteWorkDwelling(damaged), city.tryDeleteWorkDwelling(fifth)]).toEqual([false, true]);
    expect(working()).toEqual([fourth, low, high]);
  });

  it('go on working when the server finds each correction wrong', async () => {
    client.server.misbehaviour.refuse = { name: 'CmdBaseDwellingsCorrectReqMsg', content: '' };
    await change(() => store.put('CmdBase', { needReCal: true }));
    for (let i = 0; i < 8; i++) {
      city.updateCmdBaseOfCmdBaseDwellings();
      await advance(100);
    }
    const dwellings = city.getTlCmdBaseBuildingByKey('minju').map(({ id }) => Number(id));
    expect([requests('CmdBaseDwellingsCorrectReqMsg'), working()]).toEqual([6, dwellings]);
  });

  it('are put right by the client when the server asks', async () => {
    await change(() => store.put('CmdBase', { needReCal: true, tlCmdBaseDwellings: [] }));
    city.updateCmdBaseOfCmdBaseDwellings();
    await until(() => !Game.ModelMgr.ModelBaseMass.getCmdBase()!.needReCal);
    const { serverTime } = Game.ModelMgr.ModelTime;
    expect(city.tlCmdBaseDwellings.map(({ endTime }) => endTime! - serverTime! > 55)).toEqual([true, true]);
  });

  it('bring their gold to the harvester, from which the player takes it', async () => {
    const id = await change(() => build(HARVESTER));
    await advance(600_000);
    const shown = Number(city.getCmdHarvesterInfo()!.num);
    const before = Number(store.get('CmdPlayer')!.gold);
    city.resetBuildSgjLastNum();
    const answer = await Game.AppNetwork.send('CmdBaseBuildingProductGetReqMsg', { baseBuildingId: id });
    const taken = (Number(store.get('CmdPlayer')!.gold) - before) / (answer!.isDouble ? 2 : 1);
    expect([shown, taken, city.getCmdHarvesterInfo()!.num]).toEqual([440, 440, '0']);
  });

  it.each<[what: string, pause: () => unknown]>([
    ['while the player looks on', () => advance(300_000)],
    ['while the app was hidden', () => sleep(300_000)],
  ])('stop with the gold of one period once the harvester is full, as on the server, %s', async (_, pause) => {
    const id = await change(() => build(HARVESTER));
    await advance(5000);
    await change(() => setInfo(store, store.get('CmdBaseBuilding', String(id))!, 'zidongshougeji', { num: '14900' }));
    city['takeFigures']();
    await pause();
    // Until the clock is right again
    await advance(8000);
    const panel = (await Game.CtrlMgr.CtrlTaxCenter.showPanelTaxCenter())!;
    const gold = (): number => Number(store.get('CmdPlayer')!.gold);
    const taken: number[] = [];
    for (let i = 0; i < 3; i++) {
      const [before, shown] = [gold(), Number(city.getCmdHarvesterInfo()!.num)];
      await panel['collect']();
      taken.push(shown);
      expect([shown, 2 * shown]).toContain(gold() - before);
      await advance(4000);
    }
    expect(taken).toEqual([15_000, 40, 0]);
  });

  it('bring the gold of one period, and the harvester’s comes once, where the server tells of neither when it pays', async () => {
    const id = await change(() => build(HARVESTER));
    client.server.answers.CmdBaseBuildingProductGetReqMsg = () => ({ isDouble: false, tlBaseBuildingType: [] });
    await change(() => {
      setInfo(store, store.get('CmdBaseBuilding', String(id))!, 'zidongshougeji', { num: '400' });
      const places = store.get('CmdBase')!.tlCmdBaseDwellings;
      const yesterday = places.map((each) => ({ ...each, startTime: each.startTime - 86_400, endTime: each.endTime - 86_400 }));
      store.put('CmdBase', { tlCmdBaseDwellings: yesterday });
    });
    city['takeFigures']();
    const panel = (await Game.CtrlMgr.CtrlTaxCenter.showPanelTaxCenter())!;
    const shown: number[] = [];
    for (let i = 0; i < 2; i++) {
      await advance(4000);
      shown.push(Number(city.getCmdHarvesterInfo()!.num));
      await panel['collect']();
    }
    expect(shown).toEqual([440, 0]);
  });

  it('bring all their gold, also what the server has counted while the app was hidden', async () => {
    await change(() => build(HARVESTER));
    await advance(5000);
    sleep(600_000);
    client.player.change(() => harvest(store));
    await advance(5000);
    expect(city.getCmdHarvesterInfo()!.num).toBe('440');
  });

  it('bring no gold twice when the server tells of them again, as after each merge', async () => {
    await change(() => build(HARVESTER));
    await advance(600_000);
    const stock = (): number => Number(city.getCmdHarvesterInfo()!.num);
    const before = stock();
    city.updateCmdBaseOfCmdBaseDwellings();
    await advance(5000);
    // Another period of both may have ended
    expect(stock() - before).toBeLessThanOrEqual(40);
  });
});

it.each(['', 'CmdOfTomorrow'])('a building without news that can be read (%s) has none', async (clazz) => {
  const id = await change(() => train());
  expect(city.getBuildingInfo(id)?.tlSoldierId).toHaveLength(1);
  await change(() => store.put('CmdBaseBuilding', { cmdBaseBuildingInfo: { clazz, data: new Uint8Array() } }, id));
  expect(city.getBuildingInfo(id)).toBeUndefined();
});

it('the bank gives its supply when it is ready', async () => {
  const id = await change(() => build(BANK));
  await city.getFinancialReward();
  expect(client.tips).toEqual(['补给还未准备好，请耐心等待']);
  const bank = store.get('CmdBaseBuilding', String(id))!;
  await change(() => setInfo(store, bank, 'jinrongzhongxin', { endTime: Game.ModelMgr.ModelTime.serverTime! }));
  await city.getFinancialReward();
  expect([store.get('CmdPlayer')!.diamond, city.getBuildingProgressInfo(id)?.progress]).toEqual([10, 0]);
});

it('the tutorial points at what was damaged when it first asked', async () => {
  await change(() => store.put('CmdPlayer', { level: 9 }));
  const [works, harvester] = await change(() => [build(100_007, 1, DAMAGED), build(HARVESTER)]);
  expect(city.getGuideDamageBuildId()).toBe(BigInt(works));
  await change(() => {
    store.put('CmdBaseBuilding', { status: CmdBaseBuildingStatus.CmdBaseBuildingStatus_Perfect }, works);
    store.put('CmdBaseBuilding', { status: DAMAGED }, harvester);
    employBest(store);
  });
  expect(city.getGuideDamageBuildId()).toBeUndefined();
});
