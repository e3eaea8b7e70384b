import { only } from '../../../framework/base/only';
import { FW } from '../../../framework/FW';
import { CtrlImpl } from '../CtrlImpl';
import { PanelActivityBase } from './PanelActivityBase';

/** What each theme opens. It exports its functions by this name, and makes their types known here. */
const openers = import.meta.glob<object>(['./openers/*.ts', '!./openers/*.test.ts'], { eager: true, import: 'openers' });

/** What the activities of all bundles share. */
export class CtrlActivityCommon extends CtrlImpl {
  static override readonly __cname: string = 'CtrlActivityCommon';

  static get instance(): CtrlActivityCommon {
    return only(CtrlActivityCommon);
  }

  /** On which page each screen of activities was closed, by their class names. */
  readonly lastPages = new Map<string, string>();

  constructor() {
    super(openers);
  }

  /** Takes a page off the screen that has it, if that is open. */
  delActivityTab(className: string): void {
    for (const panel of FW.GamePanelMgr.getAllRunningGamePanel())
      if (panel instanceof PanelActivityBase && panel.has(className)) void panel.delTabUpdate(className);
  }
}
