import { beforeEach, expect, it } from 'vitest';
import { drag, tap, texts, until } from '../../../../../tests/kit';
import type { Player } from '../../../../../tests/kit/game';
import { advance } from '../../../../../tests/kit/player';
import { CITY, enterWorld } from '../../../../../tests/kit/world';
import { GameCacheMgr } from '../../../../framework/cache/GameCacheMgr';
import { FW } from '../../../../framework/FW';
import { CmdMarchStatus } from '../../../../netProto/CmdInterface';
import type { CmdMarch } from '../../../../netProto/messages';
import { Game } from '../../../../script/Game';
import type { Component, ViewAt } from '../../../../uikit';
import { ComWorldMarch } from '../../com/ComWorldMarch';
import { World } from '../../World';
import type { SystemWorldMarch } from './SystemWorldMarch';

const { battle, collect, join_mass, march_back, march_mass, march_to, wait_mass } = CmdMarchStatus;

let client: Player;
let system: SystemWorldMarch;

/** Cells to the right of the city, and seconds for the whole way. */
const FAR = 2;
const LONG = 100;

/** The army goes to a monster, unless told otherwise, and is halfway there. */
async function march(id: number, row: Partial<CmdMarch> = {}): Promise<void> {
  const now = Game.ModelMgr.ModelTime.serverTime!;
  const way = { fromX: CITY.x, fromY: CITY.y, toX: CITY.x + FAR, toY: CITY.y, toType: 201 };
  const times = { startTime: now - LONG / 2, endTime: now + LONG / 2 };
  const playerId = client.player.role!.id;
  client.player.put('CmdMarch', { id, playerId, relationType: 1, cmdMarchStatus: march_to, ...way, ...times, ...row }, id);
  await until(() => !!GameCacheMgr.instance.get('CmdMarch', id));
  await advance(200);
}

const armyOf = (id: number) => system.getSub(ComWorldMarch.getEntityId(id));
/** On the screen. */
const spotOf = (id: number) => World.instance!.getStageXYByMapXY(armyOf(id)!.x, armyOf(id)!.y);
const layer = (name?: string): readonly Component[] => system.getGCompont(name)!.children as Component[];
const label = (): ViewAt<'ui://march/组件_行军_信息提示'> | undefined =>
  FW.GamePanelMgr.gcomponent.children.find(({ resourceURL2: url }) => url === 'ui://march/组件_行军_信息提示') as never;
const buttons = () => label()!.tm('组件_行军_信息', '组件_行军_信息');

beforeEach(async () => {
  client = await enterWorld();
  system = World.instance!.march!;
});

it('shows an army and its line while it goes there, fights and comes home', async () => {
  await march(7);
  const [figure] = layer();
  const line = layer(system.marchLine).length;
  const middle = armyOf(7)!.x;
  expect([layer().length, line > 3, figure!.x]).toEqual([1, true, middle]);
  await advance(5000);
  expect(armyOf(7)!.x).toBeGreaterThan(middle);

  const { x } = World.instance!.getBuildingCenterPos(CITY.x + FAR, CITY.y, 201);
  await march(7, { cmdMarchStatus: battle });
  expect([armyOf(7)!.x, layer(system.showDustFlag).length]).toEqual([x, 1]);

  await march(7, { cmdMarchStatus: march_back });
  const turned = armyOf(7)!.x;
  await advance(5000);
  expect([armyOf(7)!.x < turned, layer(system.marchLine).length, layer().length]).toEqual([true, line, 1]);

  client.player.remove('CmdMarch', { id: 7 }, 7);
  await advance(200);
  expect([layer().length, layer(system.marchLine).length]).toEqual([0, 0]);
});

it('draws the line of an army anew when its player becomes a friend, and when the city to which it goes moves', async () => {
  const lines = () => layer(system.marchLine);
  const looks = () => [...new Set(lines().map(({ resourceURL2 }) => resourceURL2))];
  await march(7, { playerId: 5n, relationType: 2 });
  system.setFollowMarchId(7);
  await advance(100);
  const [first] = lines();
  await march(7, { playerId: 5n, relationType: 2 });
  expect([lines()[0] === first, looks()]).toEqual([true, ['ui://march/组件_行军_路线_敌人']]);
  await march(7, { playerId: 5n, relationType: 3 });
  expect([system.getFollowMarchId(), looks()]).toEqual([7, ['ui://march/组件_行军_路线_同盟']]);

  await march(7, { playerId: 5n, relationType: 3, toX: CITY.x, toY: CITY.y + 8 });
  const xs = new Set(lines().map(({ x }) => Math.round(x)));
  expect([xs.size, armyOf(7)!.route.dx, system.getFollowMarchId()]).toEqual([1, 0, 7]);
});

