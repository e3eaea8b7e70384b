/*
 * Gives a factory for the badge of each name in `RedDotType`. Single badges draw their number from
 * the server's reminders in `CmdRemind`, from the client's caches and models, or from a class of
 * their own, and a rule may then cap it or hold it at 0 while a page is closed. Badges for whole
 * screens are built from the types of others, so a change in one entry can reach several parents.
 * `satisfies` makes a missing name a compile error and still keeps the precise class that each
 * factory returns.
 */
import { GameCacheMgr } from '../../../framework/cache/GameCacheMgr';
import { CmdActivityTypeEnum, CmdRemindType, CmdTaskStatusEnum } from '../../../netProto/CmdInterface';
import { Game } from '../../Game';
import { EventCenterEventType } from '../EventCenter';
import { countOffers } from '../hud/inShop';
import { BAG } from './bag';
import { componentSites, counters, developments, newHeroes, risingHeroes, talents } from './chances';
import { isBuyingRewarded, isCommanderRace, isNewServerRace, isRecruitDay, isSpendingRewarded } from './openPages';
import { RDActivityConveneTimes } from './RDActivityConveneTimes';
import { RDBuildingFinancial } from './RDBuildingFinancial';
import { RDFunctionList } from './RDFunctionList';
import { RDLuckyTreasure } from './RDLuckyTreasure';
import { RDRecounted } from './RDRecounted';
import { RDAllBase, RDCounted, RDToldByViews } from './RedDotBase';
import type { RedDotBase } from './RedDotBase';
import { RedDotType } from './RedDotType';

/**
 * The keys of the enum, not its values: a misspelt name in a sum fails to compile.
 */
type Name = keyof typeof RedDotType;
/**
 * Turns the number that was found into the number that is shown.
 */
type Rule = (number: number) => number;

/** Friends who must help before the reward can be taken. */
const HELPERS = 5;
/**
 * Keys of rows in `RefItemDaoJuKey`, which `decorationBoxes` turns into item ids. They must match
 * the table letter for letter, since a key that isn't found simply adds nothing.
 */
const DECORATION_BOXES = ['item_chujizhuangshibaoxiang', 'item_zhongjizhuangshibaoxiang', 'item_gaojizhuangshibaoxiang'];

// ---- Kinds of badges ----

const rule = (count: () => number) => (): RDCounted => new RDCounted(count);

/** What the server reminds the player of. */
const remind = (kind: keyof typeof CmdRemindType, change: Rule = same): (() => RDCounted) =>
  rule(() => change(GameCacheMgr.instance.get('CmdRemind', CmdRemindType[kind])?.number ?? 0));

/**
 * The default `same` is declared further down. That works because a default is evaluated at the
 * call, and the calls stand in `BADGES`, below it; moving the table above the rules would break
 * them. The names become enum values only when the factory runs.
 */
const sum =
  (names: readonly Name[], change: Rule = same) =>
  (): RDAllBase =>
    new RDAllBase(
      names.map((name) => RedDotType[name]),
      change,
    );

/**
 * Takes whatever the constructor of `RDRecounted` takes: here the caches to follow, the function
 * that counts and, for some badges, an event. Borrowing the parameter types keeps both signatures
 * in step.
 */
const recounted =
  (...how: ConstructorParameters<typeof RDRecounted>) =>
  (): RDRecounted =>
    new RDRecounted(...how);

/** What waits in the activities that stand on a screen of `RefActivityTypeTab`. */
const activities = (tab: number): (() => RDRecounted) =>
  recounted(['CmdActivitySimple'], () =>
    Game.ModelMgr.ModelActivity.tlCmdActivity
      .filter(({ cmdActivityTypeEnum: type }) => Game.RefMgr.RefActivityTypeTab.getData(type, false)?.tab === tab)
      .reduce((total, { remindNumber }) => total + remindNumber, 0),
  );

// ---- Rules ----

const same: Rule = (number) => number;
/**
 * For badges that say whether, not how many: 7 becomes 1, while 0 stays 0.
 */
