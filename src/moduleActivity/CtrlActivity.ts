import { only } from '../framework/base/only';
import type { PanelClass } from '../framework/gsm/GamePanelMgr';
import type { PanelActivityBase } from '../script/controller/ActivityCommon/PanelActivityBase';
import { showHub } from '../script/controller/ActivityCommon/showHub';
import { CtrlImpl } from '../script/controller/CtrlImpl';
import { Game } from '../script/Game';
import { PanelActivity } from './activity/PanelActivity';
import { PanelActivity2 } from './activity/PanelActivity2';
import { PanelNewerCarnival } from './activity/PanelNewerCarnival';
import { hubs } from './activity/hubs';
import type { Hub } from './activity/hubs';

declare module '../script/controller/bundles' {
  interface Built {
    CtrlActivity: CtrlActivity;
  }
}

/** What each theme opens. It exports its functions by this name, and makes their types known here. */
const openers = import.meta.glob<object>('./*/openers.ts', { eager: true, import: 'openers' });

const PANELS: Readonly<Record<Hub, PanelClass<PanelActivityBase>>> = {
  main: PanelActivity,
  limited: PanelActivity2,
  carnival: PanelNewerCarnival,
};

/** Opens the screens that list activities, and what their pages lead to. */
export class CtrlActivity extends CtrlImpl {
  static override readonly __cname: string = 'CtrlActivity';

  static get instance(): CtrlActivity {
    return only(CtrlActivity);
  }

  constructor() {
    super(openers);
  }

  /** Leads to a page by the name of its class, whichever screen has it; without one to the page where the main one was closed. */
  async showActivityPanel(className?: string, activityId?: number): Promise<void> {
    if (!className) return this.showNormalActivityPanel();
    const hub = (Object.keys(PANELS) as Hub[]).find((each) => hubs[each].some(({ _class }) => _class.__cname === className));
    if (!hub) this.warn(`not get ${className}`);
    if (!hub || (hub === 'limited' && !Game.ModelMgr.ModelActivity.isHaveActivity2())) await this.showNormalActivityPanel();
    else await showHub(PANELS[hub], activityId ? `${className}_${activityId}` : className);
  }

  private async reopen(hub: Hub): Promise<void> {
    await showHub(PANELS[hub], Game.CtrlMgr.CtrlActivityCommon.lastPages.get(PANELS[hub].__cname));
  }

  readonly showNormalActivityPanel = (): Promise<void> => this.reopen('main');
  /** Of those that last for a time. */
  readonly showLimitActivityPanel = (): Promise<void> => this.reopen('limited');
  readonly showPanelNewerCarnival = (): Promise<void> => this.reopen('carnival');
}
