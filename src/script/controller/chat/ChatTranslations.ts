import { StringUtil } from '../../../framework/utils/StringUtil';
import { plainText } from '../../../uikit';
import { Game } from '../../Game';
import { ObjChatRoom } from '../../model/chat/ObjChatRoom';

/** Lists tell their rooms apart by numbers or ids. */
type Room = number | bigint;

/** Which messages are shown with their translation: those for which the player has asked. */
export class ChatTranslations {
  /** The oldest first. */
  private readonly asked = new Set<string>();

  /** Of what is to be shown with markup. Emoji alone need none. */
  isOffered(text: string): boolean {
    return Game.ModelMgr.ModelTranslate.isReady() && !!wordsOf(text);
  }

  /** False if nothing came of it. */
  async ask(room: Room, id: bigint, text: string): Promise<boolean> {
    const { ModelTranslate } = Game.ModelMgr;
    if (!(await ModelTranslate.parseString(ObjChatRoom.parseChatContentImg(text).strContent))) return false;
    this.asked.add(keyOf(room, id));
    if (this.asked.size > ModelTranslate.saveCountMax) this.asked.delete(this.asked.keys().next().value!);
    return true;
  }

  /** With the pictures of the text, for texts with markup. The service may answer whatever it likes. */
  get(room: Room, id: bigint, text: string): string | undefined {
    if (!this.asked.has(keyOf(room, id))) return undefined;
    const { regList = [], strContent } = ObjChatRoom.parseChatContentImg(text);
    const translation = Game.ModelMgr.ModelTranslate.getString(strContent);
    return translation && StringUtil.format(plainText(translation), ...regList);
  }
}

const keyOf = (room: Room, id: bigint): string => `${room}_${id}`;

const wordsOf = (text: string): string =>
  ObjChatRoom.parseChatContentImg(text)
    .strContent.replace(/\{\d+\}/g, '')
    .trim();
