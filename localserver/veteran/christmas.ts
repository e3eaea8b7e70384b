import type { Activity } from '../game/activities';
import { activity as christmas } from '../game/activities/christmas';
import { activity as winterGuest } from '../game/activities/winterGuest';
import { DAY } from '../game/calendar';
import { gifts } from '../game/christmas2020/gifts';
import type { Store } from '../game/Store';
import { now } from '../protocol';
import type { Equip } from '../veteran';

/** Some festivals never end for him. They have begun two days ago. */
export function celebrate(store: Store, { id, name, type: cmdActivityTypeEnum }: Activity): void {
  const cmdActivityTime = { startTime: now() - 2 * DAY, endTime: now() + 365 * DAY };
  store.put('CmdActivitySimple', { id, name, cmdActivityTypeEnum, cmdActivityTime, calendarShow: true }, id);
}

export const equip: Equip = ({ store }) => {
  celebrate(store, christmas);
  celebrate(store, winterGuest);
  gifts.recall(store, 3, [1]);
};
