import { beforeEach, expect, it, vi } from 'vitest';
import { until } from '../../../tests/kit';
import { enterGame, sleep } from '../../../tests/kit/game';
import type { Player } from '../../../tests/kit/game';
import { CmdMarchStatus } from '../../../src/netProto/CmdInterface';
import { Game } from '../../../src/script/Game';
import { addRole } from '../../roles';
import { addSoldier } from '../city/buildings';
import { joinLeague } from '../people/leagues';
import type { Session } from '../Session';
import type { Store } from '../Store';
import { find } from './finding';
import { BIRTH_ZONE } from './land';
import { carries, harvestOf, HARVESTS } from './strength';
import { CITY, FIELDS } from './things';
import type { Thing } from './things';
import { build, holdersOf, isOpenTo, worksOn } from './works';
import { worldOf } from './World';
import type { World } from './World';

const { collect_defend, march_back } = CmdMarchStatus;

/** For building on fields of food. */
const TALENT = 203;
const BLUEPRINT = '504003';

let client: Player;
let world: World;
let field: Thing;
beforeEach(async () => {
  client = await enterGame();
  world = worldOf(client.server);
  void world.run();
  vi.spyOn(world, 'random').mockReturnValue(0.99);
  const home = world.settle(client.player.role!, BIRTH_ZONE);
  field = world.nearest(home, ({ worldType }) => worldType === FIELDS.food)!;
});

const teach = (store: Store): void => {
  store.put('CmdConductTalent', { refId: TALENT, level: 1 }, TALENT);
  store.put('CmdPlayer', { gold: '250000' });
};

const works = (store: Store) => store.rows('CmdWorldResBuilding')[0];
const march = () => client.player.store.rows('CmdMarch')[0];

async function send(refId = 200_009): Promise<void> {
  const soldier = addSoldier(client.player.store, refId, { x: 50, y: 50 });
  const cmdFormation = { tlCmdFormationBatch: [{ tlCmdFormationSite: [{ site: 1, tlSoldierId: [soldier] }] }] };
  const target = { toX: field.x, toY: field.y, worldType: field.worldType };
  await Game.AppNetwork.send('CmdMarchReqMsg', { cmdFormation, isLeagueMass: false, waitTime: 0, ...target } as never);
  sleep(100_000);
}

const operate = (operateType: number) =>
  Game.AppNetwork.send('CmdWorldResBuildingBuildReqMsg', { x: field.x, y: field.y, operateType });

it('builds works for whoever has learned it, in which he gathers more until he gives them up', async () => {
  const { store } = client.player;
  // Rich fields are so for him, too
  client.player.put('CmdPlayer', { level: 30 });
  expect(await operate(0)).toBeUndefined();
  teach(store);
  await operate(0);
  expect([store.get('CmdPlayer')!.gold, works(store)]).toMatchObject(['150000', { x: field.x, worldType: field.worldType }]);
  expect(await operate(0)).toBeUndefined();
  // It isn't free any more
  expect(find(world, client.player.role!, field.worldType).id).not.toBe(field.id);
  sleep(600_000);
  await send();
  await until(() => march()?.cmdMarchStatus === collect_defend);
  const detail = await Game.AppNetwork.send('CmdMarchDetailReqMsg', { marchId: march()!.id });
  expect(detail).toEqual({ tlCmdMarchSoldierInfo: [{ refId: 200_009, num: 1 }], tlCmdMarchHeroInfo: [] });
  // No more than it can carry
  const { cmdResFieldCollect } = (await Game.AppNetwork.send('CmdWorldResFieldInfoReqMsg', { x: field.x, y: field.y }))!;
  expect(cmdResFieldCollect.totalProduct).toBe(String(Math.round(carries(9)[HARVESTS.indexOf(harvestOf(field).refId)]!)));
  sleep(1_800_000);
  await until(() => march()?.cmdMarchStatus === march_back);
  sleep(100_000);
  await until(() => !march());
  expect(store.get('CmdItem', BLUEPRINT)?.number).toBe(1);

  await send();
  await until(() => march()?.cmdMarchStatus === collect_defend);
  await operate(1);
  expect([works(store), worksOn(world.at(field.x, field.y)!), march()!.cmdMarchStatus]).toEqual([
    undefined,
    undefined,
    march_back,
  ]);
});

it('opens them to the league that their builder has joined since', async () => {
  const { player, server } = client;
  teach(player.store);
  await operate(0);
  const ada = addRole(server, server.accounts.add('Ada'), {} as never);
  for (const { store } of [player, ada]) joinLeague(store);
  await until(() => isOpenTo(holdersOf(world.at(field.x, field.y)!)!, ada));
  expect(worksOn(world.at(field.x, field.y)!)).toMatchObject({ buildPlayerId: player.role!.id });
});

it('lets enemies destroy them, and time', async () => {
  const ada = addRole(client.server, client.server.accounts.add('Ada'), {} as never);
  world.settle(ada, BIRTH_ZONE);
  teach(ada.store);
  const found = (): void => build(world, { role: ada, store: ada.store } as Session, world.at(field.x, field.y)!);
  found();
  // Nobody gathers there as if it were free
  const { wanderers } = world.marches;
  const stranger = world.marches.send(
    wanderers,
    world.nearest(field, ({ worldType }) => worldType === CITY)!,
    field,
  );
  world.gathering.arrive(wanderers, stranger, world.at(field.x, field.y)!);
  expect(wanderers.store.get('CmdMarch', String(stranger.id))!.cmdMarchStatus).toBe(CmdMarchStatus.march_to);
  await send(200_015);
  await until(() => march()?.cmdMarchStatus === march_back);
  expect([works(ada.store), worksOn(world.at(field.x, field.y)!)]).toEqual([undefined, undefined]);
  found();
  sleep(24 * 3600_000);
  await until(() => !works(ada.store));
});
