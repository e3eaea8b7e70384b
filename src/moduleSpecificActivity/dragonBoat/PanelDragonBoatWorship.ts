import { FW } from '../../framework/FW';
import { Game } from '../../script/Game';
import type { ViewAt } from '../../uikit';
import { PanelDragonBoatTipBase } from './PanelDragonBoatTipBase';
import type { BoatEvent } from './PanelDragonBoatTipBase';

const THROW = 'ui://worldDragonBoat/组件_龙舟_特效_抛洒粽子';

/** A step of the dragon's favour. */
interface Favour {
  readonly id: number;
  readonly minTimes: number;
  readonly tips: string;
}

/** The player throws as many dumplings into the water as he can. */
export class PanelDragonBoatWorship extends PanelDragonBoatTipBase {
  static override readonly __cname: string = 'PanelDragonBoatWorship';

  private count = 0;
  private thrown: ViewAt<typeof THROW> | undefined;

  getPoolUrl() {
    return 'ui://worldDragonBoat/组件_龙舟_祭祀' as const;
  }

  /** The highest one comes first. */
  private get favours(): readonly Favour[] {
    return (this.model.dragonBoatWorship?.values ?? []) as Favour[];
  }

  override init(event: BoatEvent): void {
    super.init(event);
    const [highest] = this.favours;
    if (!highest) return void this.closePanel();
    const card = this.com.tm('组件');
    card.tm('组件_进度条').max = highest.minTimes;
    card.tm('组件_进度条').value = 0;
    card.tm('按钮_事件').setClick(this, this.throwDumpling);
  }

  override release(): void {
    this.removeThrown();
  }

  private throwDumpling(): void {
    if (this.isSent) return;
    const card = this.com.tm('组件');
    const button = card.tm('按钮_事件');
    this.removeThrown();
    this.thrown = FW.PackageMgr.getOrCreateCom2(THROW);
    this.thrown?.setXY(button.width / 2 + 10, button.height / 2);
    if (this.thrown) button.addChild(this.thrown).getTransition('t0').play();
    card.tm('组件_进度条').value = ++this.count;
    if (this.count >= this.favours[0]!.minTimes) this.onTriggerEvent();
  }

  private removeThrown(): void {
    if (this.thrown) FW.PackageMgr.returnToPool2(this.thrown);
    this.thrown = undefined;
  }

  protected onTriggerEvent(): void {
    const favour = this.favours.find(({ minTimes }) => minTimes <= this.count);
    if (favour) Game.showTip(FW.G_W(favour.tips));
    void this.sendDragonEvent({ worshipTimes: this.count, worshipRefId: favour?.id ?? 0 });
  }
}
