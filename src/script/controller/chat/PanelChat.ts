/*
 * Runs the chat window: its tabs, the field for writing, the badges and the strip for flow
 * messages. init chooses the tabs, connects the buttons and listens for changes; after that,
 * switching a tab moves the page and the flow window along with it. A typed text is checked, sent
 * to the room of the running tab and cleared only once the server has answered. What was last sent
 * to each room is timed here, and a shared time is kept in the chat model as well.
 */
import { EventType } from '../../../framework/cache/GameCache';
import { GameCacheMgr } from '../../../framework/cache/GameCacheMgr';
import { FW } from '../../../framework/FW';
import type { TabClass } from '../../../framework/gsm/TabParam';
import { PopUtil } from '../../../framework/utils/PopUtil';
import type { PopItem } from '../../../framework/utils/PopUtil';
import { CmdChatSubType } from '../../../netProto/CmdInterface';
import type { CmdEnumChatRoom } from '../../../netProto/CmdInterface';
import { Game } from '../../Game';
import { serverNow } from '../../utils/serverCalendar';
import { PanelFullTab2 } from '../common/PanelFullTab2';
import { EventCenterEventType } from '../EventCenter';
import { RedDotType } from '../redDot/RedDotType';
import { FlowWindow } from './flow/FlowWindow';
import { TabChat } from './TabChat';
import { TabChatCrossService } from './TabChatCrossService';
import { TabChatGroup } from './TabChatGroup';
import { TabChatLeague } from './TabChatLeague';
import { TabChatPrivate } from './TabChatPrivate';
import { TabChatWorld } from './TabChatWorld';
import { limitTyped, readTyped } from './writing';

/** With the pages of the window that show them. */
const TABS = [
  [TabChatWorld, '世界'],
  [TabChatCrossService, '跨服'],
  [TabChatLeague, '联盟'],
  [TabChatPrivate, '私聊'],
  [TabChatGroup, '群聊'],
] as const satisfies readonly (readonly [TabClass, string])[];

/** The public rooms, the player's conversations, and what else reaches him there. */
export class PanelChat extends PanelFullTab2 {
  static override readonly __cname: string = 'PanelChat';

  /**
   * CtrlChat switches to the right tab after opening, so the window must not choose one itself.
   */
  override isAutoDefaultTab = false;
  override isIgnorePanel = true;

  private flow!: FlowWindow;
  /**
   * Set while the group menu is open, and undefined otherwise.
   */
  private menu: PopItem | undefined;
  /** When the player has last written to each room since the window was opened. */
  private readonly sentAt = new Map<CmdEnumChatRoom, number>();

  override getPoolUrl() {
    return 'ui://chat/组件_聊天_主界面new' as const;
  }

  override isNeedPanelOpenTween(): boolean {
    return false;
  }

  override init(): void {
    const { com } = this;
    // Read once: if the cross-service season opens or ends meanwhile, the tabs change only with
    // the next window.
    const isWar = Game.ModelMgr.ModelCrossService.checkIsOpen();
    const tabs = TABS.filter(([_class]) => isWar || _class !== TabChatCrossService);
    // Set before super.init(), so that the base class finds the list when it runs.
    this._tlBtnList = tabs.map(([_class, page]) => ({ _class, btnPage: FW.G_W(page) }));
    super.init();
    this.flow = new FlowWindow(this, com);
    com.tm('按钮_表情').visible = false;
    limitTyped(com.tm('文本_输入'));
    com.tm('按钮_发送').setClick(this, this.onClickSend);
    com.tm('按钮_设置').setClick(this, this.onSetting);
    com.tm('按钮_群聊').setClick(this, this.onGroupChat);
    com.tm('按钮_规则').setClick(this, () => Game.CtrlMgr.CtrlTip.showPanelShowHelpByKey('helpqunliao'));
    com.tm('按钮_发起群聊').setClick(this, () => Game.CtrlMgr.CtrlChat.showPanelChatGroupSelect());

    Game.addListener(EventCenterEventType.selectEmoji, this, this.selectEmoji);
    const { eventProxy: badges } = Game.CtrlMgr.CtrlRedDot;
    badges.addListener(RedDotType.RDChatPrivate, this, this.updateBadges);
    badges.addListener(RedDotType.RDChatFlock, this, this.updateBadges);
    // Listens to the cache itself, so the window follows when a flow message comes, changes or
    // goes.
    GameCacheMgr.instance.getCache('CmdFlowMessage').eventProxy.addListener(EventType.onChange, this, this.updateFlowMessage);
    // The listeners report only later changes, so the present state has to be shown once here.
    this.updateBadges();
  }

