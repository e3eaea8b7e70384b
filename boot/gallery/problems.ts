import { faults, forgetComplaints } from '../../src/engine';

/** What went wrong since the view was made. */
export let problems: readonly string[] = [];
let changed = (): void => {};

export function tell(problem: string): void {
  // The same may go wrong in every frame
  if (problems.includes(problem)) return;
  problems = [...problems, problem];
  changed();
}

export function forgetProblems(): void {
  problems = [];
  forgetComplaints();
  changed();
}

/** Collects every fault and complaint beside what happens to them anyway. */
export function watchProblems(told: () => void): void {
  changed = told;
  const { handle, complain } = faults;
  faults.handle = (error) => {
    tell(String(error));
    handle(error);
  };
  faults.complain = (text) => {
    tell(text);
    complain(text);
  };
}
