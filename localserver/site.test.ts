import { mkdtemp, rm, writeFile } from 'node:fs/promises';
import { connect } from 'node:net';
import { tmpdir } from 'node:os';
import path from 'node:path';
import { afterAll, beforeAll, describe, expect, it } from 'vitest';
import { WebSocket } from 'ws';
import { LivePages } from './live';
import { idsOf, readProtocol } from './protocol';
import { serveSite } from './site';
import type { Site } from './site';
import { legible } from './web';

let folder: string;
let live: LivePages;
let site: Site;

beforeAll(async () => {
  folder = await mkdtemp(path.join(tmpdir(), 'site-'));
  await writeFile(path.join(folder, 'index.html'), '<body>first</body>');
  live = new LivePages(folder);
  site = await serveSite(folder, {
    first: live.handle,
    routes: {
      http: {
        '/config/servers.json': ({ query }) => [{ id: 1, language: query.get('language') }],
        '/center': ({ body }) => body.reverse(),
        '/config/': () => 'another',
        '/order': ({ body }) => legible(() => JSON.parse(body.toString()) as object),
        '/broken': () => Promise.reject(new Error('no such account')),
      },
      sockets: { '/server': (socket) => socket.on('message', (data) => socket.send(data)) },
    },
  });
});
afterAll(async () => {
  await site.close();
  await rm(folder, { recursive: true });
});

const ask = (address: string, init?: RequestInit): Promise<Response> => fetch(new URL(address, site.address), init);

describe('local server', () => {
  it('answers documents as JSON and posted bytes with bytes', async () => {
    expect(await (await ask('/config/servers.json?language=zh-CN')).json()).toEqual([{ id: 1, language: 'zh-CN' }]);
    expect(await (await ask('/config/of/others')).text()).toBe('another');
    const answer = await ask('/center', { method: 'POST', body: new Uint8Array([1, 2, 255]) });
    expect([...new Uint8Array(await answer.arrayBuffer())]).toEqual([255, 2, 1]);
  });

  it('tells failures and missing files by their status', async () => {
    expect((await ask('/broken')).status).toBe(500);
    expect((await ask('/res/public/icons/none.png')).status).toBe(404);
    for (const body of ['{', 'null', '']) expect((await ask('/order', { method: 'POST', body })).status).toBe(400);
  });

  it('carries frames over a socket of a route, and refuses others', async () => {
    const address = site.address.replace('http', 'ws');
    const socket = new WebSocket(new URL('/server', address));
    socket.on('open', () => socket.send(Buffer.from([7, 0])));
    const echo = await new Promise<Buffer>((resolve) => socket.once('message', resolve));
    expect([...echo]).toEqual([7, 0]);

    const stranger = new WebSocket(new URL('/other', address));
    await expect(new Promise((_, reject) => stranger.once('error', reject))).rejects.toThrow();
  });

  const greeting = (path: string): string =>
    `GET ${path} HTTP/1.1\r\nHost: x\r\nUpgrade: websocket\r\nConnection: Upgrade\r\nSec-WebSocket-Version: 13\r\nSec-WebSocket-Key: ${'A'.repeat(22)}==\r\n\r\n`;

  // The first bytes of a frame tell its length, and whether it is masked
  it.each([
    { what: 'an upgrade of nothing', sent: [greeting('//')] },
    { what: 'an upgrade of everything', sent: [greeting('*')] },
    { what: 'an unmasked frame', sent: [greeting('/server'), Buffer.from([0x82, 1, 0])] },
    { what: 'a frame of 101 MB', sent: [greeting('/server'), Buffer.from([0x82, 0xff, 0, 0, 0, 0, 6, 0x50, 0, 0, 1, 2, 3, 4])] },
    { what: 'a request for nothing', sent: ['GET // HTTP/1.1\r\nHost: x\r\nConnection: close\r\n\r\n'] },
  ])('stands $what', async ({ sent }) => {
    const visitor = connect(Number(new URL(site.address).port), '127.0.0.1');
    for (const part of sent) visitor.write(part);
    await new Promise((resolve) => visitor.resume().once('close', resolve));
    expect((await ask('/config/of/others')).status).toBe(200);
  });

  it('takes no more than a megabyte', async () => {
    expect((await ask('/center', { method: 'POST', body: new Uint8Array(2 ** 20 + 1) })).status).toBe(413);
  });
});

it('tells an open page of later builds and of what went wrong in them', async () => {
  expect(await (await ask('/')).text()).toContain('new EventSource');
  const events = (await ask('/live')).body!.getReader();
  const next = async (): Promise<{ build: number; fault: string }> =>
    JSON.parse(
      Buffer.from((await events.read()).value!)
        .toString()
        .slice('data: '.length),
    );
  const { build, fault } = await next();
  expect(fault).toBe('');
  await live.tell('shop1: no skin "card.norml"');
  expect(await next()).toMatchObject({ fault: 'shop1: no skin "card.norml"' });
  await live.tell();
  const healed = await next();
  expect(healed.fault).toBe('');
  expect(healed.build).toBeGreaterThanOrEqual(build);
  await events.cancel();
});

it('answers by status 400 who tells the account server half of something', async () => {
  const own = await serveSite(folder);
  const { accounts } = await readProtocol();
  const ask = async (data: Uint8Array): Promise<number> => {
    const body = accounts.encode('CmdMessage', { index: 1, messageId: idsOf(accounts).get('CmdUserLoginRspMsg'), data });
    return (await fetch(new URL('/center', own.address), { method: 'POST', body })).status;
  };
  const whole = accounts.encode('CmdUserLoginReqMsg', { cmdUser: { linkKey: 'nobody' } });
  expect([await ask(whole), await ask(new Uint8Array()), await ask(whole.slice(0, -1))]).toEqual([200, 400, 400]);
  await own.close();
});

it('has a game server that answers from the first frame on', async () => {
  const own = await serveSite(folder);
  const { game } = await readProtocol();
  const messageId = idsOf(game).get('CmdSystemSyncTimeRspMsg');
  const socket = new WebSocket(new URL('/server', own.address.replace('http', 'ws')));
  socket.on('open', () => socket.send(game.encode('ClientCmdData', { messageId, clientIndex: 1, data: new Uint8Array() })));
  const frame = await new Promise<Buffer>((resolve) => socket.once('message', resolve));
  expect(game.decode('ServerCmdData', frame)).toMatchObject({ messageId, clientIndex: 1, result: true });

  // A request without an answer would hold up all later ones
  socket.send(game.encode('ClientCmdData', { messageId: 1, clientIndex: 2, data: new Uint8Array() }));
  const refusal = await new Promise<Buffer>((resolve) => socket.once('message', resolve));
  expect(game.decode('ServerCmdData', refusal)).toMatchObject({ clientIndex: 2, result: false });
  await own.close();
});
