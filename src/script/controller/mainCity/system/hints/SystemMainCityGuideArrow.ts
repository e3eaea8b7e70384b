import { FW } from '../../../../../framework/FW';
import type { ViewAt } from '../../../../../uikit';
import { zorderGuideArrow } from '../../layers';
import { MainCitySelectData } from '../../MainCitySelectData';
import { SystemMainCityBase } from '../../SystemMainCityBase';

const BODY = 'ui://mainCity/组件_拖动引导箭头';
const PIECE = 'ui://mainCity/组件_引导箭头';
/** Length of a piece. Each moves on by as much, so the first one lies that far behind the start. */
const STEP = 42;

/** An arrow from one thing to another. */
export class SystemMainCityGuideArrow extends SystemMainCityBase {
  static override readonly __cname: string = 'SystemMainCityGuideArrow';

  private body: ViewAt<typeof BODY> | undefined;
  private pieces: ViewAt<typeof PIECE>[] = [];
  private shown = '';

  override async init(): Promise<void> {
    this.createGComponent(zorderGuideArrow);
  }

  override destroy(): void {
    this.removeGuideArrow();
    super.destroy();
  }

  /** Makes room for what the player does himself. */
  override update(): void {
    this.getGCompont()!.visible = !MainCitySelectData.instance.selectEntityId;
  }

  /** Cells, and the side of the ground at both ends. */
  showGuideArrow(startGx: number, startGy: number, endGx: number, endGy: number, size = 1): void {
    const shown = [startGx, startGy, endGx, endGy].join();
    if (shown === this.shown) return;
    this.removeGuideArrow();
    this.shown = shown;
    const { tileMapInfo } = this.ecs;
    const start = { ...tileMapInfo.getGridRectCenterMapPos(startGx, startGy, size, size) };
    const end = tileMapInfo.getGridRectCenterMapPos(endGx, endGy, size, size);
    const [dx, dy] = [end.x - start.x, end.y - start.y];
    const body = (this.body ??= this.getGCompont()!.addChild(FW.PackageMgr.createCom2(BODY)!));
    body.visible = true;
    body.width = Math.hypot(dx, dy);
    body.rotation = (Math.atan2(dy, dx) * 180) / Math.PI;
    body.setXY(start.x, start.y);
    for (let x = -STEP; x < body.width - STEP; x += STEP) {
      const piece = FW.PackageMgr.getOrCreateCom2(PIECE)!;
      piece.setXY(x, 0);
      body.addChild(piece);
      piece.getTransition('t0').play();
      this.pieces.push(piece);
    }
  }

  removeGuideArrow(): void {
    for (const piece of this.pieces.splice(0)) FW.PackageMgr.returnToPool2(piece);
    if (this.body) this.body.visible = false;
    this.shown = '';
  }
}
