import type { HubEntry } from '../../script/controller/ActivityCommon/hubButtons';
import { isSpringPartOpen, springPart } from '../../script/model/activity/springParts';
import { serverNow } from '../../script/utils/serverCalendar';

type Page = Pick<HubEntry, '_class' | 'btnKey'> & Partial<HubEntry>;

/** A page that is there in its days of the festival. */
export const pageOf = (page: Page): HubEntry => ({ badge: 'none', isRunning: () => isSpringPartOpen(page.btnKey), ...page });

/** The same for one whose button shows before that, with its day. */
export const lockedPageOf = (page: Page): HubEntry => ({
  badge: 'none',
  isShown: () => serverNow() < (springPart(page.btnKey)?.endTime ?? 0),
  opensAt: () => springPart(page.btnKey)?.startTime ?? 0,
  ...page,
});
