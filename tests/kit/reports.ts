import { faults, forgetComplaints } from '../../src/engine';

const former = { ...faults };
let reports: string[] = [];

/** Keeps every fault and complaint from now on. */
export function listen(): void {
  reports = [];
  forgetComplaints();
  faults.handle = (error) => reports.push(error instanceof Error ? (error.stack ?? error.message) : String(error));
  faults.complain = (text) => reports.push(text);
}

/** Answers what was reported and not expected. */
export function stopListening(): readonly string[] {
  Object.assign(faults, former);
  return reports;
}

/** Fails unless a report with these words has come since. A test fails on every report that it doesn't expect. */
export function expectReport(words: string): void {
  const index = reports.findIndex((report) => report.includes(words));
  if (index < 0) throw new Error([`Nobody has reported "${words}", only:`, ...reports].join('\n'));
  reports.splice(index, 1);
}
