import { loader, stage } from '../../../../engine';
import type { UIObject } from '../../../../uikit';
import { FW } from '../../../../framework/FW';
import type { Point } from '../../../../framework/utils/DiamondMap';
import { TestState } from '../../../../script/controller/tip/gm/TestState';
import { GROUND_ATLASES, MORE_GROUND } from '../../../../script/utils/preloadOrder';
import { zorderMapGrid, zorderMoveBase } from '../../layers';
import { SystemWorldBase } from '../../SystemWorldBase';
import { WorldRunningType } from '../../WorldRunningType';
import { CellNotes } from './CellNotes';
import { BuildingSite } from './BuildingSite';
import { Ground } from './Ground';
import { MoveOffer } from './MoveOffer';

/** Cells beyond the screen whose pictures reach into it. */
const COLUMNS = 1;
const ROWS = 3;

/** Where the HUD always leaves room for the middle of a button: pixels from the edges of the screen. */
const ROOM = { left: 320, right: 180, top: 580, bottom: 380 };

/** The ground, and what players do on free land. */
export class SystemWorldGrid extends SystemWorldBase {
  static override readonly __cname: string = 'SystemWorldGrid';

  /** Where a fort of the player's league may come. */
  site!: BuildingSite;
  private ground!: Ground;
  private offer!: MoveOffer;
  private notes: CellNotes | undefined;
  /** The last cell that a tap has hit. */
  private readonly tapped: Point = { x: -1, y: -1 };

  override async init(): Promise<void> {
    const home = this.createGComponent(zorderMapGrid);
    home.touchable = false;
    // What comes into sight here leaves the rest of the world as it is
    home.isolated = true;
    const { tileMap } = this.ecs;
    this.ground = new Ground(home, tileMap);
    const signs = this.createGComponent(zorderMoveBase, 'signs');
    this.offer = new MoveOffer(signs, tileMap);
    this.site = new BuildingSite(signs, tileMap);
    await Promise.all(GROUND_ATLASES.map((atlas) => loader.load(atlas, 'atlas')));
    if (tileMap.pictures.some((picture) => !loader.texture(picture))) await loader.load(MORE_GROUND, 'atlas');
  }

  override destroy(): void {
    this.offer?.remove();
    this.site?.remove();
    super.destroy();
  }

  /** Forgets the ground while nobody sees it. */
  clearAllGrid(): void {
    this.offer.remove();
    this.ground.clear();
    for (const atlas of [...GROUND_ATLASES, MORE_GROUND]) loader.free(atlas);
  }

  /** Water comes up all around the world. */
  surround(): void {
    this.ground.surround();
    this.ground.show(this.ecs.getVisibleRange(COLUMNS, ROWS));
  }

  override update(): void {
    const { isDelayStateChange, runningType, selectEntityId } = this.ecs;
    if (isDelayStateChange) this.ground.show(this.ecs.getVisibleRange(COLUMNS, ROWS));
    this.updateNotes();
    if (!selectEntityId) this.offer.remove();
    else if (runningType === WorldRunningType.selectClick) this.answerTap(selectEntityId);
  }

  /** A tester may ask for them at any time. */
  private updateNotes(): void {
    const { ecs } = this;
    if (!TestState.instance.showsCells) {
      this.notes?.clear();
      this.notes = undefined;
    } else if (!this.notes || ecs.isDelayStateChange) {
      this.notes ??= new CellNotes(this.createGComponent(zorderMoveBase, 'notes'), ecs.tileMap);
      this.notes.show(ecs.getVisibleRange(0, 0));
    }
  }

  // ---- Taps ----

  /** The cell under a touch, as if it were a thing. */
  override checkSelectEntity(stageX: number, stageY: number): string {
    const { x, y } = this.ecs.getGridPosByStagePos(stageX, stageY);
    this.tapped.x = x;
    this.tapped.y = y;
    return cellId(this.tapped);
  }

  private answerTap(entityId: string): void {
    const { ecs, offer, site, tapped } = this;
    const { x, y } = tapped;
    if (entityId !== cellId(tapped)) offer.remove();
    else if (ecs.tileMap.isBlock(x, y)) offer.showBlocked(x, y);
    else if (site.isShown) {
      offer.remove();
      site.moveTo(x, y);
    } else this.bringIntoView(offer.show(x, y));
  }

  /** Moves the map if a button lies partly under the HUD or beyond the screen. */
  private bringIntoView(button: UIObject | undefined): void {
    if (!button) return;
    const { ecs } = this;
    const { height, width } = ecs.stageCom!;
    const { x, y } = button.localToGlobal(button.width / 2, button.height / 2);
    // It is still growing
    const [aside, up] = [button.width, button.height].map((size) => (size / 2) * ecs.rootCom!.scaleX) as [number, number];
    const isFree = [x - aside, x, x + aside].every(
      (at) => at >= 0 && at < width && !isUnderHud(at, y - up) && !isUnderHud(at, y + up),
    );
    if (isFree) return;
    const [dx, dy] = [intoRoom(x, ROOM.left, width - ROOM.right), intoRoom(y, ROOM.top, height - ROOM.bottom)];
    ecs.cameraAtMapPos(ecs.getMapXByStageX(width / 2 - dx), ecs.getMapYByStageY(height / 2 - dy), true);
  }
}

function isUnderHud(x: number, y: number): boolean {
  let hit = stage.hit(x, y);
  while (hit && hit !== FW.GameUIMgr.gcomponent) hit = hit.above;
  return !!hit;
}

/** How far something has to go. */
const intoRoom = (place: number, least: number, most: number): number => Math.max(least, Math.min(place, most)) - place;

const cellId = ({ x, y }: Point): string => `ComWorldGrid${x}_${y}`;
