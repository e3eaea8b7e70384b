import type { ConductTalent } from '../../src/script/ref/rows/technology';
import { now } from '../protocol';
import { rowsOf } from '../tables';
import type { Equip } from '../veteran';

const HOUR = 3600;
/** Of the steward. */
const JOB = 2;

/** He has all talents of his office, and one more level of the last is under way. */
export const equip: Equip = ({ store }) => {
  store.put('CmdConduct', { jobId: JOB });
  const talents = rowsOf<ConductTalent>('conductTalent').filter(({ job }) => job === JOB);
  for (const [i, { id: refId, levelLimit }] of talents.entries()) {
    const isLast = i === talents.length - 1;
    const times = isLast ? { levelUpStartTime: now() - HOUR, levelUpEndTime: now() + HOUR } : {};
    store.put('CmdConductTalent', { refId, level: isLast ? 1 : levelLimit - i, ...times }, refId);
  }
};
