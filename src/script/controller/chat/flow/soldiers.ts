import { Game } from '../../../Game';

/** Items that stand for the soldiers of a kind, by its number: with the level of the player added, the item of that level. */
const FIRST_ITEMS: Readonly<Record<number, number>> = { 1: 510_000, 2: 511_000, 3: 512_001 };

/** An item may hold soldiers of a kind, at the level of whoever gets it. He sees those. */
export function shownItem(refId: number): number {
  const kind = Game.RefMgr.RefItemSoldier.getData(refId, false)?.effect?.[0]?.refId ?? 0;
  const first = FIRST_ITEMS[kind];
  return first ? first + (Game.ModelMgr.ModelPlayer.getCmdPlayer()?.level ?? 0) : refId;
}
