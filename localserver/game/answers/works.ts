import { CmdBaseSoldierFixResult, CmdSoldierStatus } from '../../../src/netProto/CmdInterface';
import type { CmdBaseBuilding, CmdSoldier } from '../../../src/netProto/messages';
import type { Infos } from '../../../src/script/model/city/CityInfos';
import type { AdvertType } from '../../../src/script/ref/rows/activities';
import type { Goods, GoodsList } from '../../../src/script/ref/rows/goods';
import { now } from '../../protocol';
import { rowsOf } from '../../tables';
import { buildingOf, findBuilding, infoOf, keyOf, setInfo, soldiers } from '../city/buildings';
import { goldOf, settingOf } from '../city/work';
import { daily } from '../daily';
import { addProperty, takeItem } from '../goods';
import { keyed, lacking, Refusal } from '../requests';
import type { Handlers } from '../requests';
import type { Store } from '../Store';
import { give } from './items';

const DIAMOND = 11;
const GOLD = 12;
const DWELLING = 110_002;

// ---- Soldiers ----

/** Below, and by every other repair, nobody loses a level. */
const SAFE_LEVEL = 10;
/** Of a repair that was earned with a video. */
const EXCLUSIVE = 2;

function damagedSoldier(store: Store, id: number, status: CmdSoldierStatus): CmdSoldier {
  const soldier = store.get('CmdSoldier', String(id));
  if (soldier?.status !== status) throw new Refusal('');
  return soldier;
}

/** Whether he has lost a level. */
function heal(store: Store, { id, level, refId }: CmdSoldier, fixType: number): boolean {
  const repairs = store.get('CmdAdvert')?.fixSoldierTotalTimes ?? 0;
  const isAtRisk = level > SAFE_LEVEL;
  const loses = isAtRisk && fixType !== EXCLUSIVE && (repairs === 0 || repairs % 2 === 1);
  store.put('CmdSoldier', { status: CmdSoldierStatus.remaining }, id);
  if (isAtRisk) store.put('CmdAdvert', { fixSoldierTotalTimes: repairs + 1 });
  if (!loses) return false;
  const lower = { refId: refId - 1, level: level - 1 };
  store.put('CmdSoldier', lower, id);
  store.put('CmdBaseBuilding', lower, id);
  addProperty(store, 'fightPower', soldiers.get(lower.refId)!.fightPower - soldiers.get(refId)!.fightPower);
  return true;
}

// ---- Places in buildings ----

const places = {
  xiuligongchang: rowsOf<{ id: number; consume: GoodsList }>('maintenanceFactory'),
  junying: rowsOf<{ id: number; consume: GoodsList }>('soldierStore'),
};

/** Takes the items for one place more. */
function payForPlace(store: Store, key: keyof typeof places, bought: number): void {
  const step = places[key].find(({ id }) => id === bought + 1);
  if (!step) throw new Refusal(keyed('max_level'));
  for (const { refId, number } of step.consume) takeItem(store, refId, number);
}

function ofKind<K extends keyof Infos>(store: Store, id: number, key: K): [CmdBaseBuilding, Infos[K]] {
  const row = buildingOf(store, id);
  if (keyOf(row) !== key) throw new Refusal('');
  return [row, infoOf(store, row, key)];
}

// ---- Taxes ahead of time ----

/** A day. */
const SHAKES = 10;
/** Minutes of the dwellings' work that they bring. */
const MINUTES = 30;

const shaken = daily(() => ({ hasShakedTimes: 0, hasFreeShakedTimes: 0 }));

/** What the dwellings at work pay, and which share that is of what they could. */
function taxes(store: Store): { readonly gold: number; readonly percentRate: number } {
  const { level = 1 } = store.get('CmdPlayer') ?? {};
  const working = (store.get('CmdBase')?.tlCmdBaseDwellings ?? [])
    .map(({ baseBuildingId }) => store.get('CmdBaseBuilding', String(baseBuildingId)))
    .filter((row) => row !== undefined);
  const gold = working.reduce((sum, row) => sum + goldOf(store, row), 0);
  const most = settingOf('validHouseBuild') * goldOf(store, { refId: DWELLING, level });
  return { gold: gold * MINUTES, percentRate: Math.min(100, Math.floor((100 * gold) / most)) };
}

const limits = { shakeLimit: SHAKES, freeTimesLimit: settingOf('moneyTreeFreeTimes') };

// ---- The harvester's drive ----

const HOUR = 3600;
const VIDEO_HOURS = 4;
const videoLimit = rowsOf<AdvertType>('advertType').find(({ key }) => key === 'charge_harvester')!.times[0]![0]!;

const watched = daily(() => ({ videos: 0 }));
/** When it stops, in seconds. */
const charged = new WeakMap<Store, number>();

const restOf = (store: Store): number => Math.max(0, (charged.get(store) ?? 0) - now());

