/*
 * Checks how received messages become rows, events and reported errors in the cache manager. A
 * Store from the local server builds the operations, `receive` and `subscribed` wrap them in
 * messages for `updateCacheByReceiveData`, and `itemEvents` records what the CmdItem cache tells.
 * Store, caches and collected errors are fresh for each test, so the same refIds can be used
 * again. Row events come synchronously, but onChange comes only with a later frame, so a test has
 * to advance the time before it expects one.
 */
import { beforeEach, expect, it, onTestFinished, vi } from 'vitest';
import { Store } from '../../../localserver/game/Store';
import type { Operations } from '../../../localserver/game/Store';
import { readProtocol } from '../../../localserver/protocol';
import { advance } from '../../../tests/kit';
import { freshCaches } from '../../../tests/kit/protocol';
import { faults } from '../../engine';
import { logSink } from '../base/log';
import { ProtoCoder } from '../net/ProtoCoder';
import { EventType } from './GameCache';
import type { GameCacheMgr } from './GameCacheMgr';

const protocol = readProtocol();

let store: Store;
let caches: GameCacheMgr;
/**
 * Emptied in place and never replaced, because the spy on the log pushes into this same array.
 */
const errors: string[] = [];

beforeEach(async () => {
  errors.length = 0;
  // Keeps log output away from the console and joins the parts of an error to one text, which the
  // tests can then search for a piece of it. Other levels are dropped.
  const write = vi.spyOn(logSink, 'write').mockImplementation((level, ...parts) => {
    if (level === 'error') errors.push(parts.join(' '));
  });
  onTestFinished(() => write.mockRestore());
  store = new Store((await protocol).game);
  caches = await freshCaches();
});

/** A message that brings operations: whatever its name, they say themselves which caches they are for. */
const receive = (...lists: Operations[]): void => {
  // Each list gets a wrapper of its own. The manager visits only fields that the protocol names
  // for the message and that end in CacheAppMsg, so this variable's name matters. The cache is
  // chosen by `cacheEnum`, which is why CmdPlayer rows can come this way too.
  const tlCmdItemCacheAppMsg = lists.map((cmdCacheOperaterList) => ({ cmdCacheOperaterList }));
  caches.updateCacheByReceiveData({ tlCmdItemCacheAppMsg }, 'CmdItemBroMsg');
};

/**
 * The answer to a subscription holds its lists directly, without wrappers. Its message name is
 * what makes the manager mark the cache as subscribed before applying them.
 */
const subscribed = (list: Operations): void =>
  caches.updateCacheByReceiveData({ cmdCacheOperaterList: [list] }, 'CmdCacheSubRspMsg');

function itemEvents(): unknown[] {
  const events: unknown[] = [];
  const { eventProxy } = caches.getCache('CmdItem');
  // Copied because a row stays the same object through later updates; a kept reference would show
  // the newest values instead of those it was added with.
  eventProxy.addFunctionListener(EventType.onAdd, (row) => events.push(['add', { ...row }]));
  eventProxy.addFunctionListener(EventType.onUpdate, (_, values, former) => events.push(['update', values, former]));
  eventProxy.addFunctionListener(EventType.onRemove, () => events.push(['remove']));
  eventProxy.addFunctionListener(EventType.onRemoveNoCache, (key) => events.push(['not here', key]));
  eventProxy.addFunctionListener(EventType.onChange, () => events.push('change'));
  return events;
}

/**
 * Borrows the `cacheEnum` of a snapshot and replaces its operations with one of type 3,
 * `updateByField`. The key is encoded by itself first, since the outer message carries it as
 * bytes, just like the data of each field.
 */
const byField = (name: string, key: object, ...fields: [fieldNumber: number, data: Uint8Array][]): Operations => ({
  ...store.snapshot(name as 'CmdItem'),
  tlCmdCacheOperater: [
    {
      enumCacheOperaterType: 3,
      tlData: [
        ProtoCoder.encodeDataByName('CmdCacheUpdateByField', {
          key: ProtoCoder.encodeDataByName(`${name}_Key`, key),
          tlCmdCacheFieldData: fields.map(([fieldNumber, data]) => ({ fieldNumber, data })),
        }),
      ],
    },
  ],
});

