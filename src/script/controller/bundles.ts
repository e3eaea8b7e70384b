import type { CtrlImpl } from './CtrlImpl';

/** The controllers that each feature bundle registers, in this order. */
export const BUNDLES = {
  moduleWorld: ['CtrlWorld', 'CtrlWorldMap', 'CtrlWorldBoss'],
  modulePrevious: ['CtrlTask', 'CtrlBag', 'CtrlMail', 'CtrlRank', 'CtrlPlayerAge'],
  moduleHero: ['CtrlHero'],
  moduleShop: ['CtrlShop'],
  moduleDelay: [
    'CtrlMoneyTree',
    'CtrlBox',
    'CtrlTower',
    'CtrlGemMine',
    'CtrlFavorites',
    'CtrlPermit',
    'CtrlSoldierStore',
    'CtrlTrail',
    'CtrlWarHall',
    'CtrlRepairFactory',
    'CtrlCommandCollege',
    'CtrlHeroEquip',
    'CtrlBaozang',
  ],
  moduleTech: ['CtrlTech', 'CtrlExpedition', 'CtrlPowerUp'],
  moduleBattle: ['CtrlBattle'],
  moduleActivity: [
    'CtrlActivity',
    'CtrlActivityCapital',
    'CtrlActivityCharm',
    'CtrlActivityCrossService',
    'CtrlActivityLaunchTown',
    'CtrlActivityExploreGift',
  ],
  moduleSpecificActivity: [
    'CtrlActivityChristMas',
    'CtrlActivitySpringFestival',
    'CtrlActivityLantern',
    'CtrlActivityMayDay',
    'CtrlActivityChildrensDay',
    'CtrlActivityDuanwu',
    'CtrlActivitySunmer',
    'CtrlActivityGZH',
  ],
  moduleLeague: ['CtrlLeague'],
  moduleActivityChristMas2020: ['CtrlActivityChristMas2020'],
  moduleTeachersDay: ['CtrlActivityTeacherDay'],
  moduleActivityHalloween: ['CtrlActivityHalloween'],
  moduleActivityThanksgiving: ['CtrlActivityThanksgiving'],
  moduleActivityNewYear: ['CtrlActivityNewYear'],
  moduleNewGame: ['CtrlPhysicsWorld'],
} as const;

export type BundleName = keyof typeof BUNDLES;
type ControllerName = (typeof BUNDLES)[BundleName][number];

/** Their classes. Each file of a controller extends it by its own. */
// oxlint-disable-next-line typescript/no-empty-interface
export interface Built {}

export type BundleControllers = { [N in ControllerName]: N extends keyof Built ? Built[N] : CtrlImpl };

/** Getters that aren't named after their controller. */
const RENAMED = { CtrlShop: 'getCtrlShopl', CtrlPhysicsWorld: 'getCtrlNewGame' } as const;
/** Reached through the hooks alone. */
type Hidden = 'CtrlActivityExploreGift';

type GetterName<N extends ControllerName> = N extends keyof typeof RENAMED ? (typeof RENAMED)[N] : `get${N}`;

/** Each loads the bundle first, if need be, and completes with nothing when that fails or the player leaves meanwhile. */
export type BundleGetters = {
  [N in Exclude<ControllerName, Hidden> as GetterName<N>]: () => Promise<BundleControllers[N] | undefined>;
};

/** The getters of a bundle's controllers. */
export const gettersOf = (bundle: BundleName): [getter: string, controller: string][] =>
  BUNDLES[bundle]
    .filter((name) => name !== ('CtrlActivityExploreGift' satisfies Hidden))
    .map((name) => [name in RENAMED ? RENAMED[name as keyof typeof RENAMED] : `get${name}`, name]);
