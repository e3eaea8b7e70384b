import type { Point } from '../../framework/utils/DiamondMap';
import type { CmdBattleBatch, CmdBattlePlayer, CmdBattleRound, CmdBattleWrap } from '../../netProto/messages';
import { ECSApp } from '../../script/base/ecs/ECSApp';
import { BattleType } from '../../script/model/ModelBattle';
import type { Goods } from '../../script/ref/rows/goods';
import { BattleHelp } from './BattleHelp';
import type { EntityBattleSoldier } from './entity/EntityBattleSoldier';
import { SystemBattleEffect } from './system/effect/SystemBattleEffect';
import { SystemViewAnimate } from './system/layers/SystemViewAnimate';
import { SystemBattleMap } from './system/map/SystemBattleMap';
import { SystemBattleSoldier } from './system/soldier/SystemBattleSoldier';
import { SystemBattleSoldierInfo } from './system/soldierInfo/SystemBattleSoldierInfo';
import { SystemBattleEffectTip } from './system/tip/SystemBattleEffectTip';
import { SystemBattleUI } from './system/ui/SystemBattleUI';

/** What the caller tells the battle's screens. */
export interface BattleParam {
  readonly isShowBtnTiaoguo?: boolean;
  readonly battleType?: 'tower' | 'expedition';
  readonly tlCmdGoods?: readonly Goods[];
  /** Damage at the end, if it is known before. */
  readonly curDamage?: string;
  // The plot that is fought for, the number of the fight there and the stage
  readonly baseMassId?: number;
  readonly chapterId?: number;
  readonly massIndex?: number;
  // Of an expedition
  readonly strName?: string;
  readonly strColl?: string;
  readonly strCollNew?: string;
  readonly isNewMap?: boolean;
  readonly tlCmdGoods2?: readonly Goods[];
  readonly callback?: () => unknown;
  readonly callbackReshow?: () => unknown;
}

/** A fight to be shown. */
export interface BattleStart {
  readonly cmdBattleWrap: CmdBattleWrap;
  readonly battleType: BattleType;
  readonly observerPlayerId: bigint;
  readonly param?: BattleParam | undefined;
}

/** In the order in which they run. */
const SYSTEMS = [
  SystemBattleMap,
  SystemBattleUI,
  SystemViewAnimate,
  SystemBattleSoldier,
  SystemBattleSoldierInfo,
  SystemBattleEffect,
  SystemBattleEffectTip,
];

/** Shows a fight that the server has decided. */
export class Battle extends ECSApp<EntityBattleSoldier> {
  static override readonly __cname: string = 'Battle';

  readonly battleHelp = new BattleHelp(this);
  battleType = BattleType.test;
  otherParam: BattleParam | undefined;
  cmdBattleWrap!: CmdBattleWrap;
  observerPlayerId = 0n;
  tmCmdBattlePlayer: ReadonlyMap<bigint, CmdBattlePlayer> = new Map();

  /** Positions in the report, -1 before the first. */
  batchIndex = -1;
  nowCmdBattleBatch: CmdBattleBatch | undefined;
  nowCmdBattleRound: CmdBattleRound | undefined;

  /** 1, or 2 for double speed. */
  timeType = 1;
  isNeedSkip = false;
  isNeedExit = false;

  constructor() {
    super(SYSTEMS);
  }

  // ---- Its systems ----

  get ui(): SystemBattleUI {
    return this.getSystem(SystemBattleUI)!;
  }
  get layers(): SystemViewAnimate {
    return this.getSystem(SystemViewAnimate)!;
  }
  get soldiers(): SystemBattleSoldier {
    return this.getSystem(SystemBattleSoldier)!;
  }
  get effects(): SystemBattleEffect {
    return this.getSystem(SystemBattleEffect)!;
  }
  get tips(): SystemBattleEffectTip {
    return this.getSystem(SystemBattleEffectTip)!;
  }

  // ---- What they ask ----

  /** Milliseconds of the fight. */
  getTime(): number {
    return 0;
  }

  startPlay(): void {}

  changeTimeType(): void {}

  playShake(): void {}

  isAttacker(playerId: bigint): boolean {
    return !!this.tmCmdBattlePlayer.get(playerId)?.attack;
  }

  isDefker(playerId: bigint): boolean {
    return this.tmCmdBattlePlayer.get(playerId)?.attack === false;
  }

  getCmdBattlePlayerById(playerId: bigint): CmdBattlePlayer | undefined {
    return this.tmCmdBattlePlayer.get(playerId);
  }

  /** The army in front on a site. */
  getSitePlayingSoldier(_site: number): EntityBattleSoldier | undefined {
    return undefined;
  }

  /** Of a site in the current wave. */
  getBattleSitePos(site: number): Readonly<Point> | undefined {
    return this.battleHelp.getBattleSitePos(site, this.batchIndex);
  }
}
