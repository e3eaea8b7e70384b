import { stage, stopTweens, tween } from '../../engine';
import { FW } from '../../framework/FW';
import { NodeMoveScale } from '../../framework/touch/NodeMoveScale';
import type { StageEvent } from '../../engine';
import type { Component } from '../../uikit';
import type { PanelRadarMap } from './PanelRadarMap';
import type { PanelRadarUILeft } from './PanelRadarUILeft';

/** Milliseconds of a zoom. */
const ZOOM_TIME = 250;
const OPENING_SCALE = 2;
const CLOSING_SCALE = 5;
const CLOSING_ALPHA = 0.5;
/** Pixels off the left end that still count as being there. */
const NEAR_END = 10;

/** How the radar's map comes and goes, and how the player moves it. */
export class RadarCamera {
  private readonly camera = new NodeMoveScale();
  private isPlaying = false;
  /** Where the map lies when its right end is at the edge of the screen. */
  private endX = 0;
  private sideBar: PanelRadarUILeft | undefined;

  constructor(private readonly map: PanelRadarMap) {}

  init(onTap: (event: StageEvent, touches: number, isTap: boolean) => void): void {
    const { com } = this.map;
    com.setSize(com.width, stage.height);
    com.toCenter();
    com.alpha = 1;
    com.setScale(1);
    const { height, width } = com;
    this.camera.init(true, true, stage.width, height, width, height, width, height);
    this.camera.setComNode(com);
    this.camera.setMouseClickCallback(onTap, this);
    this.camera.setMouseMoveCallback(this.showArrows, this);
    this.endX = stage.width - width;
  }

  release(): void {
    stopTweens(this.map.com);
    this.map.stopFrameLoop();
    this.camera.destroy();
  }

  update(): void {
    if (this.camera.update()) this.camera.updateToNode();
  }

  // ---- Zooms ----

  open(done: () => unknown): void {
    const { com } = this.map;
    this.camera.setNodeScale(1);
    com.setScale(OPENING_SCALE);
    com.setXY(stage.width / 2 - com.width, stage.height / 2 - com.height);
    this.zoom(stage.width / 2, stage.height / 2, 1, 1, () => {
      this.camera.reset();
      this.map.startFrameLoop();
      this.coverWorld(true);
      done();
      this.showArrows();
    });
  }

  /** Dives into the map at a point of the screen, and closes. */
  zoomInto(gx: number, gy: number): void {
    // It shows through
    this.coverWorld(false);
    this.zoom(gx, gy, CLOSING_SCALE, CLOSING_ALPHA, () => this.map.closePanel());
  }

  /** Brings a point of the screen into its middle. One zoom runs at a time; others are dropped. */
  private zoom(gx: number, gy: number, scale: number, alpha: number, done: () => unknown): void {
    if (this.isPlaying) return;
    this.isPlaying = true;
    this.map.stopFrameLoop();
    const com: Component = this.map.com;
    const { x, y } = com.globalToLocal(gx, gy);
    const place = { x: stage.width / 2 - x * scale, y: stage.height / 2 - y * scale };
    const end = (): void => {
      this.isPlaying = false;
      done();
    };
    tween(com, { ...place, scaleX: scale, scaleY: scale, alpha }, ZOOM_TIME, { ease: 'linear', done: end });
  }

  /** What lies beneath isn't drawn in vain. */
  private coverWorld(isCovered: boolean): void {
    this.map.isFull = this.map.hasBackground = isCovered;
    this.map.gamePanelMgr.adjustPanelByFull();
  }

  // ---- Side arrows ----

  private showArrows(): void {
    const x = this.camera.getRealX();
    this.setArrows(x < -NEAR_END, x >= -NEAR_END || x > this.endX);
  }

  private goLeft(): void {
    this.camera.cameraAtMapPos(0, 0, true);
    this.setArrows(false, true);
  }

  private goRight(): void {
    this.camera.cameraAtMapPos(this.map.com.width, 0, true);
    this.setArrows(true, false);
  }

  private setArrows(left: boolean, right: boolean): void {
    const bar = this.bindSideBar();
    if (!bar) return;
    bar.comLeft.visible = bar.btnLeft.visible = left;
    bar.comRight.visible = bar.btnRight.visible = right;
  }

  /** It opens a little later. */
  private bindSideBar(): PanelRadarUILeft | undefined {
    if (this.sideBar) return this.sideBar;
    this.sideBar = FW.GamePanelMgr.getGamePanelByClassName('PanelRadarUILeft') as PanelRadarUILeft | undefined;
    this.sideBar?.btnLeft.setClick(this, this.goLeft);
    this.sideBar?.btnRight.setClick(this, this.goRight);
    return this.sideBar;
  }
}
