/*
 * Fixed sample data for panels, built once when the module loads. The long lists are computed from
 * the row's index, so each run gives the same rows.
 */
import type { Icon, Picture } from '../../build/generated/names';

/** What a player has, or gets. `quality` is the step of rarity. */
export interface Thing {
  icon: Icon;
  quality: 1 | 2 | 3 | 4 | 5 | 6;
  amount: number;
}

export interface Errand {
  level: number;
  reward: readonly Thing[];
  /**
   * In the sample the first three rows are 已完成 and the rest 未完成; none begins as 已领取.
   */
  state: '未完成' | '已完成' | '已领取';
}

interface Person {
  name: string;
  face: Picture;
  gender: '男' | '女';
}

export interface Message {
  from: Person;
  words: string;
}

const range = (length: number): number[] => Array.from({ length }, (_, i) => i);

/** The first ones are done and wait for the player. */
export const errands: Errand[] = range(200).map((i) => ({
  level: i + 2,
  reward: [
    { icon: 'diamond', quality: 3, amount: 10 * (i + 1) },
    { icon: 'wood', quality: 2, amount: 7500 * (i + 1) },
  ],
  state: i < 3 ? '已完成' : '未完成',
}));

export const chapterReward: readonly Thing[] = [
  { icon: 'chestGold', quality: 5, amount: 1 },
  { icon: 'diamond', quality: 4, amount: 300 },
  { icon: 'scrollRecruit', quality: 5, amount: 3 },
];

const KINDS: readonly Thing['icon'][] = ['chestGold', 'scrollSkill', 'speedUp', 'potionRed', 'keyIron', 'treasureMap', 'food'];
/**
 * Kinds repeat after 7 rows and qualities after 5, running 6, 5, 4, 3, 2, so quality 1 doesn't
 * occur. Amounts lie between 1 and 40. Row 8 is a scrollSkill of quality 3 with the amount 1 + 56
 * % 40 = 17.
 */
export const things: Thing[] = range(300).map((i) => ({
  icon: KINDS[i % KINDS.length]!,
  quality: (6 - (i % 5)) as Thing['quality'],
  amount: 1 + ((i * 7) % 40),
}));

export const player: Person = { name: 'Rowan', face: 'heads/avatar02', gender: '女' };

export const talk: Message[] = [
  { from: { name: 'Bram', face: 'heads/avatar05', gender: '男' }, words: '谢谢你的木材！' },
  {
    from: { name: 'Mira', face: 'heads/avatar13', gender: '女' },
    words: '今晚九点打苔藓巨像，有谁一起来？我的弓箭手还在从河边采石场回来的路上，不过我会准时到。',
  },
  { from: { name: 'Yara', face: 'heads/avatar07', gender: '女' }, words: '我来！' },
];
