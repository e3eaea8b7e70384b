import { FW } from '../../../../framework/FW';
import type { Component, UIObject, ViewAt } from '../../../../uikit';
import { Game } from '../../../../script/Game';
import type { TileMap } from '../../tile/TileMap';

const OFFER = 'ui://world/组件_世界_迁移基地';
const CELL = 'ui://world/组件_世界_迁移基地_方块';
const BLOCKED = 'ui://world/组件_世界_迁移基地_block';

/** Tells whether the player's city fits where he has tapped the ground, and offers to move it there. */
export class MoveOffer {
  private cell: number | undefined;
  private readonly shown: Component[] = [];

  constructor(
    private readonly home: Component,
    private readonly map: TileMap,
  ) {}

  /** Nothing can ever stand there. */
  showBlocked(gx: number, gy: number): void {
    this.remove();
    this.place(BLOCKED, gx, gy)?.getTransition('t0')?.play();
  }

  /** The cell is the upper one of the city's ground. Answers the button, if it is new. */
  show(gx: number, gy: number): UIObject | undefined {
    const cell = this.map.getGridIdByGridPos(gx, gy);
    if (cell === this.cell) return undefined;
    this.remove();
    const size = this.getCityLookRank();
    if (!size) return undefined;
    this.cell = cell;
    const ground = this.map.getTlPosition(gx, gy, size);
    const canMove = ground.every((each) => this.checkCanMoveByGrid(each.gx, each.gy));
    for (const each of ground) {
      const com = this.place(CELL, each.gx, each.gy);
      if (com) com.tmc('颜色').selectedPage = canMove ? '白' : '红';
    }
    const offer = this.place(OFFER, gx, gy);
    const button = offer?.tm('按钮_迁城');
    button?.setClick(this, this.onClickMoveBase, [gx, gy, canMove]);
    offer?.getTransition('t0')?.play();
    return button;
  }

  remove(): void {
    this.cell = undefined;
    for (const com of this.shown) FW.PackageMgr.returnToPool2(com);
    this.shown.length = 0;
  }

  /** Cells along each side of the player's city. */
  private getCityLookRank(): number | undefined {
    const { ModelWorldItem } = Game.ModelMgr;
    const city = ModelWorldItem.getMyWorldItem();
    return city && ModelWorldItem.getWorldItemSkinRange(city);
  }

  /** His city may stand where it stands now. */
  private checkCanMoveByGrid(gx: number, gy: number): boolean {
    const { ModelPlayer, ModelWorldItem } = Game.ModelMgr;
    const there = ModelWorldItem.getWorldItemByRange(gx, gy);
    return there ? there.getCmdWorldPoint().id === ModelPlayer.getCmdPlayer()?.id : !this.map.isBlock(gx, gy);
  }

  private onClickMoveBase(gx: number, gy: number, canMove: boolean): void {
    const isDangerous = this.map.isHuangChengBlock(gx, gy);
    this.remove();
    if (!canMove) Game.showTip(FW.G_W('空地不足，无法迁移'));
    else if (isDangerous)
      void Game.CtrlMgr.CtrlTip.showPanelTip({
        title: FW.G_W('危险区域'),
        tip: FW.G_W('皇城周边区域非常危险.您的城市在此区域无法开启保护罩,且一旦被击败,将会立即迁往随机地点,您是否确认继续迁城?'),
        isDouble: true,
        btn1Text: FW.G_W('取消'),
        btn2Text: FW.G_W('继续迁城'),
        rightCallback: () => Game.CtrlMgr.CtrlWorld!.showPanelWorldMoveBase(gx, gy),
      });
    else void Game.CtrlMgr.CtrlWorld!.showPanelWorldMoveBase(gx, gy);
  }

  private place<A extends string>(address: A, gx: number, gy: number): ViewAt<A> | undefined {
    const com = FW.PackageMgr.getOrCreateCom2(address);
    if (!com) return undefined;
    const { x, y } = this.map.getMapPosByGridPos(gx, gy);
    com.setXY(x, y);
    this.home.addChild(com);
    this.shown.push(com);
    return com;
  }
}
