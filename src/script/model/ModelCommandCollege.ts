import { only } from '../../framework/base/only';
import { GameCacheMgr } from '../../framework/cache/GameCacheMgr';
import { NetSocket } from '../../framework/net/NetSocket';
import { CacheSubEnum } from '../../netProto/CmdInterface';
import type { CmdConduct, CmdConductTalent, CmdWorldResBuilding } from '../../netProto/messages';
import { Game } from '../Game';
import type { ConductTalent, ConductTalentLevel } from '../ref/rows/technology';
import { serverNow } from '../utils/serverCalendar';
import type { EffectInfo } from './ModelCommon';
import { ModelImpl } from './ModelImpl';

const CACHES = [CacheSubEnum.Sub_CmdConductTalentEnum, CacheSubEnum.Sub_CmdConductEnum, CacheSubEnum.Sub_CmdWorldResBuildingEnum];
/** The row of `RefGoto` with what the college needs. */
const COLLEGE = 'zhanzhengxueyuan_build';

/** Talents that let players build works on fields of the map, by the keys of the fields. */
const BUILDERS: Readonly<Record<string, string>> = { gold: 'gold_build', oil: 'oil_build', supplies: 'food_build' };

/** Minutes that the items for faster talents save. */
const SPEED_UPS = [5, 15, 60, 150, 480];

/** Milliseconds: two screens may see the same talent end. */
const SAME_END = 500;

export interface TalentProgress {
  readonly prgCur: number;
  readonly prgMax: number;
  /** Nothing for one that the player can't learn yet. */
  readonly cmd: CmdConductTalent | undefined;
  readonly isMax: boolean;
}

/** Seconds that are left of a talent's next level, and that it takes. */
export interface TalentLevelUp {
  readonly time: number;
  readonly timeAll: number;
  readonly refId: number;
}

/** A talent that another one needs. */
export interface NeededTalent {
  readonly ref: ConductTalent;
  readonly refId: number;
  readonly level: number;
}

/** The office that the player holds, and its talents. */
export class ModelCommandCollege extends ModelImpl {
  static override readonly __cname: string = 'ModelCommandCollege';

  static get instance(): ModelCommandCollege {
    return only(ModelCommandCollege);
  }

  /** By the device's clock, in milliseconds. */
  private toldUntil = 0;

  // ---- Its caches, which the server sends once the college is open ----

  async onEnterGame(): Promise<void> {
    NetSocket.msgEventProxy.addListener('CmdConductJobSelectRspMsg', this, this.initCache);
    await this.initCache();
  }

  onExitGame(): void {
    NetSocket.msgEventProxy.removeCallerListener(this);
  }

  async onReconnectEnd(success: boolean): Promise<void> {
    if (success) await this.initCache();
  }

  /** Until the server has sent them. */
  async initCache(): Promise<void> {
    if (!(await Game.CtrlMgr.CtrlCondition.checkLimit(COLLEGE))) await Game.AppGameCacheMgr.subscribe(CACHES);
  }

  getCmdConduct(): CmdConduct | undefined {
    return GameCacheMgr.instance.get('CmdConduct') ?? undefined;
  }

  getCmdConductTalent(refId: number): CmdConductTalent | undefined {
    return GameCacheMgr.instance.get('CmdConductTalent', refId) ?? undefined;
  }

  getTlCmdConductTalent(): CmdConductTalent[] {
    return GameCacheMgr.instance.getValues('CmdConductTalent') ?? [];
  }

  getCmdWorldResBuilding(worldType: number): CmdWorldResBuilding | undefined {
    return GameCacheMgr.instance.get('CmdWorldResBuilding', worldType) ?? undefined;
  }

  getTlCmdWorldResBuilding(): CmdWorldResBuilding[] {
    return GameCacheMgr.instance.getValues('CmdWorldResBuilding') ?? [];
  }

  // ---- Office ----

  getJob(): number | undefined {
    return this.getCmdConduct()?.jobId || undefined;
  }

