import { addBuilding, addSoldier, kinds } from '../../localserver/game/city/buildings';
import { freeCell } from '../../localserver/game/city/ground';
import type { Session } from '../../localserver/game/Session';
import { CmdBaseBuildingStatus } from '../../src/netProto/CmdInterface';

/** Two of each, and some that don't merge. */
const THINGS = [100_001, 100_001, 110_002, 110_002, 110_003, 120_001, 130_001, ...Array.from({ length: 8 }, () => 200_001)];
/** Of landmarks, which stay. */
const FIXED = 3;
const { CmdBaseBuildingStatus_Perfect: INTACT } = CmdBaseBuildingStatus;

/**
 * Clears the city, and puts the same things into it each time. Landmarks are whole: a touch may repair them in between, and
 * their signs have more parts from then on.
 */
export function refill(player: Session): void {
  const { store } = player;
  player.change(() => {
    for (const { id } of store.rows('CmdSoldier')) store.remove('CmdSoldier', { id }, id);
    for (const { id, refId } of store.rows('CmdBaseBuilding'))
      if (kinds.get(refId)?.massType === FIXED) store.put('CmdBaseBuilding', { status: INTACT }, id);
      else store.remove('CmdBaseBuilding', { id: Number(id) }, id);
    for (const { id } of store.rows('CmdDecorateBuilding')) store.remove('CmdDecorateBuilding', { id }, id);
  });
  player.change(() => {
    for (const refId of THINGS)
      if (refId > 200_000) addSoldier(store, refId, freeCell(store, refId));
      else addBuilding(store, refId, 1, freeCell(store, refId));
  });
  // Higher levels show more signs
  player.put('CmdPlayer', { level: 12, exp: '0' });
}

/**
 * Some effects are seen for the first time, and a building just beyond the screen may be drawn or not. What many drags leave
 * behind is more.
 */
const FEW = 12;

/** What has grown of something that was counted. */
export const grown = (before: Readonly<Record<string, number>>, after: Readonly<Record<string, number>>): string[] =>
  Object.keys(after).filter((what) => after[what]! > before[what]! + FEW);
