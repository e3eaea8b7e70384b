/*
 * Runs the model of soldiers in an entered game against the local server's store. Each test writes
 * rows on the server's side, lets time pass so that the client catches up, and then asks the
 * model. The shared variables are set anew before each test, so no soldier or building carries
 * over.
 */
import { beforeEach, expect, it } from 'vitest';
import { addBuilding, addSoldier, STORED } from '../../../localserver/game/city/buildings';
import { freeCell } from '../../../localserver/game/city/ground';
import type { Store } from '../../../localserver/game/Store';
import { advance, until } from '../../../tests/kit';
import { enterGame } from '../../../tests/kit/game';
import type { Player } from '../../../tests/kit/game';
import { CmdSoldierStatus } from '../../netProto/CmdInterface';
import { Game } from '../Game';
import type { ModelSoldier } from './ModelSoldier';

const LAD = 200_001;
const REPAIR_WORKS = 100_007;
const CAMP = 100_004;

let army: ModelSoldier;
let client: Player;
let store: Store;

beforeEach(async () => {
  client = await enterGame();
  ({ store } = client.player);
  army = Game.ModelMgr.ModelSoldier;
});

/**
 * The wait after the write matters: the model reads the client's cache, which doesn't have the new
 * rows until they have arrived.
 */
async function change(work: () => void): Promise<void> {
  client.player.change(work);
  await advance(100);
}

it('ends repairs whose time has passed', async () => {
  const now = Game.ModelMgr.ModelTime.serverTime!;
  const ids: number[] = [];
  await change(() => {
    addBuilding(store, REPAIR_WORKS, 1, freeCell(store, REPAIR_WORKS));
    // Times are in seconds here, while `advance` takes milliseconds. One repair ends after 5
    // seconds, the other only after an hour, so just the first may be reported as over.
    for (const fixTime of [now + 5, now + 3600])
      ids.push(addSoldier(store, LAD, STORED, { status: CmdSoldierStatus.fixing, startFixTime: now, fixTime }));
  });
  expect(ids.map((id) => army.isSoldierIdle(id))).toEqual([false, false]);
  await until(() => army.isSoldierIdle(ids[0]!));
  // The model looks for finished repairs every 2000 ms, so it looks at least twice more in this
  // time. The single request expected below shows that it doesn't ask again once the server has
  // answered.
  await advance(5000);
  expect(army.isSoldierStatusFixing(ids[1]!)).toBe(true);
  expect(client.server.received.filter((name) => name === 'CmdBaseMaintenanceFactoryOverFixReqMsg')).toHaveLength(1);
});

it('shows for a moment how somebody is repaired, who counts as damaged meanwhile', async () => {
  const { id } = army.getTlCmdSoldier()[0]!;
  army.setSoldierFixProgressInfoList({ cmdCacheOperaterList: store.snapshot('CmdSoldier') });
  await advance(700);
  // Repairs are kept under `Number(id)`, so a bigint finds the same entry. After 700 of the 1400
  // ms shown, progress is 0.5.
  const shown = army.getSoldierFixProgressInfo(BigInt(id))!;
  expect([shown.progress / shown.maxProgress, army.isSoldierDamageIng(id)]).toEqual([expect.closeTo(0.5, 1), true]);
  // 700 + 800 = 1500 ms is past the 1400 ms, so asking for the progress drops the entry, and the
  // soldier no longer counts as damaged.
  await advance(800);
  expect([army.getSoldierFixProgressInfo(id), army.isSoldierDamageIng(id)]).toEqual([undefined, false]);
});

it('merges idle soldiers of a kind, also stored ones, once they have their store', async () => {
  const { id } = army.getTlCmdSoldier()[0]!;
  await change(() => {
    store.put('CmdSoldier', { status: CmdSoldierStatus.damaging }, id);
    addSoldier(store, LAD, STORED);
  });
  // Without the building that stores this kind, the first answer is undefined before soldiers are
  // even looked at. The second is 0 because no kind has two idle soldiers standing in the city;
  // stored ones don't count there.
  expect([army.getRefIdCanHecheng(LAD), army.getSoldierMaxLevelCanCompose()]).toEqual([undefined, 0]);
  await change(() => addBuilding(store, CAMP, 1, freeCell(store, CAMP)));
  expect(army.getRefIdCanHecheng(LAD)?.tlData2).toEqual([{ refId: LAD + 1, level: 2 }]);
  // The model remembers its answer for one refId at a time, so the second question is worked out
  // afresh and doesn't get the true of the first.
  expect([army.isRefIdCanHecheng(LAD), army.isRefIdCanHecheng(201_001)]).toEqual([true, false]);
});