  override becomeTop(): void {
    this.flow.refresh();
  }

  override release(): void {
    // Otherwise the menu's entry in PopUtil would outlive the window.
    this.removePop();
  }

  // ---- Rooms ----

  override canSwitchTo(className: string): boolean {
    // Only the league tab has a condition; every other name passes.
    return className !== TabChatLeague.__cname || Game.ModelMgr.ModelLeague.checkIsEnterLeague();
  }

  override swithTab(className: string): void {
    const { com } = this;
    // A draft is dropped on a switch, so it can't go to a room that it wasn't written for.
    com.tm('文本_输入').text = '';
    // The name must be one of TABS, or this throws.
    com.tmc('分页').selectedPage = TABS.find(([{ __cname }]) => __cname === className)![1];
    this.flow.showTab(className);
  }

  private updateBadges(): void {
    const { ModelChat, ModelRedDot } = Game.ModelMgr;
    const show = (name: string, shown: boolean): void => this.setTabRedDot(this.getTabDataIndex(name), shown);
    show('TabChatPrivate', ModelRedDot.getRD(RedDotType.RDChatPrivate).getIsActive());
    show('TabChatGroup', ModelRedDot.getRD(RedDotType.RDChatFlock).getIsActive());
    // The league's badge has no red dot of its own here: it follows the flow messages, which is
    // why updateFlowMessage refreshes the badges too.
    show('TabChatLeague', !!ModelChat.getFlowMsgFirst(2));
  }

  private updateFlowMessage(): void {
    this.flow.refresh();
    this.updateBadges();
  }

  // ---- Writing ----

  private async onClickSend(): Promise<void> {
    const { com, sentAt } = this;
    const tab = this.getRunningGameTab();
    // Tabs that are no TabChat have no room, and nothing is sent from them.
    const room = tab instanceof TabChat ? tab.getObjChatRoom() : undefined;
    const cmdEnumChatRoom = room?.getCmdEnumChatRoom();
    // The time is undefined for a room in which the player has not written since the window was
    // opened. It is looked up by room, so writing in one doesn't count as writing in another.
    const content = readTyped(com.tm('文本_输入').text, sentAt.get(cmdEnumChatRoom!));
    if (!content || !room || !Game.ModelMgr.ModelChat.isCaneSendChat()) return;
    const answer = await Game.AppNetwork.send(
      'CmdChatSendContentReqMsg',
      {
        cmdEnumChatRoom: room.getCmdEnumChatRoom(),
        chatRoomId: room.getChatRoomId() || undefined,
        cmdChatContent: { content, cmdChatSubType: CmdChatSubType.chatroom_player },
      },
      this,
    );
    // Without an answer the text stays in the field and no time is noted, so the player can try
    // again.
    if (!answer) return;
    Game.AppSdk.sendAdjustEvent('Chat');
    // Uses the room taken before the wait, so the time is noted for the right one even if the
    // player has switched tabs since.
    sentAt.set(room.getCmdEnumChatRoom(), serverNow());
    // Kept in the model, so it outlasts this window, unlike sentAt.
    Game.ModelMgr.ModelChat.chatLastSentTime = serverNow();
    com.tm('文本_输入').text = '';
    // The cast holds because a room was found, and that happens only for a TabChat.
    (tab as TabChat).scrollBottom();
  }

  private selectEmoji(id: number): void {
    // Emoji 12 is added to the end of the text as #12#.
    this.com.tm('文本_输入').text += `#${id}#`;
  }

  private async onSetting(): Promise<void> {
    const input = this.com.tm('文本_输入');
    // The button first offers the typed text to logicGm. Only if that doesn't take it does the
    // choice of channels open; otherwise the field is emptied and the window closes.
    if (!Game.CtrlMgr.CtrlTip.logicGm(input.text)) return void Game.CtrlMgr.CtrlChat.showPanelSelectChatChanel();
    input.text = '';
    await this.closePanel();
  }

  // ---- Groups ----

  private onGroupChat(): void {
    const { com } = this;
    com.tmc('群聊').selectedPage = '显示';
    // Registers once, however often the button is tapped while the menu is open.
    this.menu ??= PopUtil.getInstance().add([com.tm('组件_触控')], this, this.removePop);
  }

  /**
   * Serves both as the callback given to PopUtil and as cleanup on release, so it must also work
   * when no menu is open. Forgetting the entry lets the next tap register a new one.
   */
  private removePop(): void {
    if (this.menu) PopUtil.getInstance().remove(this.menu);
    this.menu = undefined;
    this.com.tmc('群聊').selectedPage = '隐藏';
  }
}
