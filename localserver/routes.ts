import type { IncomingHttpHeaders } from 'node:http';
import type { WebSocket } from 'ws';
import { accountServer } from './accounts';
import { GameServer } from './game/GameServer';
import { readProtocol } from './protocol';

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

type Servers = { game: GameServer; accounts: ReturnType<typeof accountServer> };

let started: Promise<Servers> | undefined;

/** Both servers, from the first time that somebody needs one. */
const servers = (): Promise<Servers> =>
  (started ??= readProtocol().then((protocol) => {
    const game = new GameServer(protocol.game);
    return { game, accounts: accountServer(protocol.accounts, () => !!game.store.get('CmdPlayer')) };
  }));

/** The place for configuration documents, accounts and the game server. */
export const routes: Routes = {
  http: {
    '/center': async (question) => (await servers()).accounts(question),
  },
  sockets: {
    '/server'(socket) {
      // What arrives meanwhile waits
      socket.pause();
      servers()
        .then(({ game }) => {
          game.connect(socket);
          socket.resume();
        })
        .catch((error: unknown) => {
          console.error('The local game server could not start:', error);
          socket.terminate();
        });
    },
  },
};
