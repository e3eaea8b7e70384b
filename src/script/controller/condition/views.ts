/*
 * Takes the player to the screen that a goal names. `VIEWS` finds a function by that name and
 * hands it the whole `Goal`: the row's own parameters, the goods in `more` and the task in `item`.
 * Where a screen has a precondition, such as a building, a league or the loaded city, its function
 * tests that first and stops if it fails. Controllers from `getCtrl…` calls are awaited and may be
 * absent, in which case `?.` skips the step. The results are typed unknown, so they don't tell
 * whether a screen has opened.
 */
import { FW } from '../../../framework/FW';
import { CmdActivityTypeEnum } from '../../../netProto/CmdInterface';
import type { CmdGameActivity } from '../../../netProto/messages';
import type { HallTab } from '../../../moduleDelay/warHall/PanelWarHall';
import { Game } from '../../Game';
import { showFestival } from '../ActivityCommon/festivals';
import type { Goto } from '../../ref/rows/screens';
import type { TaskCondition } from '../../ref/rows/tasks';

/**
 * One entry of the list in a `Goto` row. `param` may be missing, so `NonNullable` has to strip
 * undefined before the type can be indexed.
 */
type Param = NonNullable<Goto['param']>[number];

export interface Goal extends Param {
  /** Goods on it. */
  readonly more?: Param | undefined;
  /** Task that leads there. */
  readonly item?: TaskCondition | undefined;
}

const toCity = (): Promise<boolean> => Game.CtrlMgr.CtrlMainCity.checkLoadSceneMainCity();
/** With nothing over it. */
async function toBareCity(): Promise<boolean> {
  await FW.GamePanelMgr.removeAllGamePanel();
  // The answer is about the city alone. Callers stop when it is false, though the panels are
  // closed by then.
  return toCity();
}
/**
 * True stands for `showTip`, so the model can tell the player why not, and callers here simply
 * stop.
 */
const isOpen = (key: string): boolean => Game.ModelMgr.ModelFunctionLimit.isFunctionLimitByKey(key, true);
const inLeague = (): boolean => Game.ModelMgr.ModelLeague.checkIsEnterLeague();

/**
 * Used in front of `&&`: without the building the tip shows, and the controller isn't even
 * fetched.
 */
function hasBuilding(key: string, tip: string): boolean {
  const has = !!Game.ModelMgr.ModelBaseBuilding.getCmdBaseBuildingByKey(key);
  if (!has) Game.showTip(tip);
  return has;
}

function hasWarHall(): boolean {
  // The exercises ask `isOpenBuild`, while `PanelWarHall` asks `hasBuilding` about the same key.
  // Owning the hall is therefore not the test here.
  const isWhole = Game.ModelMgr.ModelBaseBuilding.isOpenBuild('zanzhengdating');
  if (!isWhole) Game.showTip(FW.G_W('请先修复战争大厅'));
  return isWhole;
}

// ---- Tabs ----

/** What opens those of research; the first is always open. */
const RESEARCH: Readonly<Record<string, string | undefined>> = {
  TabTechFaZhan: undefined,
  TabTechBuJian: 'qianghuabujian',
  TabTechKeZhi: 'bingzhongkezhi',
};

async function research({ tabName = '' }: Goal): Promise<void> {
  if (!(await toCity())) return;
  const limit = RESEARCH[tabName];
  // An undefined `limit` has two meanings, which `in` tells apart. `TabTechFaZhan` is in the table
  // without a limit and goes on; an unknown name stops here without a tip.
  if (!(tabName in RESEARCH) || (limit && !isOpen(limit))) return;
  // The limit also chooses the panel: `TabTechKeZhi` has one and opens `showPanelTechBuduiCenter`,
  // while `TabTechFaZhan` has none and opens `showPanelTech`, which needs no tab name.
  if (limit) await (await Game.CtrlMgr.getCtrlTech())?.showPanelTechBuduiCenter(tabName);
  else await (await Game.CtrlMgr.getCtrlTech())?.showPanelTech();
}

/** By the `subType` of a task. */
const RECRUITING: Readonly<Record<number, string>> = {
  1: 'TabHeroCommonRecruit',
  2: 'TabHeroCommonRecruit',
  3: 'TabHeroHightRecruit',
  4: 'TabHeroSkill',
  5: 'TabHeroLimitTimeRecruit',
};

