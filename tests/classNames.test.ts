import { readdirSync } from 'node:fs';
import path from 'node:path';
import { expect, it } from 'vitest';
import { BaseImpl } from '../src/framework/base/BaseImpl';

/** Folders whose classes are known by their names. */
const LAYERS = ['src/framework', 'src/script'];

// Registries find classes by these names, and a minified build knows no others
it('gives each class a name of its own, that of the class', async () => {
  const classes = new Set<typeof BaseImpl>();
  for (const layer of LAYERS)
    for (const file of readdirSync(layer, { recursive: true, encoding: 'utf8' }))
      if (/(?<!\.test)\.ts$/.test(file))
        for (const each of Object.values((await import(path.resolve(layer, file))) as object))
          if (each === BaseImpl || BaseImpl.isPrototypeOf(each)) classes.add(each as typeof BaseImpl);
  classes.delete(BaseImpl);

  expect(classes.size).toBeGreaterThan(10);
  const names = [...classes].map((each) => each.name);
  expect([...classes].map((each) => (Object.hasOwn(each, '__cname') ? each.__cname : 'none'))).toEqual(names);
  expect(names.filter((name, index) => names.indexOf(name) !== index)).toEqual([]);
});
