import { once } from 'node:events';
import { createServer } from 'node:http';
import type { Server } from 'node:http';
import type { AddressInfo } from 'node:net';
import type { WebSocket } from 'ws';
import { accountServer } from './accountServer';
import { testConsole } from './console';
import { SERVERS, documents } from './documents';
import { GameServer } from './game/GameServer';
import { enliven } from './game/life';
import { notices } from './notices';
import { ownAccounts } from './ownAccounts';
import { Accounts } from './accounts';
import { platforms } from './platforms';
import { readProtocol } from './protocol';
import { reports } from './reports';
import { succeed } from './succession';
import { till } from './till';
import { translations } from './translations';
import { openSockets } from './web';
import type { Misbehaviour, Routes } from './web';

interface Servers {
  readonly games: readonly GameServer[];
  /** Of the game servers but the first, which shares the port of the site. */
  readonly doors: ReadonlyMap<number, Server>;
  readonly center: ReturnType<typeof accountServer>;
}

export interface Operator extends Routes {
  readonly accounts: Accounts;
  readonly misbehaviour: Misbehaviour;
  /** All servers, from the first time that somebody needs one. */
  servers(): Promise<Servers>;
  /** Ends all of them. */
  close(): Promise<void>;
}

interface Beginning {
  /** That of the site: the game servers whose doors are their own take the next ones, or any if these are in use. */
  readonly port?: number;
  /** With whose players it goes on. */
  readonly former?: Operator | undefined;
}

const GAME = '/server';

let protocol: ReturnType<typeof readProtocol> | undefined;

async function start(accounts: Accounts, { former, port = 0 }: Beginning): Promise<Servers> {
  const { game, accounts: questions } = await (protocol ??= readProtocol());
  const games = SERVERS.map(({ id, state }) => new GameServer(game, accounts, id, state));
  if (former) {
    succeed(accounts, games, former.accounts);
    await former.close();
  }
  const doors = games.slice(1).map(async (each, i) => [each.id, await openDoor(each, port && port + i + 1)] as const);
  return { games, doors: new Map(await Promise.all(doors)), center: accountServer(questions, accounts) };
}

function welcome(game: GameServer, socket: WebSocket): void {
  enliven(game);
  game.connect(socket);
}

/** A client shows by the port alone which game server it means. Nothing keeps the process running for it. */
async function openDoor(game: GameServer, port: number): Promise<Server> {
  const http = createServer().unref();
  openSockets(http, { sockets: { [GAME]: (socket) => welcome(game, socket) } });
  try {
    await once(http.listen(port, '127.0.0.1'), 'listening');
  } catch {
    await once(http.listen(0, '127.0.0.1'), 'listening');
  }
  return http;
}

const portOf = (door: Server): number => (door.address() as AddressInfo).port;

/** The operator's side: configuration documents, accounts and game servers. */
export function newOperator(beginning: Beginning = {}): Operator {
  const accounts = new Accounts();
  let started: Promise<Servers> | undefined;
  const servers = (): Promise<Servers> => {
    started ??= start(accounts, beginning);
    // All of the former one can go
    beginning = {};
    return started;
  };
  return {
    accounts,
    misbehaviour: {},
    servers,
    async close() {
      const { doors = [], games = [] } = (await started) ?? {};
      for (const game of games) game.end();
      await Promise.all(Array.from(doors, ([, door]) => new Promise((resolve) => door.close(resolve))));
    },
    http: {
      '/center': async (question) => (await servers()).center(question),
      '/center/': async (question) => (await servers()).center(question),
      ...documents(async () => new Map([...(await servers()).doors].map(([id, door]) => [id, portOf(door)]))),
      ...ownAccounts(accounts, async () => (await servers()).games),
      ...platforms(accounts, async () => (await servers()).games),
      ...till(accounts, async () => (await servers()).games),
      ...notices(accounts),
      ...reports(),
      ...translations(),
      ...testConsole(async () => (await servers()).games),
    },
    sockets: {
      [GAME](socket) {
        // What arrives meanwhile waits
        socket.pause();
        servers()
          .then(({ games }) => {
            welcome(games[0]!, socket);
            socket.resume();
          })
          .catch((error: unknown) => {
            console.error('The local game server could not start:', error);
            socket.terminate();
          });
      },
    },
  };
}

export const routes = newOperator();
