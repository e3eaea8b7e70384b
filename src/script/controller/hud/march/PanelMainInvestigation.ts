import { AppGamePanelUsePool } from '../../../base/AppGamePanelUsePool';
import { SCOUTING } from '../hud';

/** Scouts look around. Whoever has sent them closes it after `aniTime`. */
export class PanelMainInvestigation extends AppGamePanelUsePool {
  static override readonly __cname: string = 'PanelMainInvestigation';

  /** Milliseconds. */
  static readonly aniTime = SCOUTING;

  getPoolUrl() {
    return 'ui://main/特效_主UI_侦查动画' as const;
  }

  init(): void {}
}
