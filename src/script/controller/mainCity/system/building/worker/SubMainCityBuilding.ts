import { FW } from '../../../../../../framework/FW';
import { CmdBaseBuildingStatus } from '../../../../../../netProto/CmdInterface';
import type { ViewAt } from '../../../../../../uikit';
import { Game } from '../../../../../Game';
import type { BuildFaceAni } from '../../../../BuildFace/BuildFaceAni';
import { SubMainCityBuildBase } from './SubMainCityBuildBase';

const { CmdBaseBuildingStatus_Damage: DAMAGED, CmdBaseBuildingStatus_Present: PRESENT } = CmdBaseBuildingStatus;

const SPARKS = 'ui://mainCity/组件_建筑工作中';

const isAhead = (time = 0): boolean => time > (Game.ModelMgr.ModelTime.serverTime ?? 0);

/** Those that are seen at work, by their keys. */
const WORK: Readonly<Record<string, () => boolean | undefined>> = {
  baoshikuangchang: () => isAhead(Game.ModelMgr.ModelBaseBuilding.getCmdBaseGemMineInfo()?.endTime),
  duanzaochang: () => isAhead(Game.ModelMgr.ModelItem.getHeroEquipIng()?.endTime),
  xiuligongchang: () => {
    const { ModelBaseBuilding, ModelSoldier } = Game.ModelMgr;
    return ModelBaseBuilding.getCmdMaintenanceFactoryInfo()?.tlSoldierId.some((id) => ModelSoldier.isSoldierStatusFixing(id));
  },
};

/** Shows a building. */
export class SubMainCityBuilding extends SubMainCityBuildBase {
  static override readonly __cname: string = 'SubMainCityBuilding';

  /** For which its picture was made. */
  private era = 0;
  private readonly isWorking = WORK[this.handle.type?.data.key ?? ''];
  private sparks: ViewAt<typeof SPARKS> | undefined;

  override delayUpdate(): void {
    super.delayUpdate();
    if (this.isWorking) this.showSparks(!!this.face && !!this.isWorking());
  }

  /** A tap on a building that can't be selected. */
  override lateUpdate(): void {
    if (this.handle.type?.isShoushangdejulong()) void Game.CtrlMgr.CtrlGuide.showPanelHurtDragon(this.com.id);
  }

  override destroy(): void {
    this.showSparks(false);
    super.destroy();
  }

  protected override showBuildImage(isVisible: boolean): void {
    super.showBuildImage(isVisible);
    if (!this.face || this.era === this.system.era) return;
    this.renewFace();
    this.badges.playGameAgeBuildEff();
  }

  protected override takeFace(refId: number, level: number): BuildFaceAni {
    const status = Game.ModelMgr.ModelBaseBuilding.getCmdBaseBuilding(this.com.id)?.status;
    this.era = this.system.era;
    this.system.fixed.removeRuin(refId);
    const face = Game.CtrlMgr.CtrlBuildFace.getFromPool(refId, level, status === DAMAGED, status === PRESENT);
    face.play();
    return face;
  }

  protected override returnFace(face: BuildFaceAni): void {
    Game.CtrlMgr.CtrlBuildFace.returnToPool(face);
  }

  protected override getNextLevel(): ReturnType<SubMainCityBuildBase['getNextLevel']> {
    const { refId } = this.com;
    const level = this.com.level + 1;
    const type = Game.RefMgr.RefBaseBuildingType.getData(refId);
    return type && Game.RefMgr.RefBaseBuildingLevel.getData({ id: refId, level }, false) && { refId, level, name: type.name };
  }

  private showSparks(isShown: boolean): void {
    if (isShown === !!this.sparks) return;
    if (this.sparks) FW.PackageMgr.returnToPool2(this.sparks);
    this.sparks = isShown ? FW.PackageMgr.getOrCreateCom2(SPARKS) : undefined;
    if (!this.sparks) return;
    this.sparks.setXY(this.com.x, this.com.y);
    this.sparks.sortingOrder = 1;
    this.comBase.addChild(this.sparks);
  }
}