const once: Rule = (number) => Number(number > 0);
/**
 * The page is asked about each time the rule runs, so callers pass the function itself and not its
 * result. With `once` as the change, 5 reminders give 1 while it is open and 0 while it is closed.
 */
const during =
  (isOpen: () => boolean, change: Rule = same): Rule =>
  (number) =>
    isOpen() ? change(number) : 0;

/**
 * Offers for money depend on the pay button. Under `during(isSold)` such a badge stays at 0
 * without the button, even when the server's reminder is above 0.
 */
const isSold = (): boolean => Game.AppSdk.isShowPayBtn();
/**
 * Shared by the two wicket badges, so that they open and close together.
 */
const mayVote = (): boolean => Game.ModelMgr.ModelActivity.checkOpenTimeMyCan();
/**
 * `RDFight24` uses the opposite: its reminder counts only while no activity of this type is open.
 */
const isFightOpen = (): boolean => Game.ModelMgr.ModelActivity.isActivityOpenByType(CmdActivityTypeEnum.primitive_monster_battle);

/** Rewards that wait, and the next era once all of them are taken. */
function eraTasks(): number {
  // Before the cache has any values the list is empty, and the result is 0.
  const tasks = GameCacheMgr.instance.getValues('CmdTaskTimeChange') ?? [];
  // Only the states matter below, so the rest of each task is dropped here.
  const states = tasks.map(({ cmdTaskStatusEnum }) => cmdTaskStatusEnum);
  // Two states are told apart: a reward that waits to be taken, and one that has been taken. Tasks
  // in other states add nothing, but they do keep the era from being over.
  const { TaskStatus_complete: waits, TaskStatus_reward: taken } = CmdTaskStatusEnum;
  // `every` is true for an empty list, so without the check of the length a player with no tasks
  // would be called to the next era.
  const isOver = states.length > 0 && states.every((state) => state === taken);
  // Two rewards waiting and one taken give 2 + 0 = 2; all three taken give 0 + 1 = 1. Both parts
  // are never above 0 together, because one waiting reward already makes `isOver` false.
  return states.filter((state) => state === waits).length + Number(isOver);
}

/**
 * Gives 0 or 1, however many friends beyond the needed number have helped.
 */
function friendsHelped(): number {
  // Without an entry in the cache, `help?.status` is undefined and the count is 0.
  const help = GameCacheMgr.instance.get('CmdShareFriendHelp');
  // Both conditions must hold: with status 1, four helpers give 0 and five give 1. The status is
  // compared first, which also makes sure that `help` exists before its list is read.
  return Number(help?.status === 1 && help.tlCmdFriendHelp.length >= HELPERS);
}

/**
 * Two reasons share this one badge, so they are joined by "or" and not added up.
 */
function firstPayment(): number {
  const { ModelRecharge } = Game.ModelMgr;
  // The number of gifts is only compared with 0: three gifts show 1, just as one does. When the
  // first reason holds, the gifts aren't counted at all.
  return Number(ModelRecharge.isHasFirstPayToday() || ModelRecharge.getPremanetGiftRedNum() > 0);
}

/** Of the first such activity alone. */
const limitedDraw = (): number =>
  Game.ModelMgr.ModelActivity.tlCmdActivity.find(
    ({ cmdActivityTypeEnum }) => cmdActivityTypeEnum === CmdActivityTypeEnum.drawcard_limit,
  )?.remindNumber ?? 0;

/**
 * Lights for having a ticket, not for the amount, so `RDSacredAnimalDraw` gets at most 1 from this
 * part.
 */
function drawTicket(): number {
  // The model of the draw knows which item is its ticket. The id is read anew on each count and
  // not kept here.
  const { ModelItem, ModelSacredAnimalDraw } = Game.ModelMgr;
  // Three tickets give 1, none gives 0.
  return once(ModelItem.getItemCountById(ModelSacredAnimalDraw.itemRefId));
}

