import type { IncomingMessage } from 'node:http';
import { buffer } from 'node:stream/consumers';
import { preview } from 'vite';
import type { Connect, Plugin } from 'vite';
import { WebSocketServer } from 'ws';
import { routeOf, routes as table } from './routes';
import type { Routes } from './routes';

export interface Site {
  address: string;
  close(): Promise<void>;
}

export interface SiteOptions {
  /** 0 takes any free port; a port in use leads to the next one. */
  port?: number;
  routes?: Routes;
  /** Asked before anything else. */
  first?: Connect.NextHandleFunction;
}

/** Serves a folder and the answers of the routes, to this machine only. */
export async function serveSite(folder: string, { port = 0, routes = table, first }: SiteOptions = {}): Promise<Site> {
  const sockets = new WebSocketServer({ noServer: true });
  const plugin: Plugin = {
    name: 'local-server',
    configurePreviewServer({ middlewares, httpServer }) {
      if (first) middlewares.use(first);
      middlewares.use(answers(routes));
      httpServer.on('upgrade', (request: IncomingMessage, socket, head: Buffer) => {
        const open = routes.sockets[addressOf(request).pathname];
        if (open) sockets.handleUpgrade(request, socket, head, open);
        else socket.destroy();
      });
    },
  };
  const server = await preview({
    configFile: false,
    logLevel: 'error',
    // A file that is missing is missing, and not the index page
    appType: 'mpa',
    plugins: [plugin],
    build: { outDir: folder },
    preview: { host: '127.0.0.1', port, strictPort: false },
  });
  return {
    address: server.resolvedUrls!.local[0]!,
    async close() {
      for (const socket of sockets.clients) socket.terminate();
      await server.close();
    },
  };
}

const addressOf = (request: IncomingMessage): URL => new URL(request.url ?? '/', 'http://localhost');

const answers =
  ({ http }: Routes): Connect.NextHandleFunction =>
  (request, response, next) => {
    const { pathname: path, searchParams: query } = addressOf(request);
    const route = routeOf(http, path);
    if (!route) return next();
    const answer = async (): Promise<void> => {
      const result = await route({ path, query, headers: request.headers, body: await buffer(request) });
      if (result instanceof Response) response.setHeaders(result.headers).end(await result.text());
      else if (typeof result === 'string') response.setHeader('Content-Type', 'text/plain; charset=utf-8').end(result);
      else if (result instanceof Uint8Array) response.setHeader('Content-Type', 'application/octet-stream').end(result);
      else response.setHeader('Content-Type', 'application/json').end(JSON.stringify(result));
    };
    answer().catch(next);
  };
