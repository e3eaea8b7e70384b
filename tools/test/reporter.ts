import type { Reporter, TestCase } from 'vitest/node';

/** How far a run of tests is. */
export interface Progress {
  files: number;
  filesDone: number;
  passed: number;
  failed: number;
  /** Names of tests that have failed since the last message. */
  failures: string[];
}

/** Tells the process that has started the run how far it is. */
export default class Teller implements Reporter {
  private readonly progress: Progress = { files: 0, filesDone: 0, passed: 0, failed: 0, failures: [] };

  onTestRunStart(files: readonly unknown[]): void {
    this.progress.files = files.length;
    this.tell();
  }

  onTestCaseResult(test: TestCase): void {
    const { state } = test.result();
    if (state === 'passed') this.progress.passed++;
    if (state === 'failed') {
      this.progress.failed++;
      this.progress.failures.push(`${test.module.relativeModuleId} > ${test.fullName}`);
    }
    this.tell();
  }

  onTestModuleEnd(): void {
    this.progress.filesDone++;
    this.tell();
  }

  private tell(): void {
    process.send?.(this.progress);
    this.progress.failures = [];
  }
}
