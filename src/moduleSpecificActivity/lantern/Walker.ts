import { stopTweens, tween } from '../../engine';
import { FW } from '../../framework/FW';
import { directionTo, NpcDir } from '../../script/controller/mainCity/system/npc/looks';
import type { ShapeAt, ViewAt } from '../../uikit';

type Figure = ShapeAt<'ui://activityLantern/组件_元宵活动_元宵游园'>['children']['当前'];
type Garden = ViewAt<'ui://activityLantern/组件_元宵活动_元宵游园'>;

export interface Spot {
  readonly x: number;
  readonly y: number;
}

/** Milliseconds for a pixel of the way. */
const PACE = 5;
const DIRECTIONS = [1, 2, 3, 4, 5, 6, 7, 8];

/** Nettle, who takes a walk through the garden. */
export class Walker {
  private readonly figure: Figure;

  constructor(garden: Garden) {
    this.figure = garden.tm('当前');
    // Whichever way she turns, she is there at once
    for (const direction of DIRECTIONS) void FW.PackageMgr.addUIPackage(`soldier_witch_0${direction}`);
  }

  stand({ x, y }: Spot, direction: NpcDir = NpcDir.left): void {
    stopTweens(this.figure);
    this.figure.x = x;
    this.figure.y = y;
    this.show('idle', direction);
  }

  /** Never completes if the garden is closed meanwhile. */
  async walk(way: readonly Spot[]): Promise<void> {
    for (const spot of way) await this.walkTo(spot);
  }

  stop(): void {
    stopTweens(this.figure);
  }

  private walkTo({ x, y }: Spot): Promise<void> {
    const { figure } = this;
    const [dx, dy] = [x - figure.x, y - figure.y];
    if (dx || dy) this.show('run', directionTo(dx, dy));
    return new Promise((done) => {
      tween(figure, { x, y }, Math.hypot(dx, dy) * PACE, { done });
    });
  }

  private show(does: 'idle' | 'run', direction: NpcDir): void {
    this.figure.tm('icon').url = `ui://soldier_witch_0${direction}/${does}`;
  }
}
