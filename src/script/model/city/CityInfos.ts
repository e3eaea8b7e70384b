import { ProtoCoder } from '../../../framework/net/ProtoCoder';
import { CmdBaseBuildingStatus } from '../../../netProto/CmdInterface';
import type {
  CmdBaseBuilding,
  CmdBaseBuildingInfo,
  CmdBaseEquip,
  CmdBaseExpedition,
  CmdBaseGemMineInfo,
  CmdBaseMoneyTree,
  CmdBaseSoldierStore,
  CmdBaseSoldierStorePage,
  CmdBaseTower,
  CmdBaseWarHall,
  CmdCampInfo,
  CmdDwellingsInfo,
  CmdFinancialInfo,
  CmdHarvesterInfo,
  CmdMaintenanceFactoryInfo,
} from '../../../netProto/messages';
import { CityRows } from './CityRows';
import type { Id } from './CityRows';

/** What buildings tell of themselves beyond their rows, by the keys of their kinds. */
export interface Infos {
  bingying: CmdCampInfo;
  jixiegongchang: CmdCampInfo;
  kongjunjidi: CmdCampInfo;
  minju: CmdDwellingsInfo;
  zidongshougeji: CmdHarvesterInfo;
  jinrongzhongxin: CmdFinancialInfo;
  xiuligongchang: CmdMaintenanceFactoryInfo;
  baoshikuangchang: CmdBaseGemMineInfo;
  junying: CmdBaseSoldierStore;
  cheku: CmdBaseSoldierStore;
  jichang: CmdBaseSoldierStore;
  yaoqianshu: CmdBaseMoneyTree;
  tongtianta: CmdBaseTower;
  zanzhengdating: CmdBaseWarHall;
  duanzaochang: CmdBaseEquip;
  yaunzhengjidi: CmdBaseExpedition;
}

type Info = Infos[keyof Infos];

/** A soldier in a queue. */
export interface Trainee {
  readonly soldierId: number;
  /** He is the one who trains now. */
  readonly isProduct: boolean;
  readonly cmdCampInfo: CmdCampInfo;
  readonly buildId: Id;
}

const STORE_PAGES = [1, 2, 3];

/** What buildings tell of themselves. It comes with their rows in bytes, and is read once for each change. */
export abstract class CityInfos extends CityRows {
  static override readonly __cname: string = 'CityInfos';

  private readonly infos = new Map<number, Info>();
  private readonly storePlaces: Record<number, number> = {};

  // ---- Upkeep ----

  protected takeInfo(row: CmdBaseBuilding): void {
    if (!row.cmdBaseBuildingInfo) return;
    const id = Number(row.id);
    // With a harvester, the client itself keeps the time of dwellings
    const isKept = this.infos.has(id) && row.refId === this.getBaseBuildingRefIdByKey('minju') && this.harvesterInfo;
    if (!isKept) this.infos.set(id, this.decodeBuildingInfo(row.cmdBaseBuildingInfo));
  }

  protected dropInfo({ id }: CmdBaseBuilding): void {
    this.infos.delete(Number(id));
  }

  protected clearInfos(): void {
    this.infos.clear();
  }

  protected get harvesterInfo(): CmdHarvesterInfo | undefined {
    const row = this.getCmdBaseBuildingByKey('zidongshougeji');
    return row && this.getCmdBaseBuildingInfo(row);
  }

  protected setHarvesterStock(num: string): void {
    const row = this.getCmdBaseBuildingByKey('zidongshougeji');
    const info = this.harvesterInfo;
    if (row && info && info.num !== num) this.infos.set(Number(row.id), { ...info, num });
  }

  // ---- Reading ----

  decodeBuildingInfo<T extends Info>({ clazz, data }: CmdBaseBuildingInfo): T {
    return ProtoCoder.decodeDataByName(clazz, data);
  }

  /** The type says what the caller expects of a building of this kind. */
  getCmdBaseBuildingInfo<T extends Info>({ id }: CmdBaseBuilding): T | undefined {
    return this.infos.get(Number(id)) as T | undefined;
  }

