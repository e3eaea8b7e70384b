import { AppGameUI } from '../../base/AppGameUI';
import { Game } from '../../Game';
import { EventCenterEventType } from '../EventCenter';
import { showMyCity, worldView } from './WorldView';

/** Pixels between the edges of the screen and the rectangle on which the arrow stands: it clears the lists and the buttons. */
const LEFT = 256;
const RIGHT = 206;
const ENDS = 400;

/** Below whatever stands in the middle hang its name and its time, which the arrow would cover so near to the middle. */
const NAMES = { aside: 172, from: 50, to: 276 };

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
    this.com.tm('组件_距离图标').setClick(this, this.toMayPos);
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

  /** Puts the arrow where the way to the city leaves the rectangle, or beside that. The way is given in pixels of the map. */
  private point(dx: number, dy: number): void {
    const { width, height } = this.com;
    const arrow = this.com.tm('组件_距离图标');
    const upright = arrow.tm('组件_正立');
    const side = dx < 0 ? LEFT : RIGHT;
    const share = Math.min((width / 2 - side) / Math.abs(dx), (height / 2 - ENDS) / Math.abs(dy));
    let [x, y] = [dx * share, dy * share];
    if (Math.abs(x) < NAMES.aside && y > NAMES.from && y < NAMES.to)
      [x, y] = dx < 0 ? [LEFT - width / 2, NAMES.from] : [NAMES.aside, y];
    arrow.setXY(width / 2 + x, height / 2 + y);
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
