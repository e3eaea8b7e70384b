import { FW } from '../../../framework/FW';
import type { CmdWorldPlayerExtend, CmdWorldPlayerInfoRspMsg } from '../../../netProto/messages';
import { Game } from '../../../script/Game';
import { RefGame } from '../../../script/ref/RefGame';
import { MapCard } from '../MapCard';

// Spies, who see through a shield
const SPIES_LEVEL = 15;
export const SPIES_PRICE = 100;
/** Milliseconds for which they look around. */
const SPYING = 3000;

/** A player's city, and what scouts can find out about it. */
export abstract class CityCard extends MapCard {
  static override readonly __cname: string = 'CityCard';

  /** What only the server knows. */
  protected owner!: CmdWorldPlayerInfoRspMsg;

  getPoolUrl() {
    return 'ui://world/组件_世界_玩家信息' as const;
  }

  /** As it is now: its server may have told more since the card has opened. */
  protected get city(): CmdWorldPlayerExtend | undefined {
    return this.worldItem.getCmdWorldPlayerExtend();
  }

  protected investigation(): void {
    if (this.checkInvestigationLevel(this.owner.cmdBasePlayer.level)) void this.doInvestigation();
  }

  protected onClickSuperInvestigation(): void {
    if (this.level < SPIES_LEVEL) Game.showTip(FW.G_W('玩家达到15级才可以高级侦查!'));
    else
      void Game.CtrlMgr.CtrlTip.showPanelTip({
        title: FW.G_W('高级侦查'),
        tip: FW.G_W('确定花费100钻石侦查对方的护盾信息吗?'),
        rightCallback: this.superInvestigation,
        rightCallbackCaller: this,
      });
  }

  protected superInvestigation(): void {
    if (this.isDestroyed()) return;
    if (Game.CtrlMgr.CtrlCommon.checkPropertyOKByKey(SPIES_PRICE, RefGame.keyDiamond))
      void this.sendScouts('CmdMarchAdvancedInvestigationReqMsg', SPYING);
    else void this.closePanel();
  }
}
