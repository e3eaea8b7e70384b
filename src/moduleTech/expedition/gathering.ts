import { Game } from '../../script/Game';

/** Since when the expedition gathers, in seconds of the server; 0 before the first win. */
export const gatheringSince = (): number => Game.ModelMgr.ModelBaseBuilding.getBuildingInfoByKey('yaunzhengjidi')?.startTime ?? 0;

export enum Gathered {
  /** Nobody is on the way yet. */
  nothing,
  tooLittle,
  enough,
}

export function gathered(): Gathered {
  const start = gatheringSince();
  if (!start) return Gathered.nothing;
  const least = Game.RefMgr.RefExpeditionConfig.setting('minHangingTime') ?? 0;
  // The server counts the second that has begun
  return (Game.ModelMgr.ModelTime.serverTime ?? 0) + 1 - start < least ? Gathered.tooLittle : Gathered.enough;
}
