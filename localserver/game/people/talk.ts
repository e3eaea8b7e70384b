/** Those who talk and give advice, on every server. They live where players begin, and have founded the league there. */
export const NEIGHBOURS = [
  { name: 'Bram', gender: 1, level: 38, img: 'heads/avatar05.png' },
  { name: 'Isolde', gender: 2, level: 40, img: 'heads/avatar09.png' },
  { name: 'Yara', gender: 2, level: 37, img: 'heads/avatar07.png' },
  { name: 'Tomko', gender: 1, level: 12, img: 'heads/avatar03.png' },
] as const;

/** What they have said to the world: who, and what. */
export const WORLD: readonly (readonly [speaker: number, words: string])[] = [
  [0, 'Good morning, all! The bakery on my east side is open again.'],
  [3, 'How do I get a level 2 soldier?'],
  [1, 'Drag one onto another. They sort it out among themselves.'],
  [3, 'It worked! #6#'],
  [2, 'Has anybody seen a goose? White, rather sure of itself.'],
  [0, 'It went past my farm and looked busy.'],
  [2, 'That is her. #24#'],
  [1, 'Isfar is teaching my archers. They miss with much more style now.'],
  [3, 'What should I build first, barracks or houses?'],
  [0, 'Houses. Soldiers like to be paid.'],
  [1, '金谷今天下雨，农民们高兴极了。'],
  [2, 'Wer kommt heute Abend mit zum Golem?'],
  [0, 'I bring the ladder.'],
  [1, 'And I bring somebody to stand on it.'],
  [3, 'Is the golem dangerous?'],
  [2, 'Only if you are a ladder.'],
  [0, 'Thanks for the wood, Yara!'],
  [2, 'Thanks for the soup! #23#'],
  [3, 'My gold runs out all the time...'],
  [1, 'Merge your dwellings. Three good ones earn more than nine small ones.'],
  [3, 'Oh! Nobody tells you these things.'],
  [0, 'Orla does. You closed her window.'],
  [3, '#8#'],
  [2, '有人想换火焰卷轴吗？'],
  [1, 'The lighthouse has a new lamp. Come and see it tonight!'],
  [0, 'Rally on the golem at nine. Who is in?'],
];

/** What they say while somebody plays. */
export const SMALL_TALK: typeof WORLD = [
  [0, 'Thanks for the wood!'],
  [1, 'Rally at nine. Who is in?'],
  [3, 'I have a level 3 soldier!'],
  [2, 'The goose is back. #24#'],
  [0, 'Fresh bread on my east side'],
  [1, '今晚灯塔有灯会，快来看！'],
  [3, 'What does Nettle brew?'],
  [2, 'Nobody asks twice. #6#'],
  [0, 'Lost: one ladder.'],
  [2, 'Found: half a ladder.'],
];

/** What they have said in their league. */
export const LEAGUE: typeof WORLD = [
  [0, 'Welcome to the Oak League. Shoes off, please.'],
  [1, 'Rallies are at nine. Cake is at eight.'],
  [2, 'The cake was a great success.'],
];
