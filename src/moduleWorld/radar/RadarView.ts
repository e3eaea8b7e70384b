import { stage, stopTweens, tween } from '../../engine';
import { FW } from '../../framework/FW';
import { NodeMoveScale } from '../../framework/touch/NodeMoveScale';
import { AppGamePanelUsePool } from '../../script/base/AppGamePanelUsePool';
import { EventCenterEventType } from '../../script/controller/EventCenter';
import { Game } from '../../script/Game';
import type { StageEvent } from '../../engine';
import type { Component } from '../../uikit';
import type { PanelRadarUILeft } from './PanelRadarUILeft';

/** Milliseconds of a zoom. */
const ZOOM_TIME = 250;
const OPENING_SCALE = 2;
const CLOSING_SCALE = 5;
const CLOSING_ALPHA = 0.5;
/** Pixels off the left end that still count as being there. */
const NEAR_END = 10;

/** The radar's map as something to look at: how it opens and closes, and how the player moves it. */
export abstract class RadarView extends AppGamePanelUsePool {
  static override readonly __cname: string = 'RadarView';

  /** The side bar has closed, and takes this with it. */
  isClose = false;
  private camera: NodeMoveScale | undefined;
  private _isPlaying = false;
  /** Where the panel lies when its right end is at the edge of the screen. */
  private _MoveEndX = 0;
  private sideBar: PanelRadarUILeft | undefined;

  getPoolUrl() {
    return 'ui://worldRadarMap/世界_雷达地图_地图' as const;
  }

  protected abstract onTouchClick(event: StageEvent, touches: number, isTap: boolean): void;
  /** The map has opened. */
  protected abstract sendGetRadar(): Promise<void>;

  init(): void {
    const { com } = this;
    com.setSize(com.width, stage.height);
    com.toCenter();
    com.alpha = 1;
    com.setScale(1);
    const { height, width } = com;
    this.camera = new NodeMoveScale();
    this.camera.init(true, true, stage.width, height, width, height, width, height);
    this.camera.setComNode(com);
    this.camera.setMouseClickCallback(this.onTouchClick, this);
    this.camera.setMouseMoveCallback(this.onMouseMove, this);
    this._MoveEndX = stage.width - width;
    Game.addListener(EventCenterEventType.closeMapOfRader, this, this.closeWin);
  }

  override release(): void {
    stopTweens(this.com);
    this.stopFrameLoop();
    this.camera?.destroy();
  }

  // ---- Zooms ----

  protected initMoveScale(): void {
    const { camera, com } = this;
    if (!camera) return;
    camera.setNodeScale(1);
    com.setScale(OPENING_SCALE);
    com.setXY(stage.width / 2 - com.width, stage.height / 2 - com.height);
    this.playScaleToPos(stage.width / 2, stage.height / 2, 1, 1, () => {
      camera.reset();
      this.startFrameLoop();
      this.coverWorld(true);
      void this.sendGetRadar();
      this.onMouseMove();
    });
  }

  /** Brings a point of the screen into its middle. One zoom runs at a time; others are dropped. */
  protected playScaleToPos(gx: number, gy: number, scale: number, alpha: number, done: () => unknown): void {
    if (this._isPlaying) return;
    this._isPlaying = true;
    this.stopFrameLoop();
    const com: Component = this.com;
    const { x, y } = com.globalToLocal(gx, gy);
    const place = { x: stage.width / 2 - x * scale, y: stage.height / 2 - y * scale };
    const end = (): void => {
      this._isPlaying = false;
      done();
    };
    tween(com, { ...place, scaleX: scale, scaleY: scale, alpha }, ZOOM_TIME, { ease: 'linear', done: end });
  }

  /** Dives into the map at a point of the screen, and closes. */
  protected zoomInto(gx: number, gy: number): void {
    // It shows through
    this.coverWorld(false);
    this.playScaleToPos(gx, gy, CLOSING_SCALE, CLOSING_ALPHA, () => this.closePanel());
  }

  /** What lies beneath isn't drawn in vain. */
  private coverWorld(isCovered: boolean): void {
    this.isFull = this.hasBackground = isCovered;
    this.gamePanelMgr.adjustPanelByFull();
  }

  playClosePanel(): void {
    const capital = this.com.tm('空白层', '5');
    const { x, y } = capital.localToGlobal(capital.width / 2, 0);
    this.zoomInto(x, y);
  }

  override updateFrameLoop(): void {
    if (this.camera?.update()) this.camera.updateToNode();
  }

  // ---- Side arrows ----

  protected onMouseMove(): void {
    const x = this.camera!.getRealX();
    this.setLeftRightVisable(x < -NEAR_END, x >= -NEAR_END || x > this._MoveEndX);
  }

  private onClickLeftBtn(): void {
    this.camera!.cameraAtMapPos(0, 0, true);
    this.setLeftRightVisable(false, true);
  }

  private onClickRightBtn(): void {
    this.camera!.cameraAtMapPos(this.com.width, 0, true);
    this.setLeftRightVisable(true, false);
  }

  private setLeftRightVisable(left: boolean, right: boolean): void {
    const bar = this.bindSideBar();
    if (!bar) return;
    bar.comLeft.visible = bar.btnLeft.visible = left;
    bar.comRight.visible = bar.btnRight.visible = right;
  }

  /** It opens a little later. */
  private bindSideBar(): PanelRadarUILeft | undefined {
    if (this.sideBar) return this.sideBar;
    this.sideBar = FW.GamePanelMgr.getGamePanelByClassName('PanelRadarUILeft') as PanelRadarUILeft | undefined;
    this.sideBar?.btnLeft.setClick(this, this.onClickLeftBtn);
    this.sideBar?.btnRight.setClick(this, this.onClickRightBtn);
    return this.sideBar;
  }

  // ---- The end ----

  private closeWin(): void {
    this.isClose = true;
    void this.closePanel();
  }

  override async closePanel(): Promise<void> {
    if (!this.isClose) {
      this.isClose = true;
      Game.dispatchEvent(EventCenterEventType.closeMapOfUI);
    }
    await super.closePanel();
  }
}
