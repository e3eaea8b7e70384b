import { CmdMarchStatus } from '../../src/netProto/CmdInterface';
import { allowMarch } from '../game/marches';
import { now } from '../protocol';
import type { Equip } from '../veteran';

const MINUTE = 60;
const HOUR = 60 * MINUTE;

/** His city on the map. */
const [fromX, fromY] = [100, 180];
const JUNGLE = 201;
const GOLD = 301;
const FOOD = 401;

const { collect, march_to } = CmdMarchStatus;

/** One army is on its way, and one gathers. His works stand on two fields, and a dragon brings treasures. */
export const equip: Equip = ({ id: playerId, store }) => {
  const marches = [
    { cmdMarchStatus: march_to, toType: JUNGLE, toX: 118, toY: 202, startTime: now() - MINUTE, endTime: now() + 4 * MINUTE },
    { cmdMarchStatus: collect, toType: GOLD, toX: 91, toY: 211, startTime: now() - 9 * MINUTE, endTime: now() + 2 * HOUR },
  ];
  for (const [i, march] of marches.entries()) {
    const id = i + 1;
    store.put('CmdMarch', { id, playerId, fromX, fromY, speedUpTimes: 0, marchSkin: 0, relationType: 1, ...march }, id);
  }
  allowMarch(store, 2 * HOUR);

  const building = { buildStartTime: now() - HOUR, buildEndTime: now() + HOUR, defendEndTime: now() + 9 * HOUR };
  const standing = { buildStartTime: now() - 5 * HOUR, buildEndTime: now() - HOUR, defendEndTime: now() + 7 * HOUR };
  store.put('CmdWorldResBuilding', { worldType: GOLD, x: 96, y: 190, ...standing }, GOLD);
  store.put('CmdWorldResBuilding', { worldType: FOOD, x: 109, y: 171, ...building }, FOOD);

  for (const [i, [x, y]] of [
    [60, 420],
    [250, 150],
    [230, 500],
  ].entries())
    store.put('CmdTreasureBox', { x: x!, y: y!, gridId: i + 1, status: i ? 1 : 2 }, i + 1);
  store.put('CmdTreasure', {
    firstCmdTreasureMarchLine: {
      startPoint: { x: 290, y: 60 },
      endPoint: { x: 40, y: 560 },
      startTime: now(),
      endTime: now() + 2 * HOUR,
    },
  });
};
