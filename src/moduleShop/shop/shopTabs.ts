import type { TabClass } from '../../framework/gsm/TabParam';
import { CmdActivityTypeEnum } from '../../netProto/CmdInterface';
import type { CmdActivitySimple } from '../../netProto/messages';
import type { RedDotType } from '../../script/controller/redDot/RedDotType';
import { Game } from '../../script/Game';
import type { ActivityType } from '../../script/ref/rows/activities';

/** A tab of the shop, or one for each running activity of a type. */
export interface ShopTab {
  /** Its `init` may take the `ShopButton`. */
  readonly _class: TabClass;
  /** Row of `RefActivityType` with name, picture and place of its button. */
  readonly key: string;
  /** It is there only where players can pay with real money. Whoever is led to one that is `told` hears why it is missing. */
  readonly money?: 'hidden' | 'told';
  readonly activity?: CmdActivityTypeEnum;
  /** Asked whenever the shop opens. */
  readonly isShown?: () => boolean | Promise<boolean>;
  /** Those of activities count what their rows say. */
  readonly badge?: RedDotType;
}

/** What a button of the shop leads to. */
export interface ShopButton extends ShopTab {
  /** Of the tab's class; behind it `_` and the id of the activity, if it is for one. */
  readonly name: string;
  /** 0 without one. */
  readonly activityId: number;
  readonly row: ActivityType | undefined;
}

/** Files of this folder export lists of tabs by this name. */
const files = import.meta.glob<readonly ShopTab[]>(['../tabs/*.ts', '!**/*.test.ts'], { eager: true, import: 'tabs' });
const all = Object.values(files).flat();

export const needsPayment = (name: string): boolean =>
  all.some(({ _class, money }) => money === 'told' && _class.__cname === name);

const buttonOf = (tab: ShopTab, activityId = 0): ShopButton => {
  const { __cname: name } = tab._class;
  const row = Game.RefMgr.RefActivityType.getData(tab.key, false);
  return { ...tab, activityId, row, name: activityId ? `${name}_${activityId}` : name };
};

/** That of Christmas sells until its first further time ends. */
function isRunning(activity: CmdActivitySimple): boolean {
  const { cmdActivityTime, cmdActivityTypeEnum, tlCmdActivityTime } = activity;
  const isChristmas = cmdActivityTypeEnum === CmdActivityTypeEnum.christmas;
  const endTime = (isChristmas && tlCmdActivityTime[0]?.endTime) || cmdActivityTime.endTime;
  return Game.ModelMgr.ModelActivity.isActivityOpenByTime({ ...cmdActivityTime, endTime });
}

/** All that the shop has for the player now, in the order of its buttons. */
export async function shopButtons(): Promise<ShopButton[]> {
  const isSold = Game.AppSdk.isShowPayBtn();
  const tabs = all.filter(({ money }) => isSold || !money);
  const buttons = Game.ModelMgr.ModelActivity.tlCmdActivity
    .filter(isRunning)
    .flatMap(({ cmdActivityTypeEnum: type, id }) =>
      tabs.filter(({ activity }) => activity === type).map((tab) => buttonOf(tab, id)),
    );
  for (const tab of tabs) if (tab.activity === undefined && (await (tab.isShown?.() ?? true))) buttons.push(buttonOf(tab));
  return buttons.sort((a, b) => (a.row?.order ?? 0) - (b.row?.order ?? 0));
}

/** The wanted tab, or else one of an activity that has its name, or else the first one. */
export const chosenAmong = (buttons: readonly ShopButton[], name = ''): ShopButton | undefined =>
  buttons.find((each) => each.name === name) ?? buttons.find((each) => name && each.name.startsWith(`${name}_`)) ?? buttons[0];

export function countOf({ activity, activityId, badge }: ShopButton): number {
  if (activity !== undefined) return Game.ModelMgr.ModelActivity.getCmdAcivityById(activityId)?.remindNumber ?? 0;
  return badge === undefined ? 0 : Game.ModelMgr.ModelRedDot.getRD(badge).getNumber();
}
