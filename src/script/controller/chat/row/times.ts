import { Game } from '../../../Game';
import type { ChatLine } from './message';

/** Seconds of the server's clock; between messages of one such slot no time is told. */
const SLOT = 600;

/** Tells the time before the first message of each slot. One that older messages may still come before has none yet. */
export function withTimes<L extends ChatLine>(lines: readonly L[], mayHaveOlder = false): (L | ChatLine)[] {
  let told = mayHaveOlder && lines[0] ? slotOf(lines[0]) : -1;
  return lines.flatMap((line) => {
    if (slotOf(line) === told) return [line];
    told = slotOf(line);
    return [{ cmdChatItem: Game.ModelMgr.ModelChat.getCmdChatItem_time(line.cmdChatItem.sendTime) }, line];
  });
}

const slotOf = ({ cmdChatItem }: ChatLine): number => Math.floor(cmdChatItem.sendTime / SLOT);
