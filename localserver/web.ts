import type { IncomingHttpHeaders, Server } from 'node:http';
import type { WebSocket } from 'ws';
import { WebSocketServer } from 'ws';

/** What an HTTP request brings along. */
export interface Question {
  path: string;
  query: URLSearchParams;
  headers: IncomingHttpHeaders;
  /** Empty unless something was posted. */
  body: Buffer;
}

/** What a local server answers beside the built files, by path; one that ends with a slash stands for all below it. */
export interface Routes {
  /** A response, a text or bytes go out as they are, all else as JSON. */
  http: Record<string, (question: Question) => unknown>;
  /** Called with each socket that a client opens. */
  sockets: Record<string, (socket: WebSocket) => void>;
  readonly misbehaviour?: Misbehaviour;
}

/** What tests want to go wrong with files, documents and the account server. */
export interface Misbehaviour {
  /** The next request for such a path never gets an answer. */
  silent?: RegExp | undefined;
}

export function isLost({ misbehaviour }: Pick<Routes, 'misbehaviour'>, path: string): boolean {
  if (!misbehaviour?.silent?.test(path)) return false;
  misbehaviour.silent = undefined;
  return true;
}

/** What a form has posted. */
export const formOf = ({ body }: Question): URLSearchParams => new URLSearchParams(body.toString());

/** Reads what somebody has sent. Whoever sends what can't be read is answered by status 400. */
export function legible<T extends object>(read: () => T): T {
  try {
    const found: unknown = read();
    if (typeof found === 'object' && found) return found as T;
  } catch {
    // The same as nothing
  }
  throw Object.assign(new Error('Nobody can read this'), { status: 400 });
}

/** Bytes of a frame or of what is posted. Clients send far less. */
export const MOST = 2 ** 20;

/** An exact path goes before one that stands for all below it. */
export const routeOf = (http: Routes['http'], pathname: string): Routes['http'][string] | undefined =>
  http[pathname] ?? Object.entries(http).find(([path]) => path.endsWith('/') && pathname.startsWith(path))?.[1];

/** Opens sockets to those who ask a server for them. Whoever breaks the protocol loses his own, and nobody else notices. */
export function openSockets(server: Pick<Server, 'on'>, routes: Pick<Routes, 'sockets'>): WebSocketServer {
  const sockets = new WebSocketServer({ noServer: true, maxPayload: MOST });
  server.on('upgrade', (request, socket, head) => {
    socket.on('error', () => socket.destroy());
    const open = routes.sockets[request.url!.split('?')[0]!];
    if (!open) return void socket.destroy();
    sockets.handleUpgrade(request, socket, head, (client) => {
      client.on('error', () => client.terminate());
      open(client);
    });
  });
  return sockets;
}
