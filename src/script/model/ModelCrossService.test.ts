/*
 * Plays the war between two servers with a simulated home server and an enemy server, each with
 * its own connection. Phases arrive as pushes through tell(), and goOver() brings the player's
 * city to the enemy's server, where most of the longer tests begin. From there they check which
 * connection carries what, how the player gets home when steps fail, what the map shows, how long
 * connections last and what happens after a lost one. The last test works out the times of the
 * phases.
 */
import { expect, it, vi } from 'vitest';
import { advance, expectReport, until } from '../../../tests/kit';
import { enterGame } from '../../../tests/kit/game';
import type { Player } from '../../../tests/kit/game';
import { useTables } from '../../../tests/kit/tables';
import { enterWorld } from '../../../tests/kit/world';
import { FW } from '../../framework/FW';
import { CmdBattleCrossServerState } from '../../netProto/CmdInterface';
import { Game } from '../Game';
import type { ModelCrossService } from './ModelCrossService';

const {
  CmdBattleCrossServerState_battle: BATTLE,
  CmdBattleCrossServerState_contribute: CONTRIBUTE,
  CmdBattleCrossServerState_normal: NORMAL,
  CmdBattleCrossServerState_ready: READY,
  CmdBattleCrossServerState_reward: REWARD,
} = CmdBattleCrossServerState;

const HOME = 1;
const ENEMY = 2;
const FORT = 1601;

async function tell({ player }: Player, battleState: number): Promise<void> {
  const sides = { blueServerId: HOME, redServerId: ENEMY, winServerId: 0 };
  player.push('CmdBattleCrossServerBroMsg', { battleState, enermyServerId: ENEMY, startTime: 0, ...sides });
  // Gives the push time to arrive and be handled before the caller looks at the model.
  await advance(50);
}

const onMap = (): number => Game.ModelMgr.ModelCrossService.showServerId;
/**
 * The home connection comes first, the enemy's second.
 */
const connections = (): boolean[] => [Game.AppNetwork, Game.AppNetwork1].map((front) => front.isConnectedState());

/** The player's city goes over through a fort, and he with it. */
async function goOver(client: Player): Promise<ModelCrossService> {
  const { ModelCrossService: war } = Game.ModelMgr;
  const enemy = client.servers.find(({ id }) => id === ENEMY)!;
  const login = { status: 0, sdkUserType: 0, sdkLinkKey: '' };
  enemy.answers.CmdPlayerLoginReqMsg = () => login;
  const blue = { serverId: HOME, score: 0, aboveContribution: 0, belowContribution: 0, cityNum: 0, killEnermyScore: '' };
  const group = { blueServerInfo: blue, redServerInfo: null, battleState: BATTLE, startTime: 0, winServerId: 0 };
  // The model asks for the phase a second after entry. The reply has to name the same battle as
  // the push below, or it would overwrite battleState with something else.
  client.server.answers.CmdBattleCrossServerInfoReqMsg = () => ({ cmdBattleCrossServerGroup: group });
  await tell(client, BATTLE);
  // The fort has to be set before the login, since the login request carries it. The city counts
  // as standing abroad from doGoCrossService on, so loginMode is 0, the player's, and not 1, the
  // observer's.
  war.battleFort = FORT;
  war.doGoCrossService();
  expect(await war.checkConnectCrossServerAndLogin()).toBe(true);
  expect(enemy.lastRequest('CmdPlayerLoginReqMsg')).toMatchObject({ crossServerId: HOME, battleFort: FORT, loginMode: 0 });
  return war;
}

/**
 * By which connection requests go, and from which pushes are taken: 0 from the home server, 1 from the enemy's, 2 from both.
 * In the order of the names.
 */
const REQUESTS = [
  'CmdWorldInfoReqMsg',
  'CmdMarchReqMsg',
  'CmdWorldPointSearchReqMsg',
  'CmdLeagueMassCallBackReqMsg',
  'CmdWorldBossOpenReqMsg',
  'CmdWorldSearchNpcLevelReqMsg',
  'CmdItemUseReqMsg',
];
const PUSHES = ['CmdMarchBroMsg', 'CmdWorldPointBroMsg', 'CmdRemindBroMsg', 'CmdChatBroMsg'];

