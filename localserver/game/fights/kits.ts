/*
 * Builds a player's part of a battle report: his heroes with their gear, his technologies and
 * soldier components, and a table of bonuses split by source. What heroes add is split by building
 * the same captains again with less on them and subtracting the sums. Bonuses outside the heroes
 * are read from the player's store, so a force without one tells only of its heroes.
 */
import type { CmdEquip, CmdHero, CmdMailBattlePlayer, CmdSimpleHeroInfo } from '../../../src/netProto/messages';
import type { Sent } from '../../../src/script/net/messages';
import { decorationEffects, otherEffects } from '../city/adornment';
import { heroes } from '../heroes';
import { ARMOUR, ATTACK, captain, CRIT, DODGE, LIFE } from './captains';
import type { Captain, Helper } from './captains';
import { addedTo } from './fighters';
import type { Force } from './forces';
import { armyHelp, COUNTERS, DEVELOPMENT, effectsOf, partsHelp } from '../player/effects';
import { standingHelp, supportFrom } from '../player/support';

/** Bonuses that reports compare, by the attributes of soldiers that they raise; some are told by the type of soldiers. */
const BONUSES: readonly (readonly [effectId: number, attribute: number, type?: number])[] = [
  [1, ATTACK],
  [2, LIFE],
  [5, ARMOUR],
  [14, CRIT, 1],
  [15, CRIT, 2],
  [16, CRIT, 3],
  [20, DODGE, 1],
  [21, DODGE, 2],
  [22, DODGE, 3],
];

// Where they come from, as `baseCityEffectSourceType` has it
const SKILLS = 1;
const TALENTS = 5;
const EQUIPMENT = 10;
/**
 * From here on the sources belong to the player, not to his heroes, and are listed only if the
 * force has a store.
 */
const PARTS = 2;
const OF_COUNTERS = 3;
const OF_DEVELOPMENT = 4;
const OF_LEAGUE = 7;
const OF_DECORATIONS = 8;
const OTHERS = 9;

type Hero = Pick<CmdHero, 'refId' | 'level' | 'starRefId' | 'tlCmdHeroSkill' | 'tlCmdHeroAttribute' | 'tlCmdHeroTalent'>;

/** Of a hero who leads soldiers. */
export interface Kit {
  readonly hero: Hero;
  readonly worn: readonly CmdEquip[];
}

/**
 * A hero whose `refId` is missing from `heroes` makes this throw.
 */
const toldOf = ({ hero, worn }: Kit): Sent<CmdSimpleHeroInfo> => ({
  refId: hero.refId,
  level: hero.level,
  starRefId: hero.starRefId,
  quality: heroes.get(hero.refId)!.quality,
  tlCmdHeroSkill: hero.tlCmdHeroSkill,
  tlCmdHeroTalent: hero.tlCmdHeroTalent,
  tlCmdHeroEquipInfo: worn.map(({ id, level, refId }) => ({ id, refId, level })),
});

/** By what a player can be compared with others who were in the same battle. */
export function kitOf({ store, waves }: Force): Partial<Sent<CmdMailBattlePlayer>> {
  // Heroes of all waves count together, so a bonus is the sum over the whole force.
  const captains = waves.flatMap((wave): readonly Captain[] => wave.captains);
  const bare = captains.map(({ kit }) => captain(kit.hero));
  // These lack gear as well as talents, so they must be compared with `bare`, not with `captains`.
  // The hero is copied, and his kit keeps its talents.
  const untalented = captains.map(({ kit }) => captain({ ...kit.hero, tlCmdHeroTalent: [] }));
  // A league without army support gets an empty helper, which adds 0, so its row is still there.
  const standing: [source: number, helper: Helper][] = store
    ? [
        [PARTS, partsHelp(store)],
        [OF_COUNTERS, armyHelp(effectsOf(store, COUNTERS))],
        [OF_DEVELOPMENT, armyHelp(effectsOf(store, DEVELOPMENT))],
        [OF_LEAGUE, supportFrom(store, 'league')?.army ?? { helps: new Map() }],
        [OF_DECORATIONS, armyHelp(decorationEffects(store))],
        [OTHERS, armyHelp(otherEffects(store))],
      ]
    : [];
  return {
    tlCmdSimpleHeroInfo: captains.map(({ kit }) => toldOf(kit)),
    tlCmdTechInfo: store?.rows('CmdTech').map(({ level, refId }) => ({ refId, level })),
    tlCmdSoldierCompomentSite: store?.rows('CmdSoldierCompomentSite'),
    tlCmdBaseCityEffect: BONUSES.map(([effectId, attribute, type]) => {
      const [all, withoutGear, withoutTalents] = [captains, bare, untalented].map((each) => addedTo(each, attribute, type));
      // The three differences add up to `all`: with sums of 150, 120 and 100, skills get 100,
      // talents 20 and equipment 30.
      const sources = [
        [SKILLS, withoutTalents!],
        [TALENTS, withoutGear! - withoutTalents!],
        [EQUIPMENT, all! - withoutGear!],
        ...standing.map(([source, helper]) => [source, addedTo([helper], attribute, type)] as const),
      ] as const;
      // Each source is rounded by itself, so the rows may miss the total slightly: 10.4 and 10.4
      // are told as 10 and 10, their sum as 21.
      const tlCmdBaseCityEffectSource = sources.map(([cmdBaseCityEffectSourceType, number]) => ({
        cmdBaseCityEffectSourceType,
        num: String(Math.round(number)),
      }));
      return {
        effectId,
        // With whatever has no name of its own there, such as offices
        num: String(Math.round(all! + (store ? addedTo(standingHelp(store), attribute, type) : 0))),
        tlCmdBaseCityEffectSource,
      };
    }),
  };
}
