import { onTestFinished } from 'vitest';
import { ViewMgr } from '../../src/script/view/ViewMgr';
import { forgetClasses } from '../../src/uikit';

/** Has components built as the classes that the game has for them, until the test ends. */
export function useViewClasses(): void {
  ViewMgr.instance.initViewExtension();
  onTestFinished(forgetClasses);
}
