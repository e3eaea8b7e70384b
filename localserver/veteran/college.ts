import { talents } from '../game/player/talents';
import { now } from '../protocol';
import type { Equip } from '../veteran';

const HOUR = 3600;
/** Steward. */
const JOB = 2;

/** What he has learned. The one on top goes on, and those below are still to come. */
const LEVELS: Readonly<Record<string, number>> = {
  steward_gold: 5,
  gold_build: 4,
  food_build: 3,
  steward_goldLoad: 3,
  oil_build: 1,
  steward_foodLoad: 1,
};
const RUNNING = 'oil_build';

/** He is halfway through the talents of his office, and one more level is under way. */
export const equip: Equip = ({ store }) => {
  store.put('CmdConduct', { jobId: JOB });
  for (const { id: refId, key } of talents.values()) {
    const level = LEVELS[key];
    if (!level) continue;
    const times = key === RUNNING ? { levelUpStartTime: now() - HOUR, levelUpEndTime: now() + HOUR } : {};
    store.put('CmdConductTalent', { refId, level, ...times }, refId);
  }
};