it('tells what has changed in a row that stays the same object, and once a frame that anything has', async () => {
  const events = itemEvents();
  receive(store.put('CmdItem', { refId: 5, number: 1, showWard: 3 }, 5));
  const row = caches.get('CmdItem', 5);
  // An optional field that isn't sent any more has its default again
  receive(store.put('CmdItem', { refId: 5, number: 2, showWard: undefined }, 5));
  // Sends the row again unchanged, which still tells an update, with both records empty.
  receive(store.snapshot('CmdItem'));
  expect(caches.get('CmdItem', { refId: 5 })).toBe(row);
  expect(row).toEqual({ refId: 5, number: 2, showWard: 0 });
  // The second removal finds no row any more, so it is told as onRemoveNoCache with the key.
  receive(store.remove('CmdItem', { refId: 5 }, 5), store.remove('CmdItem', { refId: 5 }, 5));
  const synchronous = [
    ['add', { refId: 5, number: 1, showWard: 3 }],
    ['update', { number: 2, showWard: 0 }, { number: 1, showWard: 3 }],
    ['update', {}, {}],
    ['remove'],
    ['not here', { refId: 5 }],
  ];
  // Nothing has advanced the time yet, so 'change' is still missing here. After the frame it comes
  // once for all five operations.
  expect(events).toEqual(synchronous);
  await advance(16);
  expect(events).toEqual([...synchronous, 'change']);
});

it('finds rows by record, bare key and number of either kind, and the only row of a cache without any', () => {
  // This id is 2^53 + 1, which a number can't hold: it would be rounded to 9007199254740992. The
  // test fails if the id passes through a number on its way.
  receive(store.put('CmdPlayer', { id: 9_007_199_254_740_993n, name: 'Mira' }), store.put('CmdItem', { refId: 7, number: 1 }, 7));
  expect(caches.get('CmdPlayer')?.id).toBe(9_007_199_254_740_993n);
  const item = caches.getValues('CmdItem')![0]!;
  for (const key of [7, 7n, '7', { refId: 7 }, item]) expect(caches.get('CmdItem', key)).toBe(item);
  // A known cache without the row answers undefined, while a cache that was never made answers
  // null, as the next line shows.
  expect(caches.get('CmdItem', 8)).toBeUndefined();
  expect([caches.get('CmdHero', 1), caches.getValues('CmdHero')]).toEqual([null, null]);
});

it('applies what a message brings in the order of its fields', () => {
  const order: string[] = [];
  // `getCache` makes both caches before the message comes, so the listeners are in place when the
  // first row is added.
  for (const name of ['CmdPlayer', 'CmdTaskTimeChange'] as const)
    caches.getCache(name).eventProxy.addFunctionListener(EventType.onAdd, () => order.push(name));
  // Decoded messages have their lists first
  const message = {
    tlCmdTaskTimeChangeCacheAppMsg: [{ cmdCacheOperaterList: store.put('CmdTaskTimeChange', { refId: 1 }, 1) }],
    cmdPlayerCacheAppMsg: { cmdCacheOperaterList: store.put('CmdPlayer', { level: 2 }) },
  };
  // The object names the task list first, but the manager walks the fields in the order of the
  // protocol and so reaches the player first. One wrapper is in an array and the other stands
  // alone; both forms are taken.
  caches.updateCacheByReceiveData(message, 'CmdPlayerSocialTimesUpRspMsg');
  expect(order).toEqual(['CmdPlayer', 'CmdTaskTimeChange']);
});

it('tells which rows a wrapper brings without taking them over', () => {
  const { cacheEnum, tlCmdCacheOperater } = store.put('CmdItem', { refId: 5, number: 2 }, 5);
  // An operation without data adds no rows to the result and doesn't disturb those after it.
  const nothing = { enumCacheOperaterType: 1, tlData: [] };
  const list = { cacheEnum, tlCmdCacheOperater: [nothing, ...tlCmdCacheOperater, ...tlCmdCacheOperater] };
  // The same operation stands twice in the list and gives two rows: parsing decodes each piece of
  // data and merges nothing by key.
  expect(caches.parseCacheData({ cmdCacheOperaterList: list })).toMatchObject([{ number: 2 }, { number: 2 }]);
  expect([caches.parseCacheData(null), caches.parseCacheData({ cmdCacheOperaterList: null })]).toEqual([[], []]);
  // Null instead of an empty list shows that parsing hasn't even made the cache.
  expect(caches.getValues('CmdItem')).toBeNull();
});

it('updates single fields, and leaves out what it does not know', () => {
  receive(store.put('CmdItem', { refId: 5, number: 1 }, 5));
  const events = itemEvents();
  const number = ProtoCoder.encodeDataByName('CmdInt32', { value: 40 });
  // Field 99 is unknown and gets reported, yet field 2 of the same operation still changes
  // `number` from 1 to 40.
  receive(byField('CmdItem', { refId: 5 }, [99, number], [2, number]));
  expect(events).toEqual([['update', { number: 40 }, { number: 1 }]]);
  // One names a row that isn't there, the other brings no fields. Each is logged and neither tells
  // an event, so the count stays at one.
  receive(byField('CmdItem', { refId: 6 }, [2, number]), byField('CmdItem', { refId: 5 }));
  expect(events).toHaveLength(1);
  expect(errors).toEqual([
    expect.stringContaining('updateByField fail fieldObj null: CmdItem 99'),
    expect.stringContaining('updateByField fail oldObj null: CmdItem'),
    expect.stringContaining('updateByField fail tlCmdCacheFieldData lenght=0: CmdItem'),
  ]);
});