// Each digit belongs to the name at the same place in REQUESTS or PUSHES. With the city abroad and
// the map at home, 0011000 sends the third and fourth request to the enemy's server, and 1002
// takes marches from there but points of the map from home.
it.each([
  { phase: NORMAL, city: HOME, map: HOME, requests: '0000000', pushes: '2222' },
  { phase: CONTRIBUTE, city: HOME, map: HOME, requests: '0000000', pushes: '0002' },
  { phase: BATTLE, city: HOME, map: HOME, requests: '0000000', pushes: '0002' },
  { phase: BATTLE, city: HOME, map: ENEMY, requests: '0000000', pushes: '0102' },
  { phase: BATTLE, city: ENEMY, map: HOME, requests: '0011000', pushes: '1002' },
  { phase: BATTLE, city: ENEMY, map: ENEMY, requests: '1111000', pushes: '1102' },
  { phase: REWARD, city: HOME, map: HOME, requests: '0000000', pushes: '0002' },
])('phase $phase, city on $city, map of $map', async ({ phase, city, map, requests, pushes }) => {
  const client = await enterGame();
  const { AppNetwork, AppNetwork1, ModelMgr } = Game;
  const war = ModelMgr.ModelCrossService;
  await tell(client, phase);
  if (city === ENEMY) war.doGoCrossService();
  // Has to follow doGoCrossService, which sets the map to the enemy's world as well.
  war.showServerId = map;
  const carrier = (name: string): number => {
    // A connection takes a push unless its socket ignores the name. Only the enemy's gives 1; a
    // push that neither takes would count as 0, like one from home.
    const [home, enemy] = [AppNetwork, AppNetwork1].map(({ netSocket }) => !netSocket.isMessageNameRecvIgnore(name));
    return home && enemy ? 2 : Number(enemy);
  };
  expect(REQUESTS.map((name) => AppNetwork.getNetSocketIndex(name)).join('')).toBe(requests);
  expect(PUSHES.map(carrier).join('')).toBe(pushes);
  // An explicit false sends the request home, even in the phases where the same name goes to the
  // enemy's server by default.
  expect(AppNetwork.getNetSocketIndex('CmdWorldInfoReqMsg', { crossServerId: false })).toBe(0);
  expect([war.isCrossServer, war.isNowInOtherServer, war.isloginModeSee]).toEqual([city === ENEMY, map === ENEMY, city !== map]);
});

it.each([
  { what: 'nothing', spoil: () => {} },
  {
    what: 'closing the panels',
    spoil: () => vi.spyOn(FW.GamePanelMgr, 'removeAllGamePanel').mockRejectedValueOnce(new Error('broken')),
    report: 'broken',
  },
  {
    what: 'the city, which the server never finds',
    spoil: ({ server }: Player) => (server.answers.CmdWorldInfoReqMsg = () => ({ tlCmdWorldPoint: [] })),
  },
  {
    what: 'the move of the city',
    // The home server refuses to place the city, yet the request itself still counts for the last
    // check of this test.
    spoil: ({ server }: Player) => void (server.misbehaviour.refuse = { name: 'CmdWorldInitReqMsg', content: '' }),
  },
])('the end of the war brings the player home, whatever breaks: $what', async ({ spoil, report }) => {
  const client = await enterWorld();
  const war = await goOver(client);
  expect([onMap(), connections()]).toEqual([ENEMY, [true, true]]);
  spoil(client);
  const open = vi.spyOn(Game.CtrlMgr.CtrlWorld!, 'checkLoadSceneGoWorld');
  // Setting the enemy's id to 0 also forgets where the city stood, so takePhase reads both places
  // first and hands them to endFight.
  await tell(client, NORMAL);
  // The way home goes on after the push is handled, so the test waits for the world to be opened,
  // then for that call to finish, then for the loading screen to go.
  await until(() => open.mock.calls.length === 1);
  await open.mock.results[0]!.value;
  await until(() => !Game.CtrlMgr.CtrlLoading.isShowLoading());
  if (report) expectReport(report);
  expect([Game.onWorld, onMap(), connections(), war.loginModeLst]).toEqual([true, HOME, [true, false], undefined]);
  expect(client.server.lastRequest('CmdWorldInitReqMsg')).toMatchObject({ worldZoneId: -1 });
});

it('shows what stands in the world that the player looks at, wherever the camera is', async () => {
  const client = await enterWorld();
  const { ModelCrossService: war, ModelWorldItem } = Game.ModelMgr;
  const enemy = client.servers.find(({ id }) => id === ENEMY)!;
  enemy.answers.CmdWorldInfoReqMsg = () => ({ tlCmdWorldPoint: [] });
  const isEmpty = (): boolean => [...ModelWorldItem.getWorldItems()].length === 0;
  await tell(client, BATTLE);
  // The city stays at home, so the player only looks on. The change of world clears the items, and
  // the enemy's server answers with no points, so the map stays empty.
  war.showServerId = ENEMY;
  expect([await war.checkConnectCrossServerAndLogin(), isEmpty()]).toEqual([true, true]);
  await until(() => enemy.received.includes('CmdWorldInfoReqMsg'));
  // The city never left, so this sets showServerId to 0, which reads as the home server. That
  // differs from the enemy's id, so the map is cleared again and home's points have to be loaded.
  war.checkGoToServerSameMyWorldBuild();
  await until(() => !isEmpty());
});

