import { clock } from '../../engine';
import type { GameActivity } from '../../framework/gsm/GameActivity';
import { EventType } from '../../framework/cache/GameCache';
import { GameCacheMgr } from '../../framework/cache/GameCacheMgr';
import { EventCenterEventType } from '../controller/EventCenter';
import { Game } from '../Game';
import { quietly } from '../net/quietly';
import { serverNow } from './serverCalendar';

/** Milliseconds: the server tells of a day and of what begins with it one after the other. */
const SOON = 500;

/**
 * Runs on each new day of the server while its owner is there: a panel, a page or a part of the HUD. For what belongs to an
 * activity it also runs when that begins anew or is withdrawn.
 */
export function renews<T extends GameActivity>(owner: T, renew: (this: T) => unknown, activityId?: number): void {
  const work = (): unknown => quietly(() => renew.call(owner));
  const soon = (): void => clock.once(SOON, owner, work);
  const cache = GameCacheMgr.instance.getCache('CmdActivitySimple');
  Game.addListener(EventCenterEventType.theNextDay, owner, () => {
    const { endTime = Infinity } = (activityId && cache.get(activityId)?.cmdActivityTime) || {};
    // Else the server is about to tell whether it begins anew
    if (serverNow() < endTime) soon();
  });
  if (!activityId) return;
  cache.eventProxy.addListener(EventType.onRemove, owner, ({ id }) => {
    if (id === activityId) soon();
  });
  cache.eventProxy.addListener(EventType.onUpdate, owner, ({ cmdActivityTime: time, id }, _, former) => {
    const isAnother = id === activityId && !!former.cmdActivityTime && former.cmdActivityTime.startTime !== time.startTime;
    // Where the clock is a little slow, the day is still to come
    if (isAnother && time.startTime <= serverNow()) soon();
  });
}
