import type { CmdBaseBuilding, CmdBaseEquip, CmdEquip } from '../../../../src/netProto/messages';
import type { HeroEquipLevel, HeroEquipQuality } from '../../../../src/script/ref/rows/equipment';
import type { GoodsList, Item } from '../../../../src/script/ref/rows/goods';
import { now } from '../../../protocol';
import { rowsOf, settingsIn } from '../../../tables';
import { pick } from '../../trade/boxes';
import { buildingOf, findBuilding, infoOf, keyOf, setInfo } from '../../city/buildings';
import { lines, pieces, powerOf } from '../../equipment';
import { grant, pay, payDiamonds, takeItem } from '../../goods';
import { putHero } from '../../heroes';
import { keyed, Refusal } from '../../requests';
import type { Handlers } from '../../requests';
import type { Store } from '../../Store';

const KEY = 'duanzaochang';
/** Kinds of work. */
const MAKE = 1;
const EVOLVE = 2;
/** Thousandths by which a failure makes the next attempt to enhance a piece more likely to succeed. */
const COMFORT = 50;
/** How likely lines of each quality are. Only the best ones can be changed for another one of their quality. */
const LIKELY = [40, 30, 17, 10, 3];
const BEST = LIKELY.length;

const recipes = new Map(rowsOf<HeroEquipQuality>('heroEquipQuality').map((row) => [row.id, row]));
const levels = new Map(rowsOf<HeroEquipLevel>('heroEquipLevel').map((row) => [`${row.type} ${row.level}`, row]));
const items = rowsOf<Item>('itemDaoJu');
const rune = items.find(({ key }) => key === 'item_shuxingzhihuanshi')!.id;
const bellows = new Map(
  items.filter(({ key }) => key.endsWith('duanzaojiasu')).map(({ id, effect }) => [id, effect![0]!.number]),
);

const {
  cdSpeedDiamond: secondsPerDiamond,
  equipQualityFail: returned,
  refineConsume: refining,
} = settingsIn<{ cdSpeedDiamond: number; equipQualityFail: number; refineConsume: readonly GoodsList[] }>('heroEquipConfig');

const succeeds = (thousandths: number): boolean => Math.random() * 1000 < thousandths;

// ---- Work ----

function forgeOf(store: Store, id: number): CmdBaseBuilding {
  const forge = buildingOf(store, id);
  if (keyOf(forge) !== KEY) throw new Refusal(keyed('no_such'));
  return forge;
}

function start(store: Store, forge: CmdBaseBuilding, { consume, time }: HeroEquipQuality, job: Partial<CmdBaseEquip>): void {
  if (infoOf(store, forge, KEY).endTime) throw new Refusal(keyed('busy'));
  pay(store, consume);
  setInfo(store, forge, KEY, { refId: 0, id: 0, ...job, endTime: now() + time });
}

/** Hands out what the forge was busy with. */
function finish(store: Store, forge: CmdBaseBuilding): void {
  const { id, refId, type } = infoOf(store, forge, KEY);
  setInfo(store, forge, KEY, { endTime: 0, type: 0, refId: 0, id: 0 });
  if (type === MAKE) return grant(store, [{ refId, number: 1 }]);
  const piece = pieceOf(store, id);
  const next = nextOf(piece);
  if (succeeds(next.pro)) change(store, piece, { refId: next.id });
  else
    grant(
      store,
      next.consume
        .map((each) => ({ ...each, number: Math.floor((each.number * returned) / 1000) }))
        .filter(({ number }) => number),
    );
}

// ---- Pieces ----

function pieceOf(store: Store, id: number): CmdEquip {
  const piece = store.get('CmdEquip', String(id));
  if (!piece) throw new Refusal('This piece is gone');
  return piece;
}

/** The recipe of its next quality. */
function nextOf({ refId }: CmdEquip): HeroEquipQuality {
  const { baseRefId, quality } = pieces.get(refId)!;
  const next = [...pieces.values()].find((row) => row.baseRefId === baseRefId && row.quality === quality + 1);
  if (!next) throw new Refusal(keyed('no_such'));
  return recipes.get(next.id)!;
}

function change(store: Store, piece: CmdEquip, changes: Partial<CmdEquip>): void {
  store.put('CmdEquip', { ...changes, fightPower: powerOf({ ...piece, ...changes }) }, piece.id);
  if (piece.heroId) putHero(store, piece.heroId);
}

// ---- Lines ----

function pickQuality(): number {
  let chance = Math.random() * LIKELY.reduce((sum, each) => sum + each);
  return 1 + LIKELY.findIndex((each) => (chance -= each) < 0);
}