/** Offers for new players that the server can switch off. */
const WELCOME: Readonly<Record<string, keyof CmdGameActivity>> = {
  TabSevenDaysTask: 'taskSevenDay',
  TabHeroWelfare: 'noobHero',
  TabNewCarnivalSevenRecharge: 'noobRecharge',
  TabOpenServerRecharge: 'noobWelfare',
  TabNewSevenSign: 'signin',
};

/** Named like a page, but a window of its own. */
const TREASURE_EXCHANGE = 'TabDragonTreasure_ex';

/**
 * Tests nothing itself. `welcome` and `PanelActivity` check their conditions before they call it.
 */
async function showActivity(page: string): Promise<void> {
  const ctrl = await Game.CtrlMgr.getCtrlActivity();
  await (page === TREASURE_EXCHANGE ? ctrl?.showPanelTreasureExchage() : ctrl?.showActivityPanel(page));
}

function welcome({ tabName = '' }: Goal): void {
  const flag = WELCOME[tabName];
  // A page that isn't in `WELCOME` has no flag and is shown untested. As long as `cmdGameActivity`
  // is missing, the pages with a flag count as switched off.
  if (flag && !Game.ModelMgr.ModelActivity.cmdGameActivity?.[flag]) Game.showTip(FW.G_W('活动未开启'));
  else void showActivity(tabName);
}

// ---- Festivals ----

/** `check` answers true, or what tells the player that the festival isn't on. */
const festival =
  (type: CmdActivityTypeEnum, check: () => true | string) =>
  ({ tabName = '', view }: Goal): void => {
    // Runs at each call, not when `VIEWS` is built, so it sees the state of the moment.
    const isOn = check();
    const activity = Game.ModelMgr.ModelActivity.getCmdAcivityByType(type);
    // A text is truthy too, so `isOn` must be compared with true. The activity may still be
    // missing here; `showFestival` then gets undefined as its id.
    if (isOn === true) void showFestival(view, tabName, activity?.id);
    else Game.showTip(isOn);
  };

/**
 * For festivals that have no check in this table. `showFestival` gets no activity id from here.
 */
const hub = ({ tabName = '', view }: Goal): Promise<void> => showFestival(view, tabName);

// ---- Land and map ----

/** The player sees the tree, and how often he may still shake it. */
async function showTree(): Promise<void> {
  const tree = await Game.CtrlMgr.getCtrlMoneyTree();
  // The second call waits for the first and is left out if that gives a falsy answer.
  if (await tree?.showPanelMoneyTree()) await tree?.showPanelMoneyTreeNotGoto();
}

/** Shows the next plot. */
async function openLand({ item, massType }: Goal): Promise<void> {
  if (!(await toBareCity())) return;
  // Compared with undefined instead of tested for truth, so that a type of 0 would count as given.
  // The same goes for `plot` below.
  if (massType === undefined) {
    Game.showTip('massType null');
    return;
  }
  const plot = Game.ModelMgr.ModelBaseMass.getNextOpenMassId(massType);
  if (plot === undefined) {
    Game.showTip(FW.G_W('所有土地都已开拓'));
    return;
  }
  const { CtrlCondition, CtrlMainCity } = Game.CtrlMgr;
  // Tasks want it to be fought for
  if (item && !CtrlCondition.checkArmy()) return;
  // Camera and guide get the same plot, so the sign is on the one that comes into view.
  CtrlMainCity.cameraToMass(plot, true);
  CtrlMainCity.guide.showGuideMass(plot);
}

async function explore({ tabName = '', item }: Goal): Promise<void> {
  const place = Game.RefMgr.RefWorldTypeKey.getData(tabName);
  // The army counts only for a task that is followed from the city. Without a task, or away from
  // the city, the search opens untested.
  if (item && Game.onMainCity && !Game.CtrlMgr.CtrlCondition.checkArmy()) return;
  // A `tabName` without a row opens nothing. The task's `subType` becomes `lv`, which stays
  // undefined without a task.
  if (place) await Game.CtrlMgr.CtrlExplorer.showPanelExplorer(place.id, { lv: item?.subType });
}

async function showRadar(): Promise<void> {
  if (Game.onMainCity) await (await Game.CtrlMgr.getCtrlWorld())?.checkLoadScene();
  // `onWorld` is read after the wait for the scene, so the radar opens only if the player has
  // arrived on the map.
  if (Game.onWorld) await (await Game.CtrlMgr.getCtrlWorldMap())?.showPanelRadarMap();
}

// ---- Shop ----

