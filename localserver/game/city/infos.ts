import type { CmdBaseBuildingInfo, CmdBaseSoldierStore } from '../../../src/netProto/messages';
import type { Infos } from '../../../src/script/model/city/infos';
import type { PlayerLevel } from '../../../src/script/ref/rows/player';
import { now } from '../../protocol';
import { rowsOf } from '../../tables';
import type { Store } from '../Store';

const levels = rowsOf<PlayerLevel>('playerLevel');

/** When the harvester's drive stops, in seconds. */
export const chargeOf = (store: Store): { endTime: number } => store.note('harvester charge', () => ({ endTime: 0 }));
/** By which it then holds more than usual. */
const CHARGED = 2;

/** Gold that a harvester holds: as much as the player's level allows. */
export function capacityOf(store: Store, isCharged = chargeOf(store).endTime > now()): string {
  const { level = 1 } = store.get('CmdPlayer') ?? {};
  return String(levels.findLast((row) => row.level <= level)!.moneyCapacity * (isCharged ? CHARGED : 1));
}

/** Seconds until the bank has its next supply ready. */
export const SUPPLY_TIME = 4 * 3600;
/** Places for soldiers until the player adds more. */
const STORE_PLACES = 10;
const REPAIR_PLACES = 2;

const camp = { clazz: 'CmdCampInfo', make: () => ({ tlSoldierId: [], startTime: 0, endTime: 0, tlCmdBuffSystem: [] }) };

/** There is one store for all soldiers. Its pages stand in every building that leads to it, so a new one takes them over. */
const soldierStore = {
  clazz: 'CmdBaseSoldierStore',
  make: (store: Store): CmdBaseSoldierStore => {
    const infos = store.rows('CmdBaseBuilding').map(({ cmdBaseBuildingInfo }) => cmdBaseBuildingInfo);
    const former = infos.find((info) => info?.clazz === 'CmdBaseSoldierStore');
    const empty = { tlSoldierId: [], num: STORE_PLACES, autoJoinIn: false, consumNum: 0 };
    return former
      ? store.unpack(former)
      : { tlCmdBaseSoldierStorePage: [1, 2, 3].map((soldierType) => ({ soldierType, ...empty })) };
  },
};

/** What new buildings tell of themselves, with the class of the message. */
const INFOS: { readonly [K in keyof Infos]: { readonly clazz: string; readonly make: (store: Store) => Infos[K] } } = {
  bingying: camp,
  jixiegongchang: camp,
  kongjunjidi: camp,
  minju: { clazz: 'CmdDwellingsInfo', make: () => ({ startTime: 0, endTime: 0 }) },
  zidongshougeji: { clazz: 'CmdHarvesterInfo', make: (store) => ({ num: '0', maxNum: capacityOf(store) }) },
  jinrongzhongxin: { clazz: 'CmdFinancialInfo', make: () => ({ startTime: now(), endTime: now() + SUPPLY_TIME }) },
  xiuligongchang: {
    clazz: 'CmdMaintenanceFactoryInfo',
    make: () => ({ tlSoldierId: [], num: REPAIR_PLACES, consumNum: 0 }),
  },
  baoshikuangchang: { clazz: 'CmdBaseGemMineInfo', make: () => ({ endTime: 0 }) },
  junying: soldierStore,
  cheku: soldierStore,
  jichang: soldierStore,
  yaoqianshu: { clazz: 'CmdBaseMoneyTree', make: () => ({ hasFreeTimes: true }) },
  tongtianta: { clazz: 'CmdBaseTower', make: () => ({ startTime: now(), degree: 0 }) },
  zanzhengdating: { clazz: 'CmdBaseWarHall', make: () => ({ personalAttackTimes: 0, nationalAttackTimes: 0 }) },
  duanzaochang: { clazz: 'CmdBaseEquip', make: () => ({ endTime: 0, type: 0, refId: 0, id: 0 }) },
  yaunzhengjidi: { clazz: 'CmdBaseExpedition', make: () => ({ startTime: 0 }) },
};

/** Nothing for kinds that have nothing to tell. */
export function newInfo(store: Store, key = ''): CmdBaseBuildingInfo | null {
  if (!Object.hasOwn(INFOS, key)) return null;
  const { clazz, make } = INFOS[key as keyof Infos];
  return store.pack(clazz, make(store));
}
