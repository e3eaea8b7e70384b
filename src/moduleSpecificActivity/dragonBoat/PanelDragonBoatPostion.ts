import { AppGamePanelUsePool } from '../../script/base/AppGamePanelUsePool';
import { Game } from '../../script/Game';
import type { Component, ViewAt } from '../../uikit';
import { beside } from './beside';

/** Each has a card and an arrow that points from there at the boat. */
export type BoatView =
  | 'ui://worldDragonBoat/组件_龙舟_信息'
  | 'ui://worldDragonBoat/组件_龙舟_签到'
  | 'ui://worldDragonBoat/组件_龙舟_祭祀'
  | 'ui://worldDragonBoat/组件_龙舟_答题';

/** What all of them have, as one has it. */
export type AnyBoatView = ViewAt<'ui://worldDragonBoat/组件_龙舟_签到'>;

/** Pixels of the map between the middle of the boat and the arrow. */
const [ROOM_X, ROOM_Y] = [36, 28];
/** Stage pixels by which the arrow reaches out of its card. */
const STEP = 46;
/** Where it points, by the side of the course. */
const TURNS = [-90, 0, 90, 180];

/** Lies over the screen, beside the player's boat. */
export abstract class PanelDragonBoatPostion extends AppGamePanelUsePool {
  static override readonly __cname: string = 'PanelDragonBoatPostion';

  override hasBackground = false;

  abstract override getPoolUrl(): BoatView;

  protected get boats() {
    return Game.CtrlMgr.CtrlWorld?.world?.dragonBoat;
  }
  protected get model() {
    return Game.ModelMgr.ModelWorldDragonBoat;
  }
  protected get player(): bigint {
    return Game.ModelMgr.ModelPlayer.getCmdPlayer()!.id;
  }

  override isNeedPanelOpenTween(): boolean {
    return false;
  }

  protected override placeView(view: Component): void {
    view.toFullCenterParent(this.container);
  }

  /** Brings boat and camera to where they belong now: the next frame may be late. */
  protected catchUp(): void {
    this.boats?.delayBeforeUpdate();
    this.boats?.update();
    Game.CtrlMgr.CtrlWorld?.world?.scroll?.checkMapPositon();
  }

  updatePos(): void {
    const { boats } = this;
    if (!boats) return;
    const com = this.com as Component as AnyBoatView;
    const [card, arrow] = [com.tm('组件'), com.tm('组件_方向')];
    const leg = boats.getDragonBoatArea(this.player);
    const boat = boats.getDragonBoatStageXY(this.player);
    const gap = { x: (ROOM_X + arrow.width) * boat.scale, y: (ROOM_Y + arrow.width) * boat.scale };
    const place = beside(leg, boat, card, gap, com);
    card.setXY(place.x, place.y);
    const isTurned = leg % 2 === 0;
    const size = isTurned ? { width: arrow.height, height: arrow.width } : arrow;
    const tip = beside(leg, boat, size, { x: gap.x - STEP, y: gap.y - STEP }, com);
    arrow.setXY(tip.x, tip.y);
    arrow.rotation = TURNS[leg]!;
  }
}
