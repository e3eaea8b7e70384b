import type { CmdChatItem } from '../../../src/netProto/messages';
import type { Person } from './persons';

/** What people whom nobody plays answer to a player. */
export const REPLIES = {
  question: [
    'Good question. I always ask Orla.',
    'Nobody knows. The goose might. #24#',
    'Yes! Or no. Ask me again after lunch.',
    'My grandmother knew that. She told the cat.',
    'I would sleep on it. I sleep on most things.',
    'Ask Master Odwin, but count your coins first.',
    'Let me think. That may take some soup. #23#',
    'Somewhere between left and right, I believe.',
  ],
  words: [
    'Well said!',
    'Come over for soup one of these days. #23#',
    'I was just merging a soldier. He says hello.',
    'Ha! #6#',
    'My ladder is gone again. Have you seen it?',
    "Then it's settled. I'll bring the cake.",
    'I will write that on my wall.',
    'Tell me more, the kettle is on.',
    'My sergeant says the same, only louder.',
    'That made my day, and it was a long one.',
    'Agreed, with both hands.',
    'My horse has opinions on that.',
  ],
} as const;

/** Whoever has nothing new to say makes a face. */
const FACES = [1, 16, 6, 2, 9, 23, 3, 18, 22, 12].map((face) => `#${face}#`);

/** What somebody answers there, where all this has been said: nothing twice before all has been said once. */
export function replyTo(words: string, { player }: Person, said: readonly CmdChatItem[]): string {
  const replies = REPLIES[/[?？]\s*$/.test(words) ? 'question' : 'words'];
  const first = Number(player.id % BigInt(replies.length));
  const all: readonly string[] = [...replies.slice(first), ...replies.slice(0, first), ...FACES];
  const lastSaid = (reply: string): number => said.findLastIndex(({ cmdChatContent }) => cmdChatContent?.content === reply);
  return all.reduce((oldest, each) => (lastSaid(each) < lastSaid(oldest) ? each : oldest));
}

/** Milliseconds in which they read and write. */
export const THINKING = 2500;
