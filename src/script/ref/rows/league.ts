import { of, settings, table } from '../table';
import type { Tables } from '../table';
import type { Effect } from './effects';
import type { GoodsList } from './goods';
import type { Needed } from './technology';

export interface LeagueRight {
  readonly id: number;
  readonly key: string;
  readonly name: string;
  /** Ranks of members who have it. */
  readonly needLevel: readonly number[];
}

/** Something that leagues have some of. */
export interface LeagueProperty {
  readonly id: number;
  readonly name: string;
  readonly icon: string;
  readonly describe: string;
}

export interface LeagueColor {
  readonly id: number;
  readonly icon: string;
  /** Of its ground on the map. */
  readonly soilImg: string;
}

export interface LeagueTech {
  readonly id: number;
  readonly key: string;
  readonly name: string;
  readonly icon: string;
  readonly desc: string;
  /** As the kinds in `CmdLeagueTechType`. */
  readonly type: number;
  readonly levelLimit: number;
  readonly condition?: readonly Needed[];
}

export interface LeagueTechLevel {
  readonly id: number;
  readonly level: number;
  /** That leads to the next level, which then takes so many seconds. */
  readonly exp: number;
  readonly consumeTime: number;
  readonly effect?: readonly Effect[];
  readonly leagueEffect?: readonly Omit<Effect, 'subType'>[];
  readonly leagueTechExpPerTime: number;
}

/** A fort that a league can build, and what it needs for that: members, and some who have a level. */
export interface LeagueZone {
  readonly id: number;
  readonly worldTypeId: number;
  readonly memberNumCondition: number;
  readonly memberLevelCondition: number;
  readonly levelNumCondition: number;
}

/** What a fort has become. */
export interface LeagueZoneLevel {
  readonly level: number;
  readonly desc: string;
  /** From its beginning on. */
  readonly needProgress: number;
  /** Percent. */
  readonly gatherAdd: number;
}

/** A beast that a league calls. */
export interface LeagueRobot {
  readonly level: number;
  readonly name: string;
  readonly icon: string;
  readonly life: number;
  readonly maxProgress: number;
  readonly bonus: GoodsList;
}

export const tables = {
  RefLeagueAtivityAutoJoin: table<{ activityType: number; worldType: readonly number[] }>('activityType'),
  RefLeagueBadge: table<{ key: string; icon: string }>('key'),
  RefLeagueCollectionPresent: table<{ level: number; exp: number; key: number }>('level'),
  RefLeagueColor: table<LeagueColor>('id'),
  RefLeagueColorKey: of('leagueColor', table<LeagueColor>('icon')),
  RefLeagueConfig: settings<{
    /** For whoever joins his first league. */
    firstLeagueTipsBonus: GoodsList;
    /** Cells. */
    leagueZoneCoverRange: number;
    /** Length of a name. */
    nameCharacterRange: readonly [number, number];
    codeLength: number;
    leagueCreateConsume: GoodsList;
    leagueModifiedConsume: GoodsList;
    // Gifts to forts: what each adds, how often gold can be given in a day, and the diamonds that the gifts of a day cost
    leagueZoneContributeAddProgress: number;
    leagueZoneContributeMaxTimes: number;
    leagueZoneDiamondContributeList: readonly number[];
    /** Seconds for which a beast stays that has been called. */
    leagueRobotOpenTime: number;
    /** For whoever raises it. */
    leagueRobotContributeBonus: GoodsList;
    // Gifts to research
    leagueTechContributeDiamondList: readonly number[];
    leagueTechDailyMaxContribution: number;
    leagueTechContributionPerTime: number;
    /** Hours between two gifts to faster marches. */
    battleSpeedTechContributeRefreshTime: number;
    /** Seconds. */
    rarePresentAliveTime: number;
    /** Hour of the server's day at which all common presents go. */
    normalPresentResetHour: number;
    /** Rare presents that can be taken together. */
    oneKeyGetPresentNum: number;
    dailyLeaguePresentLimit: number;
    /** Characters of a mail to all members. */
    leagueMailTitleLength: number;
    leagueMailContentLength: number;
    /** What a member can earn in a day by helping others. */
    leagueHelpDailyMaxContribution: number;
    /** Types of targets for which members can join rallies by themselves, and those for which they do at first. */
    selectedAutoJoinedWorldTypeList: readonly number[];
    defaultSelectedWorldTypeList: readonly number[];
  }>(),
  /** By the player's level: gold for a gift to research, and to a fort. */
  RefLeagueContribution: table<{ level: number; contributeGold: number; zoneContributedGold: number }>('level'),
  RefLeagueEffect: table<{ type: number; key: string }>('type'),
  RefLeaguePresent: table<{ id: number; icon: string; name: string; message: string }>('id'),
  RefLeagueProperty: table<LeagueProperty>('id'),
  RefLeagueRight: table<LeagueRight>('id'),
  RefLeagueRightKey: of('leagueRight', table<LeagueRight>('key')),
  RefleagueRobot: table<LeagueRobot>('level'),
  RefLeagueTech: table<LeagueTech>('id'),
  RefLeagueTechKey: of('leagueTech', table<LeagueTech>('key')),
  RefLeagueTechLevel: table<LeagueTechLevel>('id', 'level'),
  RefleagueZone: table<LeagueZone>('id'),
  RefLeagueZoneLevel: table<LeagueZoneLevel>('level'),
};

declare module '../RefMgr' {
  interface RefMgr extends Tables<typeof tables> {}
}
