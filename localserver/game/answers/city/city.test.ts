import { beforeEach, expect, it } from 'vitest';
import { enterGame, sleep } from '../../../../tests/kit/game';
import type { Player } from '../../../../tests/kit/game';
import { CmdBaseBuildingStatus, CmdSoldierStatus } from '../../../../src/netProto/CmdInterface';
import { Game } from '../../../../src/script/Game';
import type { Data, RequestName } from '../../../../src/script/net/messages';
import { addBuilding, addSoldier, infoOf, setInfo, STORED } from '../../city/buildings';
import { freeCell } from '../../city/ground';
import { emptyDwelling, emptyHarvester, harvest } from '../../city/work';
import type { Store } from '../../Store';

const HOUR = 3600;

let client: Player;
let store: Store;

beforeEach(async () => {
  client = await enterGame();
  ({ store } = client.player);
});

const build = (refId: number): number => addBuilding(store, refId, 1, freeCell(store, refId));
const rowOf = (id: number) => store.get('CmdBaseBuilding', String(id))!;

it('trains a queue and fills the harvester while the player is away', async () => {
  const [barracks, harvester] = [build(100_001), build(110_003)];
  const tlSoldierId = [1, 2, 3].map(() => addSoldier(store, 200_001, STORED, { status: CmdSoldierStatus.building }));
  const startTime = Game.ModelMgr.ModelTime.serverTime!;
  setInfo(store, rowOf(barracks), 'bingying', { tlSoldierId, startTime });
  sleep(50_000);
  const claim = () => Game.AppNetwork.send('CmdBaseBuildingProductGetReqMsg', { baseBuildingId: barracks });
  expect([!!(await claim()), !!(await claim()), !!(await claim())]).toEqual([true, true, false]);
  expect(infoOf(store, rowOf(barracks), 'bingying')).toMatchObject({ tlSoldierId: [tlSoldierId[2]], startTime: startTime + 40 });

  const gifted = store.get('CmdBase')!.tlCmdBaseDwellings[0]!.baseBuildingId;
  store.put('CmdBaseBuilding', { status: CmdBaseBuildingStatus.CmdBaseBuildingStatus_Present }, gifted);
  sleep(2 * HOUR * 1000);
  harvest(store);
  // Two dwellings with 20 a minute, one of which has a present for the player, and what newcomers find ready
  expect(infoOf(store, rowOf(harvester), 'zidongshougeji')).toEqual({ num: '4840', maxNum: '15000' });
  sleep(20 * HOUR * 1000);
  harvest(store);
  expect(infoOf(store, rowOf(harvester), 'zidongshougeji').num).toBe('15000');

  // It is full for a day, which pays nothing
  sleep(24 * HOUR * 1000);
  const empty = (): number => emptyHarvester(store, rowOf(harvester)).gold;
  expect([empty() % 15_000, empty() <= 80]).toEqual([0, true]);
  expect(empty).toThrow();
});

it('has the harvester hold twice as much while it is charged', async () => {
  const harvester = build(110_003);
  const stock = () => infoOf(store, rowOf(harvester), 'zidongshougeji');
  const charge = () => Game.AppNetwork.send('CmdBaseHarvesterChargeReqMsg', { baseHasvesterId: harvester, isWatchAD: false });
  // 40 a minute fill it in six hours; dwellings then stop with what they have ready, which fits only now
  sleep(7 * HOUR * 1000);
  expect([(await charge())!.restSeconds, stock()]).toEqual([2 * HOUR, { num: '15000', maxNum: '30000' }]);
  sleep(12 * HOUR * 1000);
  harvest(store);
  expect(stock()).toEqual({ num: '19840', maxNum: '15000' });
  expect(emptyHarvester(store, rowOf(harvester)).gold % 19_840).toBe(0);
});

it('grants nothing before its time, and nobody what is not his', async () => {
  const before = store.get('CmdPlayer');
  // What newcomers find ready
  for (const { baseBuildingId } of store.get('CmdBase')!.tlCmdBaseDwellings) emptyDwelling(store, rowOf(baseBuildingId));
  const [bank, harvester, works] = [build(110_004), build(110_003), build(100_007)];
  const wounded = addSoldier(store, 200_001, STORED, { status: CmdSoldierStatus.damaging });
  const [barracks, dwelling] = ['CmdCampInfo', 'CmdDwellingsInfo'].map((clazz) =>
    Number(store.rows('CmdBaseBuilding').find(({ cmdBaseBuildingInfo }) => cmdBaseBuildingInfo?.clazz === clazz)!.id),
  );
  const refused = async <N extends RequestName>(name: N, data: Data<N>): Promise<boolean> =>
    (await Game.AppNetwork.send(name, data)) === undefined;
  const places = (...ids: number[]) => ids.map((baseBuildingId, i) => ({ index: i + 1, baseBuildingId }));
  const answers = [
    ...(await Promise.all(
      [barracks!, dwelling!, harvester, bank, 999].map((baseBuildingId) =>
        refused('CmdBaseBuildingProductGetReqMsg', { baseBuildingId }),
      ),
    )),
    await refused('CmdBaseBuildingProductBatchGetReqMsg', { baseBuildingId: [barracks!, dwelling!] }),
    await refused('CmdBaseDwellingsCorrectReqMsg', { tlCmdBaseDwellings: places(dwelling!, dwelling!) }),
    await refused('CmdBaseDwellingsCorrectReqMsg', { tlCmdBaseDwellings: places(barracks!) }),
    await refused('CmdBaseMaintenanceFactoryOverFixReqMsg', { baseBuildingId: works, tlSoldierId: [wounded] }),
    await refused('CmdFinancialRewardReqMsg', { id: bank }),
  ];
  expect(answers).toEqual(answers.map(() => true));
  expect(store.get('CmdPlayer')).toMatchObject({ gold: before!.gold });
});
