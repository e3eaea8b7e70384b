/*
 * Checks fetching and unpacking of the table archive when the first answer is bad, once by its
 * status and once by its content. Only that first answer is faked; later requests go through to
 * the real `host.fetch`. Both cases empty the static fields of `RefLoader` first, because `init`
 * returns at once while an archive is held, and restore them when done.
 */
import { expect, it, onTestFinished, vi } from 'vitest';
import { advance } from '../../../tests/kit';
import { faults, forgetComplaints, host } from '../../engine';
import { neighbours } from '../neighbours';
import type { BigNumberRow } from '../neighbours';
import { BigNumberUtil } from '../utils/BigNumberUtil';
import { LoadUtil } from '../utils/LoadUtil';
import { RefCache } from './RefCache';
import { RefJson } from './RefJson';
import { RefLoader } from './RefLoader';

it('asks for the archive until it comes, and reads the tables that the build has packed', async () => {
  const { ref, refJson } = RefLoader;
  const { bigNumbers } = neighbours;
  RefLoader.ref = RefLoader.refJson = undefined;
  onTestFinished(() => {
    Object.assign(RefLoader, { ref, refJson });
    neighbours.bigNumbers = bigNumbers;
    vi.restoreAllMocks();
    forgetComplaints();
  });
  const complain = vi.spyOn(faults, 'complain').mockImplementation(() => {});
  const fetch = vi.spyOn(host, 'fetch').mockResolvedValueOnce(new Response(null, { status: 404 }));

  const results: unknown[] = [];
  // Both calls share one running fetch, so the two requests counted below are the 404 and its
  // retry, not one for each caller.
  for (let i = 0; i < 2; i++) void RefLoader.init().then((result) => results.push(result));
  await vi.waitFor(async () => {
    await advance(10);
    expect(results).toEqual([undefined, undefined]);
  });
  expect(fetch).toHaveBeenCalledTimes(2);
  expect(complain).toHaveBeenCalledOnce();
  // The loader gives up its copy once `RefLoader.ref` holds the bytes.
  expect(LoadUtil.getRes(RefLoader.refZipPath)).toBeUndefined();

  const units = new RefCache('bigNum', ['minNum'], RefJson<BigNumberRow>);
  neighbours.bigNumbers = () => units.getTlRef();
  // Digits are cut off, not rounded: 52399 gives 52.3K, though 52.399 is nearer to 52.4.
  expect(['9999', '52399', '1000000000000000001'].map((amount) => BigNumberUtil.shotNumber(amount, 1))).toEqual([
    '9999',
    '52.3K',
    '1Qi',
  ]);
});

it('fetches the archive anew after a damaged one', async () => {
  const { ref, refJson } = RefLoader;
  RefLoader.ref = RefLoader.refJson = undefined;
  onTestFinished(() => void Object.assign(RefLoader, { ref, refJson }));
  const init = async (): Promise<void> => {
    const [failure] = await Promise.all([RefLoader.init(), advance(100)]);
    expect(failure).toBeUndefined();
  };
  const fetch = vi.spyOn(host, 'fetch').mockResolvedValueOnce(new Response('<p>Log in to the network</p>'));
  onTestFinished(() => fetch.mockRestore());
  await init();
  // `init` accepts the page as bytes; only unzipping it fails, and that clears `ref`. Otherwise
  // the next `init` would return early and keep the damaged archive.
  expect(() => RefLoader.getRefJson()).toThrow();
  await init();
  expect(RefLoader.getRef('bigNum')).not.toHaveLength(0);
});
