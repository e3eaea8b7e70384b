import { FW } from '../../../../../../framework/FW';
import { Clip } from '../../../../../../uikit';
import type { Component } from '../../../../../../uikit';
import { Game } from '../../../../../Game';
import type { SubMainCityBuildBase } from './SubMainCityBuildBase';

const MERGED = 'ui://zc_build_effect_jianzhuhecheng/com_jianzhuhecheng';
const WON_RELIC = 'ui://zc_build_effect_baozang/com_baozang_03';
const RISEN = 'ui://effect_compose/effect_compose';
const DUST = 'ui://zc_build_effect_yidongyan/com_yidongyan';
const NEW_ERA = 'ui://mainCity/组件_建筑升级_特效';

/** Below the picture. */
const BELOW = -1;

/** Short effects on a building, unit or decoration. */
export class Effects {
  /** That of a merge or a recovery. A new one takes its place. */
  private rising: Component | undefined;
  private risings = 0;

  constructor(protected readonly sub: SubMainCityBuildBase) {}

  /** It has merged, been repaired or been won. */
  updateHeChengEffect(): void {
    const { com, entity, handle } = this.sub;
    const { refId } = com;
    if (entity.kind !== 'build') void this.rise(RISEN, Game.RefMgr.RefSoldier.getData(refId, false)?.range);
    else if (handle.type?.isBaozang()) {
      Game.ModelMgr.ModelItem.newBaozangRefId = refId;
      void this.rise(WON_RELIC).then(async (isOver) => {
        if (isOver && !Game.CtrlMgr.CtrlGuide.isForced) (await Game.CtrlMgr.getCtrlBaozang())?.showPanelBaozangGetTips(refId);
      });
    } else void this.rise(MERGED);
  }

  protected updateRecoverEffect(): void {
    void this.rise(RISEN);
  }

  /** False if it was taken away before its end. */
  private async rise(address: string, [scaleX, scaleY]: readonly [number, number] = [1, 1]): Promise<boolean> {
    this.removeComposeEffect();
    const { risings } = this;
    const effect = await FW.PackageMgr.getOrCreateCom(address);
    if (!effect) return false;
    if (this.sub.destroyed || risings !== this.risings) {
      FW.PackageMgr.returnToPool2(effect);
      return false;
    }
    this.rising = effect;
    effect.setScale(scaleX, scaleY);
    await this.play(effect, this.sub.comBase);
    if (this.rising !== effect) return false;
    this.removeComposeEffect();
    return true;
  }

  removeComposeEffect(): void {
    this.risings++;
    if (this.rising) FW.PackageMgr.returnToPool2(this.rising);
    this.rising = undefined;
  }

  /** It lands after a move. */
  showEffectMoveDust(): void {
    const { refId } = this.sub.com;
    const row = Game.RefMgr.getRefBuildingData(refId);
    void this.flash(DUST, this.sub.system.getGCompont('moveDust')!, row?.dustScale || 1);
  }

  /** A new era has changed it. What players may build again and again shows nothing. */
  playGameAgeBuildEff(): void {
    if (!this.sub.handle.canDelete) void this.flash(NEW_ERA, this.sub.comBase);
  }

  private async flash(address: string, layer: Component, scale = 1): Promise<void> {
    const effect = await FW.PackageMgr.getOrCreateCom(address);
    if (!effect) return;
    if (!this.sub.destroyed) {
      effect.setScale(scale);
      await this.play(effect, layer);
    }
    if (!effect.destroyed) FW.PackageMgr.returnToPool2(effect);
  }

  private play(effect: Component, layer: Component): Promise<void> {
    const { x, y } = this.sub.com;
    effect.sortingOrder = BELOW;
    effect.setXY(x, y);
    effect.toParent(layer);
    const move = effect.getTransition('t0');
    const clip = effect.getChild('n0');
    return new Promise((done) => {
      if (move) move.play(done);
      else if (clip instanceof Clip) {
        clip.setOn('ended', null, () => done());
        clip.play();
      } else done();
    });
  }
}