async function shop({ more, tabName = '' }: Goal): Promise<void> {
  const ctrl = await Game.CtrlMgr.getCtrlShopl();
  // Awaited, so that an offer opens after the shop and not before it.
  await ctrl?.showPanelShop(tabName);
  // Goods count only on `TabPropShop`. On other tabs, or with a `refId` that is missing, 0 or
  // without a row, the shop opens alone.
  const offer = tabName === 'TabPropShop' && more?.refId ? Game.RefMgr.RefShopDiamond.getData(more.refId) : undefined;
  if (offer) ctrl?.showPanelBuyOffer(offer);
}

async function vipGift({ more }: Goal): Promise<void> {
  const { ModelActivity } = Game.ModelMgr;
  // Without a gift to show, the player gets a tip only if the pay button is hidden too; otherwise
  // nothing happens.
  if (!ModelActivity.isShowVipGift()) return Game.AppSdk.isShowPayBtn() ? undefined : Game.showTipNotOpenNow();
  const ctrl = await Game.CtrlMgr.getCtrlActivity();
  // While the total recharge is open, `showPanelVip` takes the place of the gift, and `more.refId`
  // isn't used.
  await (ModelActivity.isOpenTotalRecharge() ? ctrl?.showPanelVip() : ctrl?.showPanelVipGift(more?.refId));
}

async function monthCard(): Promise<void> {
  if (Game.AppSdk.isShowPayBtn()) await (await Game.CtrlMgr.getCtrlShopl())?.showPanelMonthCard();
  else Game.showTipNotOpenNow();
}

async function bestHero({ tabName }: Goal): Promise<void> {
  const { ModelHero } = Game.ModelMgr;
  // The list is of rows, so it can hold heroes that the player lacks. `find` takes the first he
  // has, which makes the order of the sort decide.
  const hero = ModelHero.getSortRefHeroList().find(({ id }) => ModelHero.getCmdHero(id));
  if (hero) await (await Game.CtrlMgr.getCtrlHero())?.showPanelHero(hero.id, tabName);
  else Game.showTip(FW.G_W('你还未拥有英雄'));
}

