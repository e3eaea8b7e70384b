import { only } from '../../framework/base/only';
import { FW } from '../../framework/FW';
import type { CmdTrail, CmdTrailType } from '../../netProto/messages';
import { Game } from '../Game';
import type { TrailTier } from '../ref/rows/contests';
import { ModelImpl } from './ModelImpl';

/** Each is a ladder of fights; all but the first are for one kind of troops. */
export enum TrailTierType {
  YONG = 1,
  LU = 2,
  QI = 3,
  KONG = 4,
}

type Counters = Omit<CmdTrail, 'tlCmdTrailType'>;

/** How far the player is in the trials, as the server has told it last. */
export class ModelTrail extends ModelImpl {
  static override readonly __cname: string = 'ModelTrail';

  static get instance(): ModelTrail {
    return only(ModelTrail);
  }

  tmTypeName: Readonly<Record<number, string>> = {};
  private data: CmdTrail | undefined;

  onEnterGame(): void {
    this.data = undefined;
    this.tmTypeName = {
      [TrailTierType.YONG]: FW.G_W('勇者'),
      [TrailTierType.LU]: FW.G_W('陆军'),
      [TrailTierType.QI]: FW.G_W('器械'),
      [TrailTierType.KONG]: FW.G_W('空军'),
    };
  }

  setData(data: CmdTrail): void {
    this.data = data;
  }

  getData(): CmdTrail | undefined {
    return this.data;
  }

  // ---- Attempts ----

  updateData({ attackTimes, leftBuyTimes, todayBuyTimes }: Counters): void {
    if (this.data) this.data = { ...this.data, attackTimes, leftBuyTimes, todayBuyTimes };
  }

  getDataHaveTimes() {
    return this.calcDataHaveTimes(this.data);
  }

  /** Attempts left, those that there are in all, and how many the player has bought today. */
  calcDataHaveTimes({ attackTimes = 0, leftBuyTimes = 0, todayBuyTimes = 0 }: Partial<Counters> = {}) {
    const free = Game.RefMgr.RefTrailConfig.setting('attackTimes') ?? 0;
    return {
      timesAll: free + leftBuyTimes,
      haveTimes: leftBuyTimes + Math.max(0, free - attackTimes),
      buyTimes: todayBuyTimes,
    };
  }

  // ---- Steps ----

  getDataByType(type: number): CmdTrailType {
    return this.data?.tlCmdTrailType.find((each) => each.type === type) ?? { type, tierRefId: 0 };
  }

  changeDataTierRefId(type: number, tierRefId: number): void {
    const { data } = this;
    if (!data) return;
    const others = data.tlCmdTrailType.filter((each) => each.type !== type);
    this.data = { ...data, tlCmdTrailType: [...others, { type, tierRefId }] };
  }

  /** All steps of a trial, from the first on. */
  getRefTrailTier(type: number): readonly TrailTier[] {
    const { RefTrailTier1, RefTrailTier2, RefTrailTier3, RefTrailTier4 } = Game.RefMgr;
    const tables = [RefTrailTier1, RefTrailTier2, RefTrailTier3, RefTrailTier4];
    return tables[type - 1]?.getTlRef().map(({ data }) => data) ?? [];
  }

  getDataRefTrailTier0(type: number): TrailTier | undefined {
    return this.getRefTrailTier(type)[0];
  }

  getDataRefTrailTierById(id: number): TrailTier | undefined {
    return TYPES.flatMap((type) => this.getRefTrailTier(type)).find((tier) => tier.id === id);
  }

  /** How many steps are passed with this one. */
  getIndexByTypeAndId(type: number, id = 0): number {
    if (!id) return 0;
    const tiers = this.getRefTrailTier(type);
    return tiers.findIndex((tier) => tier.id === id) + 1 || tiers.length;
  }

  /** How many the player has passed. */
  getPassed(type: number): number {
    return this.getIndexByTypeAndId(type, this.getDataByType(type).tierRefId);
  }

  /** The step that must be passed first, or nothing if the trial is open. `unknown` stands in no table. */
  getLock(type: number): TrailTier | 'unknown' | undefined {
    const id = this.getDataRefTrailTier0(type)?.preTier ?? -1;
    if (id < 0 || this.getPassed(type) > 0) return undefined;
    const tier = this.getDataRefTrailTierById(id);
    if (tier) return this.getPassed(tier.type) < this.getIndexByTypeAndId(tier.type, id) ? tier : undefined;
    this.error('出错，没有找到前置条件', id);
    return 'unknown';
  }
}

const TYPES = [TrailTierType.YONG, TrailTierType.LU, TrailTierType.QI, TrailTierType.KONG];

export const model = ModelTrail;

declare module './ModelMgr' {
  interface ModelMgr {
    readonly ModelTrail: ModelTrail;
  }
}