  /** With the one that led to it. */
  getJobAll(): number[] {
    const job = this.getJob();
    if (job === undefined) return [];
    const former = Game.RefMgr.RefConductJob.getData(job)?.preJob;
    return former ? [job, former] : [job];
  }

  isHaveJob(): boolean {
    return this.getJob() !== undefined;
  }

  // ---- Works on the fields of the map ----

  /** The learned talent that lets the player build on fields of a kind. */
  getTalentBuild(worldType: number): CmdConductTalent | undefined {
    const { RefConductTalentByKey, RefWorldType } = Game.RefMgr;
    const key = this.isHaveJob() ? BUILDERS[RefWorldType.getData(worldType)?.key ?? ''] : undefined;
    const talent = key === undefined ? undefined : RefConductTalentByKey.getData(key);
    const learned = talent && this.getCmdConductTalent(talent.id);
    return learned && learned.level > 0 ? learned : undefined;
  }

  /** One of each kind. */
  isCanBuild(worldType: number): boolean {
    return !!this.getTalentBuild(worldType) && !this.getCmdWorldResBuilding(worldType);
  }

  // ---- Talents ----

  getTalentPrgInfo({ id, levelLimit }: ConductTalent): TalentProgress {
    const cmd = this.getCmdConductTalent(id);
    const prgCur = cmd?.level ?? 0;
    return { prgCur, prgMax: levelLimit, cmd, isMax: levelLimit <= prgCur };
  }

  checkTalentIsLvMax(
    talent: CmdConductTalent | undefined,
    row = talent && Game.RefMgr.RefConductTalent.getData(talent.refId),
  ): boolean {
    return !!talent && !!row && talent.level >= row.levelLimit;
  }

  getTalentLevelUpInfo(row: ConductTalent): TalentLevelUp | undefined {
    const { cmd, isMax } = this.getTalentPrgInfo(row);
    return isMax ? undefined : this.getTalentLevelUpInfoByCmd(cmd);
  }

  getTalentLevelUpInfoByCmd(talent: CmdConductTalent | undefined): TalentLevelUp | undefined {
    if (!talent) return undefined;
    const { levelUpEndTime: end, levelUpStartTime: start, refId } = talent;
    return start > 0 && end >= start ? { time: end - serverNow(), timeAll: end - start, refId } : undefined;
  }

  /** Only one is learned at a time. */
  getTalentLevelUpIng(): TalentLevelUp | undefined {
    for (const talent of this.getTlCmdConductTalent()) {
      const info = this.getTalentLevelUpInfoByCmd(talent);
      if (info) return info;
    }
    return undefined;
  }

  getEffect({ effect }: Pick<ConductTalentLevel, 'effect'>): EffectInfo | undefined {
    const first = effect?.[0];
    return first && Game.ModelMgr.ModelCommon.getDataEffectInfo(first, first.number);
  }

  getTlRefTalentPre(id: number): NeededTalent[] | undefined {
    const { RefConductTalent } = Game.RefMgr;
    return RefConductTalent.getData(id)?.condition?.flatMap(({ level, refId }) => {
      const ref = RefConductTalent.getData(refId);
      return ref ? [{ ref, refId, level }] : [];
    });
  }

  /** Has the server look whether a talent has its next level. */
  async sendLevelUpOK(talentRefId: number | undefined): Promise<void> {
    const now = Date.now();
    if (!talentRefId || now < this.toldUntil) return;
    this.toldUntil = now + SAME_END;
    await Game.AppNetwork.sendQuiet('CmdConductTalentLevelUpOverReqMsg', { talentRefId });
  }

  /** What makes learning faster, the smallest first. */
  getTlSpeedUpItemRefId(): number[] {
    return SPEED_UPS.map(
      (minutes) => Game.RefMgr.RefItemDaoJuKey.getData(`item_${minutes}fenzhongzhiyetianfujiasu`, false)?.id,
    ).filter((id) => id !== undefined);
  }
}

export const model = ModelCommandCollege;

declare module './ModelMgr' {
  interface ModelMgr {
    readonly ModelCommandCollege: ModelCommandCollege;
  }
}
