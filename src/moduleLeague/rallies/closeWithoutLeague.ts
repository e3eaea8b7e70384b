import type { GamePanel } from '../../framework/gsm/GamePanel';
import { EventCenterEventType } from '../../script/controller/EventCenter';
import { Game } from '../../script/Game';

/** Nobody reads on what a league does that he has left, or that has sent him away. Whoever has none yet may stay. */
export function closeWithoutLeague(panel: GamePanel): void {
  if (!Game.ModelMgr.ModelLeague.isHaveLeague()) return;
  Game.addListener(EventCenterEventType.noLeague, panel, () => panel.closePanel());
}
