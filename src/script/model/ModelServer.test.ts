/*
 * Checks how the list of servers is read, which server is selected from it, and what an account's
 * roles change about that. Each test gets a new model and a new SDK configuration, while the HTTP
 * client is spied on and answers with lists made here. The usual order is to load a list, then to
 * select a default server or to log in, and last to look at the ids the model holds. Tips are
 * collected instead of shown.
 */
import { beforeEach, describe, expect, it, onTestFinished, vi } from 'vitest';
import type { MockInstance } from 'vitest';
import { storage } from '../../engine';
import { logSink } from '../../framework/base/log';
import { boot } from '../../framework/boot';
import { FW } from '../../framework/FW';
import { Http } from '../../framework/net/Http';
import { SdkConfig } from '../../framework/sdk/SdkConfig';
import type { CmdUser, CmdUserLoginRspMsg, CmdUserPlayer } from '../../netProto/accounts';
import { Game } from '../Game';
import { ModelServer } from './ModelServer';
import type { ServerInfo } from './serverList';

let model: ModelServer;
let get: MockInstance<Http['get']>;
const tips: string[] = [];

beforeEach(() => {
  vi.spyOn(logSink, 'write').mockReturnValue();
  vi.spyOn(Game, 'showTip').mockImplementation((text) => void tips.push(text));
  tips.length = 0;
  // The storage outlives a test, and a server kept there would decide the next selection.
  storage.remove('lastSelectServerId');
  FW.Http = Http.instance;
  // A new one each time, so that a channel name set in one test doesn't reach the next.
  FW.SdkConfig = new SdkConfig();
  vi.spyOn(FW.SdkConfig, 'getServerListUrl').mockReturnValue('http://list');
  get = vi.spyOn(FW.Http, 'get');
  model = new ModelServer();
  onTestFinished(() => void vi.restoreAllMocks());
});

/**
 * An open server that isn't recommended. Priority falls as the id grows, 99 for server 1 and 95
 * for server 5, so the order by priority is that of the ids.
 */
const server = (id: number, rest: Partial<ServerInfo> = {}): ServerInfo => ({
  id,
  name: `S${id}`,
  address: '',
  port: 0,
  state: 1,
  commend: 0,
  priority: 100 - id,
  warning: '',
  ...rest,
});

/**
 * Queues a single answer and asks for the list anew. What is in rest stands beside the list in the
 * answer, not in its servers.
 */
function list(serverList: readonly (object | null)[], rest: object = {}): Promise<unknown> {
  get.mockResolvedValueOnce({ serverList, ...rest });
  return model.getServerList(true);
}

const idsOf = (servers: readonly ServerInfo[]): number[] => servers.map(({ id }) => id);

/**
 * The player's id equals the server's, so 5n in a result means the role on server 5.
 */
const role = (serverId: number, lastLoginTime: number, smallChannelPack = 'desktop-01'): CmdUserPlayer =>
  ({ serverId, playerId: BigInt(serverId), lastLoginTime, cmdUserChannel: { smallChannelPack } }) as CmdUserPlayer;

