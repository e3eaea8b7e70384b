/*
 * Checks ModelCommon on small tables made for each test, without entering a game. The first two
 * tests compare returned values: texts of effects and the middle of zones. The last one runs code
 * from RefRunCode through onEnterGame, with signatures served by a mocked fetch, and watches which
 * snippets leave a mark. Log lines are collected in a shared array that is emptied before each
 * test.
 */
import { Buffer } from 'node:buffer';
import { generateKeyPairSync, sign } from 'node:crypto';
import { beforeEach, expect, it, onTestFinished, vi } from 'vitest';
import { useTables } from '../../../tests/kit/tables';
import { host, loader } from '../../engine';
import { logSink } from '../../framework/base/log';
import { boot } from '../../framework/boot';
import { RefLoader } from '../../framework/ref/RefLoader';
import { Game } from '../Game';
import { ModelCommon } from './ModelCommon';

let lines: string[];

beforeEach(() => {
  lines = [];
  vi.spyOn(logSink, 'write').mockImplementation((_, ...parts) => void lines.push(parts.map(String).join(' ')));
  onTestFinished(() => void vi.restoreAllMocks());
});

it('tells how effects are shown', () => {
  useTables({
    RefAttribute: [
      { id: 1, key: 'attack', name: 'Attack', isRate: 1 },
      { id: 2, key: 'collect_oil_speed_add', name: 'Oil' },
    ],
    RefSystemEffectSub: [{ key: 'gold_inc', type: 3, subType: 1, desc: 'Gold' }],
  });
  const common = new ModelCommon();
  // Rates count in thousandths, so 125 becomes 12.5%. The attribute for oil is shown by its fixed
  // name instead of the table's "Oil", and the last pair has no row, which gives undefined.
  const shown = [
    [5, 1, 125],
    [5, 2, 7],
    [3, 1, 7],
    [3, 2, 7],
  ].map(([type, subType, amount]) => common.getDataEffectInfo({ type: type!, subType: subType! }, amount!));
  expect(shown).toEqual([
    { desc: 'Attack', number: '12.5%', isPer: true },
    { desc: '采集石油速度', number: '7', isPer: false },
    { desc: 'Gold', number: '7', isPer: false },
    undefined,
  ]);
});

it('knows where the middle of a zone is', () => {
  const sides = { worldZoneX: 600, worldZoneY: 400 };
  useTables({ RefWorldConfig: Object.entries(sides).map(([key, value]) => ({ key, value })) });
  const common = new ModelCommon();
  // Zone 2003 is column 3 of row 2: (3 - 0.5) * 600 = 1500 and (2 - 0.5) * 400 = 600.
  expect({ ...common.getTileMapItemXyByWorldZoneId(2003) }).toEqual({ x: 1500, y: 600 });
  expect(common.getTileMapItemXyByWorldZoneId(1001)).toEqual({ x: 300, y: 200 });
});

const { publicKey, privateKey } = generateKeyPairSync('ed25519');
/**
 * In a JWK, x holds the raw public key of Ed25519 in base64url; here it is turned into hex.
 */
const KEY = Buffer.from(publicKey.export({ format: 'jwk' }).x!, 'base64url').toString('hex');

it.each([
  { case: 'signed by the operator', signed: 'tables', key: KEY, ran: ['first', 'third'] },
  { case: 'changed since', signed: 'other tables', key: KEY, ran: [] },
  { case: 'read without a key', signed: 'tables', key: undefined, ran: [] },
])('runs the code in tables that are $case: $ran', async ({ signed, key, ran }) => {
  const done: string[] = [];
  // The snippets run through an indirect eval, which sees globals but no local variables, so the
  // array has to be global.
  Object.assign(globalThis, { done });
  useTables({
    RefRunCode: ["done.push('first')", "throw new Error('second')", "done.push(Game && 'third')"].map((value) => ({
      type: 'eval',
      value,
    })),
  });
  const { ref } = RefLoader;
  const { ModuleMgr } = Game;
  RefLoader.ref = Buffer.from('tables');
  boot._tables_key_ = key;
  Object.assign(Game, { ModuleMgr: { loadModuleByName: async () => true } });
  onTestFinished(() => {
    // runCode itself leaves FW and Game on globalThis, so they go along with what the test has put
    // there.
    for (const name of ['done', 'FW', 'Game', '_tables_key_']) Reflect.deleteProperty(globalThis, name);
    RefLoader.ref = ref;
    Game.ModuleMgr = ModuleMgr;
    // The signature file goes from the loader too, so that one case doesn't leave its signatures
    // to the next.
    loader.drop('res/ref1.sig');
  });
  // An Ed25519 signature has 64 bytes, so the file holds two in a row. The first fits nothing, and
  // the signed case passes only if the second is tried as well.
  const signatures = [Buffer.alloc(64, 1), sign(null, Buffer.from(signed), privateKey)];
  vi.spyOn(host, 'fetch').mockResolvedValue(new Response(Buffer.concat(signatures)));
  await new ModelCommon().onEnterGame();
  expect(done).toEqual(ran);
  // Each snippet has its own try block: the second one throws and is logged, and the third still
  // runs.
  if (ran.length) expect(lines).toContain('ModelCommon runFunc error Error: second');
});
