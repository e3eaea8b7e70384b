import { beforeEach, expect, it, vi } from 'vitest';
import { until } from '../../../../tests/kit';
import { enterGame, sleep } from '../../../../tests/kit/game';
import type { Player } from '../../../../tests/kit/game';
import { FW } from '../../../../src/framework/FW';
import { CmdMarchStatus, CmdMarchType } from '../../../../src/netProto/CmdInterface';
import type { CmdWorldMajorCityExtend } from '../../../../src/netProto/messages';
import { Game } from '../../../../src/script/Game';
import { announceActivities, switchActivity } from '../../activities';
import { addSoldier } from '../../city/buildings';
import { fightsWithBoss, isBossThere } from '../../contests/boss';
import { powerOf } from '../../fights/troops';
import { joinLeague } from '../../people/leagues';
import { GUESTS, newGuest } from '../guests';
import { raiseShield } from '../homes';
import { BIRTH_ZONE } from '../land';
import { newAt } from '../population';
import { CITY, BEHEMOTH, BOSS, FIELDS, MONSTER, STRONGHOLD_TYPE } from '../things';
import type { Thing } from '../things';
import { worldOf } from '../World';
import { forceIn, withoutTraps } from './traps';
import type { World } from '../World';
import { GLASS_BALL } from '../../festivals/christmas2020/goods';
import { HALLOWEEN, PIE } from '../../festivals/halloween/goods';

const HOUR = 3_600_000;
const CALTROPS = 540_001;

let client: Player;
let world: World;
let home: Thing;
beforeEach(async () => {
  client = await enterGame();
  const { player, server } = client;
  world = worldOf(server);
  void world.run();
  vi.spyOn(world, 'random').mockReturnValue(0.99);
  home = world.settle(player.role!, BIRTH_ZONE);
  player.put('CmdPlayer', { level: 30, stamina: 100 });
  player.put('CmdMarchQueue', { maxQueue: 9 });
});

const nearest = (type: number): Thing => world.nearest(home, ({ worldType }) => worldType === type)!;
const at = ({ worldType, x: toX, y: toY }: Thing) => ({ toX, toY, worldType });
const held = (refId: number): number => client.player.store.get('CmdItem', String(refId))?.number ?? 0;
const own = () => world.marches.ownOf(client.player.role!);

async function march(target: Thing, more: object = {}, traps: readonly number[] = []): Promise<boolean> {
  const site = { site: 1, tlSoldierId: [addSoldier(client.player.store, 200_012, { x: 50, y: 50 })] };
  const batch = { tlCmdFormationSite: [site], cmdTrapFormation: { index: 1, tlTrapRefId: traps } };
  const asked = { cmdFormation: { tlCmdFormationBatch: [batch] }, ...at(target), ...more };
  return !!(await Game.AppNetwork.send('CmdMarchReqMsg', asked as never));
}

it('refuses before an army is set up what it would refuse then', async () => {
  const { player, tips } = client;
  const check = async (target: Thing) => !!(await Game.AppNetwork.send('CmdMarchCheckReqMsg', at(target)));
  const rally = async (target: Thing) =>
    !!(await Game.AppNetwork.send('CmdMarchInfoReqMsg', { ...at(target), isLeagueMass: true }));
  vi.mocked(world.random).mockRestore();
  const ghost = world.bring(newGuest(GUESTS.ghost), home)!;
  while (!isBossThere()) sleep(HOUR);
  const { toX, toY } = at(nearest(BEHEMOTH));
  await (await Game.CtrlMgr.getCtrlBattle())!.showPanelWorldMarch(toX, toY, BEHEMOTH, true);
  expect([tips.length, FW.GamePanelMgr.isNoPanel()]).toEqual([1, true]);
  const answers = [await rally(nearest(BEHEMOTH)), await check(nearest(BOSS))];
  player.change(() => joinLeague(player.store));
  Object.assign(fightsWithBoss(player.store), { attacks: 5 });
  answers.push(await rally(nearest(BEHEMOTH)), await check(nearest(BOSS)), await check(ghost), await rally(ghost));
  player.put('CmdItem', { refId: PIE, number: 7 }, PIE);
  answers.push(await rally(ghost), await march(ghost, { isLeagueMass: true, waitTime: 300 }));
  expect(answers).toEqual([false, true, true, false, true, false, true, true]);
  expect([tips.length, held(PIE)]).toEqual([4, 2]);
});

