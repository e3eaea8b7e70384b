import { FW } from '../../framework/FW';
import { RefJson } from '../../framework/ref/RefJson';
import { StringUtil } from '../../framework/utils/StringUtil';
import { Game } from '../Game';
import { RefGame } from './RefGame';

interface Emoji {
  readonly id: number;
  readonly icon: string;
}

const CODE = /#(\d+)#/g;

/** A picture that players write as its number between two "#". */
export class RefEmoji extends RefJson<Emoji> {
  static override readonly __cname: string = 'RefEmoji';

  getIcon(): string {
    return RefGame.resPath + this.data.icon;
  }

  /** The text with its pictures. Of one that there isn't only the number stays. */
  static convertStrFromEmoji(text: string, height = 60, width = 60): string {
    return text.replace(CODE, (_, number: string) => {
      const emoji = Game.RefMgr.RefEmoji.get(number, false);
      return emoji ? StringUtil.format("<img src='{0}' height='{1}' width='{2}'/>", emoji.getIcon(), height, width) : number;
    });
  }

  /** For where there is no place for pictures. */
  static convertStrFromEmoji2(text: string): string {
    return text.replace(CODE, FW.G_W('【表情】'));
  }
}
