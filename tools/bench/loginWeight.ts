import type { Browser } from 'playwright-core';
import type { BootGlobals } from '../../src/framework/boot';
import type { Outcome } from './Best';
import { visit } from './visit';

// oxlint-disable-next-line no-shadow-restricted-names -- the page's
declare const globalThis: BootGlobals;

/** Megabytes that a new player may have to load before he can log in. */
const AIM = 1.1;

/** Tells of all that is asked for until the account form is open. */
export async function weighLogin(browser: Browser, address: string): Promise<Outcome> {
  const visitor = await visit(browser, address);
  await visitor.see('按钮_注册');
  const sizes = await visitor.page.evaluate(loadedBeforeForm);
  await visitor.page.context().close();
  const megabytes = sizes.reduce((sum, size) => sum + size, 0) / 2 ** 20;
  const text = `${megabytes.toFixed(2)} MB in ${sizes.length} files, aim ${AIM} MB`;
  return { name: 'Loaded before the account form', text, isMissed: megabytes > AIM };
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
