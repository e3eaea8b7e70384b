import { CacheSubEnum } from '../../netProto/CmdInterface';
import { Game } from '../../script/Game';

/** What soldiers earn, and promotions usually cost. */
const STRIPES = 1_700_003;

/** Of names and tasks, by how many times the reward of a task is given. Higher ones look like the last. */
const COLORS = ['#3a2338', '#417f31', '#265f9f', '#62369c', '#ae5517', '#971d42'];
export const HIGHEST = COLORS.length;

export const colorOf = (rate: number): string => COLORS[Math.min(rate, HIGHEST) - 1]!;

/** The player's rank, or one that is so many higher. */
export function rankAt(steps = 0) {
  const { captainLevel = 1 } = Game.ModelMgr.ModelPlayer.getCmdPlayer() ?? {};
  return Game.RefMgr.RefPlayerCaptain.getData(captainLevel + steps, false);
}

/** How many stripes the player has, or what else a promotion takes. */
export async function countStripes(goods = STRIPES): Promise<number> {
  const cache = await Game.AppGameCacheMgr.getSubCache(CacheSubEnum.Sub_CmdSundriesEnum, true);
  return cache.getValues().find(({ refId }) => refId === goods)?.number ?? 0;
}
