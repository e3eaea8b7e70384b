import { CmdTaskStatusEnum } from '../../../src/netProto/CmdInterface';
import type { GoodsList } from '../../../src/script/ref/rows/goods';
import type { GradeReward, GradeTask, Theme } from '../../../src/script/ref/rows/tasks';
import { now } from '../../protocol';
import { rowsOf } from '../../tables';
import { dayOf } from '../calendar';
import { keyed, Refusal } from '../requests';
import type { Store } from '../Store';
import { keyOfCondition } from '../tasks/progress';
import { dayAt, deedsIn } from './contest';
import type { Run } from './contest';

const { TaskStatus_complete: REACHED, TaskStatus_reward: REWARDED, TaskStatus_uncomplete: OPEN } = CmdTaskStatusEnum;

/** Levels of players that share rewards. */
const BAND = 10;

interface Rules {
  /** Begins the names of its tables. */
  readonly table: string;
  readonly themeOn: (day: number) => number;
  /** Of a task. */
  readonly themeOf: (task: GradeTask) => number;
}

/** A race with a theme for each day: what players do for it brings points, and those bring rewards on the same day. */
export function dailyRace({ table, themeOf, themeOn }: Rules) {
  const tasks = rowsOf<GradeTask>(table);
  const rewards = rowsOf<GradeReward>(`${table}Reward`);
  const highest = Math.max(...rewards.map(({ level }) => level));
  const worths = new Map(
    rowsOf<Theme>(`${table}Type`).map(({ completeCondition: [condition], type }) => [
      type,
      { [keyOfCondition(condition!.type)]: condition!.number },
    ]),
  );

  const points = (store: Store, run: Run): number => deedsIn(store, run, (day) => worths.get(themeOn(day)) ?? {});
  const levelOf = (store: Store): number => Math.max(1, Math.floor(store.get('CmdPlayer')!.level / BAND));

  /** Rewards that were taken today. */
  function taken(store: Store): number[] {
    const note = store.note(`taken ${table}`, () => ({ day: 0, ids: [] as number[] }));
    const day = dayOf(now());
    if (note.day !== day) Object.assign(note, { day, ids: [] });
    return note.ids;
  }

  function rows(store: Store): { refId: number; cmdTaskStatusEnum: CmdTaskStatusEnum }[] {
    const reached = points(store, dayAt(now()));
    const theme = themeOn(dayOf(now()));
    return tasks
      .filter((task) => themeOf(task) === theme)
      .map(({ completeCondition: [goal], id }) => ({
        refId: id,
        cmdTaskStatusEnum: taken(store).includes(id) ? REWARDED : reached >= goal!.number ? REACHED : OPEN,
      }));
  }

  return {
    points,
    rows,
    own: (store: Store) => ({ point: String(points(store, dayAt(now()))), level: levelOf(store) }),
    /** How many rewards wait. */
    waiting: (store: Store): number => rows(store).filter(({ cmdTaskStatusEnum }) => cmdTaskStatusEnum === REACHED).length,
    claim(store: Store, refId: number): GoodsList {
      if (rows(store).find((row) => row.refId === refId)?.cmdTaskStatusEnum !== REACHED) throw new Refusal(keyed('no_such'));
      taken(store).push(refId);
      const { grade } = tasks.find(({ id }) => id === refId)!;
      return rewards.find((each) => each.grade === grade && each.level === Math.min(highest, levelOf(store)))!.reward;
    },
  };
}
