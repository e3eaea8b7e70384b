import { FW } from '../../../framework/FW';
import { Game } from '../../../script/Game';
import { fullPrice, MovePanel } from './MovePanel';

/** The league has asked the player to live beside it, and he pays for the move himself. */
export class PanelWorldLeagueMoveTips extends MovePanel {
  static override readonly __cname: string = 'PanelWorldLeagueMoveTips';

  init(): void {
    const { com } = this;
    const { RefItemDaoJuKey } = Game.RefMgr;
    // Scrolls that only lead to the league go first
    const scrolls = ['item_lianmengqianchengling', 'item_qianchengling'].map((key) => RefItemDaoJuKey.getData(key)!.id);
    const held = scrolls.find((refId) => Game.ModelMgr.ModelItem.getCountByRefId(refId) > 0);
    com.tm('文本_描述').text = FW.G_W('可以使用你拥有的迁城道具');
    com.tm('按钮_使用').setClick(this, this.moveByItem, [held ?? 0]);
    com.tm('按钮_立刻使用').setClick(this, () => this.hasDiamonds() && this.moveByItem(0));
    // Rank lowers the price of other moves only
    this.showPayment(held ?? scrolls.at(-1)!, { each: fullPrice() });
  }

  /** 0 stands for diamonds. */
  private async moveByItem(itemId: number): Promise<void> {
    const answer = await Game.AppNetwork.send('CmdLeagueMoveInviteOperateReqMsg', { isAgree: true, itemId }, this);
    if (!answer?.isSuccess) return;
    Game.showTip(FW.G_W('迁城成功'));
    const { x, y } = Game.ModelMgr.ModelPlayer.getCmdPlayer()!;
    Game.CtrlMgr.CtrlWorld!.doGoWorldScene(x, y);
  }
}
