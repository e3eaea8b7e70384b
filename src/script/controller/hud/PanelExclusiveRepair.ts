import { FW } from '../../../framework/FW';
import { CmdSoldierStatus } from '../../../netProto/CmdInterface';
import { AppGamePanelUsePool } from '../../base/AppGamePanelUsePool';
import { Game } from '../../Game';
import { FixType } from '../../model/city/repairs';
import { VideoAdType, watchVideo } from '../../sdk/videos';

export interface Patient {
  readonly id: number;
  /** The witch walks there first. */
  readonly isNeedNpc: boolean;
}

/** Offers a repair without loss for a video. However it closes, the soldier is repaired. */
export class PanelExclusiveRepair extends AppGamePanelUsePool {
  static override readonly __cname: string = 'PanelExclusiveRepair';

  private patient!: Patient;

  getPoolUrl() {
    return 'ui://common/组件_专属维修弹窗' as const;
  }

  init(patient: Patient): void {
    const { com } = this;
    this.patient = patient;
    com.tmc('广告').selectedPage = '是';
    com.tm('按钮_左').setClick(this, this.decline);
    com.tm('按钮_右').setClick(this, this.watch);
    const soldier = Game.ModelMgr.ModelSoldier.getCmdSoldier(patient.id);
    if (!soldier) return;
    com.tm('文本_名称').text = Game.RefMgr.RefGoods.getRef(soldier.refId)?.name ?? '';
    com.tm('文本_等级').text = `Lv. ${soldier.level}`;
    com.tm('组件_士兵').updateAniByRefId(soldier.refId);
  }

  override async closePanel(): Promise<void> {
    if (this.isDestroyed()) return;
    await super.closePanel();
    this.repair(FixType.normal);
  }

  private repair(type: FixType): void {
    const { id, isNeedNpc } = this.patient;
    Game.CtrlMgr.CtrlMainCity.repair.soldierFix(id, type, isNeedNpc);
  }

  private decline(): void {
    Game.CtrlMgr.CtrlMainCity.repair.noTips = true;
    void this.closePanel();
  }

  private async watch(): Promise<void> {
    const { id } = this.patient;
    const isHurt = (): boolean => Game.ModelMgr.ModelSoldier.getCmdSoldier(id)?.status === CmdSoldierStatus.damaging;
    const watchedLate = (): unknown => isHurt() && this.repair(FixType.exclusive);
    if (await watchVideo(VideoAdType.videoAdType_zszl, watchedLate)) {
      if (!this.isDestroyed()) await super.closePanel();
      this.repair(FixType.exclusive);
      return;
    }
    Game.showTip(FW.G_W('您未成功观看视频，部队治疗后等级-1'));
    await this.closePanel();
  }
}
