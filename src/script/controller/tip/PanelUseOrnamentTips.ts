import { FW } from '../../../framework/FW';
import { AppGamePanelUsePool } from '../../base/AppGamePanelUsePool';
import { Game } from '../../Game';

export interface FirstUse {
  /** As in `RefOrnamentType`. */
  readonly type: number;
  readonly id: number;
}

/** Asks before a look is put on for the first time that needs more room. */
export class PanelUseOrnamentTips extends AppGamePanelUsePool {
  static override readonly __cname: string = 'PanelUseOrnamentTips';

  getPoolUrl() {
    return 'ui://common/组件_皮肤修改' as const;
  }

  init(ornament: FirstUse): void {
    this.com.tm('按钮_取消').setClick(this, this.clickBack);
    this.com.tm('按钮_确定').setClick(this, this.use, [ornament]);
  }

  private async use({ type, id }: FirstUse): Promise<void> {
    const answer = await Game.AppNetwork.send('CmdOrnamentFirstUseReqMsg', { type, refId: id }, this);
    if (!answer || (!answer.isSuccess && !isWorn(id))) return;
    Game.showTip(FW.G_W('修改成功!'));
    await FW.GamePanelMgr.removeAllGamePanel();
  }
}

/** Servers may say otherwise of what they have done. */
function isWorn(id: number): boolean {
  const look = Game.RefMgr.RefOrnament.getData(id);
  const own = look && Game.ModelMgr.ModelPlayer.getCondictionResult(look);
  return !!own?.isUsed && (!look?.belonesId || own.childRefId === id);
}
