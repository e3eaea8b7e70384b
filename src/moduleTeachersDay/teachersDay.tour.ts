/*
 * Maps six names of screens to functions that begin the Teachers' Day activity and then show one
 * tab, by the name of its class.
 */
import { begin } from '../script/begin.tour';
import { Game } from '../script/Game';
import type { Screens } from '../script/screens';

/** By its id on the local server. */
const TEACHERS = 260;

const page = (name: string) => async (): Promise<void> => {
  // Comes first, so that the activity has begun before its hub is opened.
  await begin(TEACHERS);
  await (await Game.CtrlMgr.getCtrlActivityTeacherDay())?.showActivityPanel(name);
};

export const screens: Screens = {
  gifts: page('TabTeachersDayWelfare'),
  surprises: page('TabTeacherDaysSuprise'),
  exchange: page('TabTeachersDayExchange'),
  runes: page('TabTeachersDaysLetterExchange'),
  jigsaw: page('TabTeachersDayPuzzle'),
  books: page('TabTeacherGif'),
};
