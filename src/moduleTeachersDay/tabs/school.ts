/*
 * Lists the six tabs of the school festival as data for `PanelActivityTeachersDay`, which collects
 * this folder and takes the export by its name, so `tabs` must keep that name. Each entry ties a
 * tab class to the key of its button. Five have a red dot type of their own; the gift tab names
 * none and sets `isDot` instead.
 */
import type { Pages } from '../../script/controller/ActivityCommon/PanelFestival';
import { RedDotType } from '../../script/controller/redDot/RedDotType';
import { TabTeacherDaysSuprise } from '../TabTeacherDaysSuprise';
import { TabTeacherGif } from '../TabTeacherGif';
import { TabTeachersDayExchange } from '../TabTeachersDayExchange';
import { TabTeachersDayPuzzle } from '../TabTeachersDayPuzzle';
import { TabTeachersDaysLetterExchange } from '../TabTeachersDaysLetterExchange';
import { TabTeachersDayWelfare } from '../TabTeachersDayWelfare';

export const tabs: Pages = [
  { _class: TabTeachersDayWelfare, btnKey: 'shienfuli', badge: RedDotType.RDActivityTeachersDayWelfare },
  {
    _class: TabTeacherDaysSuprise,
    btnKey: 'jiaoshijiejingxitequan',
    badge: RedDotType.RDActivityTeacherDaySuprise,
    money: 'hidden',
  },
  { _class: TabTeachersDayExchange, btnKey: 'jiaoshijiexianshiduihuan', badge: RedDotType.RDActivityTeachersDayExchange },
  { _class: TabTeachersDaysLetterExchange, btnKey: 'shoujizifu', badge: RedDotType.RDActivityTeachersDayLetterExchange },
  { _class: TabTeachersDayPuzzle, btnKey: 'pintudazuozhan', badge: RedDotType.RDActivityTeacherDayPuzzle },
  { _class: TabTeacherGif, btnKey: 'mofaxueyuan', money: 'hidden', isDot: true },
];