/**
 * Adds up the boxes of all three kinds: 2 of the first, none of the second and 1 of the third make
 * 3. Unlike `drawTicket`, it keeps the full number.
 */
const decorationBoxes = (): number =>
  DECORATION_BOXES.reduce((total, key) => {
    // The item's id is found by its key, since the model counts by id and the list above holds
    // keys. A kind without a row must not end the count of the others, so it adds 0.
    const box = Game.RefMgr.RefItemDaoJuKey.getData(key, false);
    return total + (box ? Game.ModelMgr.ModelItem.getItemCountById(box.id) : 0);
  }, 0);

/** All badges. They are counted in this order, a third of them at a time. */
export const BADGES = {
  RDMailSystem: remind('mail_system'),
  RDMailBattle: remind('mail_battle'),
  RDMailAlliance: remind('mail_alliance'),
  RDMailAll: sum(['RDMailSystem', 'RDMailBattle', 'RDMailAlliance']),
  RDTask: rule(() => Game.ModelMgr.ModelTask.getCompleteMainTask()),
  RDTaskDaily: remind('task_daily'),
  RDTaskCaptain: remind('task_captain'),
  RDTaskTimeChange: rule(eraTasks),
  RDTaskAll: sum(['RDTask', 'RDTaskDaily', 'RDTaskCaptain', 'RDTaskTimeChange']),
  RDTaskPermit: remind('task_permit'),
  RDTaskPermitReward: remind('task_permit_reward'),
  RDTaskPermitAll: sum(['RDTaskPermit', 'RDTaskPermitReward']),
  RDTaskTokenReward: remind('task_token_reward'),
  RDTaskToken: remind('task_token'),
  RDChat: rule(() => 0),
  RDChatPrivate: remind('chat_private'),
  RDChatFlock: remind('chat_flock'),
  RDBag: sum(['RDBagSpecial', 'RDBagSoldier', 'RDBagBuild', 'RDBagHero', 'RDBagStrengthen', 'RDBagSkillBook', 'RDBagHeroEquip']),
  RDBagSpecial: BAG.RDBagSpecial,
  RDBagSoldier: BAG.RDBagSoldier,
  RDBagBuild: BAG.RDBagBuild,
  RDBagHero: BAG.RDBagHero,
  RDBagSkillBook: BAG.RDBagSkillBook,
  RDBagStrengthen: BAG.RDBagStrengthen,
  RDBagHeroEquip: BAG.RDBagHeroEquip,
  RDTech: remind('league_tech'),
  RDTechAll: sum(['RDTechFaZhan']),
  RDTechKezhi: recounted(['CmdTech', 'CmdPlayer'], counters, EventCenterEventType.techKeZhiTabRed),
  RDTechQiangHua: recounted(
    ['CmdSoldierCompoment', 'CmdSoldierCompomentSite', 'CmdPlayer'],
    componentSites,
    EventCenterEventType.techQianghuaTabRed,
  ),
  RDTechFaZhan: recounted(
    ['CmdTech', 'CmdTechConsume', 'CmdPlayer', 'CmdItem'],
    developments,
    EventCenterEventType.techFaZhanTabRed,
  ),
  RDTechAllBudui: sum(['RDTechKezhi', 'RDTechQiangHua']),
  RDLeague: sum(['RDLeagueHelp', 'RDLeagueShop', 'RDLeagueTech', 'RDLeagueBattle', 'RDLeagueGift', 'RDLeagueMember']),
  RDLeagueBattle: remind('league_mass', once),
  RDLeagueShop: remind('league_shop'),
  RDLeagueHelp: remind('league_help'),
  RDLeagueTech: remind('league_tech'),
  RDLeagueGift: sum(['RDLeagueGiftNormal', 'RDLeagueGiftRare', 'RDLeagueGiftCollection'], once),
  RDLeagueGiftNormal: remind('league_present_normal'),
  RDLeagueGiftRare: remind('league_present_rare'),
  RDLeagueGiftCollection: remind('league_present_collection'),
  RDLeagueMember: remind('league_member_apply'),
  RDHead: sum(['RDFriend', 'RDGmQuestion']),
  RDFriend: sum(['RDFriendApply']),
  RDFriendApply: remind('friend_apply'),
  RDActivityAll: sum([
    'RDActivity',
    'RDTaskCommander',
    'RDFight24',
    'RDSacredAnimalDraw',
    'RDDailyTreasure',
    'RDLuckyTreasure',
    'RDDrawcardTask',
    'RDActivityConveneAll',
    'RDLaunchTown',
    'RDPresentLogin',
    'RDPresentRecharge',
    'RDTaskPrepare',
  ]),
  RDActivity: activities(2),
  RDTaskCommander: remind('task_commander', during(isCommanderRace)),
  RDSevenSign: remind('activity_signin'),
  RDFight24: remind(
    'league_mass_primitive_monster',
    during(() => !isFightOpen(), once),
  ),
  RDActivityAll2: sum(['RDActivityLimitTime', 'RDHeroLimitTimeItem']),
  RDAactivityChristmasAll: sum(['RDChristmasTask', 'RDChristmasLimit', 'RDChristmasWelware']),
  RDActivityLimitTime: activities(3),
  RDTaskPrepare: remind('task_prepare', during(isNewServerRace)),
  RDShopAll: sum(['RDShopOffers', 'RDWeekCard', 'RDFund', 'RDActivityShop', 'RDConsume', 'RDOneDayRecharge']),
  RDShopOffers: rule(() => (isSold() ? countOffers() : 0)),
  RDWeekCard: remind('shop_week_card', during(isSold)),
  RDFund: remind('shop_fund', during(isSold)),
  RDNewercarnival: sum([
    'RDTaskSevenDay',
    'RDHeroWelfare',
    'RDNewCarnivalSevenRecharge',
    'RDNoobRecharge',
    'RDRankPlayerLevel',
    'RDRankHeroFightPower',
    'RDRankSoldierCompoment',
    'RDSevenSign',
    'RDNoobCornucopia',
    'RDHeroLevelUp',
  ]),
  RDTaskSevenDay: remind('activity_taskSevenDay'),
  RDHeroWelfare: remind('noob_hero'),
  RDNewCarnivalSevenRecharge: remind('noob_recharge'),
  RDNoobCornucopia: remind('noob_cornucopia'),
  RDHeroLevelUp: remind('task_Hero'),
  RDAgeChange: remind('base_social_time'),
  RDHeroAll: sum(['RDHeroStarUp', 'RDHeroRecruit', 'RDHeroHecheng']),
  RDHeroCommonRecruit: remind('drawcard_common'),
  RDHeroSkill: remind('drawcard_skill'),
  RDHeroLimitTime: rule(limitedDraw),
  RDHeroLimitTimeItem: remind('drawcard_limit'),
  RDHeroRecruit: sum(['RDHeroCommonRecruit', 'RDHeroSkill', 'RDHeroLimitTimeItem']),
  RDHeroStarUp: recounted(['CmdFragment', 'CmdHero'], risingHeroes),
  RDHeroHecheng: recounted(['CmdFragment', 'CmdHero'], newHeroes),
  RDSacredAnimalDraw: sum(
    ['RDSacredAnimalDrawTask', 'RDSacredAnimalDrawItem'],
    during(() => Game.ModelMgr.ModelSacredAnimalDraw.checkIsOpen()),
  ),
  RDSacredAnimalDrawTask: remind('activity_sacred_animal_draw_task'),
  RDSacredAnimalDrawItem: rule(drawTicket),
  RDActivityFunancial: remind('activity_funancial_reward'),
  // No sum in this table takes it in, so it raises no parent badge.
  RDBuildingFinancial: () => new RDBuildingFinancial(),
  RDDailyTreasure: remind('activity_Daily_Treasure'),
  RDNoobRecharge: remind('noob_welfare'),
  // Also a part of `RDActivityAll`, so a free draw shows there too.
  RDLuckyTreasure: () => new RDLuckyTreasure(),
  RDDrawcardTask: remind('activity_drawcard_task', during(isRecruitDay)),
  RDOneDayRecharge: remind(
    'activity_recharge_accum_limit',
    during(() => isSold() && isBuyingRewarded()),
  ),
  RDFriendHelp: rule(friendsHelped),
  // Its class has separate numbers for single functions, such as `getPuzzleRD`. Callers can reach
  // them with their types because `satisfies` doesn't widen this entry to `RedDotBase`.
  RDFunctionList: () => new RDFunctionList(),
  RDChristmasLimit: remind('activity_christmas_exchange_limit'),
  RDChristmasWelware: remind('activity_christmas_welfare'),
  RDChristmasTask: remind('activity_christmas_task'),
  RDSpringFestivalAll: sum([
    'RDSpringFestivalCouplets',
    'RDSpringFestivalExchange',
    'RDSpringFestivalCount',
    'RDSpringFestivalTask',
    'RDSpringFestivalSign',
  ]),
  RDSpringFestivalCouplets: remind('activity_spring_festival_Scrolls'),
  RDSpringFestivalCount: remind('activity_spring_festival_count'),
  RDSpringFestivalTask: remind('activity_spring_festival_task'),
  RDSpringFestivalPoints: sum(['RDSpringFestivalCount', 'RDSpringFestivalTask']),
  RDSpringFestivalSign: remind('activity_spring_festival_sign'),
  RDSpringFestivalExchange: remind('activity_spring_festival_exchange'),
  RDActivityLantern: activities(6),
  RDActivityChristMas2020: sum([
    'RDActivityChristMas2020Reward',
    'RDActivityChristMas2020Suprise',
    'RDActivityChristMas2020Exchange',
    'RDActivityChristMas2020DressUp',
  ]),
  RDActivityChristMas2020Reward: remind('activity_chrismas2020_sign'),
  RDActivityChristMas2020Suprise: remind('activity_chrismas2020_privilege', during(isSold)),
  // Names no kind of `CmdRemindType`, unlike its neighbours, yet `RDActivityChristMas2020` takes
  // it in together with them.
  RDActivityChristMas2020Exchange: () => new RDToldByViews(1),
  RDActivityChristMas2020DressUp: sum(['RDActivityChristMas2020DressUpReward', 'RDActivityChristMas2020DressUpItem']),
  RDActivityChristMas2020DressUpItem: remind('activity_chrismas2020_tree_dressup'),
  RDActivityChristMas2020DressUpReward: remind('activity_chrismas2020_tree_reward'),
  RDActivityTeachersDay: sum([
    'RDActivityTeachersDayExchange',
    'RDActivityTeachersDayLetterExchange',
    'RDActivityTeachersDayWelfare',
    'RDActivityTeacherDayPuzzle',
    'RDActivityTeacherDaySuprise',
  ]),
  RDActivityTeachersDayExchange: remind('activity_teachers_day_exchange'),
  RDActivityTeacherDayPuzzle: remind('activity_teachers_day_task'),
  RDActivityTeachersDayLetterExchange: remind('activity_teachers_day_exchange_collect'),
  RDActivityTeachersDayWelfare: remind('activity_teachers_day_sign'),
  RDActivityTeacherDaySuprise: remind('activity_teachers_day_privilege', during(isSold)),
  RDActivityHalloween: sum([
    'RDActivityHalloweenSign',
    'RDActivityHalloweenExchange',
    'RDActivityHalloweenLamp',
    'RDActivityHalloweenLampPlayer',
    'RDActivityHalloweenLampLeague',
  ]),
  RDActivityHalloweenSign: remind('activity_halloween_sign'),
  RDActivityHalloweenExchange: remind('activity_halloween_exchange'),
  RDActivityHalloweenLamp: remind('activity_halloween_lamp'),
  RDActivityHalloweenLampLeague: remind('activity_halloween_lamp_league'),
  RDActivityHalloweenLampPlayer: remind('activity_halloween_lamp_player'),
  RDActivityHalloweenLampAll: sum(['RDActivityHalloweenLamp', 'RDActivityHalloweenLampPlayer', 'RDActivityHalloweenLampLeague']),
  RDActivityThanksgiving: sum(['RDActivityThanksgivingWelfare', 'RDActivityThanksgivingTurkey']),
  RDActivityThanksgivingWelfare: remind('activity_thanksgiving_sign'),
  RDActivityThanksgivingTurkey: remind('activity_thanksgiving_turkey'),
  RDActivityNewYear2021: sum(['RDActivityNewYearWelfare', 'RDActivityNewYearExchange', 'RDActivityNeWYearExchangeLimit']),
  RDActivityNewYearWelfare: remind('activity_newYear2021_sign'),
  // Built like the exchange of `RDActivityChristMas2020`, and a part of `RDActivityNewYear2021`.
  RDActivityNewYearExchange: () => new RDToldByViews(1),
  RDActivityNeWYearExchangeLimit: remind('activity_newYear2021_exchange_lantern'),
  RDRankPlayerLevel: remind('rank_player_level'),
  RDRankHeroFightPower: remind('rank_hero_fight_power'),
  RDRankSoldierCompoment: remind('rank_soldier_compoment'),
  RDTotalRecharge: remind('activity_recharge_accum'),
  RDMayDay: remind('activity_labor'),
  RDDuanwu: sum(['RDDuanwuSing', 'RDDuanwuExchage', 'RDDuanwuReward']),
  RDDuanwuSing: remind('activity_dragon_boat_sign'),
  RDDuanwuExchage: remind('activity_dragon_boat_exchage'),
  RDDuanwuReward: remind('activity_dragon_boat_count_reward'),
  RDConsume: remind('task_consume_limit', during(isSpendingRewarded)),
  RDActivityShop: activities(1),
  RDVIPExclusive: remind('shop_vip_exclusive'),
  RDActivityConveneAll: sum(
    ['RDActivityConvene', 'RDActivityConveneTimes'],
    during(() => Game.ModelMgr.ModelActivity.isOpenConvene(), once),
  ),
  // `RDActivityConveneAll` joins this with `RDActivityConvene` under `once`: if both show 1, the
  // parent still shows 1, and 0 while `isOpenConvene` says no.
  RDActivityConveneTimes: () => new RDActivityConveneTimes(),
  RDActivityConvene: remind('activity_share'),
  RDCommandCollege: recounted(['CmdConduct', 'CmdConductTalent', 'CmdPlayer', 'CmdItem'], talents),
  RDLaunchTown: remind('activity_launch_town'),
  // Here the argument is 0, where the other two badges of this class get 1. No sum names it, so
  // `RDLaunchTown` and `RDActivityAll` don't change with it.
  RDLaunchTownPersonReward: () => new RDToldByViews(0),
  RDChildrensDaySign: remind('activity_children_day_sign'),
  RDChildrensDayTask: remind('activity_children_day_task'),
  RDChildrenDayAll: sum(['RDChildrensDaySign', 'RDChildrensDayTask']),
  RDSunmer: sum(['RDSunmerExchange', 'RDSunmerTask', 'RDSunmerMelon']),
  RDSunmerTask: remind('activity_cool_summer_task'),
  RDSunmerExchange: remind('activity_cool_summer_exchange'),
  RDSunmerMelon: remind('activity_cool_summer_watermelon'),
  RDActivityWicketTreasure: remind('activity_wicket_treasure', during(mayVote)),
  RDActivityWicketCapital: remind('activity_wicket_capital', during(mayVote)),
  RDPresentLogin: remind('present_login'),
  RDPresentRecharge: remind('present_recharge', during(isSold)),
  RDFirstRecharge: rule(firstPayment),
  RDGmQuestion: remind('gm_question'),
  RDBuildingShenibaoxiang: rule(decorationBoxes),
} satisfies Record<Name, () => RedDotBase>;
