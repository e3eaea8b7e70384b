import { readFile } from 'node:fs/promises';
import type { ServerResponse } from 'node:http';
import path from 'node:path';
import type { Connect } from 'vite';

const EVENTS = '/live';

/** Runs in each page: reloads it after a later build, and lays over it what went wrong there, until it is tapped. */
const script = (build: number): string => `<script>
  new EventSource('${EVENTS}').onmessage = ({ data }) => {
    const news = JSON.parse(data);
    if (news.build !== ${build}) location.reload();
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

/** Keeps the open pages of a folder up to date that is built again and again. */
export class LivePages {
  private news = { build: Date.now(), fault: '' };
  private readonly open = new Set<ServerResponse>();

  constructor(private readonly folder: string) {}

  /** After each build, with what went wrong in it. */
  tell(fault = ''): void {
    this.news = { build: Date.now(), fault };
    for (const page of this.open) this.send(page);
  }

  readonly handle: Connect.NextHandleFunction = (request, response, next) => {
    const [address = '/'] = (request.url ?? '/').split('?');
    if (address === EVENTS) {
      response.writeHead(200, { 'Content-Type': 'text/event-stream', 'Cache-Control': 'no-store' });
      this.send(response);
      this.open.add(response);
      response.on('close', () => this.open.delete(response));
      return;
    }
    const page = /^\/([\w-]+\.html)?$/.exec(address);
    if (!page) return next();
    const { build } = this.news;
    readFile(path.join(this.folder, page[1] ?? 'index.html'), 'utf8')
      .catch(() => {
        response.statusCode = 404;
        return '<!doctype html><title>Not found</title><body>There is no such page, or it could not be built.</body>';
      })
      .then((html) => response.setHeader('Content-Type', 'text/html').end(html.replace('</body>', `${script(build)}</body>`)))
      .catch(next);
  };

  private send(page: ServerResponse): void {
    page.write(`data: ${JSON.stringify(this.news)}\n\n`);
  }
}
