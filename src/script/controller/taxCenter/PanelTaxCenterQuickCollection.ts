import { FW } from '../../../framework/FW';
import { BigNumberUtil } from '../../../framework/utils/BigNumberUtil';
import type { CmdBaseMoneyTreeInfoRspMsg } from '../../../netProto/messages';
import type { ViewAt } from '../../../uikit';
import { AppGamePanel } from '../../base/AppGamePanel';
import { Game } from '../../Game';
import { RefGame } from '../../ref/RefGame';
import { EventCenterEventType } from '../EventCenter';

const EFFECT = 'ui://taxCenterAsyn/组件_特效_税收中心_快速收割';

/** Shakes the money tree for taxes ahead of time: some a day are free, others cost diamonds. */
export class PanelTaxCenterQuickCollection extends AppGamePanel {
  static override readonly __cname: string = 'PanelTaxCenterQuickCollection';

  /** Nothing until the server has answered. */
  private taxes: CmdBaseMoneyTreeInfoRspMsg | undefined;
  private effect: ViewAt<typeof EFFECT> | undefined;

  getComUrl() {
    return 'ui://taxCenter/组件_快速征收' as const;
  }

  init(): void {
    for (const button of ['按钮_征收_收费', '按钮_征收_免费'] as const) this.com.tm(button).setClick(this, this.press);
    Game.addListener(EventCenterEventType.theNextDay, this, this.ask);
    const [picture] = Game.RefMgr.RefBaseBuildingTypeKey.getData('yaoqianshu')?.icon2 ?? [];
    this.com.tm('图片_树').url = RefGame.urlOf(picture);
    void this.ask();
  }

  private async ask(): Promise<void> {
    const taxes = await Game.AppNetwork.sendQuiet('CmdBaseMoneyTreeInfoReqMsg', {}, this);
    if (taxes) this.show(taxes);
  }

  override release(): void {
    this.removeEffect();
  }

  private show(taxes: CmdBaseMoneyTreeInfoRspMsg): void {
    this.taxes = taxes;
    const { com, price } = this;
    com.tm('文本_收益').text = BigNumberUtil.shotNumber(taxes.basicGoldProduct);
    com.tm('文本_次数').fill({ count: taxes.hasShakedTimes, max: taxes.shakeLimit });
    com.tmc('收费').isOn = !this.isFree;
    for (const button of ['按钮_征收_收费', '按钮_征收_免费'] as const) com.tm(button, '文本_需要数量').text = price;
  }

  private get isFree(): boolean {
    const { taxes } = this;
    return !!taxes && taxes.hasShakedTimes < taxes.shakeLimit && taxes.hasFreeShakedTimes < taxes.freeTimesLimit;
  }

  /** Diamonds for the next one, if it isn't free. It rises with each that was paid. */
  private get price(): number {
    const prices = Game.RefMgr.RefGameConfig.setting('moneyTreeProductConsume') ?? [];
    const { hasShakedTimes = 0, hasFreeShakedTimes = 0 } = this.taxes ?? {};
    return prices[hasShakedTimes - hasFreeShakedTimes] ?? prices.at(-1) ?? 0;
  }

  private press(): void {
    const { taxes, isFree, price } = this;
    // An answer that was lost is asked for again
    if (!taxes) return void this.ask();
    if (taxes.hasShakedTimes >= taxes.shakeLimit) {
      Game.showTip(FW.G_W('没有次数了'));
      return;
    }
    if (isFree || !price) {
      this.checkProfit();
      return;
    }
    if (!Game.CtrlMgr.CtrlCommon.checkPropertyOKByKey(price, RefGame.keyDiamond, true)) return;
    void Game.CtrlMgr.CtrlTip.showPanelTip({
      tip: FW.G_W('是否消耗{0}钻石征税？', price),
      isDouble: true,
      rightCallback: this.checkProfit,
      rightCallbackCaller: this,
    });
  }

  private checkProfit(): void {
    const { ModelTaxCenter } = Game.ModelMgr;
    if (this.taxes!.percentRate >= 100 || ModelTaxCenter.isClosePanelTaxCenterTip) return void this.collect();
    // Once a day is enough, unless the player takes the tick away
    ModelTaxCenter.isClosePanelTaxCenterTip = true;
    void Game.CtrlMgr.CtrlTaxCenter.showPanelTaxCenterTip({ Callback: this.collect, CallbackCaller: this });
  }

  private async collect(): Promise<void> {
    const answer = await Game.AppNetwork.send('CmdBaseMoneyTreeShakeReqMsg');
    const { taxes } = this;
    if (!answer || !taxes) return;
    void showGain(taxes.basicGoldProduct);
    if (this.isDestroyed()) return;
    const { hasShakedTimes, shakeLimit, hasFreeShakedTimes, freeTimesLimit } = answer;
    this.show({ ...taxes, hasShakedTimes, shakeLimit, hasFreeShakedTimes, freeTimesLimit });
    void this.playEffect();
  }

  private async playEffect(): Promise<void> {
    this.removeEffect();
    const effect = await FW.PackageMgr.getOrCreateCom(EFFECT);
    if (!effect) return;
    if (this.isDestroyed() || this.effect) return FW.PackageMgr.returnToPool2(effect);
    this.effect = effect;
    this.com.tm('组件_特效').addChild(effect);
    effect.getTransition('t0').play();
  }

  private removeEffect(): void {
    if (!this.effect) return;
    this.effect.getTransition('t0').stop();
    FW.PackageMgr.returnToPool2(this.effect);
    this.effect = undefined;
  }
}

/** Above all, also once the panel has closed. */
async function showGain(gold: string): Promise<void> {
  const gain = await FW.PackageMgr.getOrCreateCom('ui://taxCenter/组件_获得金币');
  if (!gain) return;
  gain.tm('组件_金币').text = `+${BigNumberUtil.shotNumber(gold)}`;
  gain.toCenterParent(FW.GameSceneMgr.topRootFlyRes);
  gain.getTransition('t0').play(() => FW.PackageMgr.returnToPool2(gain));
}
