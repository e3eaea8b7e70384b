import type { ConductJob, ConductTalent } from '../../../src/script/ref/rows/technology';
import { rowsOf } from '../../tables';
import type { Store } from '../Store';

export const jobs = new Map(rowsOf<ConductJob>('conductJob').map((job) => [job.id, job]));
export const talents = new Map(rowsOf<ConductTalent>('conductTalent').map((talent) => [talent.id, talent]));

const levelOf = (store: Store, refId: number): number => store.get('CmdConductTalent', String(refId))?.level ?? 0;

/** Players can learn a talent as soon as there is a row for it. */
export function openTalents(store: Store): void {
  const { jobId } = store.get('CmdConduct') ?? {};
  const own = jobId && [jobId, jobs.get(jobId)?.preJob];
  if (!own) return;
  const { level } = store.get('CmdPlayer')!;
  for (const { condition, id: refId, job, needLevel } of talents.values()) {
    const isOpen =
      own.includes(job) && needLevel <= level && condition.every((other) => levelOf(store, other.refId) >= other.level);
    if (isOpen && !store.get('CmdConductTalent', String(refId)))
      store.put('CmdConductTalent', { refId, level: 0, levelUpStartTime: 0, levelUpEndTime: 0 }, refId);
  }
}
