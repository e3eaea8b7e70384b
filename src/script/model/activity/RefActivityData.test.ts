/*
 * Checks that RefActivityData reads and translates a table once, builds its indexes from the same
 * rows, and forgets everything when its text changes.
 */
import { beforeEach, expect, it } from 'vitest';
import { useModels } from '../../../../tests/kit/tables';
import { RefActivityData } from './RefActivityData';

const rows = [
  { id: 1, key: 'a' },
  { id: 2, key: 'b' },
];

let translated: string[];

beforeEach(() => {
  translated = [];
  // Notes each table handed over for translation, which shows how often one was read.
  useModels({ ModelMultiLanguage: { updateActivityRef: (table: string) => translated.push(table) } });
});

it.each([
  { form: 'a list', config: rows },
  { form: 'a text', config: JSON.stringify(rows) },
])('reads a table that comes as $form, once', ({ config }) => {
  const data = RefActivityData.parseActivityData(JSON.stringify({ config, none: '' }));
  // The empty text of 'none' counts as no table, though its key is listed.
  expect([data.getKeyList(), data.getData('config'), data.getData('none')]).toEqual([['config', 'none'], rows, undefined]);
  const index = data.getData('config', 'key')!;
  expect([index.get('b'), index.values]).toEqual([rows[1], rows]);
  expect(data.getData('config', 'id')!.get(1)).toBe(index.get('a'));
  // Equal text leaves tables and indexes alone, so the index is still the same object.
  data.resetData(JSON.stringify({ config, none: '' }));
  expect([data.getData('config', 'key') === index, translated]).toEqual([true, ['config']]);
});

it('forgets everything with another text, also when that can’t be read', () => {
  const data = RefActivityData.parseActivityData(JSON.stringify(rows), 'dict');
  expect(data.getData('dict', 'id')!.length).toBe(2);
  expect(() => data.resetData('<html>')).toThrow();
  // The old tables go before the new text is parsed, so the error leaves nothing of them.
  expect([data.getData('dict'), data.getKeyList()]).toEqual([undefined, undefined]);
  data.resetData('');
  expect(data.getData('dict')).toBeUndefined();
});
