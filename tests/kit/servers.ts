/*
 * Starts a game whose server list, roles and network answers come from a `world` that the test can
 * change. `server` and `role` make entries for it, with defaults that `rest` overrides. The
 * objects in `Game` stay the same and only their members are replaced, so code that already holds
 * them meets the mocks too.
 */
import { vi } from 'vitest';
import { FW } from '../../src/framework/FW';
import type { CmdUser, CmdUserPlayer } from '../../src/netProto/accounts';
import { Game } from '../../src/script/Game';
import { ModelServer } from '../../src/script/model/ModelServer';
import type { ServerInfo } from '../../src/script/model/serverList';
import { startGame } from './game';

export const server = (id: number, rest: Partial<ServerInfo> = {}): ServerInfo => ({
  id,
  name: `S${id}`,
  address: '',
  port: 0,
  state: 1,
  commend: 0,
  priority: id,
  warning: '',
  ...rest,
});

/**
 * Levels rise and login times fall with the server's id: `role(3)` has level 13 and time -3,
 * `role(5)` level 15 and time -5. So of several default roles, the one with the lowest id logged
 * in last.
 */
export const role = (serverId: number, rest: Partial<CmdUserPlayer> = {}): CmdUserPlayer => ({
  serverId,
  playerId: BigInt(serverId),
  name: `Role ${serverId}`,
  level: 10 + serverId,
  lastLoginTime: -serverId,
  img: '',
  appType: 'web',
  frameRefId: 0,
  cmdUserChannel: { bigChannel: 'local', smallChannel: 'desktop', smallChannelPack: 'desktop-01' },
  ...rest,
});

/** The client before servers and roles that the test makes up. Nothing stands for no answer. */
export async function freshServers() {
  const { tips } = await startGame();
  const { AppNetwork, AppSdk, GameUtil, ModelMgr } = Game;
  // `servers` and `roles` are read at each request, so a test may assign new ones at any time
  // before the client asks.
  const world = {
    servers: [] as ServerInfo[] | undefined,
    roles: [] as CmdUserPlayer[] | undefined,
    tips,
    model: Object.assign(ModelMgr.ModelServer, new ModelServer()),
    /** Of the network and the game, by their names in the client. */
    sendHttp: vi.fn(async (name: string) => {
      if (name !== 'CmdUserPlayerInfoReqMsg') return {};
      return world.roles && { tlCmdUserPlayer: world.roles, cmdUser: null };
    }),
    send: vi.fn(async (_name: string, _data: object): Promise<object | undefined> => undefined),
    connectServer: vi.fn(async (_id: number): Promise<string | undefined> => undefined),
    closeSocketManual: vi.fn(async () => {}),
    exitGameAndEnterNewRole: vi.fn(async () => {}),
  };
  world.model.cmdUser = { id: 7n, lastDeleteTime: 0 } as CmdUser;
  const { sendHttp, send, connectServer, closeSocketManual, exitGameAndEnterNewRole } = world;
  // The client gets the mocks themselves: assigning another function to `world.send` later
  // wouldn't reach it, while changing the mock's implementation does. `send` and `sendQuiet` share
  // one mock, so its calls don't tell them apart.
  Object.assign(AppNetwork, { sendHttp, send, sendQuiet: send, connectServer, closeSocketManual });
  Object.assign(AppSdk.sdk, { getSdkUserType: () => 1, getSdkLinkey: () => 'key' });
  vi.spyOn(FW.Http, 'get').mockImplementation(async () => world.servers && { serverList: world.servers });
  Object.assign(FW.SdkConfig, {
    backgroundData: undefined,
    isMergeBackground: () => false,
    getServerListUrl: () => 'http://list',
  });
  GameUtil.exitGameAndEnterNewRole = exitGameAndEnterNewRole;
  return world;
}
