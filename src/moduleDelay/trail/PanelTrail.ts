import { clock } from '../../engine';
import { NetSocket } from '../../framework/net/NetSocket';
import { FW } from '../../framework/FW';
import { PanelFullBase } from '../../script/controller/common/PanelFullBase';
import { Game } from '../../script/Game';
import { TrailTierType } from '../../script/model/ModelTrail';
import { renews } from '../../script/utils/renews';

const CARDS = {
  [TrailTierType.YONG]: '组件_试炼场_1',
  [TrailTierType.LU]: '组件_试炼场_2',
  [TrailTierType.QI]: '组件_试炼场_3',
  [TrailTierType.KONG]: '组件_试炼场_4',
} as const;

/** Leads to the four trials. */
export class PanelTrail extends PanelFullBase {
  static override readonly __cname: string = 'PanelTrail';

  getPoolUrl() {
    return 'ui://trail/组件_试炼场' as const;
  }

  init(): void {
    const { com } = this;
    const { CtrlTip, CtrlTrail } = Game.CtrlMgr;
    com.tm('按钮_通用_问号').setClick(CtrlTip, CtrlTip.showPanelShowHelpByKey, ['shilianchang']);
    com.tm('按钮_排行榜').setClick(CtrlTrail!, CtrlTrail!.showPanelTrailRank);
    // The answer reaches the model only after this
    NetSocket.msgEventProxy.addListener('CmdTrailBuyTimesRspMsg', this, () => clock.defer(this, this.loadTimes));
    this.updateView();
    void this.ask();
    renews(this, this.ask);
  }

  override release(): void {
    NetSocket.msgEventProxy.removeCallerListener(this);
    clock.clearAll(this);
    super.release();
  }

  private async ask(): Promise<void> {
    if (await Game.CtrlMgr.CtrlTrail!.ask(this)) this.updateView();
  }

  private updateView(): void {
    this.loadTimes();
    for (const [type, name] of Object.entries(CARDS)) this.showCard(Number(type), name);
  }

  /** What one more costs is known only with the attempts of the day: an answer that was lost is asked for again. */
  private loadTimes(): void {
    const counter = this.com.tm('组件_次数');
    counter.tm('文本_次数').visible = !!Game.ModelMgr.ModelTrail.getData();
    if (Game.ModelMgr.ModelTrail.getData()) Game.CtrlMgr.CtrlTrail!.loadAttackTimes(counter);
    else counter.setClick(this, this.ask);
  }

  private showCard(type: TrailTierType, name: (typeof CARDS)[TrailTierType]): void {
    const { ModelTrail } = Game.ModelMgr;
    const card = this.com.tm(name);
    const lock = ModelTrail.getLock(type);
    const known = typeof lock === 'object' ? [ModelTrail.tmTypeName[lock.type] ?? '', lock.name] : ['', ''];
    const passed = ModelTrail.getPassed(type);
    const { length } = ModelTrail.getRefTrailTier(type);
    card.tm('title').text = FW.G_W('{0}试炼', ModelTrail.tmTypeName[type] ?? '');
    card.tmc('类型').selectedPage = `${type}`;
    card.tmc('锁').isOn = !!lock;
    card.tm('文本_锁').text = lock ? FW.G_W('{0}{1}解锁', ...known) : '';
    card.tm('文本_进度').fill({ num: passed, max: length });
    card.tm('进度条').max = length;
    card.tm('进度条').value = passed;
    card.setClick(this, this.open, [type, lock ? FW.G_W('{0}试炼通关{1}解锁', ...known) : undefined]);
  }

  private async open(type: TrailTierType, refusal: string | undefined): Promise<void> {
    if (refusal) return Game.showTip(refusal);
    await Game.CtrlMgr.CtrlTrail!.showPanelTrailTier(type);
    await this.closePanel();
  }
}
