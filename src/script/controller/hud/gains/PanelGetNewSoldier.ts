import { FW } from '../../../../framework/FW';
import { Game } from '../../../Game';
import { earnByVideo, VideoAdType } from '../../../sdk/videos';
import { SoldierActionType } from '../../../view/faces/soldierLook';
import { SoldierFace } from '../../SoldierFace/SoldierFace';
import { GainPanel } from './GainPanel';
import { moveIn } from './moveIn';
import { runUp } from './runUp';

export interface NewSoldier {
  readonly refId: number;
  /** Runs when the panel closes, however that comes about. */
  readonly callback?: () => unknown;
  /** Whether the soldier that a video brings is shown as a reward. */
  readonly isShowReward: boolean;
}

/** Soldiers of the land are smaller than machines and what flies. */
const LAND = 1;
const LAND_SCALE = 1.5;

/** Presents soldiers whose level is reached for the first time. For a video, one more of them comes. */
export class PanelGetNewSoldier extends GainPanel {
  static override readonly __cname: string = 'PanelGetNewSoldier';

  private callback: (() => unknown) | undefined;

  getPoolUrl() {
    return 'ui://getNewSoldier/组件_解锁新部队' as const;
  }

  init({ callback, isShowReward, refId }: NewSoldier): void {
    const { com } = this;
    this.callback = callback;
    com.tm('按钮_确定').setClick(this, this.closePanel);
    const { RefSoldier, RefSoldierComposeAdvert } = Game.RefMgr;
    const soldier = RefSoldier.getData(refId);
    if (!soldier) return;
    const former = RefSoldier.getData(refId - 1, false);
    void this.showSoldier(refId, soldier.type === LAND ? LAND_SCALE : 1);
    com.tm('文本_名字').text = soldier.name;
    com.tm('文本_等级').fill({ level: soldier.level });
    com.tm('文本_提示').fill({ count: soldier.name });
    runUp(this, com.tm('文本_攻击力'), com.tm('文本_增加攻击力'), former?.attack ?? 0, soldier.attack);
    runUp(this, com.tm('文本_血量'), com.tm('文本_增加血量'), former?.life ?? 0, soldier.life);
    const hasVideo = Game.AppSdk.isOpenAd && !!RefSoldierComposeAdvert.getData(refId, false)?.rewards[0];
    com.tmc('视频').isOn = hasVideo;
    com.tm('按钮_赠送好友').setClick(this, this.onGive, [refId, isShowReward]);
  }

  override release(): void {
    this.callback?.();
  }

  /** As the city has him, until his large picture has come. */
  private async showSoldier(refId: number, scale: number): Promise<void> {
    const show = (action: SoldierActionType): void => this.com.tm('组件_士兵').updateAniByRefId(refId, null, action, null, scale);
    const large = SoldierFace.getPkgName(refId, 'present');
    if (!FW.PackageMgr.isPackageLoaded(large)) {
      show(SoldierActionType.idle);
      await FW.PackageMgr.addUIPackage(large);
      if (this.isDestroyed() || !FW.PackageMgr.isPackageLoaded(large)) return;
    }
    show(SoldierActionType.present);
  }

  private async onGive(refId: number, isShowReward: boolean): Promise<void> {
    await earnByVideo(VideoAdType.videoAdType_lqsb, 'CmdAdvertComposeSoilderReqMsg', { refId }, async ({ answer }) => {
      const { tlCmdGoods } = answer.cmdGoodsList;
      for (const goods of tlCmdGoods) await moveIn(goods.refId);
      if (isShowReward) void Game.CtrlMgr.CtrlTip.showPanelShowReward(tlCmdGoods);
      if (!this.isDestroyed()) await this.closePanel();
    });
  }
}
