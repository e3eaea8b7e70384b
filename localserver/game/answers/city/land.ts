/*
 * Unlocks plots of land and has them fought for, chapter by chapter. A request to open checks
 * order, level and price and enters the plot in `tlCmdBattlingMass` of `CmdBase`; the battle
 * requests then look it up there, build the forces and either only show them or fight. A win moves
 * `progress` on, and the last chapter turns the plot into open land with its buildings and
 * soldiers. Each kind of plot has its own tables and counter, so one of each can be under way at
 * once.
 */
import { CmdBaseBuildingStatus, CmdHeroStateEnum } from '../../../../src/netProto/CmdInterface';
import type { CmdBattlingMass, CmdFormation, CmdHeroFormation } from '../../../../src/netProto/messages';
import { GoodsType, GoodsType2, type2Of, typeOf } from '../../../../src/script/ref/goodsTypes';
import type { BaseMassOpen, BassOpenChapter } from '../../../../src/script/ref/rows/town';
import type { Role } from '../../../accounts';
import { rowsOf, settingsIn } from '../../../tables';
import { addBuilding, addSoldier } from '../../city/buildings';
import { noteLevels } from '../../city/found';
import { freeCell, masses } from '../../city/ground';
import { harvest } from '../../city/work';
import { wound } from '../../city/wounded';
import { lasting } from '../../daily';
import { brutes, chiefs } from '../../fights/bands';
import { foe, forceWorth } from '../../fights/foes';
import { forceOf, recruitsFrom } from '../../fights/forces';
import type { Force, Wave } from '../../fights/forces';
import { fightOut } from '../../fights/reports';
import { armyOf, leadersOf, lineUpOf, worthOf } from '../../fights/troops';
import { pay, reward } from '../../goods';
import { powerOfHero } from '../../heroes';
import { basePlayerOf } from '../../people/speakers';
import { standingHelp } from '../../player/support';
import { keyed, named, Refusal } from '../../requests';
import type { Handlers } from '../../requests';
import type { Store } from '../../Store';

/**
 * The type parameter keeps `counter` a literal name, so `base[counter]` is typed by that very
 * field and the same code serves both kinds.
 */
const kindIn = <C extends 'openLandIndex' | 'openAirIndex'>(steps: string, chapters: string, counter: C) => ({
  steps: rowsOf<BaseMassOpen>(steps),
  chapters: rowsOf<BassOpenChapter>(chapters),
  /** In which the names of the defenders stand. */
  table: chapters,
  counter,
});

/** Plots of a kind open one after the other. */
const kinds = {
  1: kindIn('baseMassOpen', 'bassOpenChapter', 'openLandIndex'),
  2: kindIn('baseMassOpenAirForce', 'bassOpenChapterAirForce', 'openAirIndex'),
} as const;

/** Opens during the tutorial, which pays for players who can't. */
const FIRST = settingsIn<{ firstGuideOpenMassId: number }>('guideConfig').firstGuideOpenMassId;

/** Who leads the defenders, and their type where he fights himself. */
const LEADER = 'world/brute_1_0.png';
const CHIEF = 2;

/**
 * Returns one of the two shared objects in `kinds`, which lets callers compare kinds with `===`.
 * Plots that are unknown or of another type are refused.
 */
function kindOf(massId: number): (typeof kinds)[1 | 2] {
  const type = masses.find(({ id }) => id === massId)?.massType;
  if (type !== 1 && type !== 2) throw new Refusal(keyed('no_such'));
  return kinds[type];
}

/** The battle that a request names, which must be the next one. */
function battleOf(
  store: Store,
  massId: number,
  chapterId: number,
): { readonly mass: CmdBattlingMass; readonly chapter: BassOpenChapter } {
  const mass = store.get('CmdBase')!.tlCmdBattlingMass?.find(({ baseMassId }) => baseMassId === massId);
  // `index` picks the plot's rows and `progress` the chapter: index 2 with progress 1 finds the
  // row with number 2 and chapterId 1.
  const chapter = mass && kindOf(massId).chapters.find((each) => each.number === mass.index && each.chapterId === mass.progress);
  // A request for chapter 2 while progress is 1 ends here, so chapters can't be skipped or fought
  // again.
  if (!mass || chapter?.chapterId !== chapterId) throw new Refusal(keyed('no_such'));
  return { mass, chapter };
}

