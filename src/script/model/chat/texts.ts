import { guarded } from '../../../engine';
import { CmdChatSubType } from '../../../netProto/CmdInterface';
import type { CmdChatContent, CmdChatItem } from '../../../netProto/messages';
import { plainText, wordsIn } from '../../../uikit';
import { Game } from '../../Game';
import { RefEmoji } from '../../ref/RefEmoji';
import { ChatModelType, readCard, titleOf } from './shares';
import type { ChatCard } from './shares';

/** What a message says, in the player's language. */
export interface ChatText {
  /** For texts without markup, such as the title of a card. */
  readonly words: string;
  /** For those with markup: players' words stand there as they wrote them, and emoji are pictures. */
  readonly shown: string;
}

interface Content {
  readonly words: string;
  /** The same with the markup of the tables, if these have brought any of it. */
  readonly markup?: string;
  readonly card?: ChatCard;
}

/** Letters of a message. Tables have whole pages, too, and players may name any. */
const LONGEST = 300;

const contents = new WeakMap<CmdChatContent, Content>();
const texts = new WeakMap<CmdChatItem, ChatText>();

export function readContent(content: CmdChatContent): Content {
  const known = contents.get(content);
  if (known) return known;
  // One that can't be read is shown as it was written, and doesn't cost the others
  let read: Content = { words: content.content };
  guarded(() => (read = resolve(content)), null);
  contents.set(content, read);
  return read;
}

function resolve({ content, cmdChatSubType }: CmdChatContent): Content {
  if (cmdChatSubType !== CmdChatSubType.chatroom_common) return { words: content };
  const { ModelMultiLanguage } = Game.ModelMgr;
  const message = ModelMultiLanguage.getSubChatMsg(content);
  if (typeof message?.content === 'string') return { words: content };
  if (message?.modeType !== ChatModelType.Type_Share) {
    const words = ModelMultiLanguage.getLanguageContent(content);
    return words.length > LONGEST ? { words: content } : { words, markup: ModelMultiLanguage.getLanguageMarkup(content) };
  }
  const card = readCard(message);
  return { words: (card && titleOf(card)) ?? content, card };
}

/** Nothing for a message without words, such as a rally. */
export function chatText(item: CmdChatItem | undefined): ChatText | undefined {
  const content = item?.cmdChatContent;
  if (!content?.content) return undefined;
  let text = texts.get(item!);
  if (text) return text;
  const { card, markup, words } = readContent(content);
  const isOfPlayer = item!.playerId > 0n || !!card;
  text = { words, shown: RefEmoji.convertStrFromEmoji(markup ?? (isOfPlayer ? plainText(words) : words)) };
  texts.set(item!, text);
  return text;
}

/** What a text with markup says, for its translation. `{0}` and so on keep the places of its pictures. */
export function liftPictures(text: string): { strContent: string; regList?: string[] } {
  const regList: string[] = [];
  const lifted = text.replace(/\r\n|\r|\n/g, ' ').replace(/<img .*?\/>/g, (tag) => ` {${regList.push(tag) - 1}} `);
  const strContent = wordsIn(lifted);
  return regList.length ? { strContent, regList } : { strContent };
}
