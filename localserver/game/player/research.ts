import { EnumCacheOperaterType } from '../../../src/netProto/CmdInterface';
import { speedUpPrice } from '../../../src/script/model/city/speedUpPrice';
import type { GoodsList } from '../../../src/script/ref/rows/goods';
import type { Offer } from '../../../src/script/ref/rows/shop';
import type { TechLevel } from '../../../src/script/ref/rows/technology';
import { now } from '../../protocol';
import { rowsOf, settingsIn } from '../../tables';
import { findBuilding } from '../city/buildings';
import { adornmentEffects } from '../city/adornment';
import { buffTypes } from '../city/training';
import { harvest } from '../city/work';
import { addProperty, DIAMOND, held, pay } from '../goods';
import { keyed, lacking, Refusal } from '../requests';
import { settingOf } from '../settings';
import type { Store } from '../Store';
import { count } from '../tasks/deeds';
import { armyHelp, COUNTERS, DEVELOPMENT, effectsOf, partsHelp, techLevel, techs } from './effects';
import { countQueues } from './marches';
import { effectOf, setSupport } from './support';

const WHOLE = 1000;
const { CacheOperaterType_Delete: REMOVED, CacheOperaterType_Update: WRITTEN } = EnumCacheOperaterType;

const steps = new Map(rowsOf<TechLevel>('techLevel').map((step) => [`${step.id}_${step.level}`, step]));
const offers = rowsOf<Offer>('shopDiamond');

/** What adorned a city when its bonuses were told last. */
const adorned = new WeakMap<Store, string>();
const adornmentOf = (store: Store): string => JSON.stringify(adornmentEffects(store));

/** Lets what is researched, and the parts that soldiers carry, help the player from now on. */
export function applyResearch(store: Store): void {
  for (const type of [DEVELOPMENT, COUNTERS]) {
    const effects = effectsOf(store, type);
    setSupport(store, `research ${type}`, { effects, army: armyHelp(effects) });
  }
  setSupport(store, 'parts', { effects: [], army: partsHelp(store) });
  const baseGoldAdd = effectOf(store, 1, 1);
  if (baseGoldAdd !== store.get('CmdEffect')?.baseGoldAdd) {
    // Until now, dwellings have yielded less
    harvest(store);
    store.put('CmdEffect', { baseGoldAdd });
  }
  const buffType = buffTypes.get('soldier_time_add_extra')!;
  const faster = String(effectOf(store, 1, 2));
  if (faster !== (store.get('CmdBuffSystem', String(buffType))?.value ?? '0'))
    store.put('CmdBuffSystem', { buffType, value: faster }, buffType);
  countQueues(store);
  adorned.set(store, adornmentOf(store));
}

/** Tells the player of other bonuses if the running work has changed what adorns his city, and answers whether it has. */
export function followAdornment(store: Store): boolean {
  const isTouched = (['CmdDecorateBuilding', 'CmdBaseBuilding', 'CmdOrnament'] as const).some((cache) =>
    [WRITTEN, REMOVED].some((kind) => store.countChanges(cache, kind)),
  );
  if (!isTouched || adorned.get(store) === adornmentOf(store)) return false;
  applyResearch(store);
  return true;
}

function raise(store: Store, refId: number): void {
  store.put('CmdTech', { refId, level: techLevel(store, refId) + 1, levelUpTime: 0 }, refId);
  applyResearch(store);
}

/** The next level of a technology, if the player may research it. */
function nextStep(store: Store, id: number, type: number): TechLevel {
  const tech = techs.get(id);
  const next = steps.get(`${id}_${techLevel(store, id) + 1}`);
  if (tech?.type !== type || tech.noUse) throw new Refusal(keyed('no_such'));
  if (!next) throw new Refusal(keyed('max_level'));
  if (store.get('CmdPlayer')!.level < next.needPlayerLevel) throw new Refusal(keyed('need_level', next.needPlayerLevel));
  const missing = next.needPlayerTechLevel?.find(({ level, refId }) => techLevel(store, refId) < level);
  if (missing) throw new Refusal(keyed('need_tech', { fileName: 'tech', key: missing.refId }, missing.level));
  return next;
}

// ---- Development, at once ----

/** What the next level takes of the player's own, after his discount. */
export function ownCost(store: Store, id: number): number {
  const [cost] = steps.get(`${id}_${techLevel(store, id) + 1}`)?.consume ?? [];
  const { techConsumeadd = 0 } = store.get('CmdTechConsume') ?? {};
  return cost ? Math.ceil(cost.number * (1 - techConsumeadd / WHOLE)) : 0;
}

/** What the player pays in diamonds for goods that he lacks. */
function priceOf({ refId, number }: GoodsList[number]): GoodsList {
  const offer = offers.find(({ goods }) => goods[0]?.refId === refId);
  if (!offer) throw new Refusal(lacking(refId));
  return [{ refId: DIAMOND, number: Math.ceil(number / offer.goods[0]!.number) * offer.priceValue }];
}

/** Researches a level. The player may pay diamonds for what he lacks of an item, which he names. */
export function develop(store: Store, id: number, lackItemId: number): void {
  if (!findBuilding(store, 'keyanzhongxin')) throw new Refusal(keyed('no_such'));
  const [own, item] = nextStep(store, id, DEVELOPMENT).consume;
  const price = [{ refId: own!.refId, number: ownCost(store, id) }];
  const missing = item ? Math.max(0, item.number - held(store, item.refId)) : 0;
  const isBought = missing > 0 && lackItemId === item!.refId;
  const rest = item && { refId: item.refId, number: item.number - (isBought ? missing : 0) };
  pay(store, [...price, ...(rest?.number ? [rest] : []), ...(isBought ? priceOf({ refId: item!.refId, number: missing }) : [])]);
  addProperty(store, 'exp', Math.floor(own!.number / settingOf('expPerNeedGoldRatio')));
  raise(store, id);
}

// ---- Against kinds of soldiers, for some time ----

const { techSpeedUpConsume: pace, techSpeedUpOverHourConsume: laterPace } = settingsIn<{
  techSpeedUpConsume: number;
  techSpeedUpOverHourConsume: number;
}>('techConfig');

const diamondsFor = (seconds: number): number => speedUpPrice(seconds, pace, laterPace);

/** Begins a level. With diamonds it is done at once, and so is one that is under way already. */
export function counter(store: Store, id: number, forDiamonds: boolean): void {
  finishResearch(store);
  const running = store.rows('CmdTech').find(({ levelUpTime }) => levelUpTime > now());
  if (running && !forDiamonds) throw new Refusal(keyed('busy'));
  if (running?.refId === id) {
    pay(store, [{ refId: DIAMOND, number: diamondsFor(running.levelUpTime - now()) }]);
    return raise(store, id);
  }
  const { consume, consumeTime } = nextStep(store, id, COUNTERS);
  const price = forDiamonds ? [...consume, { refId: DIAMOND, number: diamondsFor(consumeTime) }] : consume;
  pay(store, price);
  count(store, 'tech_level_up', 1);
  if (forDiamonds) raise(store, id);
  else store.put('CmdTech', { refId: id, level: techLevel(store, id), levelUpTime: now() + consumeTime }, id);
}

/** Clients tell of the end a second early. */
const EARLY = 1;

/** Ends research whose time is over. */
export function finishResearch(store: Store): void {
  for (const { refId, levelUpTime } of store.rows('CmdTech'))
    if (levelUpTime && levelUpTime <= now() + EARLY) raise(store, refId);
}
