import { settings } from '../table';
import type { Tables } from '../table';
import type { GoodsList } from './goods';

/** Settings that belong to no feature of their own. */
export interface GameConfig {
  /** How many dwellings yield gold. */
  readonly validHouseBuild: number;
  readonly buildingFixGoldConsume: number;
  readonly moneyTreeProductConsume: readonly number[];
  readonly moneyTreeFreeTimes: number;
  readonly moneyTreeStrikeIndex: number;
  /** Hours. */
  readonly harvesterUpgradeTimeInc: number;
  /** Percent, by the harvester's level. */
  readonly harvesterLevelDoubleRate: readonly number[];
  /** Player's level from which on training can be sped up. */
  readonly productSoldierSpeedUpLevel: number;
  // Seconds that a diamond saves: within the first hour, and beyond it
  readonly soldierProductSpeedUpConsume: number;
  readonly soldierProductSpeedUpOverHourConsume: number;
  readonly soldierFixSpeedUpConsume: number;
  readonly soldierFixSpeedUpOverHourConsume: number;
  /** Gold that research must cost for a point of experience. */
  readonly expPerNeedGoldRatio: number;
  /** The highest level of heroes without a star, and what each star adds. */
  readonly heroLevelInitStarLimit: number;
  readonly heroStarLevelRatio: number;
  readonly heroFragmentConvert: number;
  readonly bookResolveFragment: number;
  readonly bookNextLevelConsume: number;
  readonly leagueLampMax: number;
  readonly activityCharmSendMax: number;
  /** From this level on, players confirm that components are recast. */
  readonly equipRecastTipsLevel: number;
  /** Diamonds for a unit of money. */
  readonly diamondExchangeRate: number;
  /** Player's level. */
  readonly shouchongtanchu: string;
  // Days of the week, from 1, Monday, to 7
  readonly consumeAccumLititOpenDay: readonly number[];
  readonly rechargeAccumLititOpenDay: readonly number[];
  /** Player's level that opens each place for a formation. */
  readonly saveFormation: Readonly<Record<number, number>>;
  readonly saveDragonReward: GoodsList;
  readonly saveDragonConsume: number;
  /** For a player whom enough friends have helped. */
  readonly friendHelpReward: GoodsList;
  // Seconds
  readonly systemChatTipsDelay: number;
  readonly diamondAdvertCd: number;
  readonly gemMineMaxTime: number;
  readonly resfieldCollectMaxTime: number;
  readonly worldPlayerBurnEffectTime: number;
  /** For a point of defence. */
  readonly dieRecoverTime: number;
  readonly virtualJungerTimeLimit: number;
  /** Whoever is so many times as strong as the player can't be compared with him. */
  readonly checkMailDetailLimitNumber: number;
  /** Letters of a player's name; those of Chinese and the like count twice. */
  readonly nameLength: number;
  // What it costs to change them again, in words
  readonly playerAlterNameNeed: string;
  readonly playerChangeGenderConsume: string;
  readonly changeAreaConsume: readonly string[];
  readonly questionnaireReward: GoodsList;
  readonly focusOfficialAccountsReward: GoodsList;
}

export const tables = {
  RefGameConfig: settings<GameConfig>(),
  /** `common`: the hour at which the server's day begins. */
  RefGameResetConfig: settings<{ common: number }>(),
};

declare module '../RefMgr' {
  interface RefMgr extends Tables<typeof tables> {}
}
