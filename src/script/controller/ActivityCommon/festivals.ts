import { Game } from '../../Game';

/** What the controllers of all festivals have. */
export interface FestivalCtrl {
  readonly showActivityPanel: (className?: string, activityId?: number) => Promise<void>;
}

/** By the names that buttons, goals and the calendar have for the screens. */
const FESTIVALS = {
  PanelActivityChildrensDay: 'getCtrlActivityChildrensDay',
  PanelActivityChristMas: 'getCtrlActivityChristMas',
  PanelActivityChristMas2020: 'getCtrlActivityChristMas2020',
  PanelActivityDuanwu: 'getCtrlActivityDuanwu',
  PanelActivityHalloween: 'getCtrlActivityHalloween',
  PanelActivityLantern: 'getCtrlActivityLantern',
  PanelActivityMayDay: 'getCtrlActivityMayDay',
  PanelActivityNewYear: 'getCtrlActivityNewYear',
  PanelActivitySpringFestival: 'getCtrlActivitySpringFestival',
  PanelActivitySunmer: 'getCtrlActivitySunmer',
  PanelActivityTeachersDay: 'getCtrlActivityTeacherDay',
  PanelActivityThanksgiving: 'getCtrlActivityThanksgiving',
} as const;

/** Opens a festival's screen, or leads to a page of it. */
export async function showFestival(screen: string, className?: string, activityId?: number): Promise<void> {
  const getter = FESTIVALS[screen as keyof typeof FESTIVALS];
  const festival = (await Game.CtrlMgr[getter]()) as unknown as FestivalCtrl | undefined;
  await festival?.showActivityPanel(className, activityId);
}
