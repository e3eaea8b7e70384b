import { FW } from '../../framework/FW';
import { TimeUtil } from '../../framework/utils/TimeUtil';
import type { CmdBaseEquip, CmdEquip } from '../../netProto/messages';
import { Game } from '../../script/Game';
import { GoodsType, typeOf } from '../../script/ref/goodsTypes';
import type { HeroEquip, HeroEquipQuality } from '../../script/ref/rows/equipment';
import { countdown } from '../../script/utils/countdown';
import type { ViewAt } from '../../uikit';
import { PanelHeroEquipBase } from './PanelHeroEquipBase';
import type { Wanted } from './PanelHeroEquipBase';
import { FORGE, Work } from './work';

/** Base of panels for work that takes the forge some time. It does one thing at a time, which all of them follow. */
export abstract class ForgeWork<E extends CmdEquip | HeroEquip> extends PanelHeroEquipBase<E> {
  static override readonly __cname: string = 'ForgeWork';

  protected abstract readonly work: Work;
  /** How the chosen piece is made. */
  protected recipe: HeroEquipQuality | undefined;

  protected abstract recipeOf(entry: E): HeroEquipQuality | undefined;
  /** Answers nothing if the server has refused. */
  protected abstract start(entry: E, baseBuildingId: number): Promise<unknown>;

  override init(wanted?: Wanted): void {
    const { steps } = this;
    steps.tm('按钮_操作').setClick(this, this.begin);
    steps.tm('按钮_加速').setClick(this, () => Game.CtrlMgr.CtrlHeroEquip!.job.showPanelSpeed());
    super.init(wanted);
  }

  protected override get urgent(): Wanted | undefined {
    const { job, work } = this;
    return job?.type === work ? { refId: job.refId, id: work === Work.make ? job.refId : job.id } : undefined;
  }

  private get job(): CmdBaseEquip | undefined {
    return Game.ModelMgr.ModelItem.getHeroEquipIng();
  }

  private get steps() {
    return (this.com as unknown as ViewAt<'ui://heroEquip/组件_英雄装备_制作'>).tm('组件_操作');
  }

  protected override showChosen(): void {
    const { back, chosen, job, steps } = this;
    const recipe = chosen && this.recipeOf(chosen);
    const isAtWork = !!chosen && this.urgent?.id === chosen.id;
    this.recipe = recipe;
    this.showCosts(recipe?.consume);
    const materials = this.lacking.filter(({ refId }) => typeOf(refId) !== GoodsType.property);
    const missing = materials.reduce((sum, { number }) => sum + number, 0);
    back.tmc('时间').isOn = !!recipe;
    back.tm('文本_时间').fill({ time: TimeUtil.timeSec2HMSStr(recipe?.time ?? 0) });
    back.tmc('特效').selectedPage = isAtWork ? '锻打' : 'no';
    steps.tmc('ing').isOn = isAtWork;
    steps.tmc('当前').isOn = !job;
    steps.tmc('操作').isOn = !!recipe;
    steps.tmc('缺少').isOn = !!missing;
    steps.tm('文本_缺少').fill({ num: missing });
    steps.tm('按钮_操作').tmc('变灰').isOn = !!(job || this.lacking.length);
    steps.tm('文本_进行中').text = job ? FW.G_W('制作中：{0}', Game.RefMgr.RefGoods.getRef(job.refId)?.name ?? '') : '';
    countdown(this, {
      until: () => this.job?.endTime,
      tick: (seconds) => (steps.tm('文本_倒计时').text = TimeUtil.timeSec2HMSStr(seconds)),
      ask: () => Game.CtrlMgr.CtrlHeroEquip!.job.sendTimeEndOK(),
    });
  }

  private async begin(): Promise<void> {
    const { chosen, job } = this;
    const forge = Game.ModelMgr.ModelBaseBuilding.getCmdBaseBuildingByKey(FORGE);
    if (job) return Game.showTip(FW.G_W(job.type === Work.make ? '当前已有装备正在制作中' : '当前已有装备正在突破中'));
    if (!chosen || !forge || !this.checkCostOK()) return;
    if (!(await this.start(chosen, Number(forge.id)))) return;
    Game.CtrlMgr.CtrlMusic.playSound('dianji_tie');
    Game.showTip(FW.G_W(this.work === Work.make ? '开始制作装备' : '开始突破装备'));
    if (!this.isDestroyed()) this.refresh();
  }
}
