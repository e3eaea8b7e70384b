import { FW } from '../../../../framework/FW';
import type { Point } from '../../../../framework/utils/DiamondMap';
import { CmdMarchStatus } from '../../../../netProto/CmdInterface';
import type { CmdMarch } from '../../../../netProto/messages';
import type { Component } from '../../../../uikit';
import { placeInMiddle } from '../../../../script/controller/faces/FacePart';
import { bigTypeKey } from '../../../../script/controller/worldCommon/WorldItem';
import { Game } from '../../../../script/Game';
import type { SystemWorldMarch } from './SystemWorldMarch';

const DUST = 'ui://effect_dust/com_dust';
const HARVEST = 'ui://effect_dust_Halloween/com_dust_Halloween_win';

const { battle, halloween_collect, march_mass, march_to } = CmdMarchStatus;

/** Things that an army fights with. */
const ENEMIES = [
  'player',
  'jungle',
  'league_zone',
  'primitive_monster',
  'myth_benevolent',
  'olbitherium',
  'lost_land',
  'guardian',
];

/** Rises where an army meets its enemy. */
export class ArrivalDust {
  private com: Component | undefined;
  /** It rises, or did so where nobody saw it. */
  private isOver = false;
  private isRemoved = false;
  /** Those that have turned round or hurried since come in peace. */
  private readonly endTime: number;

  constructor(
    private readonly system: SystemWorldMarch,
    private readonly march: CmdMarch,
  ) {
    this.endTime = march.endTime;
  }

  /** It stands at its target. The dust rises again and again until the server tells how it went. */
  check(status: number): void {
    if (!this.isOver && this.march.endTime === this.endTime && this.isAttack(status)) void this.show(status);
  }

  /** It has begun to do something else. */
  checkChange(former: number): void {
    const { march } = this;
    const hasCome = march.cmdMarchStatus === battle || march.endTime === this.endTime;
    if (hasCome && !this.com && this.isAttack(former)) void this.show(former);
    if (former === march_to) this.checkLantern();
  }

  private isAttack(status: number): boolean {
    const { id, toType } = this.march;
    if (
      status !== halloween_collect &&
      !((status === march_to || status === march_mass) && ENEMIES.includes(bigTypeKey(toType)!))
    )
      return false;
    return !Game.ModelMgr.ModelMarch.checkIsOptReturnMarch(id);
  }

  /** Others have lit a lantern. */
  private checkLantern(): void {
    const { endTime, toType, toX, toY } = this.march;
    const { ModelMarch, ModelTime } = Game.ModelMgr;
    const isLantern = Game.RefMgr.RefWorldType.getData(toType, false)?.key === 'lantern_envoy';
    if (!isLantern || ModelMarch.isMarchIsMy(this.march) || ModelTime.millisecondServerTime! <= endTime * 1000) return;
    this.isOver = true;
    this.system.ecs.building?.festivals.showLanterns(toX, toY);
  }

  private async show(status: number): Promise<void> {
    const { march, system } = this;
    const { x, y } = system.ecs.getBuildingCenterPos(march.toX, march.toY, march.toType);
    this.isOver = true;
    if (!system.ecs.isScreenContains(x, y)) return;
    const place = { x, y };
    if (status === halloween_collect) {
      const com = await FW.PackageMgr.getOrCreateCom(HARVEST);
      if (this.rise(com, place)) com.getTransition('t0').play(() => com === this.com && this.end());
      return;
    }
    const com = await FW.PackageMgr.getOrCreateCom(DUST);
    if (!this.rise(com, place)) return;
    com.tm('ani_1').setOn('ended', this, this.end);
    com.tm('ani_1').play();
  }

  /** Unless the army has gone meanwhile. */
  private rise<C extends Component>(com: C | undefined, { x, y }: Point): com is C {
    if (!com) return false;
    if (this.isRemoved) {
      FW.PackageMgr.returnToPool2(com);
      return false;
    }
    this.clear();
    this.com = com;
    placeInMiddle(com);
    com.setXY(x, y);
    this.system.getGCompont(this.system.showDustFlag)!.addChild(com);
    return true;
  }

  private end(): void {
    this.clear();
    this.isOver = false;
  }

  private clear(): void {
    if (this.com) FW.PackageMgr.returnToPool2(this.com);
    this.com = undefined;
  }

  remove(): void {
    this.isRemoved = true;
    this.clear();
  }
}
