import { EngineUtil } from '../../../../framework/EngineUtil';
import { FW } from '../../../../framework/FW';
import { PopUtil } from '../../../../framework/utils/PopUtil';
import type { PopItem } from '../../../../framework/utils/PopUtil';
import type { ViewOf } from '../../../../framework/gsm/classes';
import type { Component } from '../../../../uikit';
import type { ChildAt, ShapeOf } from '../../../../uikit/views';
import { AppGamePanelUsePool } from '../../../base/AppGamePanelUsePool';
import { Game } from '../../../Game';
import { childOf } from '../rows/children';
import { placeBeside } from './placing';
import type { Placed, Screen, Target } from './placing';

/** What holds the content of a window, by the address of its view. */
type Body<Address> = Address extends string
  ? ChildAt<ShapeOf<ViewOf<Address>>, '组件_弹窗'> extends infer B extends Component
    ? B
    : Component
  : never;

/** Base of small windows that point at something, such as a tapped place on the map. A press beside them closes them. */
export abstract class PanelWorldFloatWindow extends AppGamePanelUsePool {
  static override readonly __cname: string = 'PanelWorldFloatWindow';

  override isAddBackTouch = false;
  override hasBackground = false;
  /** Keeps it on the screen, also where it had to leave that above or below. */
  _isNeedCheckOutH = false;

  protected target!: Target;
  private popItem: PopItem | undefined;

  init(target: Target): void {
    this.target = target;
    this.com.toFullCenterParent(this.container);
    this.updateFloatWindow();
    this.addPopItem();
  }

  /** To be called again once its content has another size. */
  updateFloatWindow(): void {
    this.place(placeBeside(this.target, this.area, this.screen, this.pointer.width, this._isNeedCheckOutH));
  }

  override release(): void {
    this.removePopItem();
  }

  removePopItem(): void {
    if (this.popItem) PopUtil.getInstance().remove(this.popItem);
    this.popItem = undefined;
  }

  addPopItem(): void {
    this.popItem ??= PopUtil.getInstance().add([this.area], this, this.pressedBeside);
  }

  protected get screen(): Screen {
    const { height, width } = this.com;
    return { width, height, top: EngineUtil.notchHeight };
  }

  protected get pointer(): Component {
    return childOf(this.com, '组件_指向')!;
  }

  protected get area(): Component {
    return childOf(this.body, '组件_触控区域') ?? childOf(this.com, '组件_触控区域')!;
  }

  /** Holds all that it tells. */
  protected get body(): Body<ReturnType<this['getPoolUrl']>> {
    return childOf(this.com, '组件_弹窗') as Body<ReturnType<this['getPoolUrl']>>;
  }

  protected place({ body, pointer }: Placed): void {
    this.body.setXY(body.x, body.y);
    this.pointer.setXY(pointer.x, pointer.y);
    this.pointer.rotation = pointer.rotation;
    // Cards that wait for their words hide both
    this.pointer.visible = this.body.visible && !pointer.isCovered;
  }

  private pressedBeside(): void {
    if (Game.CtrlMgr.CtrlLoading.isShowLoading() || FW.GamePanelMgr.getRunningGamePanel() !== this) return;
    void this.closePanel();
  }
}
