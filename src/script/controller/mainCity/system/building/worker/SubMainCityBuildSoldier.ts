import { CmdSoldierStatus } from '../../../../../../netProto/CmdInterface';
import { FW } from '../../../../../../framework/FW';
import { Game } from '../../../../../Game';
import { SoldierActionType, SoldierShowType, SoldierType } from '../../../../../view/faces/soldierLook';
import { SubMainCityBuildBase } from './SubMainCityBuildBase';

type Arguments = ConstructorParameters<typeof SubMainCityBuildBase>;
type SoldierFace = ReturnType<typeof Game.CtrlMgr.CtrlSoldierFace.getFromPool>;

/** Of its picture, at least. Pixels. */
const WIDTH = 128;
const HEIGHT = 64;

/** Shows a unit of soldiers. */
export class SubMainCityBuildSoldier extends SubMainCityBuildBase {
  static override readonly __cname: string = 'SubMainCityBuildSoldier';

  constructor(...what: Arguments) {
    super(...what);
    const { com, ecs, system } = this;
    if (!system.isShowSoldierTips(com.id)) return;
    system.removeSoldierTipsId(com.id);
    const power = Game.RefMgr.RefSoldier.getData(com.refId)?.fightPower;
    if (power) Game.CtrlMgr.CtrlPlayer.showTip_('fightPower', power, { ...ecs.getStageXYByMapXY(com.x, com.y) });
  }

  /** A tap on a unit that can't be selected. */
  override lateUpdate(): void {
    const { id } = this.com;
    const status = Game.ModelMgr.ModelSoldier.getCmdSoldier(id)?.status;
    if (status === CmdSoldierStatus.damaging) void Game.CtrlMgr.CtrlMainCity.repair.showPanelExclusiveRepair(id);
    if (status !== CmdSoldierStatus.waitingFix) return;
    if (Game.ModelMgr.ModelFunctionLimit.isFunctionLimitByKey('xiuligongchang_guide')) void this.actions.showPanelRepairFactory();
    else Game.showTip(FW.G_W('请修复维修工厂'));
  }

  protected override isSeen(): boolean {
    const { com, ecs } = this;
    return ecs.isScreenContains(com.x - WIDTH / 2, com.y) && ecs.isScreenContains(com.x + WIDTH / 2, com.y - HEIGHT);
  }

  protected override takeFace(refId: number): SoldierFace {
    const { idle } = SoldierActionType;
    const { def } = SoldierType;
    const face = Game.CtrlMgr.CtrlSoldierFace.getFromPool(refId, idle, def, 1, SoldierShowType.mainCity);
    face.play(idle, def);
    return face;
  }

  protected override returnFace(face: SoldierFace): void {
    Game.CtrlMgr.CtrlSoldierFace.returnToPool(face);
  }

  protected override getNextLevel(): ReturnType<SubMainCityBuildBase['getNextLevel']> {
    const { RefSoldier, RefSoldierTypeLevel } = Game.RefMgr;
    const { type, level } = RefSoldier.getData(this.com.refId)!;
    const next = RefSoldierTypeLevel.getData({ type, level: level + 1 }, false);
    return next && { refId: next.id, level: next.level, name: next.name };
  }
}
