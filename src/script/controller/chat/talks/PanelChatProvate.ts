/*
 * Keeps a talk with one other player in a `PrivateTalk`, which is fed by the list from the server
 * and by broadcast lines. `begin` makes the talk, clears the screen and asks for the list; lines
 * heard before it comes are kept but not drawn. `leave` reads the partner from `talk`, so it has
 * to run before `begin` puts another one there.
 */
import { FW } from '../../../../framework/FW';
import { NetSocket } from '../../../../framework/net/NetSocket';
import type { CmdBasePlayer, CmdChatContent, CmdChatPrivateBroMsg } from '../../../../netProto/messages';
import { Game } from '../../../Game';
import { serverNow } from '../../../utils/serverCalendar';
import { PrivateTalk } from './PrivateTalk';
import { TalkPanel } from './TalkPanel';

interface Partner {
  readonly cmdBasePlayer: CmdBasePlayer;
}

/** The player talks with somebody else. */
export class PanelChatProvate extends TalkPanel {
  static override readonly __cname: string = 'PanelChatProvate';

  private talk!: PrivateTalk;
  /**
   * True while the list is on its way, so that lines arriving meanwhile don't ask for it a second
   * time.
   */
  private isAsking = false;

  override init({ cmdBasePlayer }: Partner): void {
    super.init(undefined);
    this.com.tmc('设置').selectedPage = '隐藏';
    NetSocket.msgEventProxy.addListener('CmdChatPrivateBroMsg', this, this.addMassage);
    this.begin(cmdBasePlayer);
  }

  /** Others may be written to from the cards that open above it. */
  override becomeTop(opened: boolean, param?: Partner): void {
    // Coming back to the same partner keeps the lines and what is typed.
    if (opened || !param || param.cmdBasePlayer.id === this.talk.partner.id) return;
    this.leave();
    this.begin(param.cmdBasePlayer);
  }

  override release(): void {
    this.leave();
  }

  private begin(partner: CmdBasePlayer): void {
    this.talk = new PrivateTalk(partner);
    this.enterRoom(partner.id, FW.G_W('写给{0}', partner.name));
    void this.initView();
  }

  /** From now on the server notes what comes from him as unread. */
  private leave(): void {
    void Game.AppNetwork.sendQuiet('CmdChatPrivateRoomExitReqMsg', { chatPrivatePlayerId: this.talk.partner.id });
  }

  /** If it fails, the next line brings another try. */
  private async initView(): Promise<void> {
    const { talk } = this;
    this.isAsking = true;
    const request = { chatPrivatePlayerId: talk.partner.id };
    const answer = await Game.AppNetwork.sendQuiet('CmdChatPrivateListReqMsg', request, this);
    // Compares the talks and not the partners: whoever goes from one player to another and back
    // has a new talk, and the answer for the first is dropped. `isAsking` stays as it is then,
    // since it belongs to the later request.
    if (talk !== this.talk) return;
    this.isAsking = false;
    if (!answer) return;
    talk.take(answer);
    this.list.show(talk.lines);
  }

  private addMassage({ cmdChatPrivate: { cmdChatItem } }: CmdChatPrivateBroMsg): void {
    const { talk } = this;
    // Lines of other conversations and known ones change nothing, so nothing is drawn or asked
    // for.
    if (!talk.hear(cmdChatItem)) return;
    if (talk.isLoaded) this.list.show(talk.lines);
    else if (!this.isAsking) void this.initView();
  }

  protected override async say(cmdChatContent: CmdChatContent): Promise<boolean> {
    const { ModelChat } = Game.ModelMgr;
    // On false the caller leaves the text in the field, so the player can send it later.
    if (!ModelChat.isCaneSendChat()) return false;
    const request = { chatPlayerId: this.talk.partner.id, cmdChatContent };
    if (!(await Game.AppNetwork.send('CmdChatPrivateSendReqMsg', request, this))) return false;
    Game.AppSdk.sendAdjustEvent('Chat');
    // Noted only after the server has answered, so a failed attempt doesn't count as the last one
    // sent.
    ModelChat.chatLastSentTime = serverNow();
    return true;
  }
}
