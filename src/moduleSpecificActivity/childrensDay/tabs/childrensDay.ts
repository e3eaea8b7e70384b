/*
 * Lists the pages of the hub, which `PanelActivityChildrensDay` finds through its glob by the
 * export name. Three belong to the festival and count as running at any time. The gift box belongs
 * to the welfare activity, and a table decides whether it appears here.
 */
import { CmdActivityTypeEnum } from '../../../netProto/CmdInterface';
import type { Pages } from '../../../script/controller/ActivityCommon/PanelFestival';
import { TabGiftBox } from '../../../script/controller/ActivityCommon/TabGiftBox';
import { RedDotType } from '../../../script/controller/redDot/RedDotType';
import { Game } from '../../../script/Game';
import { TabChildrensDayGift } from '../TabChildrensDayGift';
import { TabChildrensDayTask } from '../TabChildrensDayTask';
import { TabChildrensDayWelfare } from '../TabChildrensDayWelfare';

const { welfare } = CmdActivityTypeEnum;
/** In `RefActivityTypeTab`. Usually the gift box is among the limited activities. */
const CHILDRENS_DAY = 10;

/** Whatever the hour: players still claim their gifts when the festival is over. */
const isRunning = (): boolean => true;

export const tabs: Pages = [
  { _class: TabChildrensDayWelfare, btnKey: 'huanlefuli', badge: RedDotType.RDChildrensDaySign, isRunning },
  { _class: TabChildrensDayTask, btnKey: 'qingsongrenwu', badge: RedDotType.RDChildrensDayTask, isRunning },
  { _class: TabChildrensDayGift, btnKey: 'tongqulibao', badge: 'none', money: 'hidden', isRunning },
  {
    _class: TabGiftBox,
    btnKey: 'fulilihe',
    badge: 'none',
    cmdActivityTypeEnum: welfare,
    // Looked up on each call, once the tables are there. A row that names another tab, or no row
    // at all, keeps the gift box out of this hub.
    isShown: () => Game.RefMgr.RefActivityTypeTab.getData(welfare)?.tab === CHILDRENS_DAY,
  },
];
