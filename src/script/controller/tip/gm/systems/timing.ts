/** The whole frame of the city; all other names are those of systems. */
const CITY = 'mainCity';
const MINUTE = 60_000;

/** In percent with one decimal. */
const shareOf = (part: number, whole: number): number => (whole > 0 ? Math.floor((part / whole) * 1000) / 10 : 0);

/** What systems have taken of the time since timing was begun, in milliseconds. */
export function timingReport(times: Readonly<Record<string, number>>, elapsed: number): { summary: string; lines: string } {
  const systems = Object.entries(times).filter(([name]) => name !== CITY);
  const total = systems.reduce((sum, [, time]) => sum + time, 0);
  const lines = [
    ...systems.map(([name, time]) => `${name} : ${Math.floor(time)}ms  占比 : ${shareOf(time, total)}% `),
    `sysTotal : ${Math.floor(total)}ms   占总时间的: ${shareOf(total, elapsed)}% `,
    `sysTotal2 : ${Math.floor(times[CITY] ?? 0)} (主城ecs update时间)`,
  ];
  return {
    summary: `${Math.floor(elapsed)}ms (${Math.floor((elapsed / MINUTE) * 10) / 10}min)`,
    lines: lines.join('\n'),
  };
}
