/*
 * Follows eight soldiers from a lost attack on a neighbouring city through the Repair Works and
 * home again. Requests go through the client's network layer, while results are read straight from
 * the player's store. Each step builds on the statuses left by the one before, so their order
 * matters.
 */
import { expect, it } from 'vitest';
import { CmdSoldierStatus } from '../../../src/netProto/CmdInterface';
import { Game } from '../../../src/script/Game';
import { until } from '../../../tests/kit';
import { enterOpenCity } from '../../../tests/kit/city';
import { sleep } from '../../../tests/kit/game';
import { BIRTH_ZONE } from '../world/land';
import { CITY } from '../world/things';
import { worldOf } from '../world/World';
import { addBuilding, addSoldier, infoOf } from './buildings';
import { freeCell } from './ground';

const [WORKS, LAD, MINUTE] = [100_007, 200_001, 60_000];
const { damaging, fixing, march, remaining, waitingFix } = CmdSoldierStatus;

it('takes the fallen of a lost fight into the Repair Works while there is room, and keeps them as they are', async () => {
  const { player, server } = await enterOpenCity();
  const { store } = player;
  const [works, ...army] = player.change((): [number, ...number[]] => [
    addBuilding(store, WORKS, 1, freeCell(store, WORKS)),
    ...Array.from({ length: 8 }, () => addSoldier(store, LAD, freeCell(store, LAD))),
  ]);
  // Read anew at each call, since the list changes while the test waits.
  const inside = () => infoOf(store, store.get('CmdBaseBuilding', String(works))!, 'xiuligongchang').tlSoldierId;
  // Sorted by the number of the status, so the lists expected below follow that order and don't
  // tell which soldier has which.
  const statuses = () => army.map((id) => store.get('CmdSoldier', String(id))!.status).toSorted((a, b) => a - b);

  const world = worldOf(server);
  const home = world.settle(player.role!, BIRTH_ZONE);
  const strong = world.nearest(home, ({ id, worldType }) => worldType === CITY && id !== player.role!.id)!;
  // Four soldiers go to each site: the first to fourth to site 1, the fifth to eighth to site 2.
  const sites = [0, 1].map((i) => ({ site: i + 1, tlSoldierId: army.slice(4 * i, 4 * i + 4) }));
  const cmdFormation = { tlCmdFormationBatch: [{ tlCmdFormationSite: sites }] };
  const target = { toX: strong.x, toY: strong.y, worldType: CITY };
  await Game.AppNetwork.send('CmdMarchReqMsg', { cmdFormation, ...target } as never);
  await until(() => {
    sleep(MINUTE / 2);
    return inside().length > 0;
  });
  // Four of the eight have fallen. The works have taken two, who wait to be mended; the other two
  // found no place and are merely damaged.
  expect(statuses()).toEqual([march, march, march, march, damaging, damaging, waitingFix, waitingFix]);
  // One is healed from afar, and still has to come home
  const soldierId = army.find((id) => store.get('CmdSoldier', String(id))!.status === damaging)!;
  await Game.AppNetwork.send('CmdBaseMaintenanceFactoryNormalFixReqMsg', { soldierId, fixType: 1 });
  expect(store.get('CmdSoldier', String(soldierId))!.status).toBe(march);
  await until(() => {
    sleep(MINUTE / 2);
    return !store.rows('CmdMarch').length;
  });
  // The four survivors and the one healed on the way make five.
  const home5 = Array.from({ length: 5 }, () => remaining);
  expect(statuses()).toEqual([...home5, damaging, waitingFix, waitingFix]);

  await Game.AppNetwork.send('CmdBaseMaintenanceFactoryStartFixReqMsg', { baseBuildingId: works, isAllFix: true });
  // Mending all reaches only the two inside the works. The damaged one outside stays as he is.
  expect(statuses()).toEqual([...home5, damaging, fixing, fixing]);
  // The client asks for them when their time has come
  await until(() => !inside().length);
  // The two mended ones join the five at home, which makes seven, and one is still damaged.
  expect(statuses()).toEqual([...home5, remaining, remaining, damaging]);
});
