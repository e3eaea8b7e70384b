const span = (from: number, to: number): number[] => Array.from({ length: to - from + 1 }, (_, i) => from + i);

/** Events that belong to certain values only, and how the names of these begin. */
const STEPS: ReadonlyMap<string, readonly [prefix: string, values: readonly number[]]> = new Map([
  ['Soldier_Lv', ['Soldier_Lv', span(5, 15)]],
  ['Barrack_Lv', ['Barrack_Lv', span(5, 15)]],
  ['Engine_Lv', ['Engine_Lv', span(2, 15)]],
  ['Factory_Lv', ['Factory_Lv', span(2, 15)]],
  ['AirForce_Lv', ['AirForce_Lv', span(2, 15)]],
  ['Airbase_Lv', ['Airbase_Lv', span(2, 15)]],
  ['Level', ['Level_', [10, 15, 20, 25, 30, 35, 40, 45, 50]]],
  ['Open_D', ['Open_D', [2, 3, 4, 5, 6, 7, 14, 30]]],
]);

/** All events that belong to values. */
export const stepEvents = (): string[] =>
  [...STEPS.values()].flatMap(([prefix, values]) => values.map((value) => prefix + value));

/** Name under which the table of the advertising service has an event; nothing if this value is of no interest. */
export function adjustEventOf(name: string, value = 0): string | undefined {
  const step = STEPS.get(name);
  if (!step) return name;
  const [prefix, values] = step;
  return values.includes(value) ? prefix + value : undefined;
}
