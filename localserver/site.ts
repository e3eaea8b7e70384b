import type { IncomingMessage, Server } from 'node:http';
import { preview } from 'vite';
import type { Connect, Plugin } from 'vite';
import type { WebSocketServer } from 'ws';
import { isLost, MOST, openSockets, routeOf } from './web';
import type { Routes } from './web';

export interface Site {
  address: string;
  close(): Promise<void>;
}

export interface SiteOptions {
  /** 0 takes any free port; a port in use leads to the next one. */
  port?: number;
  /** They may change while it runs. Without them, one operator stands behind all servers of a process. */
  routes?: Routes;
  /** Asked before anything else. */
  first?: Connect.NextHandleFunction;
}

/** Serves a folder and the answers of the routes, to this machine only. */
export async function serveSite(folder: string, { port = 0, routes: given, first }: SiteOptions = {}): Promise<Site> {
  const routes = given ?? (await import('./routes')).routes;
  let sockets: WebSocketServer;
  const plugin: Plugin = {
    name: 'local-server',
    configurePreviewServer({ middlewares, httpServer }) {
      if (first) middlewares.use(first);
      middlewares.use((request, _, next) => isLost(routes, request.url!) || next());
      middlewares.use(answers(routes));
      sockets = openSockets(httpServer as Server, routes);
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

async function bodyOf(request: IncomingMessage): Promise<Buffer> {
  const parts: Buffer[] = [];
  let size = 0;
  for await (const part of request as AsyncIterable<Buffer>) {
    size += part.length;
    if (size > MOST) throw Object.assign(new Error('Too much was posted'), { status: 413 });
    parts.push(part);
  }
  return Buffer.concat(parts);
}

const answers =
  (routes: Routes): Connect.NextHandleFunction =>
  (request, response, next) => {
    const { pathname: path, searchParams: query } = new URL(`http://localhost${request.url}`);
    const route = routeOf(routes.http, path);
    if (!route) return next();
    const answer = async (): Promise<void> => {
      const result = await route({ path, query, headers: request.headers, body: await bodyOf(request) });
      if (result instanceof Response) response.setHeaders(result.headers).end(await result.text());
      else if (typeof result === 'string') response.setHeader('Content-Type', 'text/plain; charset=utf-8').end(result);
      else if (result instanceof Uint8Array) response.setHeader('Content-Type', 'application/octet-stream').end(result);
      else response.setHeader('Content-Type', 'application/json').end(JSON.stringify(result));
    };
    answer().catch(next);
  };
