import { clock } from '../engine';
import { EventType } from '../framework/cache/GameCache';
import { GameCacheMgr } from '../framework/cache/GameCacheMgr';
import type { GameActivity } from '../framework/gsm/GameActivity';
import { Game } from '../script/Game';

/**
 * Runs `renew` when others have done something for the league: the server touches the player's row then. What he gives himself
 * changes his contribution, and the answer has told him already.
 */
export function followLeague<T extends GameActivity>(view: T, renew: (this: T) => unknown): void {
  const contribution = (): number => Game.ModelMgr.ModelLeague.getCmdPlayerLeagueInfo()?.leagueContribution ?? 0;
  let known = contribution();
  GameCacheMgr.instance.getCache('CmdPlayerLeagueInfo').eventProxy.addListener(EventType.onChange, view, () => {
    const isOwn = contribution() !== known;
    known = contribution();
    if (!isOwn) clock.defer(view, renew);
  });
}
