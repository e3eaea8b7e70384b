import { DAY, isToday, serverNow } from '../../script/utils/serverCalendar';

/** Pages of the views of cards. */
const PAGES = ['未购买', '可领取', '已领取', '最后一天'] as const;

/** A card that brings something each day until its end, by when the player has taken that the last time. */
export function cardState(end: number, taken: number): (typeof PAGES)[number] {
  if (serverNow() > end) return PAGES[0];
  if (!isToday(taken)) return PAGES[1];
  return isToday(end) ? PAGES[3] : PAGES[2];
}

/** Whole ones. */
export const daysLeft = (end: number): number => Math.max(0, Math.floor((end - serverNow()) / DAY));
