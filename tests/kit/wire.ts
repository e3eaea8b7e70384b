/*
 * Connects the client to game servers in the same process by replacing two functions of `host`. A
 * socket becomes a `Line`, which carries frames both ways through one queue, and web requests go
 * straight to the handler of their route. Other addresses are still read by the former `fetch`.
 * When the test ends, both functions are put back and the doors closed.
 */
import { EventEmitter } from 'node:events';
import type { AddressInfo } from 'node:net';
import { onTestFinished } from 'vitest';
import type { WebSocket } from 'ws';
import type { GameServer } from '../../localserver/game/GameServer';
import type { Operator } from '../../localserver/routes';
import { isLost, routeOf } from '../../localserver/web';
import { clock, host } from '../../src/engine';
import type { Socket } from '../../src/engine';
import { messageTime, outside } from './outside';

const CLOSED = 3;

/** The client's end of a connection within this process. */
class Line extends EventTarget {
  binaryType: BinaryType = 'arraybuffer';
  /**
   * Numbered as in the WebSocket standard: 0 connecting, 1 open, 3 closed. The 2 for closing is
   * skipped.
   */
  readyState = 0;
  /** Messages on their way. They keep their order. */
  private readonly coming: (() => unknown)[] = [];

  /**
   * The server's end. What it sends joins the same queue as the client's frames.
   */
  private readonly server = Object.assign(new EventEmitter(), {
    send: (frame: Uint8Array) => this.bring(() => this.hear(frame)),
    terminate: () => this.close(),
  });

  constructor(accept: (socket: WebSocket) => void) {
    super();
    // First in the queue, so the server has accepted before any frame arrives. A line closed
    // before this is never accepted.
    this.bring(() => {
      this.readyState = 1;
      accept(this.server as unknown as WebSocket);
      this.dispatchEvent(new Event('open'));
    });
  }

  send(frame: Uint8Array): void {
    // Copied on delivery, so the caller must leave the frame unchanged until then.
    this.bring(() => this.server.emit('message', Buffer.from(frame)));
  }

  close(): void {
    if (this.readyState === CLOSED) return;
    // Set before the server hears of it: if its handler terminates the line in turn, that call
    // returns at once.
    this.readyState = CLOSED;
    this.server.emit('close');
    void outside(() => this.dispatchEvent(new Event('close')));
  }

  private hear(frame: Uint8Array): void {
    // The copy has a buffer of exactly the frame's length, while that of a Node `Buffer` may be a
    // larger, shared one.
    this.dispatchEvent(new MessageEvent('message', { data: Uint8Array.from(frame).buffer }));
  }

  /** Takes a moment, in which the connection may end. */
  private bring(news: () => unknown): void {
    this.coming.push(news);
    void outside(async () => {
      await messageTime();
      // Takes the oldest message, not the one this call has queued: with A and B waiting,
      // whichever wait ends first delivers A. It is taken off even when the line has closed, and
      // then dropped.
      const first = this.coming.shift()!;
      if (this.readyState !== CLOSED) first();
    });
  }
}

/** Leads the client to a local server without any network, until the test ends. */
export async function reach(operator: Operator): Promise<readonly GameServer[]> {
  const { games, doors } = await outside(() => operator.servers());
  const ids = new Map([...doors].map(([id, door]) => [String((door.address() as AddressInfo).port), id]));
  const { fetch: readFile, openSocket } = host;
  host.openSocket = (address) => {
    // Servers are told apart by port alone; an unknown port leads to the first game, so there must
    // be one.
    const id = ids.get(new URL(address).port) ?? games[0]!.id;
    return new Line(games.find((game) => game.id === id)!.connect) as unknown as Socket;
  };
  host.fetch = (address, options) => {
    // A lost request gets no answer at all, neither a response nor an error.
    if (isLost(operator, address)) return new Promise(() => {});
    return /^https?:/.test(address) ? outside(() => ask(operator, address, options)) : readFile(address, options);
  };
  // Late answers come by the client's clock, too
  for (const game of games)
    game.pause = (milliseconds) => new Promise<void>((resolve) => clock.once(milliseconds, null, resolve));
  onTestFinished(() => {
    Object.assign(host, { fetch: readFile, openSocket });
    for (const door of doors.values()) door.close();
  });
  return games;
}

async function ask({ http }: Operator, address: string, options?: RequestInit): Promise<Response> {
  const { pathname: path, host: name, searchParams: query } = new URL(address);
  const route = routeOf(http, path);
  if (!route) return new Response(null, { status: 404 });
  // `Response` turns any kind of request body into bytes, and a missing one into an empty buffer.
  const body = Buffer.from(await new Response(options?.body).arrayBuffer());
  const answer = await route({ path, query, headers: { host: name }, body });
  return typeof answer === 'string' || answer instanceof Uint8Array ? new Response(answer as BodyInit) : Response.json(answer);
}
