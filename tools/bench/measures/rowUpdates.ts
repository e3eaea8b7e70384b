/*
 * Times how the caches take in messages with a single row each. All messages are encoded
 * beforehand, so a round starts with decoding and then hands over the result. The limit is a fixed
 * second, or 0.1 milliseconds an update.
 */
import { clock } from '../../../src/engine';
import { EventType } from '../../../src/framework/cache/GameCache';
import { ProtoCoder } from '../../../src/framework/net/ProtoCoder';
import type { Measure } from '../measure';
import { buildings, readyCaches } from '../snapshot';

const UPDATES = 10_000;
const ROWS = 500;

export const measure: Measure = {
  name: 'Updating single rows 10,000 times, within a second',
  aim: 1,
  raw: 1000,

  async ours() {
    const caches = await readyCaches();
    const ids = Array.from({ length: ROWS }, (_, i) => i + 1);
    // First 500 rows at level 1, then the same at level 2. Update 0 sets row 1 to level 1 and
    // update 500 sets it to level 2, so no message repeats the level before it.
    const messages = [1, 2].flatMap((level) => ids.map((id) => buildings([id], level)));
    const { eventProxy } = caches.getCache('CmdBaseBuilding');
    let changes = 0;
    for (const event of [EventType.onAdd, EventType.onUpdate, EventType.onChange] as const)
      for (let i = 0; i < 5; i++) eventProxy.addFunctionListener(event, () => changes++);
    return () => {
      for (let i = 0; i < UPDATES; i++) {
        const bytes = messages[i % messages.length]!;
        const cmdBaseBuildingCacheAppMsg = ProtoCoder.decodeDataByName('CmdBaseBuildingCacheAppMsg', bytes);
        caches.updateCacheByReceiveData({ cmdBaseBuildingCacheAppMsg }, 'CmdGameChangeBroMsg');
      }
      clock.advance(16);
    };
  },
};
