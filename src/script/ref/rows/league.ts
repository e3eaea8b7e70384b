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

interface LeagueTech {
  readonly id: number;
  readonly key: string;
  readonly name: string;
  readonly icon: string;
  readonly desc: string;
  readonly levelLimit: number;
  readonly condition?: readonly Needed[];
}

interface LeagueTechLevel {
  readonly id: number;
  readonly level: number;
  readonly exp: number;
  readonly effect?: readonly Effect[];
  readonly leagueEffect?: readonly Omit<Effect, 'subType'>[];
  readonly leagueTechExpPerTime: number;
}

/** A beast that a league calls. */
interface LeagueRobot {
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
    /** Characters of a mail to all members. */
    leagueMailTitleLength: number;
    leagueMailContentLength: number;
    /** What a member can earn in a day by helping others. */
    leagueHelpDailyMaxContribution: number;
    /** Types of targets for which members can join rallies by themselves, and those for which they do at first. */
    selectedAutoJoinedWorldTypeList: readonly number[];
    defaultSelectedWorldTypeList: readonly number[];
  }>(),
  /** By the player's level. */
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
  RefleagueZone: table<{ id: number; worldTypeId: number }>('id'),
  RefLeagueZoneLevel: table<{ level: number; desc: string; needProgress: number }>('level'),
};

declare module '../RefMgr' {
  interface RefMgr extends Tables<typeof tables> {}
}