/**
 * Name and strength come from the tables: for index 2 and chapter 1 the name stands under `2_1`.
 * The level is the one the plot asks of the player, or 1 where it asks none.
 */
function defendersOf({ baseMassId, index }: CmdBattlingMass, { armyType, chapterId, fightPower = 0 }: BassOpenChapter): Force {
  const { steps, table } = kindOf(baseMassId);
  const name = named(table, `${index}_${chapterId}`, { keyName: 'key', fieldName: 'chapterName' });
  const level = steps.find(({ number }) => number === index)?.condition ?? 1;
  return forceWorth(foe(name, level, LEADER), fightPower, { band: armyType === CHIEF ? chiefs : brutes });
}

const guests = new Map(rowsOf<{ id: number; soldierRefId: number }>('armyBase').map((row) => [row.id, row.soldierRefId]));

/** Soldiers who fight there in place of the player's own, by their sites. They come and go with the fight. */
const guestsOf = ({ attackArmy: [sites = []] = [] }: BassOpenChapter): Wave['sites'] =>
  new Map(
    sites.flatMap((kinds, i) => {
      // The position in the list gives the site, counted from 1. Empty entries are left out, so a
      // chapter without guests yields an empty map, which `attackersOf` takes as the sign to use
      // the player's own army.
      const goods = Object.entries(kinds).map(([id, number]) => ({ refId: guests.get(Number(id))!, number }));
      return goods.length ? [[i + 1, recruitsFrom(goods)]] : [];
    }),
  );

/** The player's army, or the one that comes with the fight, which his heroes lead. */
function attackersOf(role: Role, chapter: BassOpenChapter, cmdFormation: CmdFormation): Force {
  const sites = guestsOf(chapter);
  const { store } = role;
  // Only the first `atkFormationNumber` entries of the chapter's formation are passed on as places
  // for soldiers.
  if (!sites.size) return forceOf(role, armyOf(store, cmdFormation, chapter.atkFormation.slice(0, chapter.atkFormationNumber)));
  const captains = leadersOf(store, cmdFormation.tlCmdFormationBatch[0]?.cmdHeroFormation);
  return { player: basePlayerOf(role), waves: [{ sites, captains, helpers: standingHelp(store) }], store };
}

/** Who has led the last fight for land, as long as he is at home. */
const lastLeaders = lasting((): { ids: readonly number[] } => ({ ids: [] }));

/** They lead again. Where nobody has, or nobody of them is at home, the best hero does who is. */
function proposed(store: Store): CmdHeroFormation {
  const free = store.rows('CmdHero').filter((hero) => hero.cmdHeroStateEnum === CmdHeroStateEnum.HeroState_idle);
  const best = free.sort((a, b) => powerOfHero(b) - powerOfHero(a)).slice(0, 1);
  // Keeps those of the last leaders who are idle now, in their old order.
  const last = lastLeaders(store).ids.filter((id) => free.some(({ refId }) => refId === id));
  return { index: 1, tlHeroRefId: last.length ? last : best.map(({ refId }) => refId) };
}

/** The plot belongs to the player now, with what stands on it. Relics are still buried. */
function open(store: Store, { baseMassId, index }: CmdBattlingMass): void {
  const { tlOpenMassId } = store.get('CmdBase')!;
  store.put('CmdBase', { tlOpenMassId: [...tlOpenMassId, baseMassId] });
  // A harvester brings nothing from before its time
  harvest(store);
  const { CmdBaseBuildingStatus_Damage: buried, CmdBaseBuildingStatus_Perfect: intact } = CmdBaseBuildingStatus;
  for (const { refId, number } of kindOf(baseMassId).steps.find((step) => step.number === index)!.initBuild ?? [])
    for (let i = 0; i < number; i++) {
      const cell = freeCell(store, refId, baseMassId);
      if (typeOf(refId) === GoodsType.soldier) addSoldier(store, refId, cell);
      else addBuilding(store, refId, 1, cell, type2Of(refId) === GoodsType2.relic ? buried : intact);
    }
  noteLevels(store);
}

