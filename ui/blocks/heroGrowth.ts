import { column, grid, icon, pages, part, row, text } from '../language';
import type { ChildOptions, Icon, Piece } from '../language';
import { progress } from './bars';
import { goods } from './goods';
import { starsOf } from './people';

/** The stars that a hero has earned, among all that he can earn. */
export const heroStars = (size: number): Piece<'组件_星级'> => part('组件_星级', starsOf(size));

/** Attributes of heroes, by the keys of their table. */
export const HERO_VALUES = [
  ['sword', 'attack', '武力'],
  ['armor', 'defend', '防护'],
  ['troops', 'rally', '统率'],
] as const satisfies (readonly [key: string, sign: Icon, words: string])[];

/** All that a hero can do in one number: another one than the power of armies. */
export const PROWESS = ['fightPower', 'medal', '战斗力'] as const satisfies readonly [key: string, sign: Icon, words: string];

/** What a hero is worth in one respect. */
export const heroValue = <N extends string>(name: N, sign: Icon, words: string): Piece<N> =>
  row({ skin: 'row.odd', height: 48, gap: 8, grow: 1 }, [
    icon(sign, 32),
    text('', 'body', words, { grow: 1 }),
    text(name, 'label', '', { align: 'end' }),
  ]);

/** All of it, under the keys of the attributes. */
export const heroValues = (): Piece<(typeof HERO_VALUES)[number][0] | 'fightPower'> =>
  grid(
    { columns: 2, gap: 10, lineGap: 8 },
    [...HERO_VALUES, PROWESS].map(([key, sign, words]) => heroValue(key, sign, words)),
  );

const skillPlace = <N extends string>(name: N): Piece<N> =>
  part(
    name,
    column({ width: 112, gap: 4, across: 'center', on: 'panel.board' }, [
      goods('组件_通用_物品', 96),
      text('组件_名字', 'note', '', { width: 112, align: 'center' }),
    ]),
  );

/** A hero's own skill, and places for the books that he can learn. */
export const heroSkills = (): Piece<`技能${1 | 2 | 3 | 4 | 5}`> =>
  row({ along: 'between' }, [
    skillPlace('技能1'),
    skillPlace('技能2'),
    skillPlace('技能3'),
    skillPlace('技能4'),
    skillPlace('技能5'),
  ]);

const 锁 = pages('锁', 'no', 'yes');

/** A talent in its frame, or the lock in its place. */
export const talentSign = <N extends string = '组件_天赋'>(size: number, name = '组件_天赋' as N): Piece<N> =>
  part(
    name,
    column({ width: size, height: size }, [
      goods('组件_通用_物品', size, { shown: 锁('no') }),
      row({ skin: 'cell.empty', width: size, height: size, along: 'center', shown: 锁('yes') }, [icon('lock', size * 0.55)]),
    ]),
  );

/** A talent with its value, and how far it has grown. */
export const talentCard = <N extends string>(name: N, options?: ChildOptions): Piece<N> =>
  part(
    name,
    column({ skin: 'card.normal', width: 216, gap: 6, across: 'center' }, [
      talentSign(96),
      text('文本_名字', 'label', '', { maxWidth: 190 }),
      text('文本_效果', 'note', '', { maxWidth: 190, ink: 'inkSoft' }),
      progress('进度条', 'grape', { width: 180 }),
      row({ gap: 8 }, [text('文本_进度', 'body'), text('文本_进度加', 'body', '', { ink: 'good' })]),
    ]),
    options,
  );
