import type { CmdLeagueMemberTechInfo, CmdLeagueTechInfo } from '../../netProto/messages';
import type { LeagueTech } from './rows/league';

/** Quick marches take a gift only once in a while, but none of those that are counted. */
export const isSlow = ({ key }: Pick<LeagueTech, 'key'>): boolean => key === 'battle_speed';

/** Why a technology takes no gifts: it is at its last level, or already on its way to the next one. */
export type Closed = 'whole' | 'rising';

/** Nothing if members can give to a technology, whose next level takes `exp`. The record may still have the time of its last rise. */
export function closedTo(
  { levelLimit }: Pick<LeagueTech, 'levelLimit'>,
  { curExp, curLevel, levelUpEndTime }: Pick<CmdLeagueTechInfo, 'curExp' | 'curLevel' | 'levelUpEndTime'>,
  exp: number,
  now: number,
): Closed | undefined {
  if (curLevel >= levelLimit) return 'whole';
  return levelUpEndTime > now || curExp >= exp ? 'rising' : undefined;
}

/** Whether a member has a gift of gold left. Those of diamonds have no end. */
export const hasGold = (
  technology: Pick<LeagueTech, 'key'>,
  { restTimes }: Pick<CmdLeagueMemberTechInfo, 'restTimes'>,
): boolean => isSlow(technology) || restTimes > 0;