it('keeps the connection of whose city is there, and that of an observer for a while', async () => {
  const client = await enterGame();
  const war = await goOver(client);
  const enemy = client.servers.find(({ id }) => id === ENEMY)!;
  await advance(6000);
  await Game.ModelMgr.ModelTime.syncTimeByServer();
  // Six seconds after the login the enemy's server still gets the request for the time, so the
  // connection of a player whose city is there has stayed.
  await until(() => enemy.received.includes('CmdSystemSyncTimeReqMsg'));
  war.returnCrossService(true);
  await until(() => !connections()[1]);

  war.showServerId = ENEMY;
  // With the city back home the login mode is 1, the observer's.
  expect([await war.checkConnectCrossServerAndLogin(), war.loginModeLst]).toEqual([true, 1]);
  await advance(4000);
  // An observer's connection is still there after four seconds, and closes later without any call
  // from the test.
  expect(connections()).toEqual([true, true]);
  await until(() => !connections()[1]);
  // The one player login is that of goOver; the visit as an observer adds none.
  expect(enemy.received.filter((name) => name === 'CmdPlayerLoginReqMsg')).toHaveLength(1);
});

it.each([{ isLetIn: true }, { isLetIn: false }])(
  'after a lost connection the fight goes on or the player is in his city: $isLetIn',
  async ({ isLetIn }) => {
    const client = await enterWorld();
    const war = await goOver(client);
    const enemy = client.servers.find(({ id }) => id === ENEMY)!;
    enemy.answers.CmdWorldInfoReqMsg = () => ({ tlCmdWorldPoint: [] });
    enemy.answers.CmdCacheSubReqMsg = () => ({});
    enemy.answers.CmdWorldExitReqMsg = () => ({});
    // Set only after goOver, whose own login has to succeed, and before the sockets are cut, so
    // that the new login already meets the refusal.
    if (!isLetIn) enemy.misbehaviour.refuse = { name: 'CmdPlayerLoginReqMsg', content: '' };
    for (const { socket } of enemy.sessions) socket.terminate();
    if (isLetIn) await until(() => enemy.received.includes('CmdWorldInfoReqMsg'));
    else {
      await until(() => Game.onMainCity);
      expectReport('角色登录失败');
    }
    await until(() => !Game.CtrlMgr.CtrlLoading.isShowLoading());
    // If let in, he is a player with mode 0 on both connections. Otherwise the mode is cleared and
    // only the home connection is left.
    expect([Game.onWorld, war.loginModeLst, connections()]).toEqual([isLetIn, isLetIn ? 0 : undefined, [true, isLetIn]]);
  },
);

it('knows when phases begin and end, and what they forbid', async () => {
  const client = await enterGame();
  const lengths = [24, 1, 2, 21];
  const rows = [CONTRIBUTE, READY, BATTLE, REWARD].map((id, i) => ({ id, time: lengths[i]! }));
  useTables({ RefBattleCrossServerStatus: rows });
  const { ModelCrossService: war, ModelTime } = Game.ModelMgr;
  await tell(client, CONTRIBUTE);
  const start = ModelTime.serverTime!;
  expect(start - war.startTime).toBeLessThanOrEqual(2);
  // The push for the contribution phase sets startTime to a second before the server's time.
  // Moving it to the exact start makes the hours below come out whole.
  war.startTime = start;
  const hours = [CONTRIBUTE, READY, BATTLE, REWARD, NORMAL].map((phase) => war.getActivityStateStartTime(phase, 0) / 3600);
  // Each phase begins where the lengths before it add up: 0, 24, 24 + 1 = 25, 25 + 2 = 27 and 27 +
  // 21 = 48.
  expect(hours).toEqual([0, 24, 25, 27, 48]);
  expect([war.isStateCanAttack(), client.tips]).toEqual([true, []]);
  await tell(client, READY);
  expect([war.isStateCanAttack(), client.tips]).toEqual([false, ['准备阶段不能进行此操作']]);
  // The ready phase ends 25 hours after the start, and hardly any time has passed since. The push
  // for this phase leaves startTime alone, so all 25 hours remain.
  expect([war.isStateFight(), Math.round(war.getActivityStateHaveTime0() / 3600)]).toEqual([true, 25]);
});
