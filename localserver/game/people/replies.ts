/** What people whom nobody plays answer to a player. Whoever writes Chinese is answered so. */
const REPLIES = {
  question: ['Good question. I always ask Orla.', 'Nobody knows. The goose might. #24#', 'Yes! Or no. Ask me again after lunch.'],
  words: [
    'Well said!',
    'Come over for soup one of these days. #23#',
    'I was just merging a soldier. He says hello.',
    'Ha! #6#',
    'My ladder is gone again. Have you seen it?',
    'Then it is settled. I bring the cake.',
  ],
  chinese: ['说得好！', '改天来我这儿喝汤吧。#23#', '我刚合成了一个士兵，他向你问好。', '这个得问奥菈。'],
} as const;

export function replyTo(words: string, turn: number): string {
  const replies = /\p{Script=Han}/u.test(words) ? REPLIES.chinese : REPLIES[/[?？]\s*$/.test(words) ? 'question' : 'words'];
  return replies[turn % replies.length]!;
}

/** Milliseconds in which they read and write. */
export const THINKING = 2500;