describe('the server list', () => {
  // Parents gives the pid of each server; 0 and -1 both stand for none. A group is shown by its
  // first merged member, not by the parent: with 3 and 4 merged into 2, it is 3. Groups are
  // followed to the top: 2 and 3 reach 200 through 100, and 4 through 101, so all are one.
  it.each([
    { case: 'alone', parents: { 1: 0, 2: -1 }, shown: [1, 2] },
    { case: 'merged into a new server', parents: { 2: 100, 3: 100, 100: 0 }, shown: [2] },
    { case: 'merged into one of them', parents: { 2: 0, 3: 2, 4: 2 }, shown: [3] },
    { case: 'merged twice', parents: { 2: 100, 3: 100, 4: 101, 100: 200, 101: 200, 200: 0 }, shown: [2] },
  ])('shows servers that were merged as one: $case', async ({ parents, shown }) => {
    await list(Object.entries(parents).map(([id, pid]) => server(Number(id), { pid })));
    expect(idsOf(model.tlMergeServerList)).toEqual(shown);
  });

  it('is read from the one record of operators who keep all in one', async () => {
    vi.spyOn(FW.SdkConfig, 'isMergeBackground').mockReturnValue(true);
    const merged = { id: 2, name: 'S2', port: 80, state: 3, label: 1, tips: 'Back at noon', parentId: 100, sort: 7 };
    await list([{ ...merged, hosts: { host_default: 'two.example' } }]);
    // The same facts under other names: label becomes commend, tips the warning, parentId the pid,
    // sort the priority, and the address comes from the default host.
    expect(model.getServerInfoById(2)).toEqual(
      server(2, { address: 'two.example', port: 80, state: 3, commend: 1, warning: 'Back at noon', pid: 100, priority: 7 }),
    );
    // A server that isn't in the list stands for itself, hence 5 for 5.
    expect([model.getPidOrServerId(2), model.getPidOrServerId(5)]).toEqual([100, 5]);
  });

  it.each([
    { isMerged: false, record: { id: '2', state: '3', commend: '1', priority: '7', pid: '0' } },
    { isMerged: true, record: { id: '2', state: '3', label: '1', sort: '7', parentId: '0' } },
  ])('may have numbers that are texts, and gaps: $record', async ({ isMerged, record }) => {
    vi.spyOn(FW.SdkConfig, 'isMergeBackground').mockReturnValue(isMerged);
    await list([null, record, { ...record, id: '3', state: '1' }]);
    // The pid has to become a number first: the text '0' is truthy, and both servers could pass
    // for merged into one parent.
    expect(idsOf(model.tlMergeServerList)).toEqual([2, 3]);
    expect(model.getServerInfoById(2)).toMatchObject({ state: 3, commend: 1, priority: 7, pid: 0 });
    expect([2, 3].map((id) => model.checkServerCanEnter(id))).toEqual([false, true]);
  });

  it.each([undefined, '<p>Please log in to this network</p>', { error: 500 }])(
    'stays as it was when %j comes in place of a new one',
    async (answer) => {
      await list([server(1), server(2)]);
      get.mockResolvedValueOnce(answer);
      expect(await model.getServerList(true)).toBeUndefined();
      expect(idsOf(model.tlServerList)).toEqual([1, 2]);
      // Servers can still be looked up by id, and a call that doesn't ask for a new list gets the
      // old one.
      expect([model.getServerInfoById(2)?.name, await model.getServerList()]).toEqual(['S2', model.tlServerList]);
    },
  );

  it('may come with the start, and is fetched only when it is wanted anew', async () => {
    FW.SdkConfig.backgroundData = { gameConfig: {}, updateConfig: {}, serverList: [server(1)] };
    // The second true accepts the list that came with the start, even though a new one is asked
    // for; without it, as in list(), the server is asked.
    expect(await model.getServerList(true, true)).toHaveLength(1);
    expect(await model.getServerList()).toHaveLength(1);
    expect(get).not.toHaveBeenCalled();
    await list([server(1), server(2)]);
    expect(model.tlServerList).toHaveLength(2);
  });

  it('tells which servers are closed, unless the operator ignores it', async () => {
    const servers = [server(1), server(2, { state: 3, warning: 'Back at noon' }), server(3, { state: 3 })];
    await list(servers);
    // Server 2 is closed with a warning of its own, 3 is closed without one and gets the general
    // text, and 4 isn't in the list at all. Only the open server 1 gives no tip.
    expect([1, 2, 3, 4].map((id) => model.checkServerCanEnter(id))).toEqual([true, false, false, false]);
    expect(tips).toEqual(['Back at noon', '服务器维护中', '服务器信息异常']);
    await list(servers, { ignoreServerState: 1 });
    expect(model.checkServerCanEnter(2)).toBe(true);
  });
});

describe('the server selected for a newcomer', () => {
  // Server 2 is recommended but closed, so 3 wins although its priority is the lowest: being open
  // and recommended goes before priority.
  const open = [
    server(1, { priority: 90 }),
    server(2, { priority: 80, state: 3, commend: 1 }),
    server(3, { priority: 70, commend: 3 }),
  ];
  const closed = open.map((each) => ({ ...each, state: 3 }));

  it.each([
    { case: 'a recommended open one', servers: open, selected: 3 },
    { case: 'the first open one', servers: [...open.slice(0, 2), closed[2]!], selected: 1 },
    { case: 'the first of all when none is open', servers: closed, selected: 1 },
    { case: 'the one played last, also when it is closed', servers: open, kept: '2', selected: 2, left: '2' },
    { case: 'another when that one is gone', servers: open, kept: '7', selected: 3 },
    { case: 'another when the device has kept nonsense', servers: open, kept: 'seven', selected: 3 },
  ])('is $case', async ({ servers, kept, selected, left }) => {
    if (kept) storage.set('lastSelectServerId', kept);
    await list(servers);
    model.selectDefaultServer();
    // A kept id that can't be used is also removed from the storage, and a default choice isn't
    // written there. That is why left is undefined in all cases but one.
    expect([model.selectServerId, storage.get('lastSelectServerId')]).toEqual([selected, left]);
  });
});

