import { CmdActivityTypeEnum } from '../../netProto/CmdInterface';
import { Game } from '../../script/Game';
import { showFestival } from '../../script/controller/ActivityCommon/festivals';

/** Leads to where an event is played. */
type Way = () => unknown;

const page =
  (name: string): Way =>
  async () =>
    (await Game.CtrlMgr.getCtrlActivity())?.showActivityPanel(name);

const shop =
  (tab: string): Way =>
  async () =>
    (await Game.CtrlMgr.getCtrlShopl())?.showPanelShop(tab);

const festival =
  (screen: string, tab?: string): Way =>
  () =>
    showFestival(screen, tab);

const goto =
  (key: string): Way =>
  () =>
    Game.CtrlMgr.CtrlCondition.onClickGotoKey(key);

/** Festivals may have the gift box on a screen of their own. */
function giftBox(): Way {
  const tab = Game.RefMgr.RefActivityTypeTab.getData(CmdActivityTypeEnum.welfare)?.tab;
  if (tab === LIMITED) return page('TabGiftBox');
  return festival(tab === CHILDREN ? 'PanelActivityChildrensDay' : 'PanelActivityMayDay', 'TabGiftBox');
}
const [LIMITED, CHILDREN] = [3, 10];

/** By the keys of `RefActivityCalendar`. */
const WAYS = {
  xianshizhaomu: () => page('TabActivityHeroLimitZhaomu'),
  xianshizhaomuOld: () => page('TabActivityHeroLimitTimes'),
  ruishoulinmen: () => page('TabActivityBeast'),
  renqizhixing: () => page('TabCharm'),
  molongruqin: () => page('TabMagicDragon'),
  shenmibaozang: () => page('TabTreasureFever'),
  jushoujizhan: () => page('TabPrimitiveLeague'),
  laodongjiehuodong: () => festival('PanelActivityMayDay', 'TabMayDayWelfare'),
  zhuangbeichongzhu: () => page('TabActivityEquipRecast'),
  mofaxiaowu: () => page('TabMagicStore'),
  jubaopen: () => page('TabActivityCornucopia'),
  xinghuiqifu: () => page('TabActivityStarPray'),
  fulilihe: giftBox,
  qingzhuliuyi: () => festival('PanelActivityChildrensDay', 'TabChildrensDayWelfare'),
  ganenjiaoshijie: () => festival('PanelActivityTeachersDay', 'TabTeachersDayWelfare'),
  huanlewansheng: () => festival('PanelActivityHalloween', 'TabHalloweenWelfare'),
  ganenyouni: () => festival('PanelActivityThanksgiving'),
  qirileichong: () => page('TabSevenDayRecharge'),
  libaojingxuan: () => page('TabSeasonGift'),
  shengdankuaile: () => goto('christMas2020'),
  huanqingyuandan: () => goto('newYear2021'),
  zhaomudashen: () => page('TabActivityRankDrawcard'),
  zuanshidaheng: () => page('TabActivityRankConsumeDiamond'),
  meirileichong: () => shop('TabDailyRecharge'),
  kaigongfuli: () => page('TabStartWelfareNew'),
  shenshoupintu: () => page('TabSacredAnimalDraw'),
  zhaomuyingxiong: () => page('TabZhaoMu'),
  xingyunduobao: () => page('TabLuckyTreasure'),
  julongbaozang: () => page('TabDragonTreasure'),
  huangchengzhengduozhan: () => page('TabCapital'),
  paotazhengduozhan: () => page('TabActivityLaunchTown'),
  yingxiongdabipin: () => page('TabActivityRankHero'),
  shibingzhuangbeidasai: () => page('TabActivityRankSoldierCompoment'),
  dengjichongchongchong: () => page('TabActivityRankLevel'),
  leijichongzhi: () => shop('TabOneDayRecharge'),
  leijixiaofei: () => shop('TabConsume'),
} as const;

export type EventKey = keyof typeof WAYS;

export const wayTo = (key: EventKey): Way => WAYS[key]();
