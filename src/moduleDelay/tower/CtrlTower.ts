import { only } from '../../framework/base/only';
import { opens } from '../../framework/gsm/opens';
import { CtrlImpl } from '../../script/controller/CtrlImpl';
import { Game } from '../../script/Game';
import { PanelTower } from './PanelTower';
import { PanelTowerBlockInfo } from './PanelTowerBlockInfo';
import { PanelTowerBuff } from './PanelTowerBuff';
import { PanelTowerDegree } from './PanelTowerDegree';
import { PanelTowerShop } from './PanelTowerShop';
import { PanelTowerShopBuy } from './PanelTowerShopBuy';

declare module '../../script/controller/bundles' {
  interface Built {
    CtrlTower: CtrlTower;
  }
}

/** The climb up the tower, and the shop for what it earns. */
export class CtrlTower extends CtrlImpl {
  static override readonly __cname: string = 'CtrlTower';

  static get instance(): CtrlTower {
    return only(CtrlTower);
  }

  showPanelTower = opens(PanelTower);

  showPanelTowerDegree = opens(PanelTowerDegree);

  showPanelTowerBuff = opens(PanelTowerBuff);

  showPanelTowerShop = opens(PanelTowerShop);

  showPanelTowerShopBuy = opens(PanelTowerShopBuy);

  showPanelTowerBlockInfo = opens(PanelTowerBlockInfo);

  /** Leads on with the climb, or lets the player choose how hard the next one is. */
  async checkShowPanelTower(): Promise<void> {
    const answer = await Game.AppNetwork.send('CmdTowerInfoReqMsg', {}, this);
    if (!answer) return;
    Game.ModelMgr.ModelTower.setCmdTower(answer.cmdTower);
    await (answer.cmdTower.degree ? this.showPanelTower() : this.showPanelTowerDegree());
  }
}
