/** Joins what the files of a folder give, by file. Nothing may be given twice. */
export function collect<T extends object>(files: Readonly<Record<string, T>>): T {
  const givers = new Map<string, string>();
  for (const [file, given] of Object.entries(files))
    for (const name of Object.keys(given)) {
      const other = givers.get(name);
      if (other) throw new Error(`${name} stands in both ${other} and ${file}`);
      givers.set(name, file);
    }
  return Object.assign({}, ...Object.values(files)) as T;
}
