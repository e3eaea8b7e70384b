import type { StageEvent } from '../../../../engine';
import type { UIObject, ViewAt } from '../../../../uikit';
import { Game } from '../../../Game';
import { showMyCity, worldView } from '../WorldView';
import type { Point, WorldView } from '../WorldView';
import { playFold } from './playFold';

/** Pixels by which the frame is larger than what it stands for, so that it can be seen. */
const MORE = 10;

/** The whole world in small, with what is on screen. */
export class MiniMap {
  private readonly map;
  /** Whose points are on it. */
  private world: WorldView | undefined;
  private worldX: number | undefined;
  private worldY: number | undefined;

  constructor(private readonly com: ViewAt<'ui://worldMinMap/组件_主UI_世界左UI'>) {
    this.map = com.tm('组件_雷达');
    com.tmc('小地图显示').selectedPage = '是';
    this.map.tm('按钮_透明').setOn('press', this, this.goTo);
    this.map.tm('自己').setClick(null, showMyCity);
    com.tm('按钮_小地图显示').setClick(this, this.toggle);
  }

  addMarker(marker: UIObject): void {
    this.map.addChild(marker);
  }

  /** Puts the middle of a marker on a place of the world. */
  place(marker: UIObject, { x, y }: Point): void {
    const { map, world } = this;
    if (world) marker.setXY((x / world.useWidth) * map.width, (y / world.useHeight) * map.height);
  }

  /** The player's city may move, and he may look at the world of another server. */
  update(): void {
    const { map } = this;
    const { ModelCrossService: crossServer, ModelServer } = Game.ModelMgr;
    const view = worldView();
    if (view && view !== this.world) this.open(view);
    const city = crossServer.isloginModeSee ? undefined : view?.myPoint;
    map.tm('自己').visible = !!city;
    if (city) this.place(map.tm('自己'), view!.tileMap.getMapPosByGridPos(city.minX, city.minY));
    const server = crossServer.checkIsOpen() ? ModelServer.getServerInfoById(crossServer.showServerId) : undefined;
    map.tm('文本_服务器').text = server?.name ?? '';
  }

  private open(world: WorldView): void {
    this.world = world;
    for (const { data } of Game.RefMgr.RefWorldTypePoint.getTlRef()) {
      const marker = this.map.getChild(`t${data.id}`);
      if (!marker) continue;
      const [x, y] = data.point;
      this.place(marker, world.getBuildingCenterPos(x, y, data.type));
      marker.setClick(null, () => worldView()?.cameraAtGridPos(x, y));
    }
  }

  /** Runs in every other frame: the player may be moving the map. */
  updateFrame(): void {
    const { map, world } = this;
    if (!world || (world.worldX === this.worldX && world.worldY === this.worldY)) return;
    const { useHeight, useWidth, worldScale, worldX, worldY } = world;
    this.worldX = worldX;
    this.worldY = worldY;
    // Pixels of the small map for one on the screen
    const across = map.width / (useWidth * worldScale);
    const down = map.height / (useHeight * worldScale);
    const frame = map.tm('范围');
    frame.setSize(Math.floor(this.com.width * across) + MORE, Math.floor(this.com.height * down) + MORE);
    frame.setXY(-worldX * across - MORE / 2, -worldY * down - MORE / 2);
  }

  private goTo({ x, y }: StageEvent): void {
    const { map, world } = this;
    const at = map.globalToLocal(x, y);
    world?.cameraAtMapPos((at.x / map.width) * world.useWidth, (at.y / map.height) * world.useHeight);
    Game.CtrlMgr.CtrlWorld?.setFollowMarchId();
  }

  private toggle(): void {
    const page = this.com.tmc('小地图显示');
    const opens = page.selectedPage === '否';
    playFold(opens);
    page.isOn = opens;
  }
}
