/*
 * Runs the login requests against simulated account and game servers, from the account's login to
 * the role's. The tests follow one order: log the account in, select a server and role, connect,
 * then log in or register the role. Several of them swap the platform's account in between, since
 * the requests compare it with the one stored at the last login. The last group looks only at the
 * content of the login request, with the sending itself mocked.
 */
import { beforeEach, describe, expect, it, vi } from 'vitest';
import { advance } from '../../../../tests/kit';
import { sleep, startGame } from '../../../../tests/kit/game';
import type { Client } from '../../../../tests/kit/game';
import { host } from '../../../engine';
import { BaseImpl } from '../../../framework/base/BaseImpl';
import { logSink } from '../../../framework/base/log';
import { Game } from '../../Game';
import { LoginAccount } from './LoginAccount';
import { LoginUtil } from './LoginUtil';

let login: LoginUtil;
let servers: Client['servers'];
let misbehaviour: Client['misbehaviour'];
let tips: string[];
const lines: string[] = [];

/**
 * Changes only the platform's side. The model still holds the former open id, and this mismatch is
 * what the requests notice.
 */
const changeAccount = (openId: string): void => void (Game.AppSdk.sdk.accountInfo = { openId, userType: 0, token: '' });

beforeEach(async () => {
  ({ misbehaviour, servers, tips } = await startGame());
  login = LoginUtil.instance;
  lines.length = 0;
  BaseImpl.showLog = true;
  // Collects everything logged, so that a test can search it for the link key set below.
  vi.spyOn(logSink, 'write').mockImplementation((_, ...parts) => void lines.push(parts.map(String).join(' ')));
  vi.spyOn(Game.AppSdk, 'getSdkLinkey').mockReturnValue('secret-key');
});

/** Logs the account in and goes to a server of the list. */
async function goTo(serverId: number): Promise<void> {
  const { ModelServer } = Game.ModelMgr;
  ModelServer.clearEnterServerId();
  await login.userLogin();
  ModelServer.selectServerId = serverId;
  // Undefined while the account has no role on that server.
  ModelServer.selectPlayerId = ModelServer.getLastCmdUserPlayerByServerId(serverId)?.playerId;
  expect(await Game.AppNetwork.connectServer(serverId)).toBeUndefined();
}

describe('a role', () => {
  it('is made once on each server, and logged in from then on', async () => {
    const { ModelServer } = Game.ModelMgr;
    for (const serverId of [1, 2]) {
      await goTo(serverId);
      // Status 1 means that the server has no role for this account yet; after the registration
      // the same request gets 0.
      expect((await login.playerLogin()).rsp?.status).toBe(1);
      expect((await login.playerRegist('Mira')).errMsg).toBeUndefined();
      expect((await login.playerRegist()).errMsg).toBe('角色已存在');
      expect(await login.playerLogin()).toMatchObject({ rsp: { status: 0 } });
    }
    // Logs the account in anew, which brings the model up to date on the roles of both servers.
    await goTo(1);
    const roles = [1, 2].map((id) => ModelServer.getLastCmdUserPlayerByServerId(id)?.playerId);
    expect(roles).toEqual([900_001n, 1_800_001n]);
    expect(await login.playerLogin()).toMatchObject({ rsp: { status: 0 } });
    // The key is part of each login and registration request, but must not get into the log.
    expect(lines.join('\n')).not.toContain('secret-key');
  });

  it('waits in the queue of a full server, and is let in when it asks again after a minute', async () => {
    await goTo(3);
    expect((await login.playerLogin()).rsp?.cmdPlayerWait).toMatchObject({ waitIndex: 3 });
    const ask = async () =>
      (await Game.AppNetwork.send('CmdPlayerWaitReqMsg', { userId: Game.ModelMgr.ModelServer.cmdUser!.id }))?.cmdPlayerWait;
    expect(await ask()).toMatchObject({ waitIndex: 3 });
    // Asking at once leaves the player at place 3. After the minute the wait is null, and the
    // login gets status 1, as there is no role here yet.
    sleep(60_000);
    expect(await ask()).toBeNull();
    expect((await login.playerLogin()).rsp).toMatchObject({ status: 1, cmdPlayerWait: null });
  });

  it('hears that a server is closed', async () => {
    await goTo(4);
    const { rsp } = await login.playerLogin();
    expect(login.getLoginFailure(rsp!.status)).toBe('服务器维护中');
  });

  it('can’t be reached on a server that drops every connection at once', async () => {
    await login.userLogin();
    // Kept before the spy replaces it, as the mock would otherwise call itself.
    const open = host.openSocket;
    vi.spyOn(host, 'openSocket').mockImplementation((address) => {
      const socket = open(address);
      socket.addEventListener('open', () => socket.close());
      return socket;
    });
    expect(await Game.AppNetwork.connectServer(1)).toBe('连接失败!');
  });

  it.each([
    { case: 'the server tells why not', content: 'Come back later', errMsg: 'Come back later' },
    { case: 'the server doesn’t say why', content: '', errMsg: '角色登录失败' },
    { case: 'there is no connection', content: undefined, errMsg: '角色登录失败' },
  ])('has not been logged in when $case', async ({ content, errMsg }) => {
    await goTo(1);
    // Undefined content stands for a closed connection, a string for a refusal by the server. Only
    // the refusal sets `isRefused`, and an empty one falls back to the general message.
    if (content === undefined) await Game.AppNetwork.closeSocketManual();
    else servers[0]!.misbehaviour.refuse = { name: 'CmdPlayerLoginReqMsg', content };
    expect(await login.playerLogin()).toEqual({ errMsg, isRefused: content !== undefined });
    // The game tells the server's own words once it listens
    expect(tips).toEqual(content === '' ? [errMsg] : []);
  });
});

