/*
 * Draws the floating message above the chat and runs its countdown. A change of tab or of messages
 * leads to refresh, which picks the first pending message for the room, remembers it and hands it
 * to the drawing method for its kind. Each of these sets the page, the texts and the buttons,
 * whose taps go to the functions in answers. When time runs out, the server is asked for the
 * latest message of that type.
 */
import { ProtoCoder } from '../../../../framework/net/ProtoCoder';
import { FW } from '../../../../framework/FW';
import { StringUtil } from '../../../../framework/utils/StringUtil';
import { TimeUtil } from '../../../../framework/utils/TimeUtil';
import type {
  CmdFlowMessageCapitalGiftBag,
  CmdFlowMessageLeagueInvite,
  CmdFlowMessageLeagueMoveInvite,
  CmdFlowMessageTreasure,
} from '../../../../netProto/messages';
import type { ViewAt } from '../../../../uikit';
import { Game } from '../../../Game';
import type { PendingMessage } from '../../../model/chat/flowMessages';
import { countdown } from '../../../utils/countdown';
import type { PanelChat } from '../PanelChat';
import { answerInvitation, moveCity, stayAway, takeReward } from './answers';
import { shownItem } from './soldiers';

/** Rooms with such messages, by their tabs. */
const BIG_TYPES: Readonly<Record<string, number>> = { TabChatWorld: 1, TabChatLeague: 2 };

/** What waits for the player above the talk, such as an invitation: the first of those for the room on show. */
export class FlowWindow {
  private tab = '';
  /**
   * The message drawn last. It is compared by identity after a wait, to notice that another has
   * taken its place.
   */
  private shown: PendingMessage | undefined;

  constructor(
    private readonly panel: PanelChat,
    private readonly view: ViewAt<'ui://chat/组件_聊天_主界面new'>,
  ) {}

  /**
   * The tab has to be stored first, as refresh reads the room from it.
   */
  showTab(tab: string): void {
    this.tab = tab;
    this.refresh();
  }

  /** Draws it anew, also when the messages have changed. */
  refresh(): void {
    const { panel, tab, view } = this;
    const bigType = BIG_TYPES[tab];
    // Tabs without an entry in BIG_TYPES, such as private talks, have no message, so the window is
    // hidden there.
    const message = bigType ? Game.ModelMgr.ModelChat.getFlowMsgFirst(bigType) : undefined;
    this.shown = message;
    view.tmc('悬浮窗').isOn = !!message;
    // Started even when no message is shown, because one of the league may still be running out.
    // The end time is read through a function, so it follows whichever message is timed at that
    // moment.
    countdown(panel, {
      until: () => this.timed?.cmd.endTime,
      tick: (seconds) => (view.tm('文本_倒计时').text = TimeUtil.timeSec2HMSStr(seconds)),
      ask: () => this.renew(),
    });
    if (message) this.draw(message);
  }

  /** The one whose time runs. That of the league may run out while another room is on show. */
  private get timed(): PendingMessage | undefined {
    // A shown message without an end time gives way too: if the world's has none, the first league
    // message is timed instead.
    return this.shown?.cmd.endTime ? this.shown : Game.ModelMgr.ModelChat.getFlowMsgFirst(BIG_TYPES.TabChatLeague);
  }

  /** Another one may have come in place of one whose time is over. */
  private async renew(): Promise<void> {
    const { type } = this.timed?.cmd ?? {};
    // Compared with undefined, so that a type of 0 would still be asked for.
    if (type !== undefined) await Game.AppNetwork.sendQuiet('CmdFlowMessageLastOneReqMsg', { type });
  }

  private draw(message: PendingMessage): void {
    const { view } = this;
    const { cmd, ref } = message;
    const { headFrameRefId, img, gender } = cmd.cmdBasePlayer;
    view.tm('组件_通用_头像').updateHead(img, gender, !!headFrameRefId, headFrameRefId);
    // Only a move invitation turns this hint on, so it is reset before each drawing.
    view.tmc('红色提示').isOn = false;
    // The payload's shape depends on the key of the message, which the casts below rely on. Any
    // key not named there is drawn as a move invitation.
    const extend: unknown = ProtoCoder.payloadOf(cmd.extend);
    // Without a payload there is nothing to draw, so the window that refresh has just turned on is
    // hidden again.
    if (!extend) view.tmc('悬浮窗').isOn = false;
    else if (ref.key === 'treasure') this.drawTreasure(message, extend as CmdFlowMessageTreasure);
    else if (ref.key === 'capital_gift_bag') this.drawGift(message, extend as CmdFlowMessageCapitalGiftBag);
    else if (ref.key === 'league_invite') this.drawInvitation(message, extend as CmdFlowMessageLeagueInvite);
    else this.drawMove(message, extend as CmdFlowMessageLeagueMoveInvite);
  }