describe('a login at the account server', () => {
  const login = (roles: readonly CmdUserPlayer[], lastSelectServerId = 0): void =>
    model.updateInfoByCmdUserLoginRspMsg(
      { cmdUser: { id: 7n, lastSelectServerId } as CmdUser, tlCmdUserPlayer: roles, cmdUserBanInfo: null } as CmdUserLoginRspMsg,
      'open-7',
    );

  beforeEach(async () => {
    // Makes server 4 the selection before any login. No case expects 4 afterwards, so a login has
    // to replace what the device had kept.
    storage.set('lastSelectServerId', '4');
    await list([1, 2, 3, 4, 5].map((id) => server(id)));
    model.selectDefaultServer();
  });

  // Server 9 has the latest login, but it isn't in the list, so the role on 5 is taken. A server
  // named by the account goes before the times: with next 2, the older role on 2 wins over that on
  // 5.
  it.each([
    { case: 'the role played last', roles: [role(2, 10), role(5, 20), role(9, 30)], selected: [5, 5n] },
    {
      case: 'the server that the player goes to, with his role there',
      roles: [role(2, 10), role(5, 20)],
      next: 2,
      selected: [2, 2n],
    },
    { case: 'that server without a role', roles: [role(5, 20)], next: 3, selected: [3, undefined] },
    { case: 'that server for an account without roles', roles: [], next: 3, selected: [3, undefined] },
    { case: 'not the server that somebody else has played on', roles: [], selected: [1, undefined] },
  ])('selects $case', ({ roles, next, selected }) => {
    login(roles, next);
    expect([model.selectServerId, model.selectPlayerId]).toEqual(selected);
  });

  it('chooses once, and again only when it is told to forget that', () => {
    login([role(5, 20)]);
    // The role on 2 is now the newer one, but the choice made at the first login stands until
    // clearEnterServerId.
    login([role(5, 20), role(2, 30)]);
    expect(model.selectServerId).toBe(5);
    model.clearEnterServerId();
    login([role(5, 20), role(2, 30)]);
    expect(model.selectServerId).toBe(2);
  });

  it('leaves roles of the former account out when the player has changed it meanwhile', async () => {
    login([]);
    const sendHttp = vi.fn(async () => {
      // The account goes away while the request is under way, so the answer belongs to nobody and
      // its role must not be stored.
      model.cmdUser = undefined;
      return { cmdUser: { id: 7n }, tlCmdUserPlayer: [role(1, 1)] };
    });
    const { AppNetwork } = Game;
    // Replaced by assignment, which restoreAllMocks doesn't undo, so it is put back by hand.
    onTestFinished(() => void (Game.AppNetwork = AppNetwork));
    Game.AppNetwork = { sendHttp } as unknown as typeof AppNetwork;
    expect(await model.updateCmdUserPlayerInfo()).toBe('fail CmdUserPlayerInfoReqMsg');
    expect([model.cmdUser, model.tlCmdUserPlayer, await model.updateCmdUserPlayerInfo()]).toEqual([
      undefined,
      [],
      'fail userId null',
    ]);
  });
});

it('allows three roles in an app package, and any number of visits to them', async () => {
  await list([server(1), server(2, { pid: 100 }), server(3), server(4), server(100)]);
  FW.SdkConfig.setChannelName('desktop-01');
  const enterable = (): number[] =>
    [1, 2, 3, 4].filter((id) => {
      model.selectServerId = id;
      return model.checkIsCanCreatePlayerEnter();
    });
  // Only two of these roles belong to this package, as the third has another channel, so there is
  // room for one more on any server.
  model.updateTlCmdUserPlayer([role(1, 1), role(100, 1), role(3, 1, 'other')]);
  expect(enterable()).toEqual([1, 2, 3, 4]);
  model.updateTlCmdUserPlayer([role(1, 1), role(100, 1), role(3, 1)]);
  // With three roles the limit is reached, and just servers with a role can be entered. Server 2
  // is among them because it was merged into 100, where the player has one.
  expect(enterable()).toEqual([1, 2, 3]);
});

it('knows which servers speak to players of another app package', async () => {
  const [own, former] = [{ en: { url: 'new' } }, { en: { url: 'former' } }];
  await list([server(1), server(2, { pid: 100 }), server(100)]);
  vi.spyOn(FW.SdkConfig, 'getFormerServerList').mockReturnValue(['100']);
  // The start's record is shared by all tests of the file, so its languages are cleared again.
  onTestFinished(() => {
    for (const name of ['_custom_language_info', '_new_custom_language_info', '_former_custom_language_info'] as const)
      boot[name] = undefined;
  });
  // Without language records there is nothing to compare, so no switch is asked for, even on a
  // former server.
  expect(model.isNeedSwitchPackage(2)).toBe(false);
  Object.assign(boot, { _custom_language_info: own, _new_custom_language_info: own, _former_custom_language_info: former });
  // The package carries the new languages. Server 2 belongs to 100, which is listed as a former
  // one and speaks the former languages; server 1 isn't, and fits as it is.
  expect([1, 2].map((id) => model.isNeedSwitchPackage(id))).toEqual([false, true]);
});