  getBuildingInfoByCmdBaseBuilding<T extends Info>(row: CmdBaseBuilding): T | undefined {
    return this.getCmdBaseBuildingInfo(row);
  }

  getBuildingInfo<T extends Info = CmdCampInfo>(id: Id): T | undefined {
    const row = this.getCmdBaseBuilding(id);
    return row && this.getCmdBaseBuildingInfo(row);
  }

  getBuildingInfoByKey<K extends keyof Infos>(key: K): Infos[K] | undefined {
    const row = this.getCmdBaseBuildingByKey(key);
    if (row) return this.getCmdBaseBuildingInfo(row);
    this.error('没有需要的建筑');
    return undefined;
  }

  /** The first of a kind, unless it is damaged. */
  getCmdBaseBuildingOKByKey(key: string): CmdBaseBuilding | undefined {
    const row = this.getCmdBaseBuildingByKey(key);
    return row?.status === CmdBaseBuildingStatus.CmdBaseBuildingStatus_Damage ? undefined : row;
  }

  private infoOfIntact<K extends keyof Infos>(key: K): Infos[K] | undefined {
    const row = this.getCmdBaseBuildingOKByKey(key);
    return row && this.getCmdBaseBuildingInfo(row);
  }

  getCmdMaintenanceFactoryInfo(): CmdMaintenanceFactoryInfo | undefined {
    return this.infoOfIntact('xiuligongchang');
  }

  getCmdBaseGemMineInfo(): CmdBaseGemMineInfo | undefined {
    return this.infoOfIntact('baoshikuangchang');
  }

  getCmdCmdBaseWarHall(): CmdBaseWarHall | undefined {
    return this.infoOfIntact('zanzhengdating');
  }

  getCmdCmdBaseMoneyTree(): CmdBaseMoneyTree | undefined {
    return this.infoOfIntact('yaoqianshu');
  }

  getCmdCmdBaseTower(): CmdBaseTower | undefined {
    return this.infoOfIntact('tongtianta');
  }

  // ---- Soldiers in training ----

  getTlBuildingSoldierId(id: Id): readonly number[] {
    return this.getBuildingInfo(id)?.tlSoldierId ?? [];
  }

  getBuildingSoldierCount(id: Id): number {
    return this.getTlBuildingSoldierId(id).length;
  }

  getProductSodlierIdList(): Trainee[] {
    return this.getTlCmdSodlierBuilding().flatMap((row) => {
      const cmdCampInfo = this.getCmdBaseBuildingInfo<CmdCampInfo>(row);
      if (!cmdCampInfo) return [];
      return cmdCampInfo.tlSoldierId.map((soldierId, i) => ({ soldierId, isProduct: i === 0, cmdCampInfo, buildId: row.id }));
    });
  }

  // ---- The soldier store: a page for each type of soldiers ----

  private storePage(row: CmdBaseBuilding | undefined, index: number): CmdBaseSoldierStorePage | undefined {
    return row && this.getCmdBaseBuildingInfo<CmdBaseSoldierStore>(row)?.tlCmdBaseSoldierStorePage[index];
  }

  /** Whether new soldiers go there at once. Pages are counted from 0. */
  isCmdBuildSoldierStoreAuto(row: CmdBaseBuilding, page: number): boolean {
    return this.storePage(row, page)?.autoJoinIn ?? false;
  }

  /** How many new soldiers of a type find a place there. */
  getBuildSoldierStoreAutoCount(type: number): number {
    const page = this.storePage(this.getCmdBaseBuildingSoldierStore(), type - 1);
    return page?.autoJoinIn ? Math.max(0, page.num - page.tlSoldierId.length) : 0;
  }

  /** The same by type. The next call overwrites it. */
  getTmBuildSoldierStoreAuto(): Record<number, number> {
    for (const type of STORE_PAGES) this.storePlaces[type] = this.getBuildSoldierStoreAutoCount(type);
    return this.storePlaces;
  }
}
