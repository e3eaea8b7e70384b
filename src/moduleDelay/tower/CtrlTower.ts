import { only } from '../../framework/base/only';
import { FW } from '../../framework/FW';
import type { CmdShopGoods, CmdSoldierAttributeValue } from '../../netProto/messages';
import { CtrlImpl } from '../../script/controller/CtrlImpl';
import { Game } from '../../script/Game';
import { PanelTower } from './PanelTower';
import { PanelTowerBlockInfo } from './PanelTowerBlockInfo';
import type { BlockInfo } from './PanelTowerBlockInfo';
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

  /** Leads on with the climb, or lets the player choose how hard the next one is. */
  async checkShowPanelTower(): Promise<void> {
    const answer = await Game.AppNetwork.send('CmdTowerInfoReqMsg', {}, this);
    if (!answer) return;
    Game.ModelMgr.ModelTower.setCmdTower(answer.cmdTower);
    await (answer.cmdTower.degree ? this.showPanelTower() : this.showPanelTowerDegree());
  }

  async showPanelTower(): Promise<void> {
    await FW.GamePanelMgr.addGamePanel(PanelTower);
  }

  async showPanelTowerDegree(): Promise<void> {
    await FW.GamePanelMgr.addGamePanel(PanelTowerDegree);
  }

  async showPanelTowerBuff(bonuses: readonly CmdSoldierAttributeValue[]): Promise<void> {
    await FW.GamePanelMgr.addGamePanel(PanelTowerBuff, bonuses);
  }

  async showPanelTowerShop(): Promise<void> {
    await FW.GamePanelMgr.addGamePanel(PanelTowerShop);
  }

  async showPanelTowerShopBuy(bought: CmdShopGoods): Promise<void> {
    await FW.GamePanelMgr.addGamePanel(PanelTowerShopBuy, bought);
  }

  async showPanelTowerBlockInfo(block: BlockInfo): Promise<void> {
    await FW.GamePanelMgr.addGamePanel(PanelTowerBlockInfo, block);
  }
}
