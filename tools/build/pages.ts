import { readdir, readFile } from 'node:fs/promises';
import path from 'node:path';
import { root } from '../paths';
import { tooOld } from './browsers';
import { write } from './made';
import { publisherPage } from './starts';

/** For developers, beside the game: they run on engine and kit without the boot. */
interface Page {
  /** Of the page, `name.html`, of its script, `boot/name.ts`, and of its style, `boot/name.css`, if it has one. */
  name: string;
  title: string;
}

export const PAGES: readonly Page[] = [
  { name: 'gallery', title: 'Gallery' },
  { name: 'framework', title: 'Framework' },
];

const READY = path.join(root, 'boot/pages');

/** With what tells old browsers off. */
const read = async (file: string): Promise<string> => (await readFile(file, 'utf8')).replace('<!-- {tooOld} -->', () => tooOld);

export async function buildPages(site: string): Promise<void> {
  const [frame, website, ready] = await Promise.all([
    read(path.join(root, 'boot/page.html')),
    read(path.join(READY, 'index.html')),
    readdir(READY),
  ]);
  await Promise.all([
    ...PAGES.map(async ({ name, title }) => {
      const style = await readFile(path.join(root, `boot/${name}.css`), 'utf8').catch(() => '');
      const page = frame.replace('{title}', title).replace('{style}', style).replace('{script}', `${name}.js`);
      await write(path.join(site, `${name}.html`), page);
    }),
    ...ready.map(async (file) => write(path.join(site, file), await read(path.join(READY, file)))),
    write(path.join(site, 'publisher.html'), publisherPage(website)),
  ]);
}
