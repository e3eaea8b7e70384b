import { readdir, readFile } from 'node:fs/promises';
import path from 'node:path';
import { root } from '../paths';
import { copy, write } from './made';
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

export async function buildPages(site: string): Promise<void> {
  const [frame, website, ready] = await Promise.all([
    readFile(path.join(root, 'boot/page.html'), 'utf8'),
    readFile(path.join(READY, 'index.html'), 'utf8'),
    readdir(READY),
  ]);
  await Promise.all([
    ...PAGES.map(async ({ name, title }) => {
      const style = await readFile(path.join(root, `boot/${name}.css`), 'utf8').catch(() => '');
      const page = frame.replace('{title}', title).replace('{style}', style).replace('{script}', `${name}.js`);
      await write(path.join(site, `${name}.html`), page);
    }),
    ...ready.map((file) => copy(path.join(READY, file), path.join(site, file))),
    write(path.join(site, 'publisher.html'), publisherPage(website)),
  ]);
}
