/*
 * Walks through the descriptions of the built packages and collects the views with a place that
 * only code fills. The same walk notes in `held` which views serve as items of others. Those and
 * the views with a sample are then taken off, and nothing may remain.
 */
import { expect, it } from 'vitest';
import { samples } from '../../build/generated/samples';
import { listPackages } from '../../boot/packages';
import { loader } from '../../src/engine';
import type { ChildData, ComponentData, PackageData } from '../../src/uikit';

/** Addresses of the views that stand inside others. */
const held = new Set<string>();

/** Whether a view shows nothing at a place of its own until code fills it. */
const needsFilling = ({ children }: Pick<ComponentData, 'children'>): boolean => children.filter(isEmpty).length > 0;

/**
 * Besides answering, this records list items in `held`, which is why `needsFilling` filters all
 * children instead of stopping at the first empty one. A text or loader without a name never
 * counts as empty.
 */
function isEmpty(child: ChildData): boolean {
  if (child.kind === 'part') return needsFilling(child.body);
  if ('item' in child && child.item) held.add(child.item);
  if (child.kind === 'list') return !child.items;
  return !!child.name && ((child.kind === 'text' && !child.words) || (child.kind === 'loader' && !child.icon));
}

it('has a sample in ui/samples for each view that would be empty without, and stands in no other', async () => {
  const packages = (await listPackages()).filter(({ name }) => !name.startsWith('__test_fn'));
  await Promise.all(packages.map(({ key }) => loader.load(`${key}.txt`)));
  const empty = packages.flatMap(({ name, key }) => {
    const { items } = JSON.parse(loader.get<string>(`${key}.txt`)!) as PackageData;
    return Object.entries(items).flatMap(([item, view]) =>
      view.kind === 'component' && needsFilling(view) ? `ui://${name}/${item}` : [],
    );
  });
  // Filtered only now, since a later package may hold a view of an earlier one.
  expect(empty.filter((address) => !held.has(address) && !(address in samples))).toEqual([]);
});
