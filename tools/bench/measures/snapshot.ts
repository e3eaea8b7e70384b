/*
 * Compares how the caches take over 10,000 rows with merely decoding them by protobufjs. Both
 * sides encode the same message before the function that they return. It is nested: the wrapper
 * holds each row as bytes of its own, which raw decodes one by one.
 */
import { clock } from '../../../src/engine';
import { boot } from '../../../src/framework/boot';
import { ProtoCoder } from '../../../src/framework/net/ProtoCoder';
import type { Measure } from '../measure';
import { plainTypes } from '../plainTypes';
import { buildings, readyCaches } from '../snapshot';

const IDS = Array.from({ length: 10_000 }, (_, i) => i + 1);
const WRAPPER = 'CmdBaseBuildingCacheAppMsg';
const ROW = 'CmdBaseBuilding';

interface Wrapper {
  cmdCacheOperaterList: { tlCmdCacheOperater: { tlData: Uint8Array[] }[] };
}

export const measure: Measure = {
  name: 'Taking over a snapshot of 10,000 rows',
  aim: 2,

  async ours() {
    const caches = await readyCaches();
    const bytes = buildings(IDS, 1);
    return () => {
      // As on entering the game
      caches.getCacheDictionary().remove(ROW);
      const cmdBaseBuildingCacheAppMsg = ProtoCoder.decodeDataByName(WRAPPER, bytes);
      caches.updateCacheByReceiveData({ cmdBaseBuildingCacheAppMsg }, 'CmdGameChangeBroMsg');
      // Else what waits for the end of the frame would keep all former rows
      clock.advance(16);
    };
  },

  raw() {
    // Needs the protocol, which readyCaches loads, and so does the next line.
    const bytes = buildings(IDS, 1);
    const typeOf = plainTypes(boot.protobufRoot!.messages, WRAPPER, ROW);
    const wrapper = typeOf(WRAPPER);
    const row = typeOf(ROW);
    return () => {
      const { cmdCacheOperaterList } = wrapper.decode(bytes) as unknown as Wrapper;
      // The message has a single operation, so the first one holds all rows. They are decoded and
      // dropped, not stored.
      for (const data of cmdCacheOperaterList.tlCmdCacheOperater[0]!.tlData) row.decode(data);
    };
  },
};