it('accepts nothing for a cache that must be subscribed before it is', () => {
  const operations = store.put('CmdTech', { refId: 1, level: 2 }, 1);
  receive(operations);
  // The manager makes the cache before it checks the subscription. Hence the values are an empty
  // list and not null, though the operations were refused.
  expect([caches.getValues('CmdTech'), caches.getTheSubCache(7)]).toEqual([[], null]);
  subscribed(operations);
  receive(store.put('CmdTech', { refId: 1, level: 3 }, 1));
  expect(caches.getTheSubCache(7)?.getValues()).toMatchObject([{ level: 3 }]);
  // Clearing ends the subscription as well, so the operations that follow are refused like the
  // first ones.
  caches.clearAll();
  receive(operations);
  expect(caches.getValues('CmdTech')).toEqual([]);
});

it('survives operations that it can not use', async () => {
  const events = itemEvents();
  const { cacheEnum } = store.snapshot('CmdItem');
  // Only the unknown cache is logged. The unknown operation type 9 and the empty data are dropped
  // silently, before `actionAfter`, so not even a change is told.
  receive(
    { cacheEnum: 99_999, tlCmdCacheOperater: [{ enumCacheOperaterType: 1, tlData: [new Uint8Array(2)] }] },
    { cacheEnum, tlCmdCacheOperater: [{ enumCacheOperaterType: 9, tlData: [new Uint8Array(2)] }] },
    { cacheEnum, tlCmdCacheOperater: [{ enumCacheOperaterType: 1, tlData: [] }] },
  );
  await advance(16);
  expect(events).toEqual([]);
  expect(errors).toEqual([expect.stringContaining('cacheEnum null: 99999')]);
});

it('reports a row or field that can not be read, and applies and tells the rest', async () => {
  // Stands in for the handler of faults, so that the test can count what is reported.
  const reports = vi.spyOn(faults, 'handle').mockImplementation(() => {});
  onTestFinished(() => reports.mockRestore());
  const events = itemEvents();
  const broken = Uint8Array.of(0x0a, 0x50);
  const { cacheEnum } = store.snapshot('CmdItem');
  const rows = [5, 6].map((refId) => ProtoCoder.encodeDataByName('CmdItem', { refId, number: 1 }));
  // The unreadable data stands between two good rows, to show that each piece is guarded by itself
  // and the row after it still arrives.
  receive({ cacheEnum, tlCmdCacheOperater: [{ enumCacheOperaterType: 1, tlData: [rows[0]!, broken, rows[1]!] }] });
  expect(caches.getValues('CmdItem')).toMatchObject([{ refId: 5 }, { refId: 6 }]);
  expect(reports).toHaveBeenCalledOnce();
  await advance(16);
  // `splice(0)` also empties the list, so the next check sees only what the field update tells.
  expect(events.splice(0)).toEqual([['add', expect.anything()], ['add', expect.anything()], 'change']);

  // Field 2 comes twice, first readable and then broken. The value 9 is kept and told, and the
  // broken one adds the second report.
  receive(byField('CmdItem', { refId: 5 }, [2, ProtoCoder.encodeDataByName('CmdInt32', { value: 9 })], [2, broken]));
  expect(events).toEqual([['update', { number: 9 }, { number: 1 }]]);
  expect(reports).toHaveBeenCalledTimes(2);
});

it('removes after a reload what the server has not sent again', () => {
  for (const refId of [1, 2, 3]) receive(store.put('CmdItem', { refId, number: refId }, refId));
  const local = caches.getLocalCache('LocalStorage');
  local.update('sound', '1');
  const events = itemEvents();
  caches.updateLastCacheKeyAll();
  // The removal is made in the store but its operation isn't received, so the client can learn of
  // it only from the snapshot, which lacks row 2.
  store.remove('CmdItem', { refId: 2 }, 2);
  receive(store.snapshot('CmdItem'));
  // Must follow the snapshot: rows 1 and 3 count as renewed because they were updated after
  // `updateLastCacheKeyAll`, and row 2 is removed.
  caches.fixCacheByLastCacheKeyAll();
  expect(caches.getValues('CmdItem')!.map(({ refId }) => refId)).toEqual([1, 3]);
  expect(events).toEqual([['update', {}, {}], ['update', {}, {}], ['remove']]);
  // A value that couldn't be saved yet isn't among those that the server sends
  expect(local.getValues()).toEqual(['1']);
});
