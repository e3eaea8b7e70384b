import { FW } from '../../../framework/FW';
import type { TextInput } from '../../../uikit';
import { Game } from '../../Game';
import { isConsoleCode } from '../../utils/consoleCodes';
import { serverNow } from '../../utils/serverCalendar';

/** Seconds between two messages to the same room. */
const PAUSE = 2;

/** Takes no more than has room in a message. */
export const limitTyped = (input: TextInput): void =>
  input.setOn('input', null, () => {
    input.text = Game.ModelMgr.ModelChat.cutChatStr(input.text);
  });

/** What may be sent of what the player has typed; nothing if he is told why not. `sentAt`: when he last wrote there. */
export function readTyped(text: string, sentAt = 0): string | undefined {
  if (!text) {
    Game.showTip(FW.G_W('请输入......'));
    return undefined;
  }
  const words = isConsoleCode(text) ? undefined : Game.ModelMgr.ModelChat.checkChatStr(text);
  if (!words || serverNow() - sentAt >= PAUSE) return words;
  Game.showTipDoBusy();
  return undefined;
}
