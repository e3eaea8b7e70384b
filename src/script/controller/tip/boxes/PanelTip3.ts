import { FW } from '../../../../framework/FW';
import { EventCenterEventType } from '../../EventCenter';
import { Game } from '../../../Game';
import { TipBox } from './TipBox';

export interface SpendQuestion {
  readonly tip: string;
  readonly title?: string;
  /** The player has asked before not to be asked again. */
  readonly isCheck?: boolean;
  /** He agrees; told whether he doesn't want to be asked again. */
  callback?(isCheck: boolean): unknown;
  readonly callbackCaller?: object;
  /** Has the price on the button. */
  readonly isShowResourceBtn?: boolean;
  readonly resourceNum?: string | number;
  /** A key of `RefPlayerPropertyKey`. For diamonds it also shows how many there are. */
  readonly resourceIconKey?: string;
}

/** Asks before something is spent, as long as the player wants to be asked. */
export class PanelTip3 extends TipBox {
  static override readonly __cname: string = 'PanelTip3';

  getPoolUrl() {
    return 'ui://common/组件_通用提示弹窗3' as const;
  }

  init(question: SpendQuestion): void {
    const { com } = this;
    const { tip, title, isShowResourceBtn, resourceNum = '', resourceIconKey } = question;
    const price = com.tm('资源按钮');
    this.setTitle(title ?? FW.G_W('提示'));
    com.tm('组件_内容', '文本_提示内容').text = tip;
    com.tm('按钮_通用_勾选').tmc('勾选').selectedPage = '不勾选';
    com.tm('按钮_通用_勾选').setClick(this, this.tick);
    com.tmc('图片按钮').isOn = !!isShowResourceBtn;
    price.tm('文本_需要数量').text = resourceNum;
    if (resourceIconKey) price.tm('组件_通用_资源').updateByKey(resourceIconKey);
    com.tmc('消耗钻石').isOn = resourceIconKey === 'diamond';
    com.tm('文本_剩余钻石').text = Game.ModelMgr.ModelPlayer.getCmdPlayer()?.diamond ?? 0;
    for (const button of [com.tm('按钮_确定'), price]) button.setClick(this, this.agree, [question]);
    // The reason to ask may have gone
    Game.addListener(EventCenterEventType.closeTip3, this, this.clickBack);
  }

  private get isCheck(): boolean {
    return this.com.tm('按钮_通用_勾选').tmc('勾选').selectedPage === '勾选';
  }

  private tick(): void {
    this.com.tm('按钮_通用_勾选').tmc('勾选').isOn = !this.isCheck;
  }

  private agree({ callback, callbackCaller }: SpendQuestion): Promise<void> {
    return this.answer(callback, callbackCaller, this.isCheck);
  }
}
