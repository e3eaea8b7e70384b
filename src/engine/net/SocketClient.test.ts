/*
 * Tests `SocketClient` against a real WebSocket server on this machine, which sends every frame
 * back as it came. The client's events are written to `heard` in their order, and the tests
 * compare that list as a whole, so an event too many fails them as well. Each test gets a new
 * server on a free port and a new client.
 */
import { once } from 'node:events';
import type { AddressInfo } from 'node:net';
import { afterEach, beforeEach, expect, it } from 'vitest';
import { WebSocket, WebSocketServer } from 'ws';
import { faults } from '../faults';
import { host } from './host';
import type { Socket } from './host';
import { SocketClient } from './SocketClient';

/**
 * Copied before any test replaces `openSocket`, so that `afterEach` can put the original back into
 * the shared object.
 */
const own = { ...host };
const { complain } = faults;

let server: WebSocketServer;
let address: string;
let client: SocketClient;
let heard: string[];

beforeEach(async () => {
  server = new WebSocketServer({ port: 0, host: '127.0.0.1' });
  server.on('connection', (peer) => peer.on('message', (bytes, isBinary) => peer.send(bytes, { binary: isBinary })));
  await once(server, 'listening');
  address = `ws://127.0.0.1:${(server.address() as AddressInfo).port}/server`;
  host.openSocket = (to) => new WebSocket(to) as unknown as Socket;
  faults.complain = () => {};
  heard = [];
  client = new SocketClient();
  for (const event of ['open', 'error', 'close'] as const) client.on(event, null, () => heard.push(event));
  client.on('message', null, (data) => heard.push(typeof data === 'string' ? data : `bytes ${data.join()}`));
});

afterEach(() => {
  Object.assign(host, own);
  faults.complain = complain;
  client.clean();
  server.close();
});

const hearing = (...what: string[]): Promise<void> => expect.poll(() => heard).toEqual(what);

it('carries frames both ways, and none once it is closed', async () => {
  expect(client.send(new Uint8Array([1]))).toBe(false);
  client.open(address);
  await hearing('open');
  expect(client.send(new Uint8Array([1, 2]))).toBe(true);
  await hearing('open', 'bytes 1,2');
  // Sent just before the client closes, so it can arrive only afterwards; 'late' must not turn up
  // in the list below.
  for (const peer of server.clients) peer.send('late');
  client.close();
  expect(client.connected).toBe(false);
  await hearing('open', 'bytes 1,2', 'close');
});

it('hears nothing of the former connection after a new one was opened', async () => {
  client.open(address);
  await hearing('open');
  client.open(address);
  await hearing('open', 'open');
  // Once the server counts a single client the first connection has ended, and its 'close' must
  // not have been heard.
  await expect.poll(() => server.clients.size).toBe(1);
  expect(heard).toEqual(['open', 'open']);
});

// The first address is well formed but nobody should answer there, so the socket reports the
// error; the second makes the constructor throw, and `open` emits it itself.
it.each(['ws://127.0.0.1:1/server', 'no address'])('tells of an error when it can not connect to %s', async (to) => {
  client.open(to);
  await expect.poll(() => heard).toContain('error');
  expect(client.connected).toBe(false);
});