/** Where rows of `RefGoto` lead, by the names of the screens. Those of features to come tell so. */
export const VIEWS: Readonly<Record<string, (goal: Goal) => unknown>> = {
  // The city
  PanelBuildingBuild: async () => {
    if (await toBareCity()) await Game.CtrlMgr.CtrlBuildingBuild.showPanelBuildingBuild();
  },
  PanelMoneyTree: showTree,
  PanelBox: async () =>
    hasBuilding('shenibaoxiang', FW.G_W('您还没有神奇宝箱')) && (await Game.CtrlMgr.getCtrlBox())?.showPanelBox(),
  PanelGemMineMain: async () =>
    hasBuilding('baoshikuangchang', FW.G_W('您还没有宝石矿场')) && (await Game.CtrlMgr.getCtrlGemMine())?.showPanelGemMineMain(),
  openMass: openLand,
  PanelPlayerAgePage: async () => {
    if (await toCity()) (await Game.CtrlMgr.getCtrlPlayerAge())?.showPanelPlayerAgePage();
  },
  // Unlike `research`, this asks for neither the city nor a limit, and passes the task's `subType`
  // on.
  PanelTechCenter: async ({ item }) => (await Game.CtrlMgr.getCtrlTech())?.showPanelTech(item?.subType),
  PanelTech: research,
  PanelTechBuduiCenter: research,
  PanelTask: async ({ tabName }) => (await Game.CtrlMgr.getCtrlTask())?.showPanelTask(tabName),

  // The map
  World: () => isOpen('world') && !Game.onWorld && Game.CtrlMgr.CtrlUI.goToWorld(),
  PanelPlayerStaminaRecover: () => Game.CtrlMgr.CtrlPlayer.showPanelPlayerStaminaRecover(),
  PanelExplorer: explore,
  PanelRadarMap: showRadar,

  // Heroes and battles
  PanelHero: bestHero,
  PanelHeroList: async () => (await Game.CtrlMgr.getCtrlHero())?.showPanelHeroList(),
  // The task goes before the row: a `subType` of 4 gives `TabHeroSkill`, whatever `tabName` says.
  // Without a task, 0 finds nothing in `RECRUITING` and `tabName` is used.
  PanelHeroRecruit: async ({ item, tabName }) =>
    (await Game.CtrlMgr.getCtrlHero())?.showPanelHeroRecruit(RECRUITING[item?.subType ?? 0] ?? tabName),
  PabelHeroSkillExchan: async () => (await Game.CtrlMgr.getCtrlHero())?.showPabelHeroSkillExchan(),
  PanelWarHall: async ({ tabName }) =>
    hasBuilding('zanzhengdating', FW.G_W('您还没有战争大厅')) &&
    (await Game.CtrlMgr.getCtrlWarHall())?.showPanelWarHall(tabName as HallTab | undefined),
  PanelWarExercisePersonal: async () => hasWarHall() && (await Game.CtrlMgr.getCtrlWarHall())?.showPanelWarExercisePersonal(),
  PanelWarExerciseNational: async () => hasWarHall() && (await Game.CtrlMgr.getCtrlWarHall())?.showPanelWarExerciseNational(),
  PanelTowerShop: async () => (await Game.CtrlMgr.getCtrlTower())?.showPanelTowerShop(),

  // The league
  PanelLeague: async () => inLeague() && (await Game.CtrlMgr.getCtrlLeague())?.showPanelLeague(),
  PanelLeagueTech: async () => {
    // Without a league this stays undefined, and both steps below do nothing.
    const league = inLeague() ? await Game.CtrlMgr.getCtrlLeague() : undefined;
    // Must finish first, since the tech panel is opened after that of the league.
    await league?.showPanelLeague();
    await league?.showPanelLeagueTech();
  },
  PanelLeagueShop: async () => inLeague() && (await Game.CtrlMgr.getCtrlLeague())?.showPanelLeagueShop(),
  PanelLeagueBattleEnter: async () => (await Game.CtrlMgr.getCtrlLeague())?.showPanelLeagueBattleEnter(),

  // The shop
  PanelShop: shop,
  PanelMonthCard: monthCard,
  PanelVipGift: vipGift,
  PanelTotalRecharge: async () => (await Game.CtrlMgr.getCtrlShopl())?.showPanelTotalRecharge(),
  PanelHeroGift: async () => (await Game.CtrlMgr.getCtrlShopl())?.showPanelHeroGift(),
  PanelPayFrist: async () => (await Game.CtrlMgr.getCtrlShopl())?.showPanelPayFrist(true, true),
  PanelEverydayBuy: () => Game.showTip(FW.G_W('暂未开放')),
  PanelPermit: async () => (await Game.CtrlMgr.getCtrlPermit())?.showPanelPermit(),

  // Activities
  Activity: ({ tabName = '' }) => showActivity(tabName),
  PanelActivity({ tabName = '' }) {
    // `TabCommander` alone has a limit here. `showTip` is left out of the call, and the tip below
    // speaks for it.
    const isClosed = tabName === 'TabCommander' && !Game.ModelMgr.ModelFunctionLimit.isFunctionLimitByKey('task_commander');
    if (isClosed) Game.showTip(FW.G_W('活动暂未开启，敬请期待！'));
    else void showActivity(tabName);
  },
  PanelNewerCarnival: welcome,
  PanelNewGameMap: async () => (await Game.CtrlMgr.getCtrlNewGame())?.showNewGameMap(),
  PanelLanternAnswer: async () => (await Game.CtrlMgr.getCtrlActivityLantern())?.showPanelLanternAnswer(),
  PanelActivityHalloween: hub,
  PanelActivityChristMas: hub,
  PanelActivityChristMas2020: hub,
  PanelActivityNewYear: hub,
  PanelActivityTeachersDay: hub,
  PanelActivitySpringFestival: festival(
    CmdActivityTypeEnum.spring_festival,
    () => Game.ModelMgr.ModelActivity.checkSpringFestivalBtn() || FW.G_W('春节活动未开启'),
  ),
  PanelActivityMayDay: festival(
    CmdActivityTypeEnum.labor,
    () => Game.ModelMgr.ModelActivity.checkMayDayBtn() || FW.G_W('劳动节活动未开启'),
  ),
  PanelActivityDuanwu: festival(
    CmdActivityTypeEnum.dragon_boat,
    () => Game.ModelMgr.ModelActivity.checkDuanwuBtn() || FW.G_W('端午节活动未开启'),
  ),
  PanelActivitySunmer: festival(
    CmdActivityTypeEnum.cool_summer,
    () => Game.ModelMgr.ModelActivity.checkSunmerBtn() || FW.G_W('清凉一夏活动未开启'),
  ),
};
