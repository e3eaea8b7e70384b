/*
 * Drives parseString with Http.get mocked, so the number of calls shows what was answered from
 * memory. A helper writes the edition's settings into the shared boot, enters the game and returns
 * an ask that lets time pass before each text. The pause matters, as a new text within 1000 ms of
 * the last request is refused.
 */
import { expect, it, vi } from 'vitest';
import { enterGame, sleep } from '../../../tests/kit/game';
import { boot } from '../../framework/boot';
import { Http } from '../../framework/net/Http';
import { Game } from '../Game';

/** Answers of the service, by text. */
async function translator(edition: Partial<typeof boot>, answers: Readonly<Record<string, object>> = {}) {
  // Object.assign copies undefined values too, so a test can clear a setting that boot already
  // has.
  Object.assign(boot, { _useTranslate_: 1, ...edition });
  const client = await enterGame();
  const get = vi.spyOn(Http.instance, 'get').mockImplementation(async (_url, { q } = {}) => answers[String(q)] ?? said(`${q}!`));
  const ask = async (text: string, pause = 1000): Promise<string | undefined> => {
    sleep(pause);
    return Game.ModelMgr.ModelTranslate.parseString(text);
  };
  return { ...client, get, ask };
}

const said = (...lines: string[]): object => ({ trans_result: lines.map((dst) => ({ dst })) });

it('asks once for each text, but not for several at once, and forgets the oldest', async () => {
  const { ask, get, tips } = await translator({ _translateRelay_: 'https://relay' });
  expect([await ask('a'), await ask('b', 500), await ask('a', 0), tips]).toEqual(['a!', undefined, 'a!', ['操作太快了']]);
  // With 'a' these make 101 texts, one above the limit of 100, so storing '99' drops 'a'. 'b' was
  // refused and not asked for, which leaves 1 + 100 = 101 calls.
  for (let i = 0; i < 100; i++) await ask(`${i}`);
  expect([get.mock.calls.length, await ask('99'), get.mock.calls.length]).toEqual([101, '99!', 101]);
  await ask('a');
  expect(get.mock.calls.length).toBe(102);
});

it('joins lines, and tells why there is no translation', async () => {
  const { ask, tips } = await translator(
    { _translateRelay_: 'https://relay' },
    { two: said('eins', 'zwei'), none: { error_code: '54003', error_msg: 'Limit' }, odd: {} },
  );
  // An answer with neither lines nor an error gives undefined without a tip.
  expect([await ask('two'), await ask('none'), await ask('odd')]).toEqual(['eins\r\nzwei', undefined, undefined]);
  expect(tips).toEqual(['translate error_code:54003 error_msg:Limit']);
});

it('signs what it asks by itself, and is only offered where somebody can sign', async () => {
  const { ask, get } = await translator({
    _translateRelay_: undefined,
    _translateHost_: 'https://secure',
    _translateHostPlain_: 'http://plain',
    _translateAccount_: '10000000000000001',
    _translateKey_: 'ABCDEFGHIJ0123456789',
  });
  // The salt is the current time, so the clock must stand still for the signature to be known
  // beforehand.
  vi.spyOn(Date, 'now').mockReturnValue(1_900_000_000_000);
  await ask('Grüße', 0);
  const [url, query] = get.mock.calls[0]!;
  expect(url).toBe('https://secure/api/trans/vip/translate');
  expect(query).toMatchObject({ q: 'Grüße', salt: '1900000000000', sign: 'dea08f78b568a448fe025f958f52f7a8' });
  const { ModelTranslate } = Game.ModelMgr;
  const isOffered = ModelTranslate.isReady();
  // isReady reads boot at each call, so its first answer has to be taken before the key goes.
  boot._translateKey_ = undefined;
  expect([isOffered, ModelTranslate.isReady()]).toEqual([true, false]);
});