it('tells a player why the account server refuses him, and nothing of that later', async () => {
  changeAccount('1002');
  const place = { destroyed: false, refreshServer: vi.fn(), onAccount: vi.fn() };
  const account = new LoginAccount(place);
  expect(await account.accountLogin()).toBe('fail, UserLogin');
  // From here on the account server doesn't answer, so the second attempt fails for another reason
  // than the first. Its tip must be the general one, not the refusal told before.
  misbehaviour.silent = /center/;
  const late = account.accountLogin();
  await advance(13_000);
  await late;
  expect([tips[0], tips.at(-1)]).toEqual(['There is no such account', '用户登录失败']);
});

describe('a player who changes the account', () => {
  it('while the former one logs in leaves no trace of that', async () => {
    // The state before any login, so that anything stored for the former account would show.
    Object.assign(Game.ModelMgr.ModelServer, { cmdUser: undefined, userOpenId: '-1' });
    const running = login.userLogin();
    changeAccount('1002');
    // The open id is compared again once the answer is there, and a different one ends the login
    // before the model is touched.
    expect(await running).toBeUndefined();
    expect([Game.ModelMgr.ModelServer.cmdUser, Game.ModelMgr.ModelServer.userOpenId]).toEqual([undefined, '-1']);
  });

  it('later must log in anew', async () => {
    await goTo(1);
    changeAccount('1002');
    // Both methods find no matching account and return before sending, which is why the server has
    // received nothing.
    expect(await login.playerLogin()).toEqual({ errMsg: 'fail param null', isRefused: false });
    expect((await login.playerRegist()).errMsg).toBe('fail account switch');
    expect(servers[0]!.received).toEqual([]);
  });
});

describe('the request', () => {
  const sent = async (...given: Parameters<LoginUtil['playerLogin']>): Promise<object> => {
    // Answers one call without a server; the request is the second argument of that call.
    const send = vi.spyOn(Game.AppNetwork, 'sendOrTell').mockResolvedValueOnce({ errMsg: '', isRefused: false });
    await login.playerLogin(...given);
    return send.mock.lastCall![1];
  };

  // Without a stored account `playerLogin` would return early and there would be no request to
  // look at.
  beforeEach(() => login.userLogin());

  it('says how the player comes', async () => {
    // The field is left out altogether, not sent as undefined, unless the player reconnects.
    expect(await sent()).not.toHaveProperty('connectType');
    expect(await sent(7n, { isReconnect: true })).toMatchObject({
      connectType: 2,
      loginPlayerId: 7n,
      userId: Game.ModelMgr.ModelServer.cmdUser!.id,
    });
    // The id sent is 1, that of the server entered, and not one of the 2s set here. Status 3
    // counts as a failure, hence the false.
    Object.assign(Game.ModelMgr.ModelCrossService, { battleCrossServerId: 2, worldServerId: 2, battleFort: 5 });
    const send = vi.spyOn(Game.AppNetwork, 'sendOrTell').mockResolvedValueOnce({ rsp: { status: 3 } as never });
    expect(await login.loginCrossServer()).toBe(false);
    expect(send.mock.lastCall![1]).toMatchObject({ crossServerId: 1, battleFort: 5, loginMode: 0 });
  });

  // An inviter's id must consist of 1 to 18 digits. '900007' passes and becomes a bigint, while
  // 'x; drop' and a missing query both give no share info.
  it.each([
    {
      query: { playerId: '900007', cmdShareType: '2', headImg: 'a.png' },
      info: { SharePlayerId: 900007n, cmdShareType: 2, img: 'a.png' },
    },
    { query: { playerId: 'x; drop' }, info: undefined },
    { query: undefined, info: undefined },
  ])('tells who has invited the player: $query', async ({ query, info }) => {
    vi.spyOn(Game.AppSdk, 'getQueryInfo').mockReturnValue(query);
    expect(await sent()).toMatchObject({ cmdPlayerShareInfo: info && expect.objectContaining(info) });
  });
});
