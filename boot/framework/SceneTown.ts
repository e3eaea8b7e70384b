import { Sprite } from '../../src/engine';
import type { StageEvent } from '../../src/engine';
import { FW } from '../../src/framework/FW';
import { GamePanelMgrEventType } from '../../src/framework/gsm/GamePanelMgr';
import { GameScene } from '../../src/framework/gsm/GameScene';
import { NodeMoveScale } from '../../src/framework/touch/NodeMoveScale';
import { LoadUtil } from '../../src/framework/utils/LoadUtil';
import { TileMapUtil } from '../../src/framework/utils/TileMapUtil';
import { Component, Root } from '../../src/uikit';

const PICTURES = 'res/public/world/';
const MAP = 'res/public/maps/town.json';
/** Pixels of the picture that repeats over the whole ground. */
const GRASS = { width: 256, height: 192 };
/** Cells that a building covers in both directions. */
const SIZE = 2;

/** What stands in the town, from back to front, by its uppermost cell. */
const BUILDINGS = [
  { kind: 'farm', level: 7, gx: 12, gy: 17 },
  { kind: 'market', level: 6, gx: 17, gy: 12 },
  { kind: 'castle', level: 14, gx: 15, gy: 15 },
  { kind: 'academy', level: 9, gx: 17, gy: 15 },
  { kind: 'barracks', level: 6, gx: 15, gy: 17 },
  { kind: 'farm', level: 5, gx: 12, gy: 20 },
  { kind: 'lumberMill', level: 4, gx: 20, gy: 12 },
  { kind: 'dwelling', level: 7, gx: 17, gy: 17 },
  { kind: 'barracks', level: 9, gx: 20, gy: 15 },
  { kind: 'forge', level: 6, gx: 15, gy: 20 },
  { kind: 'dwelling', level: 5, gx: 22, gy: 15 },
  { kind: 'market', level: 4, gx: 17, gy: 20 },
  { kind: 'goldMine', level: 5, gx: 20, gy: 17 },
  { kind: 'farm', level: 5, gx: 15, gy: 22 },
  { kind: 'dwelling', level: 4, gx: 22, gy: 17 },
  { kind: 'lumberMill', level: 7, gx: 17, gy: 22 },
  { kind: 'academy', level: 6, gx: 20, gy: 20 },
  { kind: 'dwelling', level: 3, gx: 22, gy: 20 },
  { kind: 'farm', level: 4, gx: 20, gy: 22 },
  { kind: 'dwelling', level: 2, gx: 22, gy: 22 },
];

/** A town on the isometric grid. The camera moves and scales it; a tap on a building brings that into the middle. */
export class SceneTown extends GameScene {
  static override readonly __cname: string = 'SceneTown';

  private readonly map = new Component();
  private readonly camera = new NodeMoveScale();
  private grid!: TileMapUtil;

  override async initAsync(): Promise<void> {
    const atlases = new Set(['city-ground', ...BUILDINGS.map(({ kind }) => `building-${kind}`)]);
    const loads = [...atlases].map((atlas) => LoadUtil.load(`${PICTURES}${atlas}.json`, 'atlas'));
    this.grid = await TileMapUtil.getOrCreate(MAP);
    await Promise.all(loads);
  }

  init(): void {
    const { map, camera, grid } = this;
    const { mapWidth, mapHight } = grid;
    map.setSize(mapWidth, mapHight);
    map.opaque = true;
    map.toParent(this.container);
    this.lay();
    this.build();

    const { width, height } = Root.instance;
    // The largest area without the bare corners around the diamond
    camera.init(true, true, width, height, mapWidth / 2, mapHight / 2, mapWidth, mapHight);
    camera.setComNode(map);
    camera.setMouseClickCallback(this.tap, this);
    camera.cameraAt(mapWidth / 2, mapHight / 2);
    this.startFrameLoop();
    FW.GamePanelMgr.eventProxy.addListener(GamePanelMgrEventType.eventAdjustPanelByFull, this, this.rest);
  }

  override release(): void {
    FW.GamePanelMgr.eventProxy.removeCallerListener(this);
    this.camera.destroy();
  }

  override updateFrameLoop(): void {
    if (this.camera.update()) this.camera.updateToNode();
    else this.camera.reset();
  }

  /** Behind a full-screen panel nobody sees the town. */
  private rest(): void {
    this.setVisible(!FW.GamePanelMgr.existFullPanel());
  }

  /** Brings the building under the finger into the middle. */
  private tap(event: StageEvent, _touches: number, isTap: boolean): void {
    if (!isTap) return;
    const { camera, grid } = this;
    const scale = camera.getScale();
    const cell = grid.getGridPosByMapPos(camera.getMapXByStageX(event.x, scale), camera.getMapYByStageY(event.y, scale));
    const isHit = (at: number, from: number): boolean => at >= from && at < from + SIZE;
    const building = BUILDINGS.find(({ gx, gy }) => isHit(cell.x, gx) && isHit(cell.y, gy));
    if (!building) return;
    const { x, y } = grid.getGridRectCenterMapPos(building.gx, building.gy, SIZE, SIZE);
    camera.cameraAtMapPos(x, y, true);
  }

  /** Grass, and above it the tiles that the map has on its cells. */
  private lay(): void {
    const { grid } = this;
    const left = (grid.originX % GRASS.width) - GRASS.width;
    for (let y = 0; y < grid.mapHight + GRASS.height; y += GRASS.height)
      for (let x = left; x < grid.mapWidth + GRASS.width; x += GRASS.width) this.put(`${PICTURES}grass.png`, x, y);
    for (const { tmGridInfo } of Object.values(grid.getTmLayerInfo()))
      for (const { gid, id } of Object.values(tmGridInfo)) {
        const { x, y } = grid.getMapPosByGridId(id);
        this.put(grid.getGridImgByImgId(gid), x, y);
      }
  }

  private build(): void {
    for (const { kind, level, gx, gy } of BUILDINGS) {
      const { x, y } = this.grid.getGridRectCenterMapPos(gx, gy, SIZE, SIZE);
      this.put(`${PICTURES}${kind}_${level}.png`, x, y);
    }
  }

  /** The point that the atlas names of a picture, such as where a house stands, comes to lie at the place. */
  private put(picture: string, x: number, y: number): void {
    const sprite = new Sprite();
    sprite.drawPicture(picture);
    sprite.centerPivot();
    sprite.position.set(x, y);
    this.map.displayObject!.addChild(sprite);
  }
}
