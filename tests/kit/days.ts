import { onTestFinished } from 'vitest';
import { moveClock } from '../../localserver/protocol';

const DAY = 24 * 3600;

/** Tests begin on a Wednesday; this one so many days later. To be called before the player enters. */
export function daysLater(days: number): void {
  moveClock(days * DAY);
  onTestFinished(() => void moveClock(-days * DAY));
}