  // ---- Rewards ----

  private drawTreasure({ cmd, ref }: PendingMessage, { cmdGoodsList }: CmdFlowMessageTreasure): void {
    const { view } = this;
    // Only the first item is shown; with an empty list the item view is left untouched.
    const [goods] = cmdGoodsList.tlCmdGoods;
    view.tmc('类型').selectedPage = 'treasure';
    view.tm('文本_描述3').text = StringUtil.formatS(ref.content, [cmd.cmdBasePlayer.name]);
    // Emptied first, so that the count of an earlier message does not stand there until the new
    // answer comes.
    view.tm('文本_描述2').text = '';
    if (goods) view.tm('组件_通用_物品').updateByRefId(shownItem(goods.refId), goods.number || goods.numberStr);
    view.tm('按钮_透明').setClick(this.panel, () => takeReward(cmd));
    // Not awaited: the message is shown at once and the count follows.
    void this.countRewards();
  }

  private async countRewards(): Promise<void> {
    // Takes hold of the message before the wait; refresh has set it before drawing began.
    const { panel, shown, view } = this;
    const answer = await Game.AppNetwork.sendQuiet('CmdFlowMessageRewardNumberReqMsg', { type: shown!.cmd.type }, panel);
    // If another message has been drawn meanwhile, the late count is dropped and cannot land on
    // the wrong one.
    if (answer && shown === this.shown) view.tm('文本_描述2').text = FW.G_W('剩余{0}个奖励待领取', answer.number);
  }

  private drawGift({ cmd, ref }: PendingMessage, { cmdGoodsList, playerName }: CmdFlowMessageCapitalGiftBag): void {
    const { view } = this;
    view.tmc('类型').selectedPage = 'capital_gift_bag';
    view.tm('文本_描述1').text = StringUtil.formatS(ref.content, ['']);
    view.tm('文本_名字').text = playerName;
    // Builds new objects, so that exchanging the item ids does not alter the goods in the message.
    const goods = cmdGoodsList.tlCmdGoods.map((each) => ({ ...each, refId: shownItem(each.refId) }));
    Game.CtrlMgr.CtrlCommon.loadListItemReward(view, goods);
    view.tm('按钮_领取').setClick(this.panel, () => takeReward(cmd));
  }

  // ---- Invitations ----

  private drawInvitation({ ref }: PendingMessage, invitation: CmdFlowMessageLeagueInvite): void {
    const { panel, view } = this;
    const { invitePlayerId, invitePlayerName, leagueName } = invitation;
    view.tmc('类型').selectedPage = 'league_invite';
    view.tm('文本_描述').text = StringUtil.formatS(ref.content, [invitePlayerName, leagueName]);
    // Both buttons call the same function with the inviter's id; only the flag tells acceptance
    // from refusal.
    view.tm('按钮_联盟同意').setClick(panel, () => answerInvitation(invitePlayerId, true));
    view.tm('按钮_联盟拒绝').setClick(panel, () => answerInvitation(invitePlayerId, false));
  }

  private drawMove({ cmd, ref }: PendingMessage, invitation: CmdFlowMessageLeagueMoveInvite): void {
    const { panel, view } = this;
    view.tmc('类型').selectedPage = 'league_move_invite_1';
    view.tm('文本_描述').text = StringUtil.formatS(ref.content, [cmd.cmdBasePlayer.name, invitation.index]);
    // The text below is set in any case, but this switch decides whether it counts for the
    // invitation.
    view.tmc('红色提示').isOn = invitation.isFree;
    view.tm('文本_红色提示').text = FW.G_W('入盟首次迁移免费');
    view.tm('按钮_立即迁移').setClick(panel, async () => {
      // Hidden before the move begins, so the button cannot be tapped again while it runs.
      view.tmc('悬浮窗').isOn = false;
      await moveCity(cmd, invitation);
    });
    view.tm('按钮_拒绝').setClick(panel, stayAway);
  }
}
