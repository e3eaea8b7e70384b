import { readdirSync } from 'node:fs';
import path from 'node:path';
import { expect, it } from 'vitest';
import { BaseImpl } from '../src/framework/base/BaseImpl';

/** Modules whose classes are known by their names. Those that run a feature start it when they are imported. */
const FILES = /^(framework|script|module\w+)\/(?!module\w+Main\.ts$).*(?<!\.test)\.ts$/;

// Registries find classes by these names, and a minified build knows no others. It loads all modules, which takes a while
it('gives each class a name of its own, that of the class', async () => {
  const files = readdirSync('src', { recursive: true, encoding: 'utf8' }).map((file) => file.replaceAll(path.sep, '/'));
  const modules = await Promise.all(
    files.filter((file) => FILES.test(file)).map((file) => import(path.resolve('src', file)) as Promise<object>),
  );
  const exported = new Set(modules.flatMap((module) => Object.values(module)));
  const classes = [...exported].filter((each): each is typeof BaseImpl => BaseImpl.isPrototypeOf(each));

  expect(classes.length).toBeGreaterThan(10);
  const names = classes.map((each) => each.name);
  expect(classes.map((each) => (Object.hasOwn(each, '__cname') ? each.__cname : 'none'))).toEqual(names);
  expect(names.filter((name, index) => names.indexOf(name) !== index)).toEqual([]);
}, 30_000);
