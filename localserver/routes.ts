import type { IncomingHttpHeaders } from 'node:http';
import type { WebSocket } from 'ws';

/** What an HTTP request brings along. */
export interface Question {
  query: URLSearchParams;
  headers: IncomingHttpHeaders;
  /** Empty unless something was posted. */
  body: Buffer;
}

/** What the local server answers beside the built files, by exact path. */
export interface Routes {
  /** A text or bytes go out as they are, all else as JSON. */
  http: Record<string, (question: Question) => unknown>;
  /** Called with each socket that a client opens. */
  sockets: Record<string, (socket: WebSocket) => void>;
}

/** The place for configuration documents, accounts and the game server. */
export const routes: Routes = { http: {}, sockets: {} };
