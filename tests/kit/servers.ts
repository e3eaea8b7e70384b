import { onTestFinished, vi } from 'vitest';
import { clock } from '../../src/engine';
import { FW } from '../../src/framework/FW';
import { Http } from '../../src/framework/net/Http';
import { SdkConfig } from '../../src/framework/sdk/SdkConfig';
import type { CmdUser, CmdUserPlayer } from '../../src/netProto/accounts';
import { CtrlServer } from '../../src/script/controller/server/CtrlServer';
import { CtrlTip } from '../../src/script/controller/tip/CtrlTip';
import { Game } from '../../src/script/Game';
import { ModelServer } from '../../src/script/model/ModelServer';
import type { ServerInfo } from '../../src/script/model/serverList';
import { ViewMgr } from '../../src/script/view/ViewMgr';
import { freshPanels } from './panels';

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

/** What the operator and the servers say in a test, and what the panels around them do. Nothing stands for no answer. */
export async function freshServers() {
  await freshPanels();
  ViewMgr.instance.initViewExtension();
  const world = {
    servers: [] as ServerInfo[] | undefined,
    roles: [] as CmdUserPlayer[] | undefined,
    tips: [] as string[],
    model: new ModelServer(),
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
  const { ModelMgr, AppNetwork, AppSdk, GameUtil } = Game;
  const { Http: formerHttp, SdkConfig: formerConfig } = FW;
  FW.Http = Http.instance;
  FW.SdkConfig = new SdkConfig();
  vi.spyOn(FW.SdkConfig, 'getServerListUrl').mockReturnValue('http://list');
  vi.spyOn(FW.SdkConfig, 'getSmallChannelPack').mockReturnValue('desktop-01');
  vi.spyOn(FW.Http, 'get').mockImplementation(async () => world.servers && { serverList: world.servers });
  vi.spyOn(Game, 'showTip').mockImplementation((text) => void world.tips.push(text));
  vi.spyOn(Date, 'now').mockImplementation(() => clock.now);
  Object.assign(Game, {
    ModelMgr: { ModelServer: world.model, ModelTime: { millisecondServerTime: undefined } },
    AppNetwork: { sendHttp, send, connectServer, closeSocketManual },
    AppSdk: { submitData: () => {}, getSdkUserType: () => 1, getSdkLinkey: () => 'key' },
    GameUtil: { exitGameAndEnterNewRole },
  });
  Object.assign(Game.CtrlMgr, {
    CtrlServer: CtrlServer.instance,
    CtrlTip: new CtrlTip(),
    CtrlLoading: { showLoading() {}, removeLoadingByKey() {} },
  });
  // Runs before the panels are closed, which still ask all of these
  onTestFinished(async () => {
    await FW.GamePanelMgr.removeAllGamePanel();
    Object.assign(Game, { ModelMgr, AppNetwork, AppSdk, GameUtil });
    Object.assign(FW, { Http: formerHttp, SdkConfig: formerConfig });
    vi.restoreAllMocks();
  });
  return world;
}