/** Land is unlocked, and then fought for in several battles. */
export const answers: Handlers = {
  CmdBaseOpenReqMsg({ baseMassId, isGuide }, { store }) {
    const kind = kindOf(baseMassId);
    const { counter, steps } = kind;
    const base = store.get('CmdBase')!;
    const battles = base.tlCmdBattlingMass ?? [];
    // Works because `kindOf` returns shared objects: a pending plot of the same kind blocks, one
    // of the other kind doesn't.
    if (battles.some((each) => kindOf(each.baseMassId) === kind)) throw new Refusal(keyed('busy'));
    const index = base[counter] + 1;
    const step = steps.find(({ number }) => number === index);
    if (step?.openMassId !== baseMassId) throw new Refusal(keyed('closed'));
    if (step.condition && store.get('CmdPlayer')!.level < step.condition) throw new Refusal(keyed('need_level', step.condition));
    // The flag alone isn't enough: the price is waived just where the plot is FIRST as well.
    if (!isGuide || baseMassId !== FIRST) pay(store, step.consume);
    // The counter rises at unlocking, not at winning. The check for pending battles above keeps
    // the next plot shut until this one is won.
    store.put('CmdBase', { tlCmdBattlingMass: [...battles, { baseMassId, progress: 1, index }], [counter]: index });
    return {};
  },

  CmdBaseMassBattleReqMsg({ baseMassId, chapterId, cmdHeroFormation: chosen }, { store }) {
    const { chapter, mass } = battleOf(store, baseMassId, chapterId);
    const cmdHeroFormation = chosen ?? proposed(store);
    const guestKinds = [...guestsOf(chapter).values()].flatMap((recruits) => recruits.map(({ refId }) => refId));
    // Several sites may hold the same kind, and the set names each once. Without guests this is
    // undefined rather than an empty list.
    const kinds = guestKinds.length ? [...new Set(guestKinds)] : undefined;
    const helpers = [...leadersOf(store, cmdHeroFormation), ...standingHelp(store)];
    const cmdSoldierAttribute = worthOf(store, helpers, undefined, kinds);
    return { cmdFormation: lineUpOf(defendersOf(mass, chapter)), cmdSoldierAttribute, cmdHeroFormation };
  },

  CmdBaseMassBattleStartReqMsg({ baseMassId, chapterId, cmdFormation }, { game, role, store }) {
    const { chapter, mass } = battleOf(store, baseMassId, chapterId);
    const own = attackersOf(role!, chapter, cmdFormation);
    const { wounded, isWon, report } = fightOut(game, [own], [defendersOf(mass, chapter)]);
    wound(store, wounded.get(role!.id));
    // Noted before the result is looked at, so leaders of a lost fight are proposed again too.
    lastLeaders(store).ids = cmdFormation.tlCmdFormationBatch[0]?.cmdHeroFormation?.tlHeroRefId ?? [];
    // Progress stays as it was, and the same chapter can be tried again.
    if (!isWon) return { cmdBattleWrap: report };
    // Compares by identity, so `mass` has to be the very object that the store's list still holds.
    const others = store.get('CmdBase')!.tlCmdBattlingMass.filter((each) => each !== mass);
    // With chapters 1 and 2, winning 1 finds a higher one and sets progress to 2; winning 2 finds
    // none, drops the entry and opens the plot. Since progress rises by one, chapter ids must have
    // no gaps.
    const isLast = !kindOf(baseMassId).chapters.some((each) => each.number === mass.index && each.chapterId > chapterId);
    const next = { ...mass, progress: mass.progress + 1 };
    store.put('CmdBase', { tlCmdBattlingMass: isLast ? others : [...others, next] });
    if (isLast) open(store, mass);
    return { cmdBattleWrap: report, ...reward(store, chapter.dropGoods) };
  },
};
