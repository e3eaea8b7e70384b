import type { CmdActivityTypeEnum } from '../../src/netProto/CmdInterface';
import { now } from '../protocol';
import { DAY, dayOf, midnight, mondayOf } from './calendar';
import { Refusal } from './requests';
import type { Store } from './Store';

/** Something that goes on for a week, and then begins anew. */
export interface Activity {
  readonly id: number;
  readonly type: CmdActivityTypeEnum;
  readonly name: string;
  /** Whom players may know from now on. */
  readonly hero?: number;
  /** By their names. Texts are Chinese: the tables `dictActivity` and "dict" bring them into other languages. */
  readonly tables: Readonly<Record<string, readonly object[]>>;
}

/** A file for each. */
const files = import.meta.glob<Activity>(['./activities/*.ts', '!**/*.test.ts'], { eager: true, import: 'activity' });
const activities = new Map(Object.values(files).map((activity) => [activity.id, activity]));

/** Tells a player of this week's activities. */
export function announceActivities(store: Store): void {
  const startTime = midnight(mondayOf(dayOf(now())));
  const cmdActivityTime = { startTime, endTime: startTime + 7 * DAY };
  for (const { hero, id, name, type: cmdActivityTypeEnum } of activities.values()) {
    store.put('CmdActivitySimple', { id, name, cmdActivityTypeEnum, cmdActivityTime }, id);
    if (hero) store.put('CmdHeroConfig', { refId: hero, time: startTime }, hero);
  }
}

/** The tables of an activity as the text in which they travel: some of them, or all. */
export function activityTables(id: number, names: readonly string[] = []): string {
  const activity = activities.get(id);
  if (!activity) throw new Refusal('');
  return JSON.stringify(
    Object.fromEntries(Object.entries(activity.tables).filter(([name]) => !names.length || names.includes(name))),
  );
}