function watch(store: Store): void {
  const today = watched(store);
  if (today.videos >= videoLimit) throw new Refusal(keyed('limit_today'));
  today.videos++;
  store.put('CmdAdvert', { useChargeHarvester: today.videos });
}

/** What players do in the buildings of the city. */
export const answers: Handlers = {
  CmdBaseMaintenanceFactoryNormalFixReqMsg({ soldierId, fixType }, { store }) {
    const { CmdBaseSoldierFixResult_LevelDown_None: none, CmdBaseSoldierFixResult_LevelDown_Part: some } =
      CmdBaseSoldierFixResult;
    const loses = heal(store, damagedSoldier(store, soldierId, CmdSoldierStatus.damaging), fixType);
    return { cmdBaseSoldierFixResult: loses ? some : none };
  },

  /** He takes as long as his training did. */
  CmdBaseMaintenanceFactoryStartFixReqMsg({ baseBuildingId, isAllFix, soldierId }, { store }) {
    const [, { tlSoldierId }] = ofKind(store, baseBuildingId, 'xiuligongchang');
    const waiting = tlSoldierId
      .map((id) => store.get('CmdSoldier', String(id)))
      .filter((soldier) => soldier?.status === CmdSoldierStatus.waitingFix)
      .filter((soldier) => soldier !== undefined);
    const begun = isAllFix ? waiting : waiting.filter(({ id }) => id === soldierId);
    if (!begun.length) throw new Refusal('');
    const startFixTime = now();
    for (const { id, refId } of begun) {
      const fixTime = startFixTime + soldiers.get(refId)!.productTime;
      store.put('CmdSoldier', { status: CmdSoldierStatus.fixing, startFixTime, fixTime }, id);
    }
    return {};
  },

  CmdBaseMaintenanceFactoryExpandReqMsg({ baseBuildingId }, { store }) {
    const [row, { num, consumNum }] = ofKind(store, baseBuildingId, 'xiuligongchang');
    payForPlace(store, 'xiuligongchang', consumNum);
    setInfo(store, row, 'xiuligongchang', { num: num + 1, consumNum: consumNum + 1 });
    return {};
  },

  CmdBaseSoldierStoreExpandReqMsg({ soldierType }, { store }) {
    const row = findBuilding(store, 'junying');
    const { tlCmdBaseSoldierStorePage: pages } = row ? infoOf(store, row, 'junying') : { tlCmdBaseSoldierStorePage: [] };
    const page = pages.find((each) => each.soldierType === soldierType);
    if (!row || !page) throw new Refusal('');
    payForPlace(store, 'junying', page.consumNum);
    const larger = { ...page, num: page.num + 1, consumNum: page.consumNum + 1 };
    setInfo(store, row, 'junying', { tlCmdBaseSoldierStorePage: pages.map((each) => (each === page ? larger : each)) });
    return {};
  },

  CmdBaseMoneyTreeInfoReqMsg(_, { store }) {
    const { gold, percentRate } = taxes(store);
    return { ...shaken(store), ...limits, basicGoldProduct: String(gold), percentRate };
  },

  CmdBaseMoneyTreeShakeReqMsg(_, { store }) {
    const today = shaken(store);
    const { hasFreeShakedTimes, hasShakedTimes } = today;
    if (hasShakedTimes >= SHAKES) throw new Refusal(keyed('limit_today'));
    const isFree = hasFreeShakedTimes < limits.freeTimesLimit;
    if (!isFree) {
      const prices = settingOf('moneyTreeProductConsume');
      const price = prices[hasShakedTimes - hasFreeShakedTimes] ?? prices.at(-1)!;
      if ((store.get('CmdPlayer')?.diamond ?? 0) < price) throw new Refusal(lacking(DIAMOND));
      addProperty(store, 'diamond', -price);
    }
    today.hasShakedTimes++;
    if (isFree) today.hasFreeShakedTimes++;
    store.put('CmdBaseMoneyTree', { hasFreeTimes: today.hasFreeShakedTimes < limits.freeTimesLimit });
    const gold: Goods = { refId: GOLD, number: taxes(store).gold };
    return { ...today, ...limits, ...give(store, 1, () => [gold]) };
  },

  CmdBaseHarversterInfoReqMsg: (_, { store }) => ({ restSeconds: restOf(store) }),

  /** A charge is as long as the harvester's level allows, a video adds to what is left. */
  CmdBaseHarvesterChargeReqMsg({ baseHasvesterId, isWatchAD }, { store }) {
    const [{ level }] = ofKind(store, baseHasvesterId, 'zidongshougeji');
    const rest = restOf(store);
    const whole = settingOf('harvesterUpgradeTimeInc') * level * HOUR;
    if (isWatchAD) watch(store);
    else if (rest >= whole) throw new Refusal('');
    const restSeconds = isWatchAD ? rest + VIDEO_HOURS * HOUR : whole;
    charged.set(store, now() + restSeconds);
    return { restSeconds };
  },
};
