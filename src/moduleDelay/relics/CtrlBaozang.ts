import { only } from '../../framework/base/only';
import { FW } from '../../framework/FW';
import { opens } from '../../framework/gsm/opens';
import type { CmdStore } from '../../netProto/messages';
import { CtrlImpl } from '../../script/controller/CtrlImpl';
import { MainCity } from '../../script/controller/mainCity/MainCity';
import { Game } from '../../script/Game';
import type { StoreBuilding, StoreTime } from '../../script/ref/rows/town';
import { allRelics } from './collection';
import { PanelBaozang } from './PanelBaozang';
import { PanelBaozangBook } from './PanelBaozangBook';
import { PanelBaozangBuff } from './PanelBaozangBuff';
import { PanelBaozangBuffAll } from './PanelBaozangBuffAll';
import { PanelBaozangGetTips } from './PanelBaozangGetTips';
import { PanelBaozangGetWayTips } from './PanelBaozangGetWayTips';
import { PanelBaozangInfo } from './PanelBaozangInfo';

declare module '../../script/controller/bundles' {
  interface Built {
    CtrlBaozang: CtrlBaozang;
  }
}

/** Relics: the book of the museum that collects them, and what tells of them. */
export class CtrlBaozang extends CtrlImpl {
  static override readonly __cname: string = 'CtrlBaozang';

  static get instance(): CtrlBaozang {
    return only(CtrlBaozang);
  }

  showPanelBaozang = opens(PanelBaozang);

  /** The catalogue. */
  showPanelBaozangBook = opens(PanelBaozangBook);

  showPanelBaozangInfo = opens(PanelBaozangInfo, (refStoreBuilding: StoreBuilding) => ({ refStoreBuilding }));

  showPanelBaozangBuff = opens(PanelBaozangBuff, (refStoreTime: StoreTime, isActive: boolean) => ({
    refStoreTime,
    isActive,
  }));

  showPanelBaozangBuffAll = opens(PanelBaozangBuffAll, (cmdStore: CmdStore) => ({ cmdStore }));

  /** Tells where the keys are, as soon as the screen is free. */
  showPanelBaozangGetWayTips(refId: number): void {
    FW.GamePanelMgr.addGamePanelAwaitList(PanelBaozangGetWayTips, { refId });
  }

  /** Presents a new relic, as soon as the screen is free. */
  showPanelBaozangGetTips(refId: number): void {
    FW.GamePanelMgr.addGamePanelAwaitList(PanelBaozangGetTips, { refId });
  }

  /** Brings the player with his key to a relic that is still buried. */
  async useBaozangyaoshi(): Promise<void> {
    if (!Game.onMainCity) return Game.showTip(FW.G_W('请前往主城使用'));
    const { ModelBaseBuilding } = Game.ModelMgr;
    const buried = allRelics()
      .map(({ id }) => ModelBaseBuilding.getBaozangBuildByRefId(id))
      .find((row) => row && ModelBaseBuilding.isBuildingDamageIng(row.id));
    if (!buried) return Game.showTip(FW.G_W('当前没有可以开启的宝藏'));
    const { x, y } = buried.cmdBaseBuildingLocation;
    MainCity.instance?.cameraAtGridPos(x, y, true);
    await FW.GamePanelMgr.removeAllGamePanel();
  }
}