it('ends a shield only where somebody is attacked', async () => {
  const { player, server } = client;
  const hasShield = (): boolean => player.store.rows('CmdBuff').length > 0;
  player.change(() => raiseShield(player.store, HOUR));
  while (world.strongholds.isRecovering(BIRTH_ZONE) || world.strongholds.infoOf(BIRTH_ZONE).leagueId) sleep(60_000);
  await until(() => !(nearest(STRONGHOLD_TYPE).extension![1] as CmdWorldMajorCityExtend).playerId);
  for (const type of [MONSTER, FIELDS.gold, STRONGHOLD_TYPE])
    expect([await march(nearest(type)), hasShield()]).toEqual([true, true]);
  const { wanderers } = world.marches;
  const field = nearest(FIELDS.oil);
  world.gathering.take(
    field,
    world.marches.send(
      wanderers,
      world.nearest(home, ({ id, worldType }) => worldType === CITY && id !== home.id)!,
      field,
    ),
  );
  expect([await march(field), hasShield(), server.sessions.size]).toEqual([true, false, 1]);
});

it('takes traps along, which are used up in a fight', async () => {
  const { player } = client;
  player.put('CmdItem', { refId: CALTROPS, number: 2 }, CALTROPS);
  expect(await march(nearest(MONSTER), {}, [CALTROPS])).toBe(false);
  // On Saturday at eight in the evening
  sleep(80 * HOUR);
  vi.mocked(world.random).mockRestore();
  const monster = (): Thing => world.bring(newAt(MONSTER, 20), home)!;
  expect([await march(monster(), {}, [CALTROPS]), held(CALTROPS)]).toEqual([true, 1]);
  const [protectedArmy, bare] = [own()[0]!, withoutTraps(own()[0]!)].map((army) => powerOf(forceIn(player.role!, army)));
  expect(protectedArmy!).toBeGreaterThan(bare!);
  await Game.AppNetwork.send('CmdMarchMidwayReturnReqMsg', { id: own()[0]!.id, midX: 0, midY: 0 });
  await until(() => !own().length);
  expect(held(CALTROPS)).toBe(2);
  await march(monster(), {}, [CALTROPS]);
  sleep(HOUR / 10);
  await until(() => own()[0]?.cmdMarchStatus === CmdMarchStatus.march_back);
  sleep(HOUR / 10);
  await until(() => !own().length);
  expect(held(CALTROPS)).toBe(1);
});

it('sends nobody to a winter guest who has nothing for him, and hurries those who look for sweets', async () => {
  const { accounts, player } = client;
  vi.mocked(world.random).mockRestore();
  const guest = (tlPlayerId: bigint[] = []): Thing => {
    const { extension, ...rest } = newGuest(GUESTS.winterGuest);
    return world.bring({ ...rest, extension: [extension![0], { ...extension![1], tlPlayerId }] as never }, home)!;
  };
  const visits = [await march(guest([1n, 2n, 3n, 4n, 5n]))];
  for (let i = 0; i < 4; i++) visits.push(await march(guest()));
  expect(visits).toEqual([false, true, true, true, false]);
  // The day is over for those who come home with a gift each
  sleep(HOUR / 10);
  await until(() => own().every(({ cmdMarchStatus }) => cmdMarchStatus === CmdMarchStatus.march_back));
  sleep(HOUR / 10);
  await until(() => !own().length);
  expect([held(GLASS_BALL), await march(guest())]).toEqual([9, false]);

  switchActivity(accounts, HALLOWEEN, true);
  player.change(() => announceActivities(accounts, player.store));
  const city = world.nearest(home, (thing) => thing.worldType === CITY && thing.id !== home.id)!;
  expect(await march(city, { cmdMarchType: CmdMarchType.march_halloween_collect })).toBe(true);
  player.put('CmdPlayer', { diamond: 1000 });
  expect(await Game.AppNetwork.send('CmdMarchSpeedUpReqMsg', { id: own()[0]!.id, type: 1 })).toBeDefined();
});
