import type { TabClass } from '../../../framework/gsm/TabParam';
import type { CmdActivityTypeEnum } from '../../../netProto/CmdInterface';
import type { CmdActivitySimple } from '../../../netProto/messages';
import { Game } from '../../Game';
import type { ActivityType } from '../../ref/rows/activities';
import { serverNow } from '../../utils/serverCalendar';
import type { RedDotType } from '../redDot/RedDotType';

/** A page of a screen that lists them, or one for each running activity of a type. */
export interface HubEntry {
  /** Its `init` may take the `HubButton`. */
  readonly _class: TabClass;
  /** Row of `RefActivityType` with name, picture and place of its button, and of `RefActivityUIConfig` with its banner. */
  readonly btnKey: string;
  /** Stands in for a missing row of `RefActivityType`. */
  readonly usual?: () => ActivityType;
  readonly cmdActivityTypeEnum?: CmdActivityTypeEnum;
  /** Where that ends earlier or later than its main time. */
  readonly isRunning?: (activity: CmdActivitySimple) => boolean;
  /** It is there only where players can pay with real money. Whoever is led to one that is `told` hears why it is missing. */
  readonly money?: 'hidden' | 'told';
  /** Asked whenever the screen opens. */
  readonly isShown?: () => boolean | Promise<boolean>;
  /** Those stand before all others; asked with `isShown`. */
  readonly isLive?: () => boolean | Promise<boolean>;
  /** Whether the player may take part at all. */
  readonly canJoin?: () => boolean;
  /** The button is there before the activity begins, but locked until this time, in seconds. */
  readonly opensAt?: () => number;
  /** Those of activities count what their rows say, unless they have none. */
  readonly badge?: RedDotType | 'none';
  /** The badge doesn't tell how much waits. */
  readonly isDot?: boolean;
  /** Shows the player's diamonds in the title bar, where the screen doesn't always do so. */
  readonly hasDiamonds?: boolean;
}

/** What a button leads to. */
export interface HubButton extends HubEntry {
  /** He can do so now. The screen opens on others only if he has left it there. */
  readonly isUseful?: boolean;
  /** Of the page's class; behind it `_` and the id of the activity, if it is for one. */
  readonly className: string;
  /** 0 without one. */
  readonly activityId: number;
  readonly row: ActivityType | undefined;
}

/** What a page is given, or the page or window around it where it is one of several tabs there. */
export type Given = HubButton | { readonly param?: unknown };

export const givenButton = (given: Given): HubButton => ('activityId' in given ? given : (given.param as HubButton));

const buttonOf = (entry: HubEntry, activityId = 0): HubButton => {
  const { __cname: name } = entry._class;
  const row = Game.RefMgr.RefActivityType.getData(entry.btnKey, false) ?? entry.usual?.();
  return { ...entry, activityId, row, className: activityId ? `${name}_${activityId}` : name };
};

const isRunningNow = ({ isRunning, opensAt }: HubEntry, activity: CmdActivitySimple): boolean =>
  !!opensAt || (isRunning?.(activity) ?? Game.ModelMgr.ModelActivity.isActivityOpen(activity));

export const isLocked = ({ opensAt }: HubEntry): boolean => !!opensAt && serverNow() < opensAt();

/** All that the player can see now, in the order of the buttons. */
export async function buttonsOf(entries: readonly HubEntry[]): Promise<HubButton[]> {
  const isSold = Game.AppSdk.isShowPayBtn();
  const asked = entries.map(async (entry) => (isSold || !entry.money) && (await (entry.isShown?.() ?? true)));
  const answers = await Promise.all(asked);
  const shown = entries.filter((_, i) => answers[i]);
  const ofActivities = Game.ModelMgr.ModelActivity.tlCmdActivity.flatMap((activity) =>
    shown
      .filter((entry) => entry.cmdActivityTypeEnum === activity.cmdActivityTypeEnum && isRunningNow(entry, activity))
      .map((entry) => buttonOf(entry, activity.id)),
  );
  const others = shown.filter(({ cmdActivityTypeEnum }) => cmdActivityTypeEnum === undefined).map((entry) => buttonOf(entry));
  const buttons = [...ofActivities, ...others];
  const live = await Promise.all(buttons.map(async ({ isLive }) => !!(await isLive?.())));
  const place = new Map(
    buttons.map((button, i) => [button, live[i] ? 0 : isLocked(button) ? 2 : 1] satisfies [HubButton, number]),
  );
  return buttons
    .toSorted((a, b) => place.get(a)! - place.get(b)! || (a.row?.order ?? 0) - (b.row?.order ?? 0))
    .map((button) => ({ ...button, isUseful: (!button.isLive || place.get(button) === 0) && (button.canJoin?.() ?? true) }));
}

/** The wanted one, or else one of an activity that has its name, or else the first one where the player can take part. */
export function chosenAmong(buttons: readonly HubButton[], name = ''): HubButton | undefined {
  const open = buttons.filter((button) => !isLocked(button));
  const named = (test: (className: string) => boolean) => open.find(({ className }) => name && test(className));
  return (
    named((each) => each === name) ??
    named((each) => each.startsWith(`${name}_`)) ??
    open.find(({ isUseful }) => isUseful) ??
    open[0]
  );
}

export function countOf({ activityId, badge }: HubButton): number {
  if (badge === 'none') return 0;
  if (badge !== undefined) return Game.ModelMgr.ModelRedDot.getRD(badge).getNumber();
  return Game.ModelMgr.ModelActivity.getCmdAcivityById(activityId)?.remindNumber ?? 0;
}
