import { RefJson } from '../../framework/ref/RefJson';
import { StringUtil } from '../../framework/utils/StringUtil';
import { plainText } from '../../uikit';
import { Game } from '../Game';
import { RefGame } from './RefGame';

interface Emoji {
  readonly id: number;
  readonly icon: string;
}

const CODE = /#(\d+)#/g;
/** Stands for a picture in a text without markup. */
const PICTURE = '\uFFFC';
/** Height of a picture that makes a line no higher. */
const IN_LINE = 26;

/** A picture that players write as its number between two "#". */
export class RefEmoji extends RefJson<Emoji> {
  static override readonly __cname: string = 'RefEmoji';

  getIcon(): string {
    return RefGame.urlOf(this.data.icon);
  }

  /** The text with its pictures. Of one that there isn't only the number stays. */
  static convertStrFromEmoji(text: string, height = 60, width = 60): string {
    return text.replace(CODE, (_, number: string) => {
      const emoji = Game.RefMgr.RefEmoji.get(number, false);
      return emoji ? StringUtil.format("<img src='{0}' height='{1}' width='{2}'/>", emoji.getIcon(), height, width) : number;
    });
  }

  /**
   * What a player has written, in one line: as it was written, and with small pictures, each of which counts as a letter. Dots
   * stand for what there is no room for.
   */
  static beginningOf(text: string, room: number): string {
    const codes = text.match(CODE) ?? [];
    const words = text.replace(CODE, PICTURE).replace(/\s+/g, ' ');
    const cut = StringUtil.cutByCharLength(words, room);
    const shown = plainText(cut === words ? words : `${cut}...`).replaceAll(PICTURE, () => codes.shift() ?? '');
    return RefEmoji.convertStrFromEmoji(shown, IN_LINE, IN_LINE);
  }
}
