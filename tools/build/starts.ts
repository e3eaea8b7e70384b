import path from 'node:path';
import { PAGE_EDITIONS } from '../../boot/editions';
import type { PageEdition } from '../../boot/editions';
import { LANGUAGES, mapScript, named, readLanguageFiles } from './fileMaps';
import { write } from './made';

/** By which a client knows its version. */
export const RECORD = 'versionInfo.json';

/** An edition of the site in one of its languages. */
export interface Start {
  /** Of its files, with a slash at the end. */
  readonly folder: string;
  readonly edition: PageEdition;
  readonly language: (typeof LANGUAGES)[number];
  /** Of its first script. */
  readonly place: string;
}

export const STARTS: readonly Start[] = Object.entries<PageEdition>(PAGE_EDITIONS).flatMap(([name, edition]) =>
  LANGUAGES.flatMap((language) => {
    const place = edition.starts[language];
    return place ? [{ folder: `${name}/`, edition, language, place }] : [];
  }),
);

/** Its script, which leads to all else. The page around it may be the app's own, and lie anywhere. */
export const startScript = ({ folder, language, place }: Start, index = named('index.js', language)): string => `{
  const { currentScript, documentElement, head } = document;
  const href = new URL('${'../'.repeat(place.split('/').length - 1) || './'}', currentScript.src).href;
  head.prepend(Object.assign(document.createElement('base'), { href }));
  documentElement.lang = '${language}';
  globalThis.editionFolder = '${folder}';
  loadLib('${index}');
}
`;

/** The page of the publisher's web edition, made of that of the website. */
export const publisherPage = (page: string): string =>
  page.replace(
    '<script>',
    `<!-- The publisher's script goes here. It makes SDKDravo -->
    <script>
      var gameUrl = '${PAGE_EDITIONS.publisher.starts['zh-CN']}';
    </script>
    <script>`,
  );

/** Until a release is made of it, everything lies under its plain name. */
export async function buildStarts(site: string): Promise<void> {
  const files = await readLanguageFiles();
  const writeMap = (folder: string, language: string, own = {}): Promise<void> =>
    write(path.join(site, folder, named('versionFileInfo.js', language)), mapScript({ ...files[language], ...own }));
  await Promise.all([
    ...LANGUAGES.map((language) => writeMap('', language)),
    ...STARTS.map(({ folder, language }) => writeMap(folder, language, { [RECORD]: folder + named(RECORD, language) })),
    ...STARTS.map((start) => write(path.join(site, start.place), startScript(start))),
  ]);
}
