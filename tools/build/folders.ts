import path from 'node:path';

/**
 * `import.meta.glob`, which tools and tests get from their runner, for what all modules of a folder export by one name, or
 * those with one name in all folders beside each other.
 */
const ALL_OF_A_FOLDER =
  /import\.meta\.glob(?:<[^()]*>)?\(\s*(?:\['(\.[^'*]*)\/(\*\*\/)?\*\.ts', '!\1\/\2\*\.test\.ts'\]|'(\.[^'*]*)\/\*\/(\w+)\.ts'),\s*\{\s*eager: true,\s*import: '(\w+)',?\s*\},?\s*\)/g;

/** Writes the imports out, at the end, so that all lines stay where they are. */
export function withFolders(text: string, id: string, ids: Iterable<string>): string {
  const imports: string[] = [];
  const all = [...ids];
  const code = text.replace(ALL_OF_A_FOLDER, (_, flat: string | undefined, deep, beside, file, name) => {
    const start = path.posix.dirname(id);
    const place = path.posix.join(start, flat ?? beside);
    const found = all.filter((each) => {
      const rest = path.posix.relative(place, each);
      if (each === id || rest.startsWith('..')) return false;
      return file ? /^[^/]+\/(\w+)$/.exec(rest)?.[1] === file : deep || !rest.includes('/');
    });
    const entries = found.map((each) => {
      const from = `./${path.posix.relative(start, each)}`;
      const local = `folder${imports.length}`;
      imports.push(`import * as ${local} from '${from}';`);
      return `'${from}.ts': ${local}.${name}`;
    });
    return `{ ${entries.join(', ')} }`;
  });
  if (code.includes('import.meta')) throw new Error(`src/${id}.ts uses import.meta in a way that the bundles don't know`);
  return [code, ...imports].join('\n');
}
