import type { CmdActivityTypeEnum } from '../../src/netProto/CmdInterface';
import type { CmdActivityTime, CmdPlayerActivity } from '../../src/netProto/messages';
import type { GoodsList } from '../../src/script/ref/rows/goods';
import type { Accounts } from '../accounts';
import { now } from '../protocol';
import { DAY, dayOf, HOUR, midnight, mondayOf, UTC } from './calendar';
import { forgetRun } from './daily';
import { leftoversOf } from './leftovers';
import { sendLeftovers } from './people/leftoverMails';
import { Refusal } from './requests';
import { activityOf, isRunning } from './running';
import { runAround } from './runs';
import type { Days } from './runs';
import type { Store } from './Store';
import type { Offer } from './trade/offered';

/** Something that goes on for a week, and then begins anew, unless it says otherwise: from Monday on, or from the first day on which it is there. */
export interface Activity {
  readonly id: number;
  readonly type: CmdActivityTypeEnum;
  readonly name: string;
  /** Whom players may know from now on. */
  readonly hero?: number;
  /** On which days it is there. Without it, always. */
  readonly isOn?: Days;
  /** Where it doesn't last for the week that begins then. */
  readonly time?: (monday: number) => CmdActivityTime;
  /** Further times within that. */
  readonly parts?: (time: CmdActivityTime) => CmdActivityTime[];
  /** How much waits in it for a player. */
  readonly remind?: (store: Store) => number;
  /** What monsters carry for a player while it runs. */
  readonly drop?: (store: Store) => GoodsList;
  /** Adds to its row what it is to the player, whenever he enters. */
  readonly enter?: (store: Store) => void;
  /** What clients have kept since then is still right. */
  readonly changeTime?: bigint;
  /** What it has for money. */
  readonly sell?: Offer;
  /** What it is to the player, as clients read it. */
  readonly own?: (store: Store) => CmdPlayerActivity;
  /** English of the texts in its tables. */
  readonly texts?: Readonly<Record<string, string>>;
  /** By their names. Texts are Chinese: the tables `dictActivity` and "dict" bring them into other languages. */
  readonly tables: Readonly<Record<string, readonly object[]>>;
}

/** A file for each; those of festivals lie in their folders. */
const files = import.meta.glob<Activity>(['./activities/*.ts', './festivals/**/activity.ts', '!./activities/*.test.ts'], {
  eager: true,
  import: 'activity',
});
const activities = new Map(Object.values(files).map((activity) => [activity.id, activity]));

/** The day of whose activities each player knows. */
const known = new WeakMap<Store, number>();

/** What developers have begun or ended for all who play there, whatever the day. */
const switches = new WeakMap<Accounts, Map<number, boolean>>();

const switchesOf = (accounts: Accounts): Map<number, boolean> => {
  const found = switches.get(accounts) ?? new Map<number, boolean>();
  switches.set(accounts, found);
  return found;
};

export const switchActivity = (accounts: Accounts, id: number, isOn: boolean): unknown => switchesOf(accounts).set(id, isOn);

const dateNow = (): Date => new Date((now() + UTC * HOUR) * 1000);
const isOnAt = (accounts: Accounts, { id, isOn }: Activity, date: Date): boolean =>
  switchesOf(accounts).get(id) ?? isOn?.(date) ?? true;

/** All that players see, and whether they do so now. */
export const listActivities = (accounts: Accounts): { id: number; name: string; isOn: boolean }[] =>
  [...activities.values()]
    .filter(({ name }) => name)
    .map((activity) => ({ id: activity.id, name: activity.name, isOn: isOnAt(accounts, activity, dateNow()) }));

/** What never ends for some players. */
const endless = new WeakMap<Store, Set<number>>();

/** Days before and after today. */
const [BEGUN, LEFT] = [2, 10];

function put(store: Store, { id, name, parts, type: cmdActivityTypeEnum }: Activity, cmdActivityTime: CmdActivityTime): void {
  const tlCmdActivityTime = parts?.(cmdActivityTime) ?? [];
  store.put('CmdActivitySimple', { id, name, cmdActivityTypeEnum, cmdActivityTime, tlCmdActivityTime, calendarShow: !!name }, id);
}

/** From now on a player always has it, whatever the day: he has begun with it lately. */
export function keepOn(store: Store, activity: Activity): void {
  endless.set(store, (endless.get(store) ?? new Set()).add(activity.id));
  const today = dayOf(now());
  put(store, activity, { startTime: midnight(today - BEGUN), endTime: midnight(today + LEFT) });
}

/** Tells a player of this week's activities. */
export function announceActivities(accounts: Accounts, store: Store): void {
  const today = dayOf(now());
  const startTime = midnight(mondayOf(today));
  const week = { startTime, endTime: startTime + 7 * DAY };
  const date = dateNow();
  known.set(store, today);
  for (const activity of activities.values()) {
    const { enter, hero, id, isOn, time } = activity;
    const isEndless = endless.get(store)?.has(id) && !switchesOf(accounts).has(id);
    const known = activityOf(store, id)?.cmdActivityTime;
    if (!isEndless && !isOnAt(accounts, activity, date)) {
      if (known) sendLeftovers(store, leftoversOf(store, id, true), id);
      store.remove('CmdActivitySimple', { id }, id);
      if (known) forgetRun(store, id);
      continue;
    }
    if (!isEndless) {
      const run = time?.(startTime) ?? (isOn && runAround(today, isOn)) ?? week;
      if (known && known.startTime !== run.startTime) sendLeftovers(store, leftoversOf(store, id, false), id);
      put(store, activity, run);
    } else if (!known || known.endTime <= now() + DAY) {
      if (known) sendLeftovers(store, leftoversOf(store, id, false), id);
      keepOn(store, activity);
    }
    enter?.(store);
    if (hero) store.put('CmdHeroConfig', { refId: hero, time: startTime }, hero);
  }
}

/** The same for whoever is in the game when a day begins. */
export function renewActivities(accounts: Accounts, store: Store): void {
  if (known.get(store) !== dayOf(now())) announceActivities(accounts, store);
}

/** Tells a player how much waits in each. */
export function remindOfActivities(store: Store): void {
  for (const { id, remind } of activities.values()) {
    const row = remind && activityOf(store, id);
    const remindNumber = row ? remind(store) : 0;
    if (row && remindNumber !== (row.remindNumber ?? 0)) store.put('CmdActivitySimple', { remindNumber }, id);
  }
}

/** What a monster carries for a player beside its own prey. */
export const dropsFor = (store: Store): GoodsList =>
  [...activities.values()].flatMap(({ drop, id }) => (drop && isRunning(store, id) ? drop(store) : []));

export const ownOf = (id: number, store: Store): CmdPlayerActivity | undefined => activities.get(id)?.own?.(store);
export const sellOf = (id: number): Activity['sell'] => activities.get(id)?.sell;
export const changeOf = (id: number): bigint => activities.get(id)?.changeTime ?? 0n;

/** The tables of an activity as the text in which they travel: some of them, or all. */
export function activityTables(id: number, names: readonly string[] = []): string {
  const activity = activities.get(id);
  if (!activity) throw new Refusal('');
  return JSON.stringify(
    Object.fromEntries(Object.entries(activity.tables).filter(([name]) => !names.length || names.includes(name))),
  );
}
