import type { Browser } from 'playwright-core';
import type { BootGlobals } from '../../src/framework/boot';
import { newVisitor } from '../../tests/browser/visitor';

// oxlint-disable-next-line no-shadow-restricted-names -- the page's
declare const globalThis: BootGlobals;

/** Megabytes that a new player may have to load before he can log in. */
const AIM = 1.2;

/** Answers a line about all that is asked for until the account form is open. */
export async function weighLogin(browser: Browser, address: string): Promise<string> {
  const visitor = await newVisitor(browser);
  await visitor.page.goto(address);
  await visitor.see('按钮_注册');
  const sizes = await visitor.page.evaluate(loadedBeforeForm);
  await visitor.page.context().close();
  const megabytes = sizes.reduce((sum, size) => sum + size, 0) / 2 ** 20;
  const verdict = megabytes <= AIM ? 'ok' : 'missed';
  return `Loaded before the account form: ${megabytes.toFixed(2)} MB in ${sizes.length} files, aim ${AIM} MB, ${verdict}`;
}

/** Runs in the page. */
function loadedBeforeForm(): number[] {
  const { _tmLoadTime: times, setLoadTimeStart } = globalThis;
  setLoadTimeStart!('now');
  const begun = performance.now() - times!.now!.start!;
  // Whole milliseconds
  const opened = begun + times!.login_showSdkLogin!.end! - 1;
  const files = performance.getEntriesByType('resource') as PerformanceResourceTiming[];
  return files.flatMap(({ startTime, encodedBodySize }) => (startTime < opened ? encodedBodySize : []));
}