/** A line of a quality, in the place of another one. */
function lineOf(quality: number, former?: number): number {
  return pick([...lines.values()].filter((line) => line.quality === quality && line.id !== former))!.id;
}

export const answers: Handlers = {
  CmdEquipMakeReqMsg({ baseBuildingId, refId }, { store }) {
    const recipe = pieces.get(refId)?.make ? recipes.get(refId) : undefined;
    if (!recipe) throw new Refusal(keyed('no_such'));
    start(store, forgeOf(store, baseBuildingId), recipe, { type: MAKE, refId });
    return {};
  },

  CmdEquipQualityUpReqMsg({ baseBuildingId, equipId }, { store }) {
    start(store, forgeOf(store, baseBuildingId), nextOf(pieceOf(store, equipId)), { type: EVOLVE, id: equipId });
    return {};
  },

  CmdEquipEndTimeReqMsg({ baseBuildingId }, { store }) {
    const forge = forgeOf(store, baseBuildingId);
    const { endTime } = infoOf(store, forge, KEY);
    if (!endTime || endTime > now()) throw new Refusal(keyed('too_early'));
    finish(store, forge);
    return {};
  },

  /** Whoever pays more diamonds than it takes by now pays the lower price. */
  CmdEquipCdSpeedUpReqMsg({ diamondNumber, itemNumber, itemRefId }, { store }) {
    const forge = findBuilding(store, KEY);
    const { endTime = 0 } = forge ? infoOf(store, forge, KEY) : {};
    if (!forge || !endTime) throw new Refusal(keyed('no_such'));
    let left = Math.max(0, endTime - now());
    if (itemRefId) {
      const seconds = bellows.get(itemRefId);
      if (!seconds) throw new Refusal(keyed('no_such'));
      takeItem(store, itemRefId, itemNumber);
      left -= seconds * itemNumber;
    } else {
      const price = Math.ceil(left / secondsPerDiamond);
      if (diamondNumber < price) throw new Refusal(keyed('no_such'));
      payDiamonds(store, price);
      left = 0;
    }
    if (left > 0) setInfo(store, forge, KEY, { endTime: now() + left });
    else finish(store, forge);
    return {};
  },

  CmdEquipLevelUpReqMsg({ equipId }, { store }) {
    const piece = pieceOf(store, equipId);
    const next = levels.get(`${pieces.get(piece.refId)!.type} ${piece.level + 1}`);
    if (!next) throw new Refusal(keyed('no_such'));
    pay(store, next.consume);
    if (succeeds(next.pro + piece.levelUpAddPro)) change(store, piece, { level: piece.level + 1, levelUpAddPro: 0 });
    else change(store, piece, { levelUpAddPro: piece.levelUpAddPro + COMFORT });
    return {};
  },

  /** New lines for all places but the locked ones, or another one of the best quality for one place. They wait to be saved. */
  CmdEquipRefineReqMsg({ equipId, lockColor, tlLockId }, { store }) {
    const piece = pieceOf(store, equipId);
    const { cur, refine: waiting } = piece.cmdEquipRefine;
    if (waiting.length) throw new Refusal(keyed('busy'));
    const places = Array.from({ length: pieces.get(piece.refId)!.quality }, (_, i) => i + 1);
    let refine: number[];
    if (lockColor) {
      const former = cur[lockColor - 1];
      if (!former || lines.get(former)!.quality !== BEST) throw new Refusal(keyed('no_such'));
      takeItem(store, rune, 1);
      refine = cur.with(lockColor - 1, lineOf(BEST, former));
    } else {
      const locked = new Set(tlLockId);
      if ([...locked].some((place) => !cur[place - 1]) || locked.size >= places.length) throw new Refusal(keyed('no_such'));
      pay(store, refining[locked.size]!);
      refine = places.map((place) => (locked.has(place) ? cur[place - 1]! : lineOf(pickQuality())));
    }
    store.put('CmdEquip', { cmdEquipRefine: { cur, refine, tlLockId, lockColor } }, equipId);
    return {};
  },

  CmdEquipRefineSaveReqMsg({ equipId, replace }, { store }) {
    const piece = pieceOf(store, equipId);
    const { cur, refine } = piece.cmdEquipRefine;
    if (!refine.length) throw new Refusal(keyed('no_such'));
    change(store, piece, { cmdEquipRefine: { cur: replace ? refine : cur, refine: [], tlLockId: [], lockColor: 0 } });
    return {};
  },
};
