import type { LoadTime } from '../../../../../framework/boot';
import type { ReportRow } from './ReportRow';

/** A step belongs to the first group of which its name has a word, else to the one without words. */
const GROUPS: readonly (readonly string[])[] = [
  [],
  ['http_request_'],
  ['game_'],
  ['login_'],
  ['sdk_'],
  ['native_msg_'],
  ['RefMgr_'],
  ['PackageMgr_'],
  ['loadModuleByName', 'loadModule ', 'lib: ', 'lib_', 'loadSubpackage', 'loadlib', 'runModule', 'require_main'],
  ['MainCity_', 'mainCity_'],
  ['World_', 'world_'],
  ['world'],
  ['ui_load: '],
  ['load_res: '],
  ['soldier_', 'zc_build', 'zc_bulid', 'sj_build', 'sj_bulid', 'build_'],
  ['res/ui'],
  ['res/public'],
  ['res/', 'loading/'],
  ['show_panel', 'show_ui', 'show_scene'],
];

const groupOf = ({ flag }: LoadTime): number =>
  Math.max(
    0,
    GROUPS.findIndex((words) => words.some((word) => flag.includes(word))),
  );

const byCost = (a: LoadTime, b: LoadTime): number => b.costTime - a.costTime;
/** Of steps that only have an end nobody knows when they began. */
const byStart = (a: LoadTime, b: LoadTime): number => (a.start ?? Infinity) - (b.start ?? Infinity) || 0;

const colorOf = (flag: string): string | undefined =>
  flag.includes('loadModuleByName') ? '#f0de10' : flag.includes('loadModule ') ? '#0b5ef6' : undefined;

const rowOf = ({ flag, start, end, costTime }: LoadTime): ReportRow => ({
  title: flag,
  text: `costTime:${costTime} start: ${start ?? 'null'} end: ${end ?? 'null'}`,
  color: colorOf(flag),
});

const listed = (steps: readonly LoadTime[]): ReportRow[] => [
  { title: '===---===', text: '', color: '#ff0042' },
  ...steps.map(rowOf),
  { title: '===---===', text: '', color: '#df28ec' },
];

/** What has been loaded and how long that took: by groups, and then all of it, as it began or by its cost. */
export function loadTimeRows(steps: readonly LoadTime[], asBegun: boolean): ReportRow[] {
  if (!steps.length) return [];
  const groups = GROUPS.map((): LoadTime[] => []);
  for (const step of steps) groups[groupOf(step)]!.push(step);
  return [
    ...groups.filter(({ length }) => length).flatMap((group) => listed(group.sort(byCost))),
    { title: '*********', text: '', color: '#0c00ff' },
    ...listed(steps.toSorted(asBegun ? byStart : byCost)),
  ];
}
