/*
 * Opens a panel when the server broadcasts a large gift, and sends the player's own gifts for the
 * running activity. The listener lives from entering the game until leaving it, or until the
 * player silences it, and both ends go through the same removal. Sending looks the activity up
 * anew on each call, so no state about the contest is kept here.
 */
import { only } from '../../framework/base/only';
import { FW } from '../../framework/FW';
import { NetSocket } from '../../framework/net/NetSocket';
import { CmdActivityTypeEnum } from '../../netProto/CmdInterface';
import type { CmdActivitySimple, CmdCharmSend, CmdCharmSendBroMsg } from '../../netProto/messages';
import { Game } from '../Game';
import { RefGame } from '../ref/RefGame';
import { ModelImpl } from './ModelImpl';

/** What players give each other, in the order of its buttons. */
const GIFTS = [501_019, 501_018] as const;
/** Players below this level aren't told of large gifts. */
const LEVEL = 10;

/** The contest for the most charming player, whom the others give presents. */
export class ModelCharm extends ModelImpl {
  static override readonly __cname: string = 'ModelCharm';

  static get instance(): ModelCharm {
    return only(ModelCharm);
  }

  onEnterGame(): void {
    NetSocket.msgEventProxy.addListener('CmdCharmSendBroMsg', this, this.tellOfGift);
  }

  onExitGame(): void {
    this.delReceiveBroMsg();
  }

  /** The player doesn't want to be told of large gifts until he enters again. */
  delReceiveBroMsg(): void {
    // Removes whatever this object listens to on the proxy, so a listener added there later would
    // go silent too.
    NetSocket.msgEventProxy.removeCallerListener(this);
  }

  private tellOfGift({ cmdCharmSend }: CmdCharmSendBroMsg): void {
    const { ModelPlayer } = Game.ModelMgr;
    if (Number(ModelPlayer.getPropertyByKey(RefGame.keyLevel)) < LEVEL) return;
    // Without the setting the least is 0, and then the number holds no gift back.
    const least = Game.RefMgr.RefGameConfig.setting('activityCharmSendMax') ?? 0;
    const gift = cmdCharmSend.cmdGoodsList.tlCmdGoods[0];
    if (gift && gift.number >= least) void this.show(cmdCharmSend);
  }

  private async show(gift: CmdCharmSend): Promise<void> {
    await (await Game.CtrlMgr.getCtrlActivityCharm())?.showPanelCharmSendShow(gift);
  }

  getCmdActivity(): CmdActivitySimple | undefined {
    return Game.ModelMgr.ModelActivity.getCmdAcivityByType(CmdActivityTypeEnum.charm);
  }

  getTlItemRefId(): readonly number[] {
    return GIFTS;
  }

  getItemRefId1(): number {
    return GIFTS[0];
  }

  getItemRefId2(): number {
    return GIFTS[1];
  }

  async sendCmdActivityCharmSendReqMsg(targetPlayerId: bigint, refId: number, number: number): Promise<void> {
    const activityId = this.getCmdActivity()?.id;
    // Compared with undefined, so an activity whose id is 0 would still count as running.
    if (activityId === undefined) {
      Game.showTip(FW.G_W('活动已结束'));
      return;
    }
    const gift = { targetPlayerId, refId, number, activityId };
    // An empty answer brings no word of success.
    if (await Game.AppNetwork.send('CmdActivityCharmSendReqMsg', gift, this)) Game.showTip(FW.G_W('赠送成功'));
  }
}

export const model = ModelCharm;

declare module './ModelMgr' {
  interface ModelMgr {
    readonly ModelCharm: ModelCharm;
  }
}
