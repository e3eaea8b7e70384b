import { NodeMoveScale } from '../../../framework/touch/NodeMoveScale';
import type { Point } from '../../../framework/utils/DiamondMap';
import { Glide } from './Glide';
import type { MapApp } from './MapApp';
import { SystemMap } from './SystemMap';

export interface ScaleOptions {
  /** Another scene opens: the map has its former scale when the player comes back. */
  readonly isChangeScene?: boolean;
}

/** The camera of a map, which fingers move and scale, and which glides on after a flick. */
export class SystemMapScroll<W extends MapApp = MapApp> extends SystemMap<W> {
  static override readonly __cname: string = 'SystemMapScroll';

  protected readonly camera = new NodeMoveScale();
  protected readonly glide = new Glide();
  /** The finger that is down has stopped the map: its tap means nothing else. */
  protected hasCaught = false;
  private formerScale: number | undefined;

  override destroy(): void {
    this.camera.destroy();
    super.destroy();
  }

  override setVisible(visible: boolean): void {
    if (visible) return;
    this.camera.setNodeScaleAni();
    this.camera.setNodeScale(this.formerScale, true);
    this.formerScale = undefined;
  }

  cameraAtMapPos(x: number, y: number, animate = false): void {
    this.camera.cameraAtMapPos(x, y, animate);
  }

  /** Lets the screen leave the map above and below by so many of its pixels. */
  reachBeyond(pixels: number): void {
    this.camera.beyond = pixels;
    this.camera.setAndAdjustPos(this.camera.getRealX(), this.camera.getRealY());
  }

  isMoveing(): boolean {
    return this.camera.isMoveing();
  }

  isMoveFinish(): boolean {
    return this.camera.isMoveFinish();
  }

  /** Moves the map by stage pixels; answers how far it has gone in pixels of its own. */
  addPos(dx: number, dy: number): Readonly<Point> {
    const moved = this.camera.addPos(dx, dy);
    this.showCamera();
    return moved;
  }

  setNodeScaleAni(scale: number | undefined, options?: ScaleOptions): void {
    this.formerScale = options?.isChangeScene ? this.camera.getRealScale() : undefined;
    this.camera.setNodeScaleAni(scale);
  }

  /** For each finger that comes down; answers whether the map was still gliding. */
  protected catchMap(): boolean {
    return (this.hasCaught = this.glide.catch());
  }

  /** Once in each frame. */
  protected glideOn(): void {
    const way = this.glide.next();
    if (way) this.addPos(way.x, way.y);
  }

  protected showCamera(): void {
    this.ecs.updateRootComPosScale();
    this.ecs.updateScreenRect();
  }
}
