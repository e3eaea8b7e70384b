import { EngineUtil } from '../../../../framework/EngineUtil';
import { FW } from '../../../../framework/FW';
import { NetSocket } from '../../../../framework/net/NetSocket';
import type { CmdShareSaveDargonBroMsg } from '../../../../netProto/messages';
import { AppGamePanel } from '../../../base/AppGamePanel';
import { Game } from '../../../Game';
import { RefGame } from '../../../ref/RefGame';
import { ShareType } from '../../../sdk/sharing';

const HELPED = 1;
const UNCHANGED = 2;
/** How the reward is come by. */
const BY_FRIEND = 1;
const BY_DIAMONDS = 2;

/** A dragon lies in the city. A friend's help heals it, or diamonds; where friends can't be asked, it may be sent away. */
export class PanelHurtDragon extends AppGamePanel {
  static override readonly __cname: string = 'PanelHurtDragon';

  private baseBuildingId = 0;
  private readonly canInvite = EngineUtil.onQQOrWxGame;

  getComUrl() {
    return 'ui://hurtDragon/受伤巨龙_主页' as const;
  }

  init(baseBuildingId: number): void {
    const { com } = this;
    this.baseBuildingId = baseBuildingId;
    com.tm('龙').url = `${RefGame.resPath}world/injuredDragon.png`;
    com.tm('按钮_求助').text = FW.G_W(this.canInvite ? '求助' : '送它走');
    com.tm('按钮_求助').setClick(this, this.onInvite);
    com.tm('按钮_购买').setClick(this, () => this.onGetAward(true));
    com.tm('按钮_购买', '文本_需要数量').text = this.price;
    com.tm('按钮_领取').setClick(this, () => this.onGetAward(false));
    const rewards = Game.RefMgr.RefGameConfig.setting('saveDragonReward') ?? [];
    for (const [i, name] of (['good1', 'good2', 'good3'] as const).entries()) {
      const goods = rewards[i];
      com.tm(name).visible = !!goods;
      if (goods) com.tm(name).updateByRefId(goods.refId, goods.number);
    }
    NetSocket.msgEventProxy.addListener('CmdShareSaveDargonBroMsg', this, this.shareSaveDargonBroMsg);
    void this.ask();
  }

  private get price(): number {
    return Game.RefMgr.RefGameConfig.setting('saveDragonConsume') ?? 0;
  }

  private async ask(): Promise<void> {
    const answer = await Game.AppNetwork.send('CmdShareSaveDargonInfoReqMsg', {}, this);
    if (answer && answer.status !== UNCHANGED) this.updateInviteUI(answer.status === HELPED, answer.img);
  }

  private updateInviteUI(isHelped: boolean, image: string | undefined): void {
    this.com.tmc('是否邀请').isOn = isHelped;
    if (isHelped) this.com.tm('组件_通用_头像').updateHead(image ?? '', 1, false);
  }

  private shareSaveDargonBroMsg({ img, status }: CmdShareSaveDargonBroMsg): void {
    if (status === UNCHANGED) return;
    if (status === HELPED) {
      Game.showTip(FW.G_W('您已经成功邀请到玩家，快领取奖励吧'));
      Game.ModelMgr.ModelPlayer.saveDragon = true;
    }
    this.updateInviteUI(status === HELPED, img);
  }

  private async onGetAward(buys: boolean): Promise<void> {
    if (buys && !Game.CtrlMgr.CtrlCommon.checkPropertyOKByKey(this.price, RefGame.keyDiamond, true)) return;
    const { baseBuildingId } = this;
    const type = buys ? BY_DIAMONDS : BY_FRIEND;
    const answer = await Game.AppNetwork.send('CmdShareSaveDargonTakeRewardReqMsg', { baseBuildingId, type }, this);
    if (!answer) return;
    await this.closePanel();
    await Game.CtrlMgr.CtrlTip.showPanelShowReward(answer.cmdGoodsList.tlCmdGoods);
  }

  private onInvite(): void {
    if (this.canInvite) Game.AppSdk.shareAppMessage(ShareType.dragon);
    else
      void Game.CtrlMgr.CtrlTip.showPanelTip({
        tip: FW.G_W('放弃救治巨龙将无法获得奖励，\n是否继续？'),
        isDouble: true,
        rightCallback: () => void this.deleteDragon(),
      });
  }

  private async deleteDragon(): Promise<void> {
    const answer = await Game.AppNetwork.send('CmdBaseBuildingDestroyReqMsg', { baseBuildingId: this.baseBuildingId }, this);
    if (answer) await this.closePanel();
  }
}
