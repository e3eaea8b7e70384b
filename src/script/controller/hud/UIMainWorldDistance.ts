import { EngineUtil } from '../../../framework/EngineUtil';
import { AppGameUI } from '../../base/AppGameUI';
import { Game } from '../../Game';
import { EventCenterEventType } from '../EventCenter';
import { showMyCity, worldView } from './WorldView';

/** Pixels between the edges of the screen and the free line on which the arrow glides, below the bar at the top and beside three columns of buttons. */
const LEFT = 268;
const RIGHT = 310;
const TOP = 214;

const DEGREES = 180 / Math.PI;

/** Points at the player's city while it lies beyond the screen, and leads there. */
export class UIMainWorldDistance extends AppGameUI {
  static override readonly __cname: string = 'UIMainWorldDistance';

  // Middle of the screen on the map, as it was told last
  private mapx: number | undefined;
  private mapy: number | undefined;

  getComUrl() {
    return 'ui://main/组件_主UI_主城距离UI' as const;
  }

  init(): void {
    this.com.toFullCenterParent(this.container);
    this.hide();
    // The corners of the arrow itself reach the buttons when it is aslant
    this.com.tm('组件_距离图标').tm('组件_正立').setClick(this, this.toMayPos);
    Game.addListener(EventCenterEventType.updateWorldMyPos, this, this.updateMy);
  }

  /** The city moves. */
  hide(): void {
    this.com.tmc('显示').selectedPage = '否';
  }

  /** It may have moved: the next place is looked at, even if it is the same. */
  updateMy(): void {
    this.mapx = undefined;
  }

  /** The map tells in each frame which of its places lies in the middle of the screen. */
  updateWorldPoint(x: number, y: number): void {
    const world = worldView();
    if ((x === this.mapx && y === this.mapy) || !world?.myPoint) return;
    this.mapx = x;
    this.mapy = y;
    const { minX, minY, worldType } = world.myPoint;
    const city = world.getBuildingCenterPos(minX, minY, worldType);
    const [cityX, cityY] = [city.x + aside(world.useWidth), city.y];
    const isSeen = world.isScreenContains(cityX, cityY);
    this.com.tmc('显示').isOn = !isSeen;
    if (!isSeen) this.point(cityX - x, cityY - y);
  }

  /** The arrow turns to the city, and lies as far left or right as that does. The way is given in pixels of the map. */
  private point(dx: number, dy: number): void {
    const arrow = this.com.tm('组件_距离图标');
    const upright = arrow.tm('组件_正立');
    const range = this.com.width - LEFT - RIGHT;
    arrow.setXY(LEFT + (range * (1 + dx / Math.hypot(dx, dy))) / 2, TOP + EngineUtil.liuhaiHeight);
    // It is drawn pointing down
    arrow.rotation = Math.atan2(dy, dx) * DEGREES - 90;
    upright.rotation = -arrow.rotation;
    const scale = Game.RefMgr.RefWorldConfig.setting('worldDistanceScale') ?? 1;
    upright.tm('title').text = `${Math.floor(Math.hypot(dx, dy) / scale)}KM`;
  }

  private toMayPos(): void {
    Game.ModelMgr.ModelCrossService.checkGoToServerSameMyWorldBuild();
    showMyCity();
  }
}

/** In a war between servers the player's world lies beside the one that he sees. */
function aside(mapWidth: number): number {
  const { ModelCrossService: crossServer } = Game.ModelMgr;
  if (!crossServer.isloginModeSee) return 0;
  return crossServer.isWorldBattleFortLeft() ? -mapWidth : mapWidth;
}
