/*
 * Writes TypeScript source as strings: one declaration that gives every component's address its
 * type, and unions of the names of pictures, clips, fonts and atlases. Component types are built
 * by recursion: `typeOfComponent` asks `typeOfChild` for each named child, which comes back to it
 * for a part with its own body. Views used by address are only referred to, not written out again.
 */
import type { ChildData, ComponentData, PackageData } from '../../src/uikit/format';
import { variablesIn } from '../../src/uikit/text/template';

const quote = (text: string): string => JSON.stringify(text);

/**
 * An empty union isn't valid TypeScript, so no names give `never`.
 */
const union = (names: Iterable<string>): string => [...names].map(quote).join(' | ') || 'never';

/** Types of what the addresses of all views create, for the client's code. */
export const viewTypes = (packages: readonly PackageData[]): string => `import type * as ui from '../../src/uikit';

type V<Children = object, Controllers = object, Moves extends string = never> = {
  children: Children;
  controllers: Controllers;
  moves: Moves;
};

declare module '../../src/uikit/views' {
  interface Views {
${packages
  .flatMap(({ name, items }) =>
    Object.entries(items).flatMap(([key, item]) =>
      item.kind === 'component' ? `    ${quote(`ui://${name}/${key}`)}: ${typeOfComponent(item)};` : [],
    ),
  )
  .join('\n')}
  }
}
`;

const CLASSES = { label: 'Label', button: 'Button', progress: 'ProgressBar', slider: 'Slider' };

/**
 * These must match what `typeOfComponent` writes for nothing, down to the two spaces that an empty
 * join leaves between the braces.
 */
const EMPTY = new Set(['never', '{  }']);

function typeOfComponent({ as, children, controllers = [], moves = {} }: ComponentData): string {
  // Code finds children by name, so one without a name is left out, together with all that is
  // named inside it.
  const named = children.flatMap((child) => (child.name ? `${quote(child.name)}: ${typeOfChild(child)}` : []));
  const pages = controllers.map(({ name, pages }) => `${quote(name)}: ${union(pages)}`);
  const shape = [`{ ${named.join('; ')} }`, `{ ${pages.join('; ')} }`, union(Object.keys(moves))];
  // Only empty arguments at the end can go, since the parameters of `V` count by position. With
  // pages but no named children and no moves, `V<{  }, { "a": "x" | "y" }>` remains; with nothing
  // at all it is plain `V` and its defaults.
  while (shape.length && EMPTY.has(shape.at(-1)!)) shape.pop();
  return `ui.${as ? CLASSES[as.kind] : 'Component'}<V${shape.length ? `<${shape.join(', ')}>` : ''}>`;
}

function typeOfChild(child: ChildData): string {
  switch (child.kind) {
    case 'text':
      return `${child.rich ? 'ui.RichText' : 'ui.Text'}<${union(variablesOf(child))}>`;
    case 'input':
      return 'ui.TextInput';
    case 'picture':
      return 'ui.Picture';
    case 'loader':
      return 'ui.Loader';
    case 'graph':
      return 'ui.Graph';
    case 'clip':
      return 'ui.Clip';
    case 'list':
      return `ui.List<${quote(child.item ?? '')}>`;
    case 'use':
      return `ui.ViewAt<${quote(child.item)}>`;
    case 'part':
      return typeOfComponent(child.body);
  }
}

/** Of the words on all pages. */
const variablesOf = ({ words = '', when = [] }: ChildData): Set<string> =>
  new Set([words, ...when.map(([, look]) => look.words ?? '')].flatMap(variablesIn));

/** Types of the names that views use. */
export function pictureTypes(
  packages: readonly PackageData[],
  pictures: readonly string[],
  artwork: readonly string[],
  atlases: readonly string[],
): string {
  // Fonts are addressed by the ids of package and item, joined without a slash; other items by
  // their names.
  const items = (...kinds: string[]): string[] =>
    packages.flatMap(({ id, name, items }) =>
      Object.entries(items).flatMap(([key, item]) =>
        !kinds.includes(item.kind) ? [] : item.kind === 'font' ? `ui://${id}${item.id}` : `ui://${name}/${key}`,
      ),
    );
  // Icons are named without their folder: `icons/castle` becomes `castle`.
  const icons = pictures.flatMap((name) => (name.startsWith('icons/') ? name.slice('icons/'.length) : []));
  return `export type Icon = ${union(icons)};
export type Picture = ${union(pictures.filter((name) => !/^(skins|icons)\//.test(name)))};
export type Artwork = ${union(artwork)};
export type PictureItem = ${union(items('picture', 'clip'))};
export type Clip = ${union(items('clip'))};
export type Font = ${union(items('font'))};
export type Atlas = ${union(atlases)};
`;
}