it('shows those who march together once, and nobody who stays somewhere', async () => {
  const heads = [1n, 2n].map((playerId) => ({ playerId, level: 3, img: '' }));
  await march(1, { cmdMarchStatus: march_mass, massMarchId: 1, tlCmdMarchMassPlayer: heads });
  await march(2, { cmdMarchStatus: march_mass, massMarchId: 1 });
  await march(3, { cmdMarchStatus: wait_mass });
  await march(4, { cmdMarchStatus: collect });
  await march(5, { cmdMarchStatus: join_mass });
  expect([1, 2, 3, 4, 5].filter(armyOf)).toEqual([1, 5]);
  await march(5, { cmdMarchStatus: wait_mass });
  expect([armyOf(5), layer().length]).toEqual([undefined, 1]);
});

it('draws only what is on the screen', async () => {
  await march(1, { toX: CITY.x + 30 });
  const drawn = layer(system.marchLine).length;
  expect([drawn > 5, drawn < 20, layer().length]).toEqual([true, true, 0]);
  World.instance!.cameraAtGridPos(CITY.x, CITY.y + 60);
  await advance(500);
  expect(layer(system.marchLine).length).toBe(0);
});

it('leads the camera along with an army until it arrives', async () => {
  const world = World.instance!;
  await march(1, { toX: CITY.x + 20 });
  await march(2, { toY: CITY.y + 20 });
  Game.CtrlMgr.CtrlWorld!.setFollowMarchId(1);
  await advance(500);
  const middle = (): number => world.getMapXByStageX(world.stageCom!.width / 2);
  expect(Math.abs(middle() - armyOf(1)!.x)).toBeLessThan(2);
  expect(texts(buttons())).toEqual(expect.arrayContaining([`X:${CITY.x + 20}`, `Y:${CITY.y}`]));
  await advance((LONG / 2) * 1000);
  expect([system.getFollowMarchId(), label()]).toEqual([undefined, undefined]);

  // One that is sent home before it has arrived by our clock goes there alone
  await march(3);
  system.setFollowMarchId(3);
  await advance(500);
  expect(label()).toBeDefined();
  await march(3, { cmdMarchStatus: march_back });
  expect([system.getFollowMarchId(), label()]).toEqual([undefined, undefined]);
});

it('goes on with an army after a full screen, under which nothing tells of it', async () => {
  await march(1, { toX: CITY.x + 20 });
  system.setFollowMarchId(1);
  await advance(200);
  await (await Game.CtrlMgr.getCtrlBag())!.showPanelBag();
  await until(() => !World.instance!.isVisible());
  expect(label()).toBeUndefined();
  await FW.GamePanelMgr.removeAllGamePanel();
  await until(() => !!label());
  expect(Math.abs(World.instance!.getMapXByStageX(World.instance!.stageCom!.width / 2) - armyOf(1)!.x)).toBeLessThan(2);
});

it('calls an army back or speeds it up from its label', async () => {
  const { server, tips } = client;
  server.answers.CmdMarchMidwayReturnReqMsg = () => ({});
  await march(1, { toX: CITY.x, toY: CITY.y + 4 });
  await tap(spotOf(1));
  await advance(200);
  await tap(buttons(), '按钮_召回');
  expect([server.lastRequest('CmdMarchMidwayReturnReqMsg')?.id, label()]).toEqual([1, undefined]);

  // Only its leader hurries a rally
  await march(2, { cmdMarchStatus: march_mass, playerId: 5n });
  system.setFollowMarchId(2);
  await advance(200);
  await tap(buttons(), '按钮_加速');
  expect([tips, system.getFollowMarchId()]).toEqual([['队长才可以加速'], 2]);
});

it('lets a finger that begins on an army move the map', async () => {
  await march(1);
  const { x } = World.instance!.screenRect;
  const spot = spotOf(1);
  await drag(spot, { x: spot.x - 160, y: spot.y });
  await advance(200);
  expect([World.instance!.screenRect.x > x + 50, system.getFollowMarchId()]).toEqual([true, undefined]);
});

it("offers to rob another player's treasure, as long as that is allowed", async () => {
  const { server, tips } = client;
  server.answers.CmdWorldMarchInfoReqMsg = () => ({ cmdBasePlayer: { id: 5n, name: 'Rowan' }, number: 12 });
  const treasure = { cmdMarchStatus: CmdMarchStatus.treasure_back_major_city, relationType: 5, playerId: 5n };
  await march(1, { ...treasure, bePlunderTimes: 3 });
  system.setFollowMarchId(1);
  await advance(500);
  expect(texts(buttons())).toEqual(expect.arrayContaining(['Rowan', '12']));
  await tap(buttons(), '按钮_阻击');
  expect(tips).toEqual(['被掠夺次数已达到上限']);
});
