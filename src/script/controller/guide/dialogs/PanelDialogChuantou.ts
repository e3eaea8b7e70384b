import type { StageEvent } from '../../../../engine';
import { FW } from '../../../../framework/FW';
import type { UIObject, ViewAt } from '../../../../uikit';
import { Game } from '../../../Game';
import { MainCitySelectData } from '../../mainCity/MainCitySelectData';
import type { TouchFSM } from '../../mainCity/TouchState/TouchFSM';
import { PanelDialog } from './PanelDialog';
import type { Talk } from './PanelDialog';

const FINGER = 'ui://guide/组件_新手引导_长按';

/** Something is said while the player goes on with his city. It can ask him to hold down a building there. */
export class PanelDialogChuantou extends PanelDialog {
  static override readonly __cname: string = 'PanelDialogChuantou';

  private finger: ViewAt<typeof FINGER> | undefined;
  private entityId: string | undefined;
  private isHeld = false;

  override init(talk: Talk): void {
    super.init(talk);
    this.hasBackground = false;
  }

  override release(): void {
    this.rest();
    this.removeFinger();
    this.com.tm('按钮_继续').removeClick();
    this.com.tm('按钮_继续').visible = true;
    super.release();
  }

  protected override listenForTaps(): void {
    this.com.tm('按钮_继续').setClick(this, this.onClickNext);
  }

  protected override showLine(): void {
    super.showLine();
    this.com.tm('按钮_继续').visible = !this.isLast || this.talk.canClose !== 0;
  }

  protected override finish(): void {
    this.goOn(0);
    super.finish();
  }

  /** What a step of the tutorial points at here. */
  getGuideCom(): UIObject | undefined {
    return this.finger?.tm('按钮_长按');
  }

  // ---- A building to be held down ----

  /** At a place on the screen. */
  showStaticFinger(x: number, y: number, entityId: string): void {
    this.removeFinger();
    const finger = FW.PackageMgr.getOrCreateCom2(FINGER);
    if (!finger) return;
    this.finger = finger;
    this.entityId = entityId;
    const place = this.com.globalToLocal(x, y);
    finger.setXY(place.x, place.y);
    this.com.addChild(finger);
    finger.tm('手指').visible = true;
    finger.getTransition('t0').play(undefined, -1);
    const button = finger.tm('按钮_长按');
    button.setOn('press', this, this.press);
    button.setOn('release', this, this.letGo);
    button.setOn('out', this, this.letGo);
  }

  private removeFinger(): void {
    const { finger } = this;
    this.finger = this.entityId = undefined;
    if (!finger || finger.destroyed) return;
    for (const event of ['press', 'release', 'out'] as const) finger.tm('按钮_长按').removeOn(event);
    finger.getTransition('t0').stop();
    FW.PackageMgr.returnToPool2(finger);
  }

  private get touches(): TouchFSM | undefined {
    return Game.onMainCity ? Game.CtrlMgr.CtrlMainCity.mainCity?.scroll?.touchFSM : undefined;
  }

  private press({ x, y }: StageEvent): void {
    this.isHeld = true;
    this.finger!.tm('手指').visible = false;
    this.touches?.touchBegin({ entityId: this.entityId, x, y });
  }

  /** The city goes on counting where the player has let go: he has understood. */
  private letGo({ x, y }: StageEvent): void {
    if (!this.isHeld) return;
    this.isHeld = false;
    const { longPressProgress } = MainCitySelectData.instance;
    this.touches?.touchEnd({ entityId: this.entityId, isClick: true, x, y });
    this.goOn(longPressProgress);
    void this.closePanel();
  }

  private goOn(progress: number): void {
    const { entityId } = this;
    const data = MainCitySelectData.instance;
    if (!entityId || !this.touches || data.longPressOKEntityData.entityId === entityId) return;
    data.longPressOKEntityData.entityId = undefined;
    data.longPressEntityId = entityId;
    data.longPressProgress = progress;
  }

  /** Something else has opened while he holds it down. */
  private rest(): void {
    if (!this.isHeld) return;
    this.isHeld = false;
    this.touches?.touchCancel({});
  }
}
