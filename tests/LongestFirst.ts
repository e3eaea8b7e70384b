import { BaseSequencer } from 'vitest/node';
import type { TestSpecification } from 'vitest/node';

/** These visit all screens, or play for long. */
const LONG =
  /\/tests\/(newDay\/|refusedOpenings\.|operator\/|strangersWords\.|browser\/(tour|tutorial|conversation|touches|city)\.)/;

const isLong = ({ moduleId }: TestSpecification): boolean => LONG.test(moduleId);

/** Vitest does so only once it has durations of its own. On a fresh clone it leaves small files to the end, and then waits for them. */
export class LongestFirst extends BaseSequencer {
  override async sort(files: TestSpecification[]): Promise<TestSpecification[]> {
    return (await super.sort(files)).sort((a, b) => Number(isLong(b)) - Number(isLong(a)));
  }
}
