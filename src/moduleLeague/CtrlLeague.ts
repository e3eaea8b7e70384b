import { EventType } from '../framework/cache/GameCache';
import { GameCacheMgr } from '../framework/cache/GameCacheMgr';
import { only } from '../framework/base/only';
import type { CmdPlayerLeagueInfo } from '../netProto/messages';
import { CtrlImpl } from '../script/controller/CtrlImpl';
import { Game } from '../script/Game';
import { closeWithoutLeague } from './closeWithoutLeague';

declare module '../script/controller/bundles' {
  interface Built {
    CtrlLeague: CtrlLeague;
  }
}

/** What each theme opens. It exports its functions by this name, and makes their types known here. */
const openers = import.meta.glob<object>('./*/openers.ts', { eager: true, import: 'openers' });

/** What statistics of the operator tell of a player. */
const TOLD = ['leagueId', 'leagueName', 'leagueLevel'] as const;

/** Opens all screens about leagues. */
export class CtrlLeague extends CtrlImpl {
  static override readonly __cname: string = 'CtrlLeague';

  static get instance(): CtrlLeague {
    return only(CtrlLeague);
  }

  constructor() {
    super(openers);
    // The bundle may come while the player is there
    if (Game.ModelMgr.ModelPlayer.getCmdPlayer()) this.onEnterInApp();
  }

  onEnterInApp(): void {
    this.onExitInApp();
    GameCacheMgr.instance.getCache('CmdPlayerLeagueInfo').eventProxy.addListener(EventType.onUpdate, this, this.follow);
  }

  onExitInApp(): void {
    GameCacheMgr.instance.getCache('CmdPlayerLeagueInfo').eventProxy.removeCallerListener(this);
  }

  private follow(
    { leagueId }: CmdPlayerLeagueInfo,
    values: Partial<CmdPlayerLeagueInfo>,
    former: Partial<CmdPlayerLeagueInfo>,
  ): void {
    if (!leagueId && former.leagueId) void closeWithoutLeague();
    if (TOLD.some((field) => field in values)) Game.AppSdk.submitData('RoleUplevel');
  }
}
