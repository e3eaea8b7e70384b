/*
 * Derives from the row types which columns hold a text or a list in every row, and writes that
 * into a generated module. A hash over the sources decides first whether the compiler has to start
 * at all. If so, the tables are the properties of the class `RefMgr`; each leads to its row type,
 * whose columns are then sorted into lists and texts.
 */
import { createHash } from 'node:crypto';
import { readdir, readFile } from 'node:fs/promises';
import path from 'node:path';
import { isClassDeclaration } from 'typescript/ast';
import { API, SignatureKind, SymbolFlags, TypeFlags } from 'typescript/sync';
import type { Checker, Type } from 'typescript/sync';
import type { Promised } from '../../src/framework/ref/RefCacheBase';
import { write } from '../build/made';
import { root } from '../paths';

const TYPES = 'src/script/ref';
const ITSELF = path.join(root, 'tools/tables/promised.ts');
const MODULE = path.join(root, 'src/netProto/promised.ts');

/**
 * Writes down which columns have a text or a list in every row, by the types of rows: archives may leave out what is blank or
 * empty. The compiler takes a second or two for it, so it is only asked when something has changed there.
 */
export async function listPromised(): Promise<void> {
  const note = `// Made of the types of rows by the build: ${await stateOf(path.join(root, TYPES))}`;
  // A module that isn't there reads as blank, which can't start with the note, so it is made.
  const former = await readFile(MODULE, 'utf8').catch(() => '');
  if (former.startsWith(note)) return;
  const tables = Object.entries(readTypes()).map(([name, columns]) => `  ${name}: ${JSON.stringify(columns)},`);
  const imports = "import type { Promised } from '../framework/ref/RefCacheBase';";
  const head = 'export const promised: Readonly<Record<string, Promised>> = {';
  await write(MODULE, [note, '', imports, '', head, ...tables, '};', ''].join('\n'));
}

async function stateOf(folder: string): Promise<string> {
  // Sorted, as the hash depends on the order of files. Names are hashed along with contents, so
  // renaming a file renews the module, too.
  const files = (await readdir(folder, { recursive: true })).filter((file) => /(?<!\.test)\.ts$/.test(file)).sort();
  // This tool counts as a source: other rules here may give another result for the same types.
  const hash = createHash('sha256').update(await readFile(ITSELF));
  for (const file of files) hash.update(file).update(await readFile(path.join(folder, file)));
  return hash.digest('hex').slice(0, 16);
}

type Columns = Record<string, Promised>;

function readTypes(): Columns {
  const api = new API({ cwd: root });
  try {
    const [project] = api.createSnapshot({ openProjects: ['tsconfig.json'] }).getProjects();
    const { checker, program } = project!;
    const tables = program
      .getSourceFile(path.join(root, TYPES, 'RefMgr.ts'))!
      .statements.find((each) => isClassDeclaration(each) && each.name?.text === 'RefMgr');
    const columns: Columns = {};
    for (const table of checker.getPropertiesOfType(checker.getTypeAtLocation(tables!))) {
      const row = rowOf(checker, checker.getTypeOfSymbol(table));
      const own = row && columnsOf(checker, row);
      // Properties without a row type, and tables with neither lists nor texts, get no entry.
      if (own?.lists || own?.texts) columns[table.name] = own;
    }
    return columns;
  } finally {
    // Closes the compiler even when reading the types throws.
    api.close();
  }
}

/** What a table's class for rows tells of their values. */
function rowOf(checker: Checker, table: Type | undefined): Type | undefined {
  // The way leads from the table's `jsonRefConstructor` to what `new` on it returns, and from
  // there to the type of `data`.
  const rowClass = table && checker.getPropertyOfType(table, 'jsonRefConstructor');
  if (!rowClass) return undefined;
  const [make] = checker.getSignaturesOfType(checker.getTypeOfSymbol(rowClass), SignatureKind.Construct);
  const data = checker.getPropertyOfType(checker.getReturnTypeOfSignature(make!), 'data');
  return data && checker.getTypeOfSymbol(data);
}

function columnsOf(checker: Checker, row: Type): Promised {
  const lists: string[] = [];
  const texts: string[] = [];
  for (const column of checker.getPropertiesOfType(row)) {
    // An optional column may be missing from a row, so nothing is promised for it.
    if (column.flags & SymbolFlags.Optional) continue;
    const type = checker.getTypeOfSymbol(column);
    if (checker.isArrayLikeType(type)) lists.push(column.name);
    else if (type.flags & TypeFlags.StringLike) texts.push(column.name);
  }
  // A row with `reward: number[]` and `name: string` gives `{ lists: 'reward', texts: 'name' }`. A
  // kind without columns leaves out its key, which the caller's check relies on.
  return { ...(lists.length && { lists: lists.join(' ') }), ...(texts.length && { texts: texts.join(' ') }) };
}
