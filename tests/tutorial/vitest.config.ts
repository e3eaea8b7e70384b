import { mergeConfig } from 'vitest/config';
import browser from '../browser/vitest.config';

/** Takes minutes, and only changes of the tutorial can break it. */
export default {
  ...mergeConfig(browser, {}),
  test: { ...browser.test, include: ['tests/tutorial/**/*.test.ts'], maxConcurrency: 1 },
};
