/*
 * Shows the newest lines of the world chat in the city, with a red dot and the head of whoever
 * asked last for friendship. The listeners are bound first, and then each refresher is called once
 * by hand, since the events tell only of later changes. The refreshers read their whole state anew
 * from models and caches, so a repeated call does no harm. Flow messages take a second path: one
 * that is added or updated also goes to hearInvitation, which may open a panel.
 */
import { EventType } from '../../../../framework/cache/GameCache';
import { GameCacheMgr } from '../../../../framework/cache/GameCacheMgr';
import { NetSocket } from '../../../../framework/net/NetSocket';
import { CmdEnumChatRoom } from '../../../../netProto/CmdInterface';
import type { CmdFlowMessage } from '../../../../netProto/messages';
import { AppGameUI } from '../../../base/AppGameUI';
import { Game } from '../../../Game';
import { sortBy } from '../../../utils/sortBy';
import { EventCenterEventType } from '../../EventCenter';
import { RedDotType } from '../../redDot/RedDotType';
import { hearInvitation, hearRefusal } from './leagueMoves';
import { lineOf } from './lineOf';
import { sortingOrders } from '../hud';

/** Of the world's room. */
const EVERYBODY = '-1';
/** Lines that are shown where there is room for them, and the height of one in pixels. */
const LINES = 5;
/**
 * Pictures are sized to 24 pixels in lineOf as well, so the two numbers have to change together.
 */
const LINE_HEIGHT = 24;

/** The last words of the world chat, and who asks for the player's friendship. */
export class UIMainChat extends AppGameUI {
  static override readonly __cname: string = 'UIMainChat';

  getComUrl() {
    return 'ui://main/组件_下UI_聊天' as const;
  }

  init(): void {
    const { com } = this;
    this.container.sortingOrder = sortingOrders.chat;
    com.toFullCenterParent(this.container);
    com.tm('按钮_点击').setClick(this, () => Game.CtrlMgr.CtrlChat.showPanelChat());
    com.tm('组件_好友头像').setClick(this, () => Game.CtrlMgr.CtrlFriend.showPanelAsk());

    const room = Game.ModelMgr.ModelChat.getOrCreateObjChatRoom(CmdEnumChatRoom.ChatRoom_World, EVERYBODY);
    room.eventHelp.addListener('UpDateChat', this, this.showList);
    GameCacheMgr.instance.getCache('CmdFriendApply').eventProxy.addListener(EventType.onChange, this, this.updateNewFriend);
    const { eventProxy: badges } = Game.CtrlMgr.CtrlRedDot;
    badges.addListener(RedDotType.RDChatFlock, this, this.updateRDChat);
    badges.addListener(RedDotType.RDChatPrivate, this, this.updateRDChat);
    Game.addListener(EventCenterEventType.playerLvUp, this, this.updateRDChat);
    Game.addListener(EventCenterEventType.refrshFunctionState, this, this.refrshFunctionState);
    const { eventProxy: notices } = GameCacheMgr.instance.getCache('CmdFlowMessage');
    notices.addListener(EventType.onAdd, this, this.addNewFlowMsg);
    notices.addListener(EventType.onUpdate, this, this.addNewFlowMsg);
    // A removed message can change the dot, but must not be heard as an invitation once more.
    notices.addListener(EventType.onRemove, this, this.updateRDChat);
    // The refusal is noted in ModelLeague, so it counts even while CtrlLeague isn't there.
    NetSocket.msgEventProxy.addListener('CmdLeagueMoveRefuseBroMsg', this, hearRefusal);

    this.refrshFunctionState();
    this.showList();
    this.updateRDChat();
    this.updateNewFriend();
  }

  private showList(): void {
    const content = this.com.tm('组件_内容');
    // A height of 60 pixels gives floor(60 / 24) = 2 lines, and one of 200 gives 8, which is cut
    // to 5.
    const room = Math.min(LINES, Math.floor(content.height / LINE_HEIGHT));
    // Oldest first, so that slice(-room) keeps the latest lines and the newest stands at the
    // bottom. Other rooms are filtered out before the cut, or their messages would use up the
    // places.
    const newest = sortBy([...Game.ModelMgr.ModelChat.tlNewCmdChatContent], ({ cmdChatItem }) => [cmdChatItem.sendTime]);
    const lines = newest.filter(({ chatRoomId }) => chatRoomId === EVERYBODY).slice(-room);
    const words = lines.map(lineOf).join('<br/>');
    // Without this return the transition would play again for an update that leaves the lines as
    // they are.
    if (content.tm('title').text === words) return;
    content.tm('title').text = words;
    content.getTransition('t0').play();
  }

  private updateRDChat(): void {
    const { ModelChat, ModelRedDot } = Game.ModelMgr;
    const isActive =
      ModelRedDot.getRD(RedDotType.RDChatPrivate).getIsActive() ||
      ModelChat.RDFlowMsgHave() ||
      ModelRedDot.getRD(RedDotType.RDChatFlock).getIsActive();
    this.com.tmc('红点').isOn = isActive;
  }

  private refrshFunctionState(): void {
    // True shows the chat, although the name of the method speaks of a limit.
    const isOpen = Game.ModelMgr.ModelFunctionLimit.isFunctionLimitByKey('mainCityDownFuncion');
    this.com.tmc('显示聊天').isOn = isOpen;
  }

  private updateNewFriend(): void {
    const requests = GameCacheMgr.instance.getCache('CmdFriendApply').getValues();
    // The negated time puts the latest request first. Without requests newest is undefined, and
    // the return below keeps basePlayer from being read.
    const [newest] = sortBy(requests, ({ applyTime }) => [-applyTime]);
    this.com.tmc('新好友').isOn = !!newest;
    if (!newest) return;
    const { img, gender, headFrameRefId } = newest.basePlayer;
    this.com.tm('组件_好友头像', '组件_通用_头像').updateHead(img, gender, !!headFrameRefId, headFrameRefId);
  }

  private addNewFlowMsg(message: CmdFlowMessage): void {
    this.updateRDChat();
    // Not awaited: the invitation may have to load a panel, and the dot is already up to date.
    void hearInvitation(message);
  }
}
