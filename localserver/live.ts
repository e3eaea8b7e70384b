import { createHash } from 'node:crypto';
import { readdir, readFile, stat } from 'node:fs/promises';
import type { ServerResponse } from 'node:http';
import path from 'node:path';
import type { Connect } from 'vite';

const EVENTS = '/live';
const SHORTCUT = '/shortcut.js';
const HOST = '/host.js';

/** What a page can take up without being loaded anew: descriptions of views, texts and tables. */
const DATA = /\.(txt|json)$/;

/**
 * Runs in each page: reloads it after a later build, and lays over it what went wrong there, until it is tapped. A page
 * that prevents the event "data-built" takes up changed data by itself.
 */
const script = ({ build, code }: News): string => `<script>
  // "?as=veteran" enters the game without a tap
  if (new URLSearchParams(location.search).has('as')) {
    globalThis._noLoginView_ = 1;
    const waiting = setInterval(() => {
      if (!globalThis.Game?.CtrlMgr?.CtrlLogin) return;
      clearInterval(waiting);
      document.head.append(Object.assign(document.createElement('script'), { src: '${SHORTCUT}' }));
    }, 20);
  }
  // What developers want to call in the browser's console
  for (const [name, id] of [['FW', 'framework/FW'], ['Game', 'script/Game']])
    Object.defineProperty(globalThis, name, {
      get: () => globalThis.myrequireObj?.modules[id]?.exports[name],
      set() {},
      configurable: true,
    });
  // For "eval:" in the client's own console
  globalThis.runTyped = (code) => (0, eval)(code);
  let shown = ${build};
  new EventSource('${EVENTS}').onmessage = ({ data }) => {
    const news = JSON.parse(data);
    const isNew = news.build !== shown;
    shown = news.build;
    if (news.code !== '${code}' || (isNew && dispatchEvent(new Event('data-built', { cancelable: true })))) location.reload();
    document.getElementById('build-fault')?.remove();
    if (!news.fault) return;
    const box = document.createElement('pre');
    box.id = 'build-fault';
    box.textContent = news.fault;
    box.onclick = () => box.remove();
    box.style.cssText =
      'position:fixed;inset:0;margin:0;padding:24px;overflow:auto;z-index:9;background:#2b2140f2;color:#ffd9d0;font:14px/1.5 monospace;white-space:pre-wrap';
    document.body.append(box);
  };
</script>`;

interface News {
  /** When it ended. */
  build: number;
  /** Differs when anything but data does. */
  code: string;
  fault: string;
}

/** Keeps the open pages of a folder up to date that is built again and again. */
export class LivePages {
  private news: News = { build: Date.now(), code: '', fault: '' };
  private readonly open = new Set<ServerResponse>();
  private readonly scripts = new Map<string, string>();
  private readonly begun = String(Date.now());

  constructor(
    private readonly folder: string,
    /** Leads pages whose address says so straight to a screen. */
    shortcut?: string,
    /** Plays a host in pages whose address has "?host=android". */
    host?: string,
  ) {
    for (const [address, file] of [
      [SHORTCUT, shortcut],
      [HOST, host],
    ] as const)
      if (file) this.scripts.set(address, file);
  }

  /** After each build, with what went wrong in it. Pages stay as they are if nothing of the client was built. */
  async tell(fault = '', isClient = true): Promise<void> {
    this.news = isClient ? { build: Date.now(), code: await this.codeOf(), fault } : { ...this.news, fault };
    for (const page of this.open) this.send(page);
  }

  readonly handle: Connect.NextHandleFunction = (request, response, next) => {
    const [address = '/', query] = (request.url ?? '/').split('?');
    if (address === EVENTS) {
      response.writeHead(200, { 'Content-Type': 'text/event-stream', 'Cache-Control': 'no-store' });
      this.send(response);
      this.open.add(response);
      response.on('close', () => this.open.delete(response));
      return;
    }
    const file = this.scripts.get(address);
    if (file) {
      readFile(file)
        .then((code) => response.setHeader('Content-Type', 'text/javascript').end(code))
        .catch(next);
      return;
    }
    const page = /^\/([\w-]+\.html)?$/.exec(address);
    if (!page) return next();
    // It has to be there before anything asks where it runs
    const head =
      new URLSearchParams(query).has('host') && this.scripts.has(HOST) ? `<head><script src="${HOST}"></script>` : '<head>';
    const { news } = this;
    readFile(path.join(this.folder, page[1] ?? 'index.html'), 'utf8')
      .catch(() => {
        response.statusCode = 404;
        return '<!doctype html><title>Not found</title><body>There is no such page, or it could not be built.</body>';
      })
      .then((html) =>
        response
          .setHeader('Content-Type', 'text/html')
          .end(html.replace('<head>', head).replace('</body>', `${script(news)}</body>`)),
      )
      .catch(next);
  };

  private async codeOf(): Promise<string> {
    const files = await readdir(this.folder, { recursive: true });
    const times = files
      .filter((file) => path.extname(file) && !DATA.test(file))
      .map(async (file) => `${file} ${(await stat(path.join(this.folder, file)).catch(() => undefined))?.mtimeMs}`);
    // Whoever has started this anew wants to see that
    return createHash('sha256')
      .update(this.begun)
      .update((await Promise.all(times)).sort().join('\n'))
      .digest('hex');
  }

  private send(page: ServerResponse): void {
    page.write(`data: ${JSON.stringify(this.news)}\n\n`);
  }
}
