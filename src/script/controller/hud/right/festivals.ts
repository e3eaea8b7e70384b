/*
 * Describes the buttons of seasonal events: when each is seen, what a tap opens and which badge it
 * wears. Most of them come from the factory `festival`, which joins a panel's name, a check and a
 * badge; one adds a shine to that, and one is written out by hand. The checks are functions, so
 * the models are asked each time a rule is, and not while the module loads. `lasts` also serves
 * the offers of the shop, which show their daily button by it.
 */
import { CmdActivityTypeEnum } from '../../../../netProto/CmdInterface';
import { Game } from '../../../Game';
import { serverNow } from '../../../utils/serverCalendar';
import { showFestival } from '../../ActivityCommon/festivals';
import { RedDotType } from '../../redDot/RedDotType';
import { counted, told } from '../badges';
import type { Waiting } from '../badges';
import type { SideRule } from '../SideColumn';

/**
 * Looked up at each use, so that importing the module doesn't need the models to be there yet.
 */
const activities = () => Game.ModelMgr.ModelActivity;

/** Whether an activity of one of these types is on, its last second included. */
export const lasts = (...types: readonly CmdActivityTypeEnum[]): boolean =>
  activities().tlCmdActivity.some(
    ({ cmdActivityTime: { startTime, endTime }, cmdActivityTypeEnum }) =>
      types.includes(cmdActivityTypeEnum) && startTime <= serverNow() && serverNow() <= endTime,
  );

/**
 * The check is passed as a function; a plain boolean would freeze what was true at import. The
 * badge is spread last, so a field of the same name in it would replace `isShown` or `tap`.
 */
const festival = (screen: string, isShown: () => boolean, badge: Waiting): SideRule => ({
  isShown,
  tap: () => showFestival(screen),
  ...badge,
});

/** Buttons that stand there for some days of the year. */
export const festivals = {
  btn_shengdanhuodong: festival(
    'PanelActivityChristMas',
    () => lasts(CmdActivityTypeEnum.christmas),
    counted(RedDotType.RDAactivityChristmasAll),
  ),
  btn_chunjiehuodong: festival(
    'PanelActivitySpringFestival',
    () => activities().checkSpringFestivalBtn(),
    counted(RedDotType.RDSpringFestivalAll),
  ),
  btn_yuanxiaohuodong: {
    ...festival('PanelActivityLantern', () => Game.ModelMgr.ModelLantern.checkIsOpen(), told(RedDotType.RDActivityLantern)),
    // Shines while the envoys are out
    shines: () => Game.ModelMgr.ModelLantern.checkCurTimeActivityPlaying(),
  },
  btn_shengdankuaile: {
    isShown: () => Game.ModelMgr.ModelChristMas2020.checkIsOpen(),
    // Goes by a key through `CtrlCondition` and not through `showFestival`, which is why the
    // factory doesn't fit here.
    tap: () => Game.CtrlMgr.CtrlCondition.onClickGotoKey('christMas2020'),
    ...told(RedDotType.RDActivityChristMas2020),
  },
  btn_ganenjiaoshijie: festival(
    'PanelActivityTeachersDay',
    () => activities().checkTeachersDayBtn(),
    told(RedDotType.RDActivityTeachersDay),
  ),
  btn_huanlewansheng: festival(
    'PanelActivityHalloween',
    () => activities().checkHalloweenBtn(),
    told(RedDotType.RDActivityHalloween),
  ),
  btn_ganenyouni: festival(
    'PanelActivityThanksgiving',
    () => activities().checkThanksgivingBtn(),
    told(RedDotType.RDActivityThanksgiving),
  ),
  btn_huanqingyuandan: festival(
    'PanelActivityNewYear',
    () => activities().checkNewYearBtn(),
    told(RedDotType.RDActivityNewYear2021),
  ),
  btn_laodongjie: festival('PanelActivityMayDay', () => activities().checkMayDayBtn(), counted(RedDotType.RDMayDay)),
  btn_duanwujie: festival('PanelActivityDuanwu', () => activities().checkDuanwuBtn(), counted(RedDotType.RDDuanwu)),
  btn_ertongjie: festival(
    'PanelActivityChildrensDay',
    () => activities().checkChildrensDayBtn(),
    counted(RedDotType.RDChildrenDayAll),
  ),
  btn_qingliangyixia: festival('PanelActivitySunmer', () => activities().checkSunmerBtn(), counted(RedDotType.RDSunmer)),
} satisfies Record<string, SideRule>;
