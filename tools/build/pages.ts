import { readFile } from 'node:fs/promises';
import path from 'node:path';
import { root } from '../paths';
import { write } from './made';

export interface Page {
  /** Of the page, `name.html`, of its script, `boot/name.ts`, and of its style, `boot/name.css`, if it has one. */
  name: string;
  title: string;
}

/** The first page links to the others. */
export const PAGES: readonly Page[] = [
  { name: 'index', title: 'Client' },
  { name: 'gallery', title: 'Gallery' },
  { name: 'framework', title: 'Framework' },
];

export async function buildPages(site: string): Promise<void> {
  const frame = await readFile(path.join(root, 'boot/page.html'), 'utf8');
  const links = PAGES.slice(1).map(({ name, title }) => `<a href="${name}.html">${title}</a>`);
  await Promise.all(
    PAGES.map(async ({ name, title }, i) => {
      const style = await readFile(path.join(root, `boot/${name}.css`), 'utf8').catch(() => '');
      await write(
        path.join(site, `${name}.html`),
        frame
          .replace('{title}', title)
          .replace('{style}', style)
          .replace('{script}', `${name}.js`)
          .replace('{links}', i ? '' : links.join('\n')),
      );
    }),
  );
}
